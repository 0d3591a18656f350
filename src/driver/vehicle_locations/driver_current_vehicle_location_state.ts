import type { EldLocationMetadata } from '#driver/hos/logs/hos_log_types.ts';

/** Where the driver's vehicle was when the page for a change of duty status opened. */
export interface DriverCurrentVehicleLocationState {
  /** Absent while a fetch runs, and when no place is known. */
  readonly eldLocationMetadata?: EldLocationMetadata | undefined;
  /** Of the last place that came with coordinates. */
  readonly lat?: number | undefined;
  readonly lng?: number | undefined;
  /** How far the vehicle has come since the backend last knew where it was. */
  readonly metersFromLastKnownLocation?: number | undefined;
}

export const initialDriverCurrentVehicleLocationState: DriverCurrentVehicleLocationState = {
  eldLocationMetadata: undefined,
};

export const mockDriverCurrentVehicleLocationState = initialDriverCurrentVehicleLocationState;
