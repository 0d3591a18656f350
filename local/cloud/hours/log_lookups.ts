import { countLeading } from '#core/values/lists.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { logInForceAt, statusAt } from '#driver/hos/logs/logs_in_force.ts';
import type { PendingCarrierEdit, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { vehicles } from '../demo/vehicles.ts';

export { logInForceAt, statusAt };

/** From the entry in force at the instant on. */
export function logsFrom(logs: readonly HosLog[], startMs: number): readonly HosLog[] {
  return logs.slice(Math.max(0, countLeading(logs, ({ logAtMs }) => logAtMs <= startMs) - 1));
}

export function isOpenAt({ startMs, endMs }: Pick<VehicleAssignment, 'startMs' | 'endMs'>, atMs: number): boolean {
  return startMs <= atMs && (!endMs || atMs < endMs);
}

export function vehicleOfLog({ vehicleId = 0 }: HosLog): PendingCarrierEdit['currentVehicle'] {
  const vehicle = vehicles.findEver(vehicleId);
  return vehicle && { id: vehicle.id, name: vehicle.name };
}
