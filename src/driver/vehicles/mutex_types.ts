import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makePath } from '#navigation/route_matching.ts';

/** What another driver holds: a picked vehicle, picked trailers, or the vehicle that this device is locked to. */
export type MutexType = 'vehicle' | 'trailer' | 'pinnedVehicle';

/** The page that asks whether the driver takes it from him. */
export function makeMutexWarningPath(mutexType: MutexType): string {
  return makePath(KorvaneDriverPaths.mutexWarningVehicleConfirm, { mutexType });
}
