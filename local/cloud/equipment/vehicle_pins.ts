import { vehicleOfDriver } from '../hours/vehicle_sessions.ts';
import { makeTable } from '../records.ts';

/** A driver's permanent vehicle: his phone signs him into it unasked. */
interface VehiclePin {
  /** The driver's. */
  readonly id: number;
  readonly vehicleId: number;
}

const vehiclePins = makeTable<VehiclePin>('permanent vehicle assignment');

/** 0 without one. */
export function pinnedVehicleIdOf(driverId: number): number {
  return vehiclePins.find(driverId)?.vehicleId ?? 0;
}

/** Vehicle 0 takes the pin away. */
export function pinVehicle(driverId: number, vehicleId: number): void {
  if (vehicleId === 0) vehiclePins.remove(driverId);
  else vehiclePins.put({ id: driverId, vehicleId: vehicleOfDriver(driverId, vehicleId).id });
}
