/** The list of days on the hours page and on the page of old logs. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { selectDriverHosChartDetailsByChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverHosChartDatesWithPendingCarrierEdits,
  selectDriverHosChartDatesWithQueuedCarrierEdits,
  selectDriverHosChartDatesWithViolationsExcludingMissingCertifications,
  selectDriverHosCycleUsedDurationMsByDate,
} from '#driver/hos/charts/chart_marks_selectors.ts';
import {
  selectDriverHosDisplayedEndMsCivilDate,
  selectDriverHosTodayChartCivilDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import {
  selectDriverHosMaxDisplayedChartDays,
  selectDriverHosMinDisplayedChartDays,
} from '#driver/hos/days/chart_day_count_selectors.ts';
import { findByChartDate } from '#driver/hos/days/hos_chart.ts';
import { selectDriverHosUseMetricUnits } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosEldIsInOldQueryWindow } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHosSettingsDayStartHour } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';

export interface HosChartsListRow {
  readonly hasPendingCarrierEdits: boolean;
  readonly submitted: boolean;
  readonly hasViolations: boolean;
  readonly isToday: boolean;
  readonly civilDate: CivilDate;
  readonly dayStartHour: number;
  readonly cycleUsedDurationMs: number;
  readonly distanceMeters: number;
  readonly useMetricUnits: boolean;
  readonly hasQueuedEdits: boolean;
}

/**
 * The days that an inspector may ask for, and beyond them as many as reach the oldest day that waits for the driver.
 */
export const selectDriverHosNumDisplayedDaysOnHosHomePage = createSelector(
  'selectDriverHosNumDisplayedDaysOnHosHomePage',
  selectDriverHosDisplayedEndMsCivilDate,
  selectDriverHosMinDisplayedChartDays,
  selectDriverHosMaxDisplayedChartDays,
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosChartDatesWithPendingCarrierEdits,
  (endDate, minDays, maxDays, details, datesWithEdits) => {
    if (!endDate || Object.keys(details).length === 0) return 0;
    for (let days = maxDays; days > minDays; days -= 1) {
      const detail = findByChartDate(details, endDate.addDays(1 - days));
      if (detail && (!detail.submitted || datesWithEdits.has(detail.civilDate.hashCode()))) return days;
    }
    return minDays;
  },
);

/** Newest first. */
const selectDriverHosListedChartDetails = createSelector(
  'selectDriverHosListedChartDetails',
  selectDriverHosDisplayedEndMsCivilDate,
  selectDriverHosMaxDisplayedChartDays,
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosNumDisplayedDaysOnHosHomePage,
  selectDriverCanHandleSixMonthsOfCarrierEdits,
  selectDriverHosEldIsInOldQueryWindow,
  (endDate, maxDays, details, listedDays, hasSixMonths, isInOldWindow) => {
    const displayed = Array.from({ length: maxDays }, (_, daysBack) =>
      findByChartDate(details, endDate?.addDays(-daysBack)),
    ).filter(truthyGuard);
    return hasSixMonths && isInOldWindow ? displayed : displayed.slice(0, listedDays);
  },
);

export const selectDriverHosChartsListRowsProps = createSelector(
  'selectDriverHosChartsListRowsProps',
  selectDriverHosListedChartDetails,
  selectDriverHosTodayChartCivilDate,
  selectDriverHosSettingsDayStartHour,
  selectDriverHosChartDatesWithPendingCarrierEdits,
  selectDriverHosChartDatesWithQueuedCarrierEdits,
  selectDriverHosChartDatesWithViolationsExcludingMissingCertifications,
  selectDriverHosCycleUsedDurationMsByDate,
  selectDriverHosUseMetricUnits,
  (
    details,
    today,
    dayStartHour,
    pending,
    queued,
    violated,
    cycleUsedMs,
    useMetricUnits,
  ): readonly HosChartsListRow[] => {
    if (!today || details.length === 0) return EMPTY_ARRAY;
    return details.map(({ civilDate, submitted, DistanceMeters }) => {
      const date = civilDate.hashCode();
      return {
        hasPendingCarrierEdits: pending.has(date),
        submitted,
        hasViolations: violated.has(date),
        isToday: civilDate.equals(today),
        civilDate,
        dayStartHour,
        cycleUsedDurationMs: cycleUsedMs[date] ?? 0,
        distanceMeters: DistanceMeters,
        useMetricUnits,
        hasQueuedEdits: queued.has(date),
      };
    });
  },
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosChartsListStartDate = createSelector(
  'selectDriverHosChartsListStartDate',
  selectDriverHosChartsListRowsProps,
  (rows) => rows.at(-1)?.civilDate,
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosChartsListEndDate = createSelector(
  'selectDriverHosChartsListEndDate',
  selectDriverHosChartsListRowsProps,
  (rows) => rows[0]?.civilDate,
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosDayStartMsOfOldestHosChartShownOnHosHome = createSelector(
  'selectDriverHosDayStartMsOfOldestHosChartShownOnHosHome',
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosDisplayedEndMsCivilDate,
  selectDriverHosNumDisplayedDaysOnHosHomePage,
  (details, endDate, listedDays) => findByChartDate(details, endDate?.addDays(1 - listedDays))?.startMs,
);
