import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { HosCurrentStateSummary, HosDetailedHistory } from '#hos_engine/hos_engine_types.ts';

/** The last calculation of each driver. */
export interface DriverHosEldCalculationsState {
  /** Whether the current page needs the clocks calculated anew from time to time. */
  readonly shouldPerformHosEldCalculation: boolean;
  readonly [driverId: number]: DriverHosEldCalculation;
}

export interface DriverHosEldCalculation {
  readonly isCalculating: boolean;
  /** Absent until the first run has succeeded. */
  readonly result?: DriverHosEldCalculationResult;
}

export interface DriverHosEldCalculationResult {
  readonly resultForTimeMs: number;
  readonly resultForInputsCacheKeyStr: string;
  /** The very object that the run read: compared by identity. */
  readonly resultForDriverHosState: DriverHosDriverState;
  readonly currentStateSummary: HosCurrentStateSummary;
  readonly detailedHistory: HosDetailedHistory;
}

export const initialDriverHosEldCalculationState: DriverHosEldCalculationsState = {
  shouldPerformHosEldCalculation: false,
};
