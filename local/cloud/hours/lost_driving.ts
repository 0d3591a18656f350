/**
 * He has claimed driving, or accepted it from the office, and a session that arrives late says that another had the vehicle then.
 * What the device records in that one's name is his: the other's log goes back to what it was there, and he is told.
 */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, cutMultipleRangesFromTimeRanges, joinTimeRanges } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { listDrivingLostFrom } from './accepted_edits.ts';
import { partsOfClaim } from './claims.ts';
import { tellOfLostDriving } from './driving_of_others.ts';
import type { MadeEdit } from './edited_logs.ts';
import { editedLogs } from './edited_logs.ts';
import { findLogsUnder, openLog } from './log_edits.ts';

interface LostDriving {
  /** The driver's. */
  readonly id: number;
  readonly ranges: readonly TimeRange[];
  readonly changedAtMs: number;
  /** Those that he has been told of. */
  readonly told: readonly TimeRange[];
}

const lostDriving = makeTable<LostDriving>('lost driving');
/** What waits on a phone arrives together: the session's end may follow, and then he has lost nothing. */
const TOLD_AFTER_MS = MILLISECONDS_IN_MINUTE;

/** After a session has begun or ended that the cloud didn't know of. */
export function takeLostDriving(): void {
  for (const { driverId, lost } of listLostDriving()) {
    const ranges = joinTimeRanges(lost.toSorted(byStart));
    const { ranges: former = [], told = [] } = lostDriving.find(driverId) ?? {};
    if (deepEquals(ranges, former)) continue;
    const changedAtMs = worldNowMs();
    lostDriving.put({ id: driverId, ranges, changedAtMs, told });
    // His edits are laid over the log anew, each without what he has lost.
    const { hosLogs, close } = openLog(driverId, Math.min(...[...ranges, ...former].map(({ startMs }) => startMs)));
    close(hosLogs, { atMs: changedAtMs, origin: EventRecordOrigin.ELD });
  }
}

function listLostDriving(): readonly { readonly driverId: number; readonly lost: readonly TimeRange[] }[] {
  return editedLogs.all().map(({ id, edits }) => ({ driverId: id, lost: edits.flatMap(listLostFrom) }));
}

function listLostFrom(made: MadeEdit): readonly TimeRange[] {
  if (made.kind === 'accepted') return listDrivingLostFrom(made);
  return made.kind === 'claim' ? partsOfClaim(findLogsUnder(made), made).lost : [];
}

export function tellWhoHasLostDriving(): void {
  for (const lost of lostDriving.all()) {
    const { id, ranges, told, changedAtMs } = lost;
    if (ranges === told || worldNowMs() - changedAtMs < TOLD_AFTER_MS) continue;
    lostDriving.put({ ...lost, told: ranges });
    tellOfLostDriving(id, cutMultipleRangesFromTimeRanges(ranges, told, (part) => part).remaining);
  }
}
