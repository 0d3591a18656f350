/** The days that the driver is about to certify at once, newest first. Their dates are written in his language. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHosCycleUsedDurationMsByDate } from '#driver/hos/charts/chart_marks_selectors.ts';
import { selectDriverHosPersistedSubmittedChartCivilDateHashcodes } from '#driver/hos/charts/persisted_charts_selectors.ts';
import {
  selectDriverHosOldestKnownChartDate,
  selectDriverHosUnsubmittedChartsCount,
  selectDriverHosUnsubmittedDisplayedCharts,
} from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { selectGlobalStartOfCurrentDayMsInDriverTimezone } from '#driver/hos/days/driver_day_selectors.ts';
import { findByChartDate, isHoursViolation } from '#driver/hos/days/hos_chart.ts';
import { getStartingCivilDateFor6MonthTimeWindow, getUncertifiedDates } from '#driver/hos/days/six_month_window.ts';
import { shouldShowReviewAndCertifyPrompt } from '#driver/hos/prompts/prompt_rules.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasHosFeatureEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import { MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH } from '#hos_rules/hos_day_constants.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';

/**
 * One row of the list, with its cells in the order of the columns. Recent days fill three cells,
 * older days only the date, so a reader must not count on the second and third.
 */
export interface UnsubmittedChartDayRow {
  readonly values: readonly string[];
  /**
   * Set only for a recent day with an hours violation that covers at least one range of time.
   * Older rows leave it out, as no alerts are at hand for them.
   */
  readonly color?: 'red' | undefined;
}

/** Date, driving time and time worked. */
export const selectDriverHosUnsubmittedCurrentChartDaysRowProps = createSelector(
  'selectDriverHosUnsubmittedCurrentChartDaysRowProps',
  selectDriverHosUnsubmittedDisplayedCharts,
  selectDriverHosSettingsTimezone,
  selectDriverHosCycleUsedDurationMsByDate,
  selectDriverLanguage,
  (charts, timezone, cycleUsedMs): readonly UnsubmittedChartDayRow[] =>
    charts.toReversed().map(({ startMs, civilDate, DrivingTimeMs, Alerts }) => ({
      values: [
        formatDateTime(startMs, 'LL', timezone),
        msToHoursMinutesString(DrivingTimeMs),
        msToHoursMinutesString(findByChartDate(cycleUsedMs, civilDate) ?? 0),
      ],
      // Every day of this list lacks its certification: counting that would make all of them red.
      color: Alerts.some((alert) => isHoursViolation(alert) && alert.AlertRanges.length > 0) ? 'red' : undefined,
    })),
  { outputsAreEqual: deepEquals },
);

/** Before the last month only the dates are known. */
export const selectDriverHosUnsubmittedOldChartDaysRowProps = createSelector(
  'selectDriverHosUnsubmittedOldChartDaysRowProps',
  selectDriverHosPersistedSubmittedChartCivilDateHashcodes,
  selectGlobalStartOfCurrentDayMsInDriverTimezone,
  selectDriverHosSettingsTimezone,
  selectDriverHosTodayChartCivilDate,
  selectDriverHosOldestKnownChartDate,
  selectDriverLanguage,
  (certified, midnightMs, timezone, today, oldestKnown): readonly UnsubmittedChartDayRow[] => {
    // Until the start of the day and today's chart date are known there are no bounds to search
    // between. The shared empty array keeps the result identical from one call to the next, so
    // nothing is redrawn for it.
    if (midnightMs === undefined || !today) return EMPTY_ARRAY;
    // Counted back from today's chart date by the number of days that are displayed with their
    // charts, so that the older list begins beyond them.
    const newest = today.addDays(-MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH);
    // The far bound comes from the calendar date at the driver's own midnight. In another timezone
    // the same instant could fall on a different date and move the window by a day.
    const oldest = getStartingCivilDateFor6MonthTimeWindow(newCivilDateFromTime(midnightMs, timezone), timezone);
    // A day counts as certified as soon as its key is present; the hashcode stored with it is not
    // compared. `format` writes in the current language, which this function does not receive:
    // `selectDriverLanguage` is listed last among the inputs so that a change of language makes
    // the rows anew.
    return getUncertifiedDates(newest, oldest, (key) => certified.has(key), oldestKnown).map((date) => ({
      values: [date.format('LL')],
    }));
  },
);

/**
 * Combines the number of uncertified days with the driver's exemption and the organization's two
 * settings, and leaves the decision to the prompt's rule. Settings that are not loaded yet count
 * as off through `Boolean`.
 */
export const selectDriverShouldReviewAndCertifyLogs = createSelector(
  'selectDriverShouldReviewAndCertifyLogs',
  selectDriverIsEldExempt,
  selectDriverHosUnsubmittedChartsCount,
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasHosFeatureEnabled,
  (isEldExempt, count, hasHos, hasHosFeature) =>
    shouldShowReviewAndCertifyPrompt(isEldExempt, count, Boolean(hasHos), Boolean(hasHosFeature)),
);
