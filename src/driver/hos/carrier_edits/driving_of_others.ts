/**
 * A vehicle is driven by one person at a time. What the device has recorded for one driver passes to another only by
 * the swap that both confirm, never by an edit of the other one's log alone.
 */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, joinTimeRanges, timeRangeDuration, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { cutAtLogs, findStretches } from '#driver/hos/carrier_edits/edit_proposals.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isProtectedDriving } from '#driver/hos/logs/log_type.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';

export interface DriverInVehicles {
  readonly hosLogs: readonly HosLog[];
  readonly sessions: readonly Pick<VehicleAssignment, 'vehicleId' | 'startMs' | 'endMs'>[];
}

/** Driving recorded for others in the range, in vehicles that were this driver's by his sessions or by his log. */
export function listDrivingOfOthers(
  range: TimeRange,
  { hosLogs: own, sessions }: DriverInVehicles,
  others: readonly Pick<DriverInVehicles, 'hosLogs'>[],
): readonly TimeRange[] {
  const held = sessions.filter(({ startMs, endMs }) => timeRangesOverlap({ startMs, endMs: endMs || Infinity }, range));
  const named = cutAtLogs(range, own).map(({ startMs }) => logInForceAt(own, startMs));
  const vehicleIds = new Set([...held, ...named].map((source) => source?.vehicleId));
  const isDriven = (log: HosLog | undefined) =>
    Boolean(log?.vehicleId) && vehicleIds.has(log?.vehicleId) && isProtectedDriving(log);
  const driven = others.flatMap(({ hosLogs }) => findStretches(range, hosLogs, isDriven));
  // Edits go by full minutes, and two drivers who change seats don't: a stretch of less than a minute doesn't count.
  return joinTimeRanges(driven.sort(byStart)).filter((stretch) => timeRangeDuration(stretch) >= MILLISECONDS_IN_MINUTE);
}
