/** An edit makes nobody the driver of a vehicle for minutes in which another has driven it. */

import { formatEnglishDateTime } from '#core/time/date_time.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { cutMultipleRangesFromTimeRanges } from '#core/time/time_ranges.ts';
import { listDrivingOfOthers } from '#driver/hos/carrier_edits/driving_of_others.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { dispatcherOf } from '../demo/driver_messages.ts';
import { writeAsOffice } from '../dispatch/driver_messages.ts';
import { hoursOf, hoursOfOrganization } from './driver_hours.ts';
import { hoursSettingsOf, ownerOf } from './hours_settings.ts';
import { sessionsOfVehicle } from './vehicle_sessions.ts';

export function drivingOfOthers(driverId: number, range: TimeRange): readonly TimeRange[] {
  const others = hoursOfOrganization(ownerOf(driverId).orgId).filter(({ id }) => id !== driverId);
  return listDrivingOfOthers(range, hoursOf(driverId), others);
}

/** Of what the vehicle drove, as far as another was signed in at its wheel. */
export function sessionsOfOthers(
  driverId: number,
  { vehicleId, startMs, endMs }: VehicleStretch,
): readonly TimeRange[] {
  return sessionsOfVehicle(vehicleId)
    .filter((held) => held.driverId !== driverId && !held.isPassenger)
    .map((held) => ({ startMs: Math.max(startMs, held.startMs), endMs: Math.min(endMs, held.endMs || Infinity) }))
    .filter((part) => part.startMs < part.endMs);
}

/** A swap is agreed on by both. */
export function makesHimDriver({ pendingStatusCode, teamDriverSwapUuid }: PendingCarrierEdit): boolean {
  return pendingStatusCode === DRIVING_ID && !teamDriverSwapUuid;
}

/**
 * Of an edit that he has accepted: the other's driving may have arrived since it was proposed, and he may have had no network.
 * His phone has shown it as done, so he reads why it isn't.
 */
export function withoutDrivingOfOthers<Edit extends TimeRange>(driverId: number, edit: Edit): readonly Edit[] {
  const { remaining, removed } = cutMultipleRangesFromTimeRanges(
    [edit],
    drivingOfOthers(driverId, edit),
    (part) => part,
  );
  tellOfLostDriving(driverId, removed);
  return remaining;
}

export function tellOfLostDriving(driverId: number, lost: readonly TimeRange[]): void {
  for (const { startMs, endMs } of lost) {
    const { timezone } = hoursSettingsOf(driverId);
    const [from, to] = [startMs, endMs].map((ms) => formatEnglishDateTime(ms, 'MMM D, h:mm A', timezone));
    writeAsOffice(
      dispatcherOf(ownerOf(driverId).orgId),
      driverId,
      `Your log has no driving from ${from} to ${to}: another driver drove the vehicle then. If it was you, propose a swap to your co-driver.`,
    );
  }
}
