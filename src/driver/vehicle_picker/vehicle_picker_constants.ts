/*
 * Builds the path that opens the vehicle picker on a given tab, 0 for vehicles or 1 for trailers.
 */
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makePath } from '#navigation/route_matching.ts';

export const VehiclePickerTab = { vehicles: 0, trailers: 1 } as const;

export function makeVehiclePickerPath(vehiclePickerTabIdx: number): string {
  return makePath(KorvaneDriverPaths.vehiclePicker, { vehiclePickerTabIdx });
}
