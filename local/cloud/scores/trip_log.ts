/** What drivers say of their trips, and the reports that they have had sent. */

import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import { isOneOf } from '#frame/persistence/restored_values.ts';
import { firstStartMs } from '../../world_clock.ts';
import type { Driver } from '../demo/drivers.ts';
import { vehicles } from '../demo/vehicles.ts';
import { makeTable, Refusal } from '../records.ts';
import type { DrivenTrip } from './driven_trips.ts';
import { drivenTripsOf } from './driven_trips.ts';

interface Assignment {
  readonly tripPurpose: number;
  readonly businessPartner: string;
  readonly company: string;
  readonly reason: string;
  readonly comment: string;
}

/**
 * The trips are stored with the purposes they had on sending; a purpose assigned later doesn't
 * change a report.
 */
interface MileageReport {
  readonly id: number;
  readonly driverId: number;
  readonly email: string;
  readonly range: TimeRange;
  readonly trips: readonly (TimeRange & Assignment & { readonly meters: number })[];
}

/** By driver and the trip's end. */
const assignments = makeTable<{ readonly id: string; readonly assignment: Assignment }>('trip purpose');
/** No mail leaves this machine. */
export const mileageOutbox = makeTable<MileageReport>('mileage report');

const unassigned: Assignment = {
  tripPurpose: TripPurpose.unset,
  businessPartner: '',
  company: '',
  reason: '',
  comment: '',
};
const usualWork: Assignment = {
  ...unassigned,
  tripPurpose: TripPurpose.work,
  businessPartner: 'M. Keller',
  company: 'Keller & Co.',
  reason: 'Delivery',
};

export function findTripEndingAt(driver: Driver, endMs: number): DrivenTrip | undefined {
  // A range of one millisecond leaves out its start and includes its end, so in whole milliseconds
  // only a trip that ends exactly at `endMs` fits. A moment in the future finds nothing.
  return drivenTripsOf(driver, { startMs: endMs - 1, endMs })[0];
}

/** The demo's drivers are three days behind with their trip logs. */
export function purposeOf({ driverId, endMs }: DrivenTrip): Assignment {
  const ofDemo = endMs < firstStartMs() - 3 * MILLISECONDS_IN_DAY ? usualWork : unassigned;
  // What the driver has said takes precedence over the demo's default, even if he has set the
  // purpose back to unset.
  return assignments.find(`${driverId}:${endMs}`)?.assignment ?? ofDemo;
}

export function assignPurpose({ driverId, endMs }: DrivenTrip, assignment: Assignment): void {
  // The type admits any number, so the value is compared with the known purposes before it is
  // stored.
  if (!isOneOf<number>(Object.values(TripPurpose))(assignment.tripPurpose))
    throw new Refusal('There is no such purpose', 'invalid');
  assignments.put({ id: `${driverId}:${endMs}`, assignment });
}

export function sendMileageReport(driver: Driver, vehicleId: number, range: TimeRange, email: string): void {
  if (!email.includes('@')) throw new Refusal('That is no e-mail address', 'invalid');
  // An unknown vehicle has no organization and so fails the same comparison as one of another
  // firm; both get the same refusal.
  if (vehicles.find(vehicleId)?.organizationId !== driver.organizationId)
    throw new Refusal(`There is no vehicle ${vehicleId}`, 'not found');
  // The trips are the driver's own, narrowed to the vehicle. If only colleagues drove it, the
  // report is still stored, with an empty list.
  const trips = drivenTripsOf(driver, range)
    .filter((trip) => trip.vehicleId === vehicleId)
    .map((trip) => ({ startMs: trip.startMs, endMs: trip.endMs, meters: trip.meters, ...purposeOf(trip) }));
  // Numbering by count keeps ids unique as long as no single report is ever removed from the
  // outbox.
  mileageOutbox.put({ id: mileageOutbox.all().length + 1, driverId: driver.id, email, range, trips });
}
