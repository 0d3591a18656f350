/** The logs of the day that the log pages show, and the grid on which they are drawn. */

import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartTimeForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import type { ChartHourChange } from '#driver/hos/days/chart_hour_constants.ts';
import { generateHoursArrayForChart } from '#driver/hos/days/chart_hour_constants.ts';
import { newHosChartTimeFromCivilDateAndTimezone } from '#driver/hos/days/hos_chart.ts';
import {
  selectDriverHosCurrentDutyStatusStartMs,
  selectDriverHosDurationMsInCurrentDutyStatusWithMinutesPrecision,
} from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { cutHosLogsWithinTimeRange, getCollapsedLogs } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  getTeamDrivingSegments,
  insertMaterializedTeamDrivingLogs,
} from '#driver/hos/team_driving/team_driving_segments.ts';
import { selectDriverHosSettingsDayStartHour } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverHasSeparateDrivingLogsByTypeOnDriverApp } from '#frame/feature_flags/driver_features_selectors.ts';

/** The end of the day, or the present while it is running. */
export const selectDriverHosLogMaxEndMsForSelectedChartDate = createSelector(
  'selectDriverHosLogMaxEndMsForSelectedChartDate',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosCurrentDutyStatusStartMs,
  selectDriverHosDurationMsInCurrentDutyStatusWithMinutesPrecision,
  (day, statusStartMs, statusDurationMs) => day && Math.min(day.endMs, statusStartMs + statusDurationMs),
);

/**
 * Undefined means that something is still missing, which is different from a day without logs. On
 * a running day the end is the present: with a status begun at 10:00 and lasting two hours so far,
 * the logs are cut at 12:00 and not at the end of the day. On a past day the end of the day is the
 * smaller value and wins.
 */
export const selectDriverHosLogsForSelectedChartDate = createSelector(
  'selectDriverHosLogsForSelectedChartDate',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosLogs,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
  (day, logs, endMs): readonly HosLog[] | undefined =>
    day && logs && endMs !== undefined ? cutHosLogsWithinTimeRange({ startMs: day.startMs, endMs }, logs) : undefined,
  // Every download brings new objects for all logs, and most leave this day as it was.
  { outputsAreEqual: deepEquals },
);

/**
 * Undefined is passed on, so that logs not yet loaded can still be told from an empty day. The
 * list of the day's vehicles reads the logs before this step, while team driving is inserted after
 * it.
 */
export const selectDriverHosCollapsedLogsForSelectedChartDate = createSelector(
  'selectDriverHosCollapsedLogsForSelectedChartDate',
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHasSeparateDrivingLogsByTypeOnDriverApp,
  (logs, separatesDriving): readonly HosLog[] | undefined => logs && getCollapsedLogs(logs, separatesDriving),
);

/** With a log wherever team driving begins. */
export const selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate = createSelector(
  'selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate',
  selectDriverHosCollapsedLogsForSelectedChartDate,
  selectDriverCurrentVehicleAssignments,
  selectDriverHosChartTimeForSelectedChartDate,
  (logs, assignments, day) =>
    logs && day && insertMaterializedTeamDrivingLogs(logs, getTeamDrivingSegments(day.endMs, assignments), day.startMs),
);

/**
 * Keyed by the length of the day in whole hours: 23 when the clocks go forward, 25 when they go
 * back. Other lengths have no entry, and the reader of this table must supply the ordinary case.
 */
const hourChangesByDayLength: Readonly<Record<number, ChartHourChange>> = { 23: 'skip', 25: 'extra' };

export const selectDriverHosDaylightSavingsSkipTypeForSelectedChart = createSelector(
  'selectDriverHosDaylightSavingsSkipTypeForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosSettingsDayStartHour,
  (detail, dayStartHour): ChartHourChange => {
    // Without a record there is no date or timezone to measure, so the grid is that of an ordinary
    // day.
    if (!detail) return 'none';
    // The day is built from its civil date in the timezone of its record, because only the
    // calendar of that zone tells how long it lasted. The hour at which it starts comes from the
    // settings.
    const day = newHosChartTimeFromCivilDateAndTimezone(detail.civilDate, detail.timezone, dayStartHour);
    // A day of 82,800,000 ms divided by 3,600,000 gives 23 and so 'skip'; 90,000,000 ms gives 25
    // and 'extra'; 86,400,000 ms gives 24, which the table lacks, and so 'none'. Rounding down
    // gives the table a whole number as its key.
    return hourChangesByDayLength[Math.floor(timeRangeDuration(day) / MILLISECONDS_IN_HOUR)] ?? 'none';
  },
);

/**
 * The start hour used here is the same setting with which the length of the day was measured. Both
 * must stay the same, or the hours would be laid out for another day than the one that was tested
 * for a clock change.
 */
export const selectDriverHosHoursForSelectedChartDate = createSelector(
  'selectDriverHosHoursForSelectedChartDate',
  selectDriverHosDaylightSavingsSkipTypeForSelectedChart,
  selectDriverHosSettingsDayStartHour,
  (hourChange, dayStartHour) => generateHoursArrayForChart(dayStartHour, hourChange),
);

/**
 * Nothing is read from the state: the rows are a constant, so each call gives the same reference,
 * whatever day is selected.
 */
export const selectDriverHosChartGraphicRowMetadata = createSelector(
  'selectDriverHosChartGraphicRowMetadata',
  () => hosChartRows,
);
