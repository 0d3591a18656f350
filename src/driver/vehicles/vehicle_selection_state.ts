import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { readVehicle } from '#driver/vehicles/vehicle_records.ts';
import type { FieldRules } from '#frame/persistence/restored_values.ts';
import { isFiniteNumber, isFlag, isRecord, notRestored, readBy } from '#frame/persistence/restored_values.ts';

export interface VehicleSelectionState {
  readonly searchQuery: string;
  /** How many picks the driver backed out of: the picker starts afresh with each. */
  readonly selectionCancellationCount: number;
  /** Picked, and waiting for the driver to confirm it. */
  readonly pendingSelectedVehicle?: DriverVehicle | undefined;
  /** Outlives the pending vehicle: the statistics read it after the sign-in. */
  readonly isSuggestedVehicle?: boolean | undefined;
  /** Keeps a vehicle known that was found by a search and that the downloaded list lacks. */
  readonly lastSelectedVehicle?: DriverVehicle | undefined;
  /**
   * Another driver's session in the pinned vehicle, which this phone's driver has left to him: the app doesn't ask
   * about it again.
   */
  readonly leftToSessionUuid?: string | undefined;
  /**
   * For each driver, the vehicle that he last got into with this phone. He may have gone on in another since, with a
   * phone of his own.
   */
  readonly takenVehicleIds?: Readonly<Record<number, number>> | undefined;
}

export const initialVehicleSelectionState: VehicleSelectionState = { searchQuery: '', selectionCancellationCount: 0 };

/** As an older version stored it. */
export const mockVehicleSelectionState = { ...initialVehicleSelectionState, trailer1Id: 9001 };

export const vehicleSelectionRules: FieldRules<VehicleSelectionState> = {
  searchQuery: notRestored,
  selectionCancellationCount: isFiniteNumber,
  pendingSelectedVehicle: notRestored,
  isSuggestedVehicle: isFlag,
  lastSelectedVehicle: readBy(readVehicle),
  leftToSessionUuid: notRestored,
  takenVehicleIds: (value): value is Record<number, number> =>
    isRecord(value) && Object.values(value).every(isFiniteNumber),
};
