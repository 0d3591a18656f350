import { getDistanceFromLatLonInKm } from '#driver/vehicle_locations/distance.ts';
import type { VehiclePosition } from '#driver/vehicles/driver_vehicles_types.ts';

/** Along the great circle; unknown where a position is. */
export function distanceBetweenKm(
  a: VehiclePosition | null | undefined,
  b: VehiclePosition | null | undefined,
): number | undefined {
  return a && b ? getDistanceFromLatLonInKm(a.latitude, a.longitude, b.latitude, b.longitude) : undefined;
}
