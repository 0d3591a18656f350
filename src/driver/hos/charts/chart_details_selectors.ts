/** The days that the engine has judged, each joined with its stored chart, and the ways to find one. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { notEmpty } from '#core/values/lists.ts';
import { selectDriverHosEldDetailedHistoryForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { selectDriverHosPersistedHosChartsByDate } from '#driver/hos/charts/persisted_charts_selectors.ts';
import {
  selectDriverHosLogSelectedDate,
  selectDriverHosTodayChartCivilDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import {
  findByChartDate,
  indexByChartDate,
  isUnderShortHaulRuleset,
  newHosChartTime,
  newMaterializedDriverHosChartFragment,
} from '#driver/hos/days/hos_chart.ts';
import type { HosChartDetail, HosChartTime } from '#driver/hos/days/hos_chart_types.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';

/** Oldest first. */
export const selectDriverHosChartDetails = createSelector(
  'selectDriverHosChartDetails',
  selectDriverHosEldDetailedHistoryForCurrentDriver,
  selectDriverHosPersistedHosChartsByDate,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  (history, storedCharts, timezone, dayStartHour): readonly HosChartDetail[] =>
    history?.map(({ StartMs: startMs, EndMs: endMs, ...judged }) => {
      const civilDate = newCivilDateFromTime(startMs, timezone);
      const chart =
        findByChartDate(storedCharts, civilDate) ??
        newMaterializedDriverHosChartFragment(civilDate, timezone, dayStartHour);
      // The engine's members come last: a chart that was made on the phone is a copy of a detail, with that moment's
      // hours.
      return { ...chart, ...judged, civilDate, startMs, endMs, timezone };
    }) ?? EMPTY_ARRAY,
);

export const selectDriverHosChartDetailsByChartDate = createSelector(
  'selectDriverHosChartDetailsByChartDate',
  selectDriverHosChartDetails,
  (details) => indexByChartDate(details, ({ civilDate }) => civilDate),
);

export const selectDriverHosChartDetailForSelectedChartDate = createSelector(
  'selectDriverHosChartDetailForSelectedChartDate',
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosLogSelectedDate,
  (details, date) => findByChartDate(details, date),
);

export const selectDriverHosChartDetailForPrevDayOfSelectedChartDate = createSelector(
  'selectDriverHosChartDetailForPrevDayOfSelectedChartDate',
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosLogSelectedDate,
  (details, date) => findByChartDate(details, date?.addDays(-1)),
);

export const selectDriverHosChartDetailForNextDayOfSelectedChartDate = createSelector(
  'selectDriverHosChartDetailForNextDayOfSelectedChartDate',
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosLogSelectedDate,
  (details, date) => findByChartDate(details, date?.addDays(1)),
);

export const selectDriverHosChartDetailForToday = createSelector(
  'selectDriverHosChartDetailForToday',
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosTodayChartCivilDate,
  (details, today) => findByChartDate(details, today),
);

export const selectDriverHosChartDetailForPrevDay = createSelector(
  'selectDriverHosChartDetailForPrevDay',
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosTodayChartCivilDate,
  (details, today) => findByChartDate(details, today?.addDays(-1)),
);

export const selectDriverHosHasShortHaulActiveToday = createSelector(
  'selectDriverHosHasShortHaulActiveToday',
  selectDriverHosChartDetailForToday,
  (today) => isUnderShortHaulRuleset(today) && today?.usShortHaulMetadata?.hasDriverClaimedUsShortHaul === true,
);

export const selectDriverHosChartTimes = createSelector(
  'selectDriverHosChartTimes',
  selectDriverHosChartDetails,
  (details): readonly HosChartTime[] =>
    notEmpty(details)?.map(({ civilDate, startMs, endMs }) => newHosChartTime(civilDate, startMs, endMs)) ??
    EMPTY_ARRAY,
  // Each calculation makes new details, but their times change once a day.
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosChartTimesByChartDate = createSelector(
  'selectDriverHosChartTimesByChartDate',
  selectDriverHosChartTimes,
  (times) => indexByChartDate(times, ({ civilDate }) => civilDate),
);

export const selectDriverHosChartTimeForSelectedChartDate = createSelector(
  'selectDriverHosChartTimeForSelectedChartDate',
  selectDriverHosChartTimesByChartDate,
  selectDriverHosLogSelectedDate,
  (times, date) => findByChartDate(times, date),
);
