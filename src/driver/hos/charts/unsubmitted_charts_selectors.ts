/** The days that the driver has yet to certify. The day that is still running is never among them. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { notEmpty } from '#core/values/lists.ts';
import { selectDriverHosChartDetails } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosNumDisplayedDaysOnHosHomePage } from '#driver/hos/charts/charts_list_selectors.ts';
import {
  selectDriverHosPersistedHosChartsByDate,
  selectDriverHosPersistedSubmittedChartCivilDateHashcodes,
} from '#driver/hos/charts/persisted_charts_selectors.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosMaxDisplayedChartDays } from '#driver/hos/days/chart_day_count_selectors.ts';
import { selectGlobalStartOfCurrentDayMsInDriverTimezone } from '#driver/hos/days/driver_day_selectors.ts';
import { findByChartDate, newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import type { DatedHosChart, HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { getStartingCivilDateFor6MonthTimeWindow, getUncertifiedDates } from '#driver/hos/days/six_month_window.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import {
  selectDriverHosHasDownloadedState,
  selectDriverHosLacksOlderCharts,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';
import { MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS } from '#hos_rules/hos_day_constants.ts';

/**
 * A day's record together with a count that is worked out when the list is built, and is not part
 * of the record itself.
 */
export interface UnsubmittedChartDetail extends HosChartDetail {
  /** The missing certification counts as one. */
  readonly numViolations: number;
}

/** Oldest first. */
export const selectDriverHosUnsubmittedDisplayedCharts = createSelector(
  'selectDriverHosUnsubmittedDisplayedCharts',
  selectDriverHosChartDetails,
  selectDriverHosMaxDisplayedChartDays,
  selectDriverHosTodayChartCivilDate,
  (details, maxDays, today): readonly UnsubmittedChartDetail[] => {
    // The window is cut before the filter, so certified days use up places in it; the other way
    // round, older days would move in. With 14 days in the window, today among them, and 10 others
    // certified, 3 are left. The violations are counted by ranges, not by alerts: two alerts with
    // two ranges and one range give 3. The result is oldest first only because the details are.
    const unsubmitted = details
      .slice(-maxDays)
      .filter(({ submitted, civilDate }) => !submitted && !today?.equals(civilDate))
      .map((detail) => ({ ...detail, numViolations: detail.Alerts.flatMap(({ AlertRanges }) => AlertRanges).length }));
    // With nothing left to certify, the shared empty array is returned in place of the new one
    // that filter and map have made.
    return notEmpty(unsubmitted) ?? EMPTY_ARRAY;
  },
);

/**
 * Counts only days that have a chart detail within the displayed window. The six-month count below
 * also includes days for which no chart is stored.
 */
export const selectDriverHosUnsubmittedDisplayedChartsCount = createSelector(
  'selectDriverHosUnsubmittedDisplayedChartsCount',
  selectDriverHosUnsubmittedDisplayedCharts,
  (charts) => charts.length,
);

/** Set while the download holds the last month alone: of the days before it nobody knows whether they are certified. */
export const selectDriverHosOldestKnownChartDate = createSelector(
  'selectDriverHosOldestKnownChartDate',
  selectDriverHosLacksOlderCharts,
  selectDriverHosTodayChartCivilDate,
  selectDriverHosMaxDisplayedChartDays,
  (lacksOlderCharts, today, maxDays) => (lacksOlderCharts ? today?.addDays(1 - maxDays) : undefined),
);

/** Newest first; a day without a stored chart counts too. */
export const selectDriverHosUnsubmittedChartsInPastSixMonths = createSelector(
  'selectDriverHosUnsubmittedChartsInPastSixMonths',
  selectDriverHosPersistedHosChartsByDate,
  selectGlobalStartOfCurrentDayMsInDriverTimezone,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  selectDriverHosTodayChartCivilDate,
  selectDriverHosOldestKnownChartDate,
  (charts, midnightMs, timezone, dayStartHour, today, oldestKnown): readonly DatedHosChart[] => {
    // Both ends of the window hang on these two values, so without either of them no day can be
    // listed.
    if (midnightMs === undefined || !today) return EMPTY_ARRAY;
    // The far end is reckoned from the calendar date that midnight has in the driver's timezone,
    // while the near end below starts from today's chart date. The two come from different
    // selectors and should not be swapped.
    const oldest = getStartingCivilDateFor6MonthTimeWindow(newCivilDateFromTime(midnightMs, timezone), timezone);
    // A key without a chart gives false, and this is what makes a day with no stored chart count
    // as uncertified.
    const isCertified = (key: string) => Boolean(charts[key]?.submitted);
    // The search starts with yesterday, because the running day can't be certified yet. A day
    // without a stored chart gets a fragment built from its date, the timezone and the start hour.
    // The date is written last, so each entry carries the day that was asked for, wherever the
    // rest came from. If older charts are lacking and 14 days are displayed, the oldest known date
    // is 13 days before today.
    return getUncertifiedDates(today.addDays(-1), oldest, isCertified, oldestKnown).map((civilDate) => ({
      ...(findByChartDate(charts, civilDate) ??
        newMaterializedDriverHosChartFragment(civilDate, timezone, dayStartHour)),
      civilDate,
    }));
  },
);

/**
 * Before the first download hardly any chart is stored, and nearly every day of the six months
 * would count as uncertified. The count is therefore held at zero until then.
 */
export const selectDriverHosUnsubmittedChartsInPastSixMonthsCount = createSelector(
  'selectDriverHosUnsubmittedChartsInPastSixMonthsCount',
  selectDriverHosUnsubmittedChartsInPastSixMonths,
  selectDriverHosHasDownloadedState,
  (charts, hasDownloadedState) => (hasDownloadedState ? charts.length : 0),
);

/**
 * The feature decides which window counts, and the two numbers are never added: the displayed days
 * lie within the six months and would be counted twice.
 */
export const selectDriverHosUnsubmittedChartsCount = createSelector(
  'selectDriverHosUnsubmittedChartsCount',
  selectDriverHosUnsubmittedDisplayedChartsCount,
  selectDriverHosUnsubmittedChartsInPastSixMonthsCount,
  selectDriverCanHandleSixMonthsOfCarrierEdits,
  (displayedCount, sixMonthsCount, hasSixMonths) => (hasSixMonths ? sixMonthsCount : displayedCount),
);

/**
 * Follows the window that the count above has chosen. The running day is in neither count, so it
 * doesn't hold this back.
 */
export const selectDriverHasCertifiedLogs = createSelector(
  'selectDriverHasCertifiedLogs',
  selectDriverHosUnsubmittedChartsCount,
  (count) => count === 0,
);

/** Newest first. */
export const selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome = createSelector(
  'selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome',
  selectDriverHosPersistedSubmittedChartCivilDateHashcodes,
  selectGlobalStartOfCurrentDayMsInDriverTimezone,
  selectDriverHosNumDisplayedDaysOnHosHomePage,
  selectDriverHosSettingsTimezone,
  selectDriverHosTodayChartCivilDate,
  selectDriverHosOldestKnownChartDate,
  (certified, midnightMs, listedDays, timezone, today, oldestKnown): readonly CivilDate[] => {
    if (midnightMs === undefined || !today) return EMPTY_ARRAY;
    // The window includes today, hence the one that is added: a window of 10 days would give an
    // offset of -9, which makes ten dates with today.
    const oldest = newCivilDateFromTime(midnightMs, timezone, 1 - MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS);
    // With 14 listed days, today and the 13 before it are on the home page, so the search begins
    // 14 days back. Only the keys of certified days are needed to test a date, so no charts are
    // looked up or built here.
    return getUncertifiedDates(today.addDays(-listedDays), oldest, (key) => certified.has(key), oldestKnown);
  },
);

/** What the driver signs with his certification. */
export const selectDriverCertificationTextTranslationKey = createSelector(
  'selectDriverCertificationTextTranslationKey',
  selectDriverHosCurrentlyInCanada,
  (isInCanada) =>
    isInCanada
      ? 'drivingSegments-confirmation-canadaCertifyDataEntriesTrueAndCorrect2'
      : 'drivingSegments-confirmation-certifyDataEntriesTrueAndCorrect',
);
