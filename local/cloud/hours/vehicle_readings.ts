import { SECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { worldGeolocator } from '../../fleet/places.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';

/** What the cloud adds to a log from the vehicle's own data: its place, its odometer and its engine's hours. */
export function logReadingsOf(vehicleId: number, atMs: number): Partial<HosLog> {
  const { latitude, longitude, odometerMeters, engineSeconds } = vehicleReadingAt(vehicleId, atMs);
  const eldLocationMetadata = worldGeolocator().lookupEldLocationMetadata(latitude, longitude);
  return {
    locLat: latitude,
    locLng: longitude,
    locCity: eldLocationMetadata?.nearestCity.city,
    locState: eldLocationMetadata?.nearestCity.state,
    eldLocation: worldGeolocator().lookup(latitude, longitude),
    eldLocationMetadata,
    odometerMeters,
    engineSeconds,
    totalEngineHours: Math.round((engineSeconds / SECONDS_IN_HOUR) * 10) / 10,
  };
}
