/** The hours of all drivers. A demo driver's six months are made when somebody first asks, and kept once they change. */

import { drivers } from '../demo/drivers.ts';
import { makeDemoHours } from '../demo/hours/demo_hours.ts';
import { withInspectedDays } from '../demo/hours/inspected_days.ts';
import { makeTable, onRecordsReset } from '../records.ts';
import type { DriverHours } from './hours_types.ts';

const changedHours = makeTable<DriverHours>('record of hours');
const demoHours = new Map<number, DriverHours>();
onRecordsReset(() => demoHours.clear());

export function hoursOf(driverId: number): DriverHours {
  const known = changedHours.find(driverId) ?? demoHours.get(driverId);
  if (known) return known;
  const made = withInspectedDays(makeDemoHours(driverId));
  demoHours.set(driverId, made);
  return made;
}

/** For all but the logs, which `changeLogs` changes. */
export function changeHours(driverId: number, change: (hours: DriverHours) => Partial<DriverHours>): void {
  const hours = hoursOf(driverId);
  changedHours.put({ ...hours, ...change(hours) });
}

export function hoursOfOrganization(organizationId: number): readonly DriverHours[] {
  return drivers
    .all()
    .filter((driver) => driver.organizationId === organizationId)
    .map(({ id }) => hoursOf(id));
}
