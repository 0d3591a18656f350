import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { SECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { lookUpPlaceInWorld, worldGeolocator } from '../../fleet/places.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { firstStartMs } from '../../world_clock.ts';
import { vehicles } from '../demo/vehicles.ts';

/** What the cloud adds to a log from the vehicle's own data: its place, its odometer and its engine's hours. */
export function logReadingsOf(vehicleId: number, atMs: number): Partial<HosLog> {
  const { latitude, longitude, odometerMeters, engineSeconds } = vehicleReadingAt(vehicleId, atMs);
  const { City, State } = lookUpPlaceInWorld(latitude, longitude)?.NearestCity ?? {};
  return {
    locLat: latitude,
    locLng: longitude,
    locCity: City,
    locState: State,
    eldLocation: worldGeolocator().lookup(latitude, longitude),
    eldLocationMetadata: worldGeolocator().lookupEldLocationMetadata(latitude, longitude),
    odometerMeters,
    engineSeconds,
    totalEngineHours: Math.round((engineSeconds / SECONDS_IN_HOUR) * 10) / 10,
  };
}

/** Undefined for a way from before the world's beginning, which the vehicles' own data doesn't know. */
export function metersDriven(vehicleId: number, { startMs, endMs }: TimeRange): number | undefined {
  if (startMs < floorMinutes(firstStartMs()) || !vehicles.findEver(vehicleId)) return undefined;
  return Math.max(
    0,
    vehicleReadingAt(vehicleId, endMs).odometerMeters - vehicleReadingAt(vehicleId, startMs).odometerMeters,
  );
}
