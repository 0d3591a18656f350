/**
 * He has claimed driving, or accepted it from the office, and a session that arrives late says that another had the vehicle then.
 * What the device records in that one's name is his, and the other's log goes back to what it was there.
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

/** After a session has begun or ended that the cloud didn't know of. */
export function takeLostDriving(): void {
  for (const { id, edits } of editedLogs.all()) {
    const ranges = joinTimeRanges(edits.flatMap(listLostFrom).toSorted(byStart));
    const former = lostDriving.find(id)?.ranges ?? [];
    if (deepEquals(ranges, former)) continue;
    lostDriving.put({ id, ranges });
    // His edits are laid over the log anew, each without what he has lost.
    const { hosLogs, close } = openLog(id, Math.min(...[...ranges, ...former].map(({ startMs }) => startMs)));
    close(hosLogs, { atMs: worldNowMs(), origin: EventRecordOrigin.ELD });
  }
}

function listLostFrom(made: MadeEdit): readonly TimeRange[] {
  if (made.kind === 'accepted') return listDrivingLostFrom(made);
  return made.kind === 'claim' ? partsOfClaim(findLogsUnder(made), made).lost : [];
}
