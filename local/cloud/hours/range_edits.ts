/**
 * A phone without a network sends an edit hours after it was made, when another phone of the driver's may have edited the same
 * hours anew. What he said last counts, so the later edits are made once more over what comes late.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap, truncateTimeRange } from '#core/time/time_ranges.ts';
import { setDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_producers.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { Asker } from '../graphql_schema.ts';
import { makeTable } from '../records.ts';
import { applyProducer, byDriverAt } from './phone_producers.ts';

interface Sender {
  readonly session: Pick<Asker['session'], 'id' | 'phone'>;
}

interface RangeEdits {
  /** The driver's. */
  readonly id: number;
  /** As they came. */
  readonly edits: readonly (DutyStatusRangeEdit & { readonly phone: string })[];
}

const rangeEdits = makeTable<RangeEdits>('record of range edits');

export function noteRangeEdit(edit: DutyStatusRangeEdit, { session }: Sender): void {
  const edits = rangeEdits.find(edit.driverId)?.edits ?? [];
  rangeEdits.put({ id: edit.driverId, edits: [...edits, { ...edit, phone: phoneOf(session) }] });
}

/** One phone sends everything in order, also where somebody has set its clock back. */
export function withLaterEdits(
  state: DriverHosEldState,
  driverId: number,
  change: TimeRange & { readonly createdAtMs: number },
  { session }: Asker,
): DriverHosEldState {
  const later = (rangeEdits.find(driverId)?.edits ?? []).filter(
    (edit) =>
      edit.createdAtMs > change.createdAtMs && edit.phone !== phoneOf(session) && timeRangesOverlap(edit, change),
  );
  return later.toSorted((a, b) => a.createdAtMs - b.createdAtMs).reduce(setDutyStatusForTimeRange, state);
}

/** Where driving stood in his log that was another's, it has kept his edits from being made. */
export function remakeRangeEdits(driverId: number, range: TimeRange): void {
  const edits = rangeEdits.find(driverId)?.edits ?? [];
  for (const edit of edits.toSorted((a, b) => a.createdAtMs - b.createdAtMs)) {
    const part = truncateTimeRange(edit, range, ({ startMs, endMs }) => ({ ...edit, startMs, endMs }));
    if (part) applyProducer(driverId, byDriverAt(edit.createdAtMs), (state) => setDutyStatusForTimeRange(state, part));
  }
}

function phoneOf({ phone, id }: Sender['session']): string {
  return phone ?? id;
}
