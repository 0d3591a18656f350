/** The trips that a driver has finished: what his scores and his trip log are made of. */

import { floorDays, roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { positionOnRoad, roadLengthMeters } from '../../fleet/road_positions.ts';
import { homeRoadOf } from '../../fleet/roads.ts';
import { timetableEndMs, vehicleReadingAt } from '../../fleet/simulation.ts';
import { seededRandom } from '../../seeded_random.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import type { Driver } from '../demo/drivers.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { demoVehicles, vehicles } from '../demo/vehicles.ts';
import { hoursOf, keepsTimetable } from '../hours/driver_hours.ts';
import { formatPlace } from '../map/place_names.ts';
import { tripsOf } from '../map/trips.ts';

export interface Spot {
  readonly latitude: number;
  readonly longitude: number;
}

export interface DrivenTrip extends TimeRange {
  readonly driverId: number;
  readonly vehicleId: number;
  readonly meters: number;
  /** The way from the trip's start to its end. It is worked out when asked for, like the names. */
  route(): readonly Spot[];
  placeNames(): readonly [start: string, end: string];
}

/** The trips that ended in the range, oldest first. */
export function drivenTripsOf(driver: Driver, { startMs, endMs }: TimeRange): readonly DrivenTrip[] {
  // The end is cut to the present, so a range that lies wholly in the future comes out empty and
  // is answered by the next line.
  const range = { startMs, endMs: Math.min(endMs, worldNowMs()) };
  if (range.startMs >= range.endMs) return [];
  const trips = keepsTimetable(driver)
    ? tripsOfTimetable(driver, range)
    : [...courierRunsOf(driver, range), ...tripsOfLog(driver.id)];
  // The sources may return trips outside the range, so the rule is applied here: a trip that ends
  // exactly at the start is left out, one that ends exactly at the end is kept. Ranges that follow
  // one another thus count each trip once.
  return trips.filter((trip) => range.startMs < trip.endMs && trip.endMs <= range.endMs);
}

function tripsOfTimetable({ id, regularVehicleId = 0 }: Driver, { startMs, endMs }: TimeRange): readonly DrivenTrip[] {
  const untilMs = Math.min(endMs, timetableEndMs(regularVehicleId));
  return tripsOf(vehicles.get(regularVehicleId), startMs, untilMs, worldNowMs())
    .filter(({ isOngoing }) => !isOngoing)
    .map(({ start, end }) => simulatedTrip(id, regularVehicleId, { startMs: start.atMs, endMs: end.atMs }));
}

/**
 * Keyed by the log array itself, so a new array is worked out afresh and an old one can be garbage
 * collected. An array changed in place would keep its old trips.
 */
const tripsByLog = new WeakMap<readonly HosLog[], readonly DrivenTrip[]>();

function tripsOfLog(driverId: number): readonly DrivenTrip[] {
  const { hosLogs } = hoursOf(driverId);
  const known = tripsByLog.get(hosLogs);
  if (known) return known;
  // Entries without a duty status go first, so that they can't split a drive. Then only entries
  // that differ from the one before are kept: driving at 8, driving at 9 and resting at 10 leave
  // the changes at 8 and 10, which make one trip of two hours.
  const statuses = hosLogs.filter(({ dutyStatus }) => dutyStatus !== undefined);
  const changes = statuses.filter((log, at) => log.dutyStatus !== statuses[at - 1]?.dutyStatus);
  const trips = changes.flatMap((start, at) => {
    const end = changes[at + 1];
    // The last change has no successor and so no end: a drive that still goes on is not a trip
    // yet.
    if (start.dutyStatus !== DRIVING_ID || !start.vehicleId || !end) return [];
    const range = { startMs: start.logAtMs, endMs: end.logAtMs };
    // The simulation can supply readings for driving since the world began, and for earlier
    // driving in the driver's regular vehicle. For the rest there is only the log.
    const isSimulated = range.startMs >= firstStartMs() || drivers.get(driverId).regularVehicleId === start.vehicleId;
    if (isSimulated) return simulatedTrip(driverId, start.vehicleId, range);
    // The log tells no places of claimed driving: it would be a trip from nowhere to nowhere.
    return start.locCity ? tripBetween(driverId, start.vehicleId, start, end) : [];
  });
  tripsByLog.set(hosLogs, trips);
  return trips;
}

const ROUTE_POINTS = 50;

function makeRoute(spotAt: (share: number) => Spot): readonly Spot[] {
  return Array.from({ length: ROUTE_POINTS }, (_, at) => {
    // Dividing by one less than the number of points puts the first at share 0 and the last at
    // share 1, so the route includes both ends.
    const { latitude, longitude } = spotAt(at / (ROUTE_POINTS - 1));
    return { latitude: roundWithPrecision(latitude, 5), longitude: roundWithPrecision(longitude, 5) };
  });
}

function simulatedTrip(driverId: number, vehicleId: number, { startMs, endMs }: TimeRange): DrivenTrip {
  // The two ends are read at once because the distance is the difference of their odometers. The
  // readings along the route wait until `route` is called.
  const [start, end] = [vehicleReadingAt(vehicleId, startMs), vehicleReadingAt(vehicleId, endMs)];
  return {
    ...{ driverId, vehicleId, startMs, endMs, meters: end.odometerMeters - start.odometerMeters },
    route: () => makeRoute((share) => vehicleReadingAt(vehicleId, startMs + share * (endMs - startMs))),
    placeNames: () => [formatPlace(start), formatPlace(end)],
  };
}

/** A trip from before the world began. Only the log tells of it, and the log knows just its two ends. */
function tripBetween(driverId: number, vehicleId: number, start: HosLog, end: HosLog): DrivenTrip {
  const nameOf = ({ locCity, locState }: HosLog) => [locCity, locState].filter(Boolean).join(', ');
  // A missing odometer at either end gives 0 meters: without a start the difference is minus
  // infinity, without an end it is zero or less, and both are raised to 0.
  const meters = Math.max(0, (end.odometerMeters ?? 0) - (start.odometerMeters ?? Number.POSITIVE_INFINITY));
  return {
    ...{ driverId, vehicleId, startMs: start.logAtMs, endMs: end.logAtMs, meters },
    // An end without coordinates is left out, so this route has two points at most and may be
    // empty.
    route: () =>
      [start, end].flatMap(({ locLat, locLng }) => (locLat && locLng ? { latitude: locLat, longitude: locLng } : [])),
    placeNames: () => [nameOf(start), nameOf(end)],
  };
}

const courierVans: Readonly<Record<number, number>> = {
  [demoDrivers.jana]: demoVehicles.van3,
  [demoDrivers.uwe]: demoVehicles.van4,
};
/** The couriers' stops, by the share of their road that lies before each. */
const courierStops = [
  { name: 'Am Depot 3, Köln', share: 0 },
  { name: 'Fabrikstraße 12, Leverkusen', share: 0.22 },
  { name: 'Uferweg 48, Düsseldorf', share: 0.6 },
  { name: 'Hafenstraße 7, Duisburg', share: 0.99 },
] as const;
const COURIER_DAYS = 70;
/**
 * In meters per millisecond, which is 57.6 km/h: 40,000 meters take 2,500,000 ms, or nearly 42
 * minutes.
 */
const COURIER_METERS_IN_MS = 0.016;

/** The couriers keep no log that would tell of the time before the world began: out to a customer each day, and back. */
function courierRunsOf({ id: driverId, organizationId }: Driver, { startMs }: TimeRange): readonly DrivenTrip[] {
  const vehicleId = courierVans[driverId];
  if (!vehicleId) return [];
  const roadId = homeRoadOf(organizationId);
  const roadMeters = roadLengthMeters(roadId);
  // For a range that starts 2.5 days before the world began this gives ceil(2.5) + 1 = 4 days. The
  // extra day covers the part day at the beginning; runs that ended too early are filtered out by
  // `drivenTripsOf`. A range that starts a day or more after the beginning gives 0.
  const days = Math.max(0, Math.min(COURIER_DAYS, Math.ceil((firstStartMs() - startMs) / MILLISECONDS_IN_DAY) + 1));
  return Array.from({ length: days }, (_, at) => floorDays(firstStartMs()) - (days - at) * MILLISECONDS_IN_DAY).flatMap(
    (dayMs) => {
      // The seed depends on driver and day alone, so each call yields the same runs. The order of
      // the draws matters too: customer, morning departure, afternoon departure. Another draw
      // between them would move the trips' ends, by which the trip log keeps their purposes.
      const random = seededRandom(driverId + dayMs / MILLISECONDS_IN_DAY);
      const [depot, ...customers] = courierStops;
      const customer = random.pick(customers);
      // The depot lies at share 0, so the customer's share is the whole way: 0.6 of a road of
      // 50,000 meters is 30,000.
      const meters = Math.round(customer.share * roadMeters);
      return (
        [
          [7, depot, customer],
          [13, customer, depot],
        ] as const
      ).map(([hour, from, to]) => {
        const leavesMs = dayMs + hour * MILLISECONDS_IN_HOUR + random.integer(0, 90) * MILLISECONDS_IN_MINUTE;
        return {
          ...{
            driverId,
            vehicleId,
            meters,
            startMs: leavesMs,
            endMs: leavesMs + Math.round(meters / COURIER_METERS_IN_MS),
          },
          // On the way back the share falls: halfway from 0.6 to the depot is 0.6 + 0.5 * (0 -
          // 0.6) = 0.3.
          route: () =>
            makeRoute((share) => positionOnRoad(roadId, (from.share + share * (to.share - from.share)) * roadMeters)),
          placeNames: () => [from.name, to.name] as const,
        };
      });
    },
  );
}
