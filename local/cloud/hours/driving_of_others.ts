/** An edit makes nobody the driver of a vehicle for minutes in which another has driven it. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { listDrivingOfOthers } from '#driver/hos/carrier_edits/driving_of_others.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { hoursOf, hoursOfOrganization } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { sessionsOfVehicle } from './vehicle_sessions.ts';

export function drivingOfOthers(driverId: number, range: TimeRange): readonly TimeRange[] {
  const others = hoursOfOrganization(ownerOf(driverId).orgId).filter(({ id }) => id !== driverId);
  return listDrivingOfOthers(range, hoursOf(driverId), others);
}

/** The parts of a vehicle's driving in which another driver was signed in at its wheel. */
export function sessionsOfOthers(
  driverId: number,
  { vehicleId, startMs, endMs }: VehicleStretch,
): readonly TimeRange[] {
  return sessionsOfVehicle(vehicleId)
    .filter((held) => held.driverId !== driverId && !held.isPassenger)
    .map((held) => ({ startMs: Math.max(startMs, held.startMs), endMs: Math.min(endMs, held.endMs || Infinity) }))
    .filter((part) => part.startMs < part.endMs);
}

/** Whether an edit says that the driver drove. One of a swap doesn't count: both drivers have agreed on it. */
export function makesHimDriver({ pendingStatusCode, teamDriverSwapUuid }: PendingCarrierEdit): boolean {
  return pendingStatusCode === DRIVING_ID && !teamDriverSwapUuid;
}
