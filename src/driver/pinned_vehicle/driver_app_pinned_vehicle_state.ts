import { getVehicleId1 } from '#mocks/mock_identities_constants.ts';

/** A phone that stays in one truck is locked to it. The pin belongs to the device, and outlives every sign-out. */
export interface DriverAppPinnedVehicleState {
  /** 0 without a pin. */
  readonly appPinnedVehicleId: number;
}

export const initialDriverAppPinnedVehicleState: DriverAppPinnedVehicleState = { appPinnedVehicleId: 0 };

export const mockDriverAppPinnedVehicleState: DriverAppPinnedVehicleState = { appPinnedVehicleId: getVehicleId1() };
