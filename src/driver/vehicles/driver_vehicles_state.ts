import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';

export interface DriverVehiclesState {
  /** In the backend's order. Of a large fleet it sends only some: the others are found by searching. */
  readonly vehicles: readonly DriverVehicle[];
}

export const initialDriverVehiclesState: DriverVehiclesState = { vehicles: [] };
