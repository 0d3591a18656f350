/** Vehicles move without any record changing, so the live queries have to be told: but only while somebody looks at them. */

import { lastSampleMsBefore, SAMPLE_PERIOD_MS } from '../../fleet/samples.ts';
import { worldNowMs } from '../../world_clock.ts';
import { onRecordsReset, tellChange } from '../records.ts';

let notice: ReturnType<typeof setTimeout> | undefined;

onRecordsReset(() => {
  clearTimeout(notice);
  notice = undefined;
});

/** The present, for an answer that the next sample will change. Looking at it again then asks for the next notice. */
export function watchedNowMs(): number {
  const nowMs = worldNowMs();
  notice ??= setTimeout(
    () => {
      notice = undefined;
      tellChange();
    },
    lastSampleMsBefore(nowMs) + SAMPLE_PERIOD_MS + 1 - nowMs,
  ).unref();
  return nowMs;
}
