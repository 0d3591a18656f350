/*
 * Reports the trips of a vehicle or trailer within a range of time, with crew, tractor, trailers
 * and dashcam pictures for each. vehicleActivityReport checks the right to read the device, finds
 * the trips and wraps each with its device and the trip before it. The TripEntry fields work from
 * that wrapper alone, and the ones about people and trailers ask who was there at the middle of
 * the trip.
 */
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import type { VehicleReading } from '../../fleet/legs.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { askedRange } from '../map/asked_ranges.ts';
import { codriversOf, driverOf, tractorOf, trailersPulledBy } from '../map/crews.ts';
import { formatPlace } from '../map/place_names.ts';
import type { Trip } from '../map/trips.ts';
import { tripsOf } from '../map/trips.ts';
import { assertMayForDevice, mayForDevice } from '../rights.ts';
import { dashcamEventAt, STILL_PERIOD_MS } from '../vehicle_details/dashcam_stills.ts';

interface TripEntry extends Trip {
  readonly device: Vehicle;
  readonly former: Trip | undefined;
}

const SAME_PLACE_METERS = 100;

/**
 * The instant that tells whose trip it was. A driver who signs in only at the first red light has made the trip all the
 * same.
 */
function middleMsOf({ start, end }: Trip): number {
  // A trip from 1000 to 4000 is judged at 2500.
  return Math.round((start.atMs + end.atMs) / 2);
}

/**
 * Drivers belong to the vehicle that pulls. For a trailer this is its tractor; a device without
 * one stands for itself.
 */
function pullerOf({ device }: TripEntry): Vehicle {
  return tractorOf(device) ?? device;
}

export const resolvers = {
  Device: {
    vehicleActivityReport(device: Vehicle, args: { durationMs: number; endMs?: number | null }, asker: Asker) {
      assertMayForDevice('readDevices', device, asker);
      const { startMs, endMs } = askedRange(args.durationMs, args.endMs);
      const trips = tripsOf(device, startMs, endMs, worldNowMs());
      // The first trip has no former one, even if the device made another before the range began.
      // startsAtPrevEnd is then false. This relies on tripsOf giving the trips in order of time.
      return { tripEntries: trips.map((trip, index): TripEntry => ({ ...trip, device, former: trips[index - 1] })) };
    },
  },
  TripEntry: {
    ongoing: ({ isOngoing }: TripEntry) => isOngoing,
    startsAtPrevEnd: ({ start, former }: TripEntry) =>
      former !== undefined &&
      greatCircleMeters(former.end.latitude, former.end.longitude, start.latitude, start.longitude) < SAME_PLACE_METERS,
    dashcamEvents({ device, start, end }: TripEntry, _: unknown, asker: Asker) {
      if (!mayForDevice('readVideo', device, asker)) return [];
      // In whole steps, or a trip that goes on would have new pictures every five seconds.
      const steps = Math.floor((end.atMs - start.atMs) / STILL_PERIOD_MS);
      // Start, middle and end, without repeats: 7 steps give 0, 3 and 7, one step gives 0 and 1,
      // and a trip shorter than a step gives only 0. Instants without a picture are dropped.
      return [...new Set([0, Math.floor(steps / 2), steps])].flatMap(
        (step) => dashcamEventAt(device, start.atMs + step * STILL_PERIOD_MS) ?? [],
      );
    },
    driver: (trip: TripEntry) => driverOf(pullerOf(trip), middleMsOf(trip)),
    codrivers: (trip: TripEntry) => codriversOf(pullerOf(trip), middleMsOf(trip)),
    tractor({ device }: TripEntry, _: unknown, asker: Asker) {
      const tractor = tractorOf(device);
      // A tractor that the asker may not read looks the same as none at all.
      return tractor && mayForDevice('readDevices', tractor, asker) ? tractor : null;
    },
    trailers: (trip: TripEntry) => trailersPulledBy(trip.device, middleMsOf(trip)),
  },
  TripPlace: { time: ({ atMs }: VehicleReading) => atMs, name: formatPlace },
} satisfies Resolvers;
