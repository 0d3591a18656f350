/** The hours of all drivers. A demo driver's six months are made when somebody first asks, and kept once they change. */

import { chartsInPlace } from '#driver/hos/days/charts_in_place.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers, hasWorkedFor } from '../demo/drivers.ts';
import { makeDemoHours } from '../demo/hours/demo_hours.ts';
import { withInspectedDays } from '../demo/hours/inspected_days.ts';
import { timetableHoursOf } from '../demo/hours/timetable_hours.ts';
import { makeTable, onRecordsReset } from '../records.ts';
import { keepFormerCertifications } from './former_certifications.ts';
import { hoursSettingsOf } from './hours_settings.ts';
import type { DriverHours } from './hours_types.ts';
import { logsFrom } from './log_lookups.ts';

const changedHours = makeTable<DriverHours>('record of hours');
const demoHours = new Map<number, DriverHours>();
const presentHours = new Map<
  number,
  { readonly stored: DriverHours; readonly days: string; readonly present: DriverHours }
>();
onRecordsReset(() => {
  demoHours.clear();
  presentHours.clear();
});

let workedDays = Infinity;

/**
 * Leaves the demo drivers only the work of their last days. At each change all that a phone has loaded of its driver's
 * hours is compared: this halves the time of a test that plays whole days with several phones. The returned function
 * ends it.
 */
export function makeHoursOfLastDays(days: number): () => void {
  workedDays = days;
  return () => {
    workedDays = Infinity;
  };
}

/** A driver's hours, without the work on his older days. Those stay, signed and empty. */
function ofWorkedDays(hours: DriverHours): DriverHours {
  const firstMs = hours.hosCharts.at(-workedDays)?.startMs;
  if (firstMs === undefined) return hours;
  return {
    ...hours,
    hosLogs: logsFrom(hours.hosLogs, firstMs),
    sessions: hours.sessions.filter(({ startMs }) => startMs >= firstMs),
    pendingCarrierEdits: hours.pendingCarrierEdits.filter(({ startMs }) => startMs >= firstMs),
  };
}

export function hoursOf(driverId: number): DriverHours {
  const known = changedHours.find(driverId) ?? demoHours.get(driverId);
  if (known) return inPresentDays(known);
  const { regularVehicleId } = drivers.find(driverId) ?? {};
  if (regularVehicleId) return timetableHoursOf(driverId, regularVehicleId);
  const made = ofWorkedDays(withInspectedDays(makeDemoHours(driverId)));
  demoHours.set(driverId, made);
  return made;
}

/**
 * The hours with charts for the driver's present days: the office may have moved his home terminal, or the hour at
 * which his days begin, since the charts were made.
 */
function inPresentDays(hours: DriverHours): DriverHours {
  const { timezone, eldDayStartHour } = hoursSettingsOf(hours.id);
  const days = `${timezone} ${eldDayStartHour}`;
  const last = presentHours.get(hours.id);
  if (last?.stored === hours && last.days === days) return last.present;
  const hosCharts = chartsInPlace(hours.hosCharts, hours.hosLogs, timezone, eldDayStartHour);
  const present = hosCharts === hours.hosCharts ? hours : { ...hours, hosCharts };
  presentHours.set(hours.id, { stored: hours, days, present });
  return present;
}

/** For all but the logs, which `changeLogs` changes. */
export function changeHours(driverId: number, change: (hours: DriverHours) => Partial<DriverHours>): void {
  const hours = hoursOf(driverId);
  const changed = { ...hours, ...change(hours) };
  keepFormerCertifications(driverId, hours.hosCharts, changed.hosCharts);
  changedHours.put(changed);
}

/** Whether the driver's hours are still those of his truck's timetable, since nobody has changed them. */
export function keepsTimetable({ id, regularVehicleId }: Driver): boolean {
  return regularVehicleId !== undefined && !changedHours.find(id);
}

/**
 * The hours of the organization's drivers, also of those who have left it: what they drove for it stays theirs. Of
 * drivers who keep a timetable only those named: making all their logs would slow every driver's sign-in.
 */
export function hoursOfOrganization(organizationId: number, namedIds: readonly number[] = []): readonly DriverHours[] {
  return drivers
    .all()
    .filter((driver) => hasWorkedFor(driver, organizationId))
    .filter((driver) => !keepsTimetable(driver) || namedIds.includes(driver.id))
    .map(({ id }) => hoursOf(id));
}
