/** Paging back through older months, and whether anything there waits for the driver. */

import { createSelector } from '#core/store/selectors.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHosPendingCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { selectDriverHosDayStartMsOfOldestHosChartShownOnHosHome } from '#driver/hos/charts/charts_list_selectors.ts';
import { selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import {
  selectDriverHosDisplayedDurationMs,
  selectDriverHosDisplayedEndMsWithMinutePrecision,
  selectDriverHosDisplayedStartMsWithMinutePrecision,
} from '#driver/hos/days/query_window_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

/** With the newest month on the hours page, five more make the six that are kept. */
const OLDER_MONTHS = 5;

export const selectDriverHosOldLogsStartDate = createSelector(
  'selectDriverHosOldLogsStartDate',
  selectDriverHosDisplayedStartMsWithMinutePrecision,
  selectDriverHosSettingsTimezone,
  (startMs, timezone) => newCivilDateFromTime(startMs, timezone),
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosOldLogsEndDate = createSelector(
  'selectDriverHosOldLogsEndDate',
  selectDriverHosDisplayedEndMsWithMinutePrecision,
  selectDriverHosSettingsTimezone,
  (endMs, timezone) => newCivilDateFromTime(endMs, timezone),
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosOldLogsTimePickerNavState = createSelector(
  'selectDriverHosOldLogsTimePickerNavState',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHosSettingsTimezone,
  selectDriverHosDisplayedDurationMs,
  selectDriverHosOldLogsEndDate,
  (nowMs, timezone, monthMs, endDate) => {
    const monthsBack = (months: number) => newCivilDateFromTime(nowMs - months * monthMs, timezone).utcDateStartMs;
    return {
      rightArrowDisabled: monthsBack(1) <= endDate.utcDateStartMs,
      leftArrowDisabled: monthsBack(OLDER_MONTHS) >= endDate.utcDateStartMs,
    };
  },
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosHasPendingEditsOlderThanCurrentlyDisplayedDaysOnHosHome = createSelector(
  'selectDriverHosHasPendingEditsOlderThanCurrentlyDisplayedDaysOnHosHome',
  selectDriverHosPendingCarrierEdits,
  selectDriverHosDayStartMsOfOldestHosChartShownOnHosHome,
  (edits, oldestListedMs) => oldestListedMs !== undefined && edits.some(({ startMs }) => startMs < oldestListedMs),
);

export const selectDriverHosHasUncertifiedChartsOlderThanCurrentlyDisplayedDaysOnHosHome = createSelector(
  'selectDriverHosHasUncertifiedChartsOlderThanCurrentlyDisplayedDaysOnHosHome',
  selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome,
  (dates) => dates.length > 0,
);
