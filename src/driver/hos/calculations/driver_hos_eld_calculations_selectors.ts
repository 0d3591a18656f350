/*
 * Reads the calculation of the current driver out of the state in steps. The slice and the
 * driver's id lead to his entry, the entry to its result, and the result to the time, summary and
 * history that screens need. Each selector builds on the one before, so the case of a missing
 * driver or entry is handled in one place.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { DriverHosEldCalculation } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';

/**
 * One shared object, so that a driver without a calculation gets the same reference at every read.
 */
const notCalculated: DriverHosEldCalculation = { isCalculating: false };

export const selectDriverHosEldCalculations = createSelector(
  'selectDriverHosEldCalculations',
  selectState,
  (state) => state.driverHosEldCalculations,
);

export const selectDriverHosShouldPerformHosEldCalculation = createSelector(
  'selectDriverHosShouldPerformHosEldCalculation',
  selectDriverHosEldCalculations,
  ({ shouldPerformHosEldCalculation }) => shouldPerformHosEldCalculation,
);

/**
 * Falls back to the idle default both when there is no current driver and when nothing was ever
 * calculated for him.
 */
export const selectDriverHosEldCalculationsStateForCurrentDriver = createSelector(
  'selectDriverHosEldCalculationsStateForCurrentDriver',
  selectDriverHosEldCalculations,
  selectDriverCurrentDriverId,
  (calculations, driverId) => (driverId === undefined ? undefined : calculations[driverId]) ?? notCalculated,
);

/**
 * `undefined` until a first run has succeeded; afterwards it holds the last result, even while a
 * new run is going on or after one has failed.
 */
export const selectDriverHosEldCalculationResultsForCurrentDriver = createSelector(
  'selectDriverHosEldCalculationResultsForCurrentDriver',
  selectDriverHosEldCalculationsStateForCurrentDriver,
  ({ result }) => result,
);

export const selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver = createSelector(
  'selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver',
  selectDriverHosEldCalculationResultsForCurrentDriver,
  (result) => result?.resultForTimeMs,
);

export const selectDriverHosEldCurrentStateSummaryForCurrentDriver = createSelector(
  'selectDriverHosEldCurrentStateSummaryForCurrentDriver',
  selectDriverHosEldCalculationResultsForCurrentDriver,
  (result) => result?.currentStateSummary,
);

export const selectDriverHosEldDetailedHistoryForCurrentDriver = createSelector(
  'selectDriverHosEldDetailedHistoryForCurrentDriver',
  selectDriverHosEldCalculationResultsForCurrentDriver,
  (result) => result?.detailedHistory,
);
