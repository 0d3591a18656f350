/** An edit makes nobody the driver of a vehicle for minutes in which another has driven it. */

import { formatEnglishDateTime } from '#core/time/date_time.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { cutMultipleRangesFromTimeRanges } from '#core/time/time_ranges.ts';
import { listDrivingOfOthers } from '#driver/hos/carrier_edits/driving_of_others.ts';
import { dispatcherOf } from '../demo/driver_messages.ts';
import { writeAsOffice } from '../dispatch/driver_messages.ts';
import { hoursOf, hoursOfOrganization } from './driver_hours.ts';
import { hoursSettingsOf, ownerOf } from './hours_settings.ts';

export function drivingOfOthers(driverId: number, range: TimeRange): readonly TimeRange[] {
  const others = hoursOfOrganization(ownerOf(driverId).orgId).filter(({ id }) => id !== driverId);
  return listDrivingOfOthers(range, hoursOf(driverId), others);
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
  for (const { startMs, endMs } of removed) {
    const { timezone } = hoursSettingsOf(driverId);
    const [from, to] = [startMs, endMs].map((ms) => formatEnglishDateTime(ms, 'MMM D, h:mm A', timezone));
    writeAsOffice(
      dispatcherOf(ownerOf(driverId).orgId),
      driverId,
      `Your log has no driving from ${from} to ${to}: another driver drove the vehicle then. If it was you, propose a swap to your co-driver.`,
    );
  }
  return remaining;
}
