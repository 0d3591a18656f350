/*
 * Checks that the selectors read the calculation of the driver being viewed and nobody else's. The
 * state holds two current drivers, 7 and 8, but a calculation only for 7. `read` switches the
 * viewing driver and collects what five selectors return.
 */
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import {
  selectDriverHosEldCalculationsStateForCurrentDriver,
  selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver,
  selectDriverHosEldCurrentStateSummaryForCurrentDriver,
  selectDriverHosEldDetailedHistoryForCurrentDriver,
  selectDriverHosShouldPerformHosEldCalculation,
} from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import type { DriverHosEldCalculationResult } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import { sampleArguments } from '#test/hours/hos_scenarios.ts';

/**
 * A real run of the engine supplies the summary and the history, so the expectations can compare
 * against genuine values.
 */
const { Summary, Detail } = logsDetailedHistory(...sampleArguments([], 1_700_000_000_000));
if (!Summary || !Detail) throw new Error('no sample result');
const result: DriverHosEldCalculationResult = {
  resultForTimeMs: 5,
  resultForInputsCacheKeyStr: '{}',
  resultForDriverHosState: emptyHosStateForDriver(7),
  currentStateSummary: Summary,
  detailedHistory: Detail,
};

/**
 * Driver 7 is calculating and has a result at once, as happens during every run after the first
 * success.
 */
function read(viewingDriverId: number) {
  const state: RootState = {
    ...defaultReduxState,
    driverAuth: { ...defaultReduxState.driverAuth, viewingDriverId },
    driverCurrentDrivers: { currentDrivers: [7, 8].map((id) => ({ id, name: '', username: '' })) },
    driverHosEldCalculations: { shouldPerformHosEldCalculation: true, 7: { isCalculating: true, result } },
  };
  return [
    selectDriverHosShouldPerformHosEldCalculation(state),
    selectDriverHosEldCalculationsStateForCurrentDriver(state).isCalculating,
    selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver(state),
    selectDriverHosEldCurrentStateSummaryForCurrentDriver(state),
    selectDriverHosEldDetailedHistoryForCurrentDriver(state),
  ];
}

test("each driver's last calculation is his own", () => {
  expect(read(7)).toEqual([true, true, 5, Summary, Detail]);
  // Driver 8 has no entry, so he gets the idle default and no result. The first value stays `true`
  // because that flag is shared by all drivers.
  expect(read(8)).toEqual([true, false, undefined, undefined, undefined]);
});
