/** How many days the hours pages list, and how many the engine needs to judge them. */
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { MAX_CYCLE_DAYS_CANADA, MAX_CYCLE_DAYS_UNITED_STATES } from '#hos_rules/cycle_constants.ts';
import {
  MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH,
  MIN_DISPLAYED_CHART_DAYS_CANADA,
  MIN_DISPLAYED_CHART_DAYS_US,
} from '#hos_rules/hos_day_constants.ts';

export const selectDriverHosMinDisplayedChartDays = createSelector(
  'selectDriverHosMinDisplayedChartDays',
  selectDriverHosCurrentlyInCanada,
  (isInCanada): number => (isInCanada ? MIN_DISPLAYED_CHART_DAYS_CANADA : MIN_DISPLAYED_CHART_DAYS_US),
);

export const selectDriverHosMaxDisplayedChartDays = createSelector(
  'selectDriverHosMaxDisplayedChartDays',
  (): number => MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH,
);

/** The oldest day that can be listed needs a whole cycle before it. */
export const selectDriverHosNumFetchedHosChartDaysForEldCalculations = createSelector(
  'selectDriverHosNumFetchedHosChartDaysForEldCalculations',
  selectDriverHosCurrentlyInCanada,
  (isInCanada) =>
    MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH + (isInCanada ? MAX_CYCLE_DAYS_CANADA : MAX_CYCLE_DAYS_UNITED_STATES),
);
