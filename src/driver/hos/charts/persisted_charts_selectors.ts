/** The viewing driver's charts as they are stored. A day on which he entered nothing may have none. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { containsMs, timeRangesAreAdjacent, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import { selectDriverHosNumFetchedHosChartDaysForEldCalculations } from '#driver/hos/days/chart_day_count_selectors.ts';
import { dateOfChart } from '#driver/hos/days/charts_in_place.ts';
import { indexByChartDate, newHosChartTimeFromTimeRangeAndTimezone } from '#driver/hos/days/hos_chart.ts';
import type { HosChart, HosChartTime } from '#driver/hos/days/hos_chart_types.ts';
import { selectDriverHosQueryWindowEndMsWithMinutesPrecision } from '#driver/hos/days/query_window_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';

export const selectDriverHosPersistedHosCharts = createSelector(
  'selectDriverHosPersistedHosCharts',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState?.hosCharts,
);

export const selectDriverHosPersistedChartTimes = createSelector(
  'selectDriverHosPersistedChartTimes',
  selectDriverHosPersistedHosCharts,
  selectDriverHosSettingsTimezone,
  (charts, timezone): readonly HosChartTime[] =>
    charts?.map(({ startMs, endMs }) => newHosChartTimeFromTimeRangeAndTimezone(startMs, endMs, timezone)) ??
    EMPTY_ARRAY,
);

export const selectDriverHosPersistedSubmittedChartCivilDateHashcodes = createSelector(
  'selectDriverHosPersistedSubmittedChartCivilDateHashcodes',
  selectDriverHosPersistedHosCharts,
  selectDriverHosSettingsTimezone,
  (charts = EMPTY_ARRAY, timezone): ReadonlySet<string> =>
    new Set(
      charts
        .filter(({ submitted }) => submitted)
        .map(({ startMs }) => newCivilDateFromTime(startMs, timezone).hashCode()),
    ),
);

export const selectDriverHosPersistedHosChartsByDate = createSelector(
  'selectDriverHosPersistedHosChartsByDate',
  selectDriverHosPersistedHosCharts,
  (charts = EMPTY_ARRAY) => indexByChartDate(charts, dateOfChart),
);

export const selectDriverHosTodayPersistedHosChart = createSelector(
  'selectDriverHosTodayPersistedHosChart',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHosPersistedHosCharts,
  (nowMs, charts) => charts?.find((chart) => containsMs(chart, nowMs)),
);

export const selectDriverHosHasPersistedHosChartForToday = createSelector(
  'selectDriverHosHasPersistedHosChartForToday',
  selectDriverHosTodayPersistedHosChart,
  (chart) => chart !== undefined,
);

export const selectDriverHosHasShortHaulClaimedToday = createSelector(
  'selectDriverHosHasShortHaulClaimedToday',
  selectDriverHosTodayPersistedHosChart,
  (chart) => chart?.usShortHaulMetadata?.hasDriverClaimedUsShortHaul === true,
);

/**
 * Of six months of charts, those of the days that the engine judges: old logs need their own certifications and claims.
 */
export const selectDriverHosPersistedHosChartsForEldCalculations = createSelector(
  'selectDriverHosPersistedHosChartsForEldCalculations',
  selectDriverHosPersistedHosCharts,
  selectDriverHosNumFetchedHosChartDaysForEldCalculations,
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  selectDriverCanHandleSixMonthsOfCarrierEdits,
  (charts = EMPTY_ARRAY, days, endMs, hasSixMonths): readonly HosChart[] => {
    if (!hasSixMonths) return charts;
    const judged = { startMs: endMs - days * MILLISECONDS_IN_DAY, endMs };
    return charts.filter((chart) => timeRangesOverlap(chart, judged) || timeRangesAreAdjacent(chart, judged));
  },
  { outputsAreEqual: areArrayContentsShallowEqual },
);
