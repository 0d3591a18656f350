/**
 * Driving that a driver has claimed, or accepted from the office, until a session arrived late and said that another
 * driver had the vehicle then. What the device records in that driver's name is his, and the first one's log goes back
 * to what it was there.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, joinTimeRanges } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { listDrivingLostFrom } from './accepted_edits.ts';
import { partsOfClaim } from './claims.ts';
import type { MadeEdit } from './edited_logs.ts';
import { editedLogs } from './edited_logs.ts';
import { findLogsUnder, openLog } from './log_edits.ts';

interface LostDriving {
  /** The driver's. */
  readonly id: number;
  readonly ranges: readonly TimeRange[];
}

const lostDriving = makeTable<LostDriving>('lost driving');

/** Called after a session has begun or ended of which the cloud didn't know. */
export function takeLostDriving(): void {
  for (const { id, edits } of editedLogs.all()) {
    const ranges = joinTimeRanges(edits.flatMap(listLostFrom).toSorted(byStart));
    const former = lostDriving.find(id)?.ranges ?? [];
    if (deepEquals(ranges, former)) continue;
    lostDriving.put({ id, ranges });
    // The driver's edits are laid over his log anew, each without the driving that he has lost.
    const { hosLogs, close } = openLog(id, Math.min(...[...ranges, ...former].map(({ startMs }) => startMs)));
    close(hosLogs, { atMs: worldNowMs(), origin: EventRecordOrigin.ELD });
  }
}

function listLostFrom(made: MadeEdit): readonly TimeRange[] {
  if (made.kind === 'accepted') return listDrivingLostFrom(made);
  return made.kind === 'claim' ? partsOfClaim(findLogsUnder(made), made).lost : [];
}
