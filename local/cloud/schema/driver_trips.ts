/*
 * Answers a driver's questions about his logged trips and takes back the purpose that he gives to
 * one. A trip has no id here: it is known by the moment it ended, which the list hands out and by
 * which the change finds it again. The LoggedTrip resolvers turn a listed trip into what the phone
 * shows, and the mileage report is sent for a period that is reckoned back from its end.
 */
import { getCurrentDriver, isOnDevice, mayActFor } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { driversOf } from '../demo/drivers.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import type { DrivenTrip } from '../scores/driven_trips.ts';
import { drivenTripsOf } from '../scores/driven_trips.ts';
import { assignPurpose, findTripEndingAt, purposeOf, sendMileageReport } from '../scores/trip_log.ts';

function listTrips(driver: Driver, { duration = 0, endMs }: { duration?: number; endMs?: number }, asker: Asker) {
  // Null instead of a refusal, so that the rest of the driver's fields are still answered.
  if (!isOnDevice(driver.id, asker)) return null;
  const nowMs = asker.nowMs();
  // Without endMs the window is the last `duration` milliseconds up to now. With it, the window is
  // the one millisecond before that end: 5000 gives 4999 to 5000, and `duration` plays no part.
  const trips = drivenTripsOf(
    driver,
    endMs === undefined ? { startMs: nowMs - duration, endMs: nowMs } : { startMs: endMs - 1, endMs },
  );
  return trips.map((trip) => ({ trip, assignment: purposeOf(trip) }));
}

function updateTripPurposeAssignment(
  _: unknown,
  request: ArgsOf<'BrixDriverUpdateTripPurposeAssignment'>,
  asker: Asker,
) {
  const { endMs, deviceId, orgId, tripPurpose, businessPartner, company, reason, comment } = request;
  // The request names an organization but no driver, and several drivers may be signed in on one
  // phone, so the trip is sought among those for whom the asker may act.
  const own = driversOf(orgId).filter(({ id }) => mayActFor(id, asker));
  if (own.length === 0) throw new Refusal('No driver of this organization is signed in here', 'unauthorized');
  const trip = own.map((driver) => findTripEndingAt(driver, endMs)).find((found) => found?.vehicleId === deviceId);
  // An edit of the log has moved the trip's end since. A refusal would hold up the phone's queue for ever.
  if (!trip) return false;
  assignPurpose(trip, { tripPurpose, businessPartner, company, reason, comment });
  return true;
}

export const resolvers = {
  Driver: { tripPurposeAssignments: listTrips },
  LoggedTrip: {
    device: ({ vehicleId }: DrivenTrip) => vehicles.find(vehicleId),
    distance: ({ meters }: DrivenTrip) => meters,
    start: (trip: DrivenTrip) => ({ time: trip.startMs, name: trip.placeNames()[0] }),
    end: (trip: DrivenTrip) => ({ time: trip.endMs, name: trip.placeNames()[1] }),
    locations: (trip: DrivenTrip) => trip.route(),
  },
  Mutation: {
    updateTripPurposeAssignment,
    sendMileageReport(
      _: unknown,
      { deviceId, durationMs, endMs, email }: ArgsOf<'BrixDriverSendMileageReport'>,
      asker: Asker,
    ) {
      // The period runs back from its end: an end at 10000 with a duration of 4000 starts at 6000.
      sendMileageReport(getCurrentDriver(asker), deviceId, { startMs: endMs - durationMs, endMs }, email);
      return true;
    },
  },
} satisfies Resolvers;
