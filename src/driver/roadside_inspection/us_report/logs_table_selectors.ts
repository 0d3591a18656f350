/** The US report's table of logs and remarks. The clock changes today's last row alone: all others keep their identity. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosNamedVehicles } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosRemarksForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverNowMsWithSecondsPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
} from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosUseMetricUnits } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { convertHosLogToCommonHosLogEntry } from '#driver/hos/logs/hos_log_entry.ts';
import { hosLogTimeRangeInDay } from '#driver/hos/logs/hos_log_rows.ts';
import { hosLogAddress } from '#driver/hos/texts/log_location_texts.ts';
import { formatOdometerMeters } from '#driver/hos/texts/odometer_texts.ts';
import { selectDriverHosObfuscatedHosLogsForSelectedChartDate } from '#driver/roadside_inspection/obfuscated_logs_selectors.ts';
import type {
  InspectionLogRow,
  InspectionRemarkRow,
  InspectionTableLabel,
  InspectionTableRow,
} from '#driver/roadside_inspection/us_report/inspection_row_types.ts';
import {
  HosDotInspectionLogType,
  isHosDotInspectionRemark,
} from '#driver/roadside_inspection/us_report/inspection_row_types.ts';
import {
  selectDriverHosDotInspectionOdometersOfNewLogs,
  selectDriverHosDotInspectionReadingsAtDayStart,
} from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import { msToHourMinSec, msToHourMinWithAmPm } from '#localization/duration_texts.ts';

/**
 * Reckons each row as if its status ran to the end of the day, so that nothing here depends on the
 * clock. The end goes along beside the row, because the next selector needs it to tell which row
 * is still running.
 */
const selectLogRowsToEndOfDay = createSelector(
  'selectDriverHosDotInspectionLogsToEndOfDay',
  selectDriverHosObfuscatedHosLogsForSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosNamedVehicles,
  selectDriverHosUseMetricUnits,
  selectDriverHosDotInspectionOdometersOfNewLogs,
  selectDriverHosDotInspectionReadingsAtDayStart,
  (
    logs,
    detail,
    vehicles,
    isMetric,
    odometers,
    atDayStart,
  ): readonly { readonly row: InspectionLogRow; readonly endMs: number }[] => {
    // The end of the day comes from the chart's detail, so without one no log can be given a
    // duration.
    if (!detail) return EMPTY_ARRAY;
    return logs.map((log, index) => {
      const { endTimeMs } = hosLogTimeRangeInDay(index, logs, detail.endMs);
      const vehicle = vehicles.find(({ id }) => id === log.vehicleId);
      // Only the log that begins at the very instant of the day's first readings takes them: a
      // status carried over midnight. Without such readings the comparison is with undefined, and
      // the log keeps its own.
      const readings = log.logAtMs === atDayStart?.logAtMs ? atDayStart : log;
      // Readings fall through with `||` because 0 means unknown here, just as undefined does:
      // first the reading at midnight, then the log's own, then for the odometer the one worked
      // out for logs without a network, found by the log's time. The name prefers the day's
      // vehicles to what the log itself carries, while the plate has no such second source.
      const row = {
        type: HosDotInspectionLogType.Log,
        timeMs: log.logAtMs,
        vehicle: vehicle?.name ?? log.vehicle?.name ?? '',
        vehicleLicensePlate: vehicle?.licensePlate ?? '',
        dutyStatus: Object.values(DutyStatuses).find(({ Id }) => Id === log.dutyStatus)?.TitleCaseLabel ?? '',
        location: hosLogAddress(convertHosLogToCommonHosLogEntry(log), undefined, isMetric, true),
        remark: log.annotation ?? '',
        totalOdometer: readings.odometerMeters || log.odometerMeters || odometers.get(log.logAtMs),
        totalEngineHours: readings.totalEngineHours || log.totalEngineHours,
        duration: msToHourMinSec(endTimeMs - log.logAtMs),
      };
      return { row, endMs: endTimeMs };
    });
  },
);

/**
 * On any day but today the clock is undefined, and the default of Infinity leaves every row as it
 * is. Today a row that has ended is handed on as the same object, which the row writer's cache
 * relies on, and one that runs past now gets a copy with a shorter duration. A status begun at
 * 08:00 that would last until midnight shows 1 h 15 min at 09:15. A row that begins after now gets
 * 0 instead of a negative time.
 */
export const selectDriverHosDotInspectionLogs = createSelector(
  'selectDriverHosDotInspectionLogs',
  selectLogRowsToEndOfDay,
  selectDriverNowMsWithSecondsPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
  (rows, nowMs = Infinity): readonly InspectionLogRow[] =>
    rows.length === 0
      ? EMPTY_ARRAY
      : rows.map(({ row, endMs }) =>
          endMs <= nowMs ? row : { ...row, duration: msToHourMinSec(Math.max(0, nowMs - row.timeMs)) },
        ),
);

/**
 * The type is added so that remarks and logs can be told apart once they are sorted into one list.
 */
export const selectDriverHosDotInspectionRemarks = createSelector(
  'selectDriverHosDotInspectionRemarks',
  selectDriverHosRemarksForSelectedChart,
  (remarks): readonly InspectionRemarkRow[] =>
    remarks.length === 0
      ? EMPTY_ARRAY
      : remarks.map(({ id, notes, timeMs }) => ({ type: HosDotInspectionLogType.Remark, id, notes, timeMs })),
);

/**
 * One row with a reading is enough for the column, and 0 counts as no reading. The result is a
 * plain boolean, so it stays equal while the clock replaces the last row, and the headers and the
 * row writer need not be made anew.
 */
export const selectDriverHosDotInspectionLogsTableShowOdometer = createSelector(
  'selectDriverHosDotInspectionLogsTableShowOdometer',
  selectDriverHosDotInspectionLogs,
  (rows) => rows.some(({ totalOdometer }) => totalOdometer),
);

/**
 * As with the odometer, 0 and undefined both count as missing, so a day without engine hours has
 * no column for them.
 */
export const selectDriverHosDotInspectionLogsTableShowTotalEngineHours = createSelector(
  'selectDriverHosDotInspectionLogsTableShowTotalEngineHours',
  selectDriverHosDotInspectionLogs,
  (rows) => rows.some(({ totalEngineHours }) => totalEngineHours),
);

/**
 * The order has to match that of the cells in the row writer, which adds the two optional columns
 * under the same two flags. A column added or moved in one place only would put values under the
 * wrong head.
 */
export const selectDriverHosDotInspectionLogsHeaders = createSelector(
  'selectDriverHosDotInspectionLogsHeaders',
  selectDriverHosDotInspectionLogsTableShowOdometer,
  selectDriverHosDotInspectionLogsTableShowTotalEngineHours,
  (showsOdometer, showsEngineHours): readonly InspectionTableLabel[] => [
    { id: 'reusable-noun-start', description: 'Start' },
    { id: 'reusable-noun-vehicle', description: 'Vehicle' },
    { id: 'reusable-noun-status', description: 'Status' },
    { id: 'reusable-noun-duration', description: 'Duration' },
    ...(showsOdometer ? [{ id: 'reusable-noun-odometer', description: 'Odometer' }] : []),
    ...(showsEngineHours ? [{ id: 'reusable-noun-engineHours', description: 'Engine Hours' }] : []),
    { id: 'reusable-noun-location', description: 'Location' },
  ],
);

/**
 * Both kinds have `timeMs`, by which they are sorted, and a `type`, by which the writer chooses
 * the form of the row.
 */
type Entry = InspectionLogRow | InspectionRemarkRow;

/** Writes each entry once. */
const selectRowWriter = createSelector(
  'selectDriverHosDotInspectionLogsRowWriter',
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosDotInspectionLogsTableShowOdometer,
  selectDriverHosDotInspectionLogsTableShowTotalEngineHours,
  selectDriverHosUseMetricUnits,
  selectDriverLanguage,
  (timezone, showsOdometer, showsEngineHours, isMetric) => {
    // Timezone, columns and units are fixed for the life of this function. When one of them
    // changes, a new writer with an empty cache replaces it, so no row is kept in an outdated
    // form. The language is an input for the same reason, though the function takes no parameter
    // for it.
    const write = (entry: Entry): InspectionTableRow => {
      const time = msToHourMinWithAmPm(entry.timeMs, timezone);
      // A remark has no cells of its own: its time stands in the first column of the footer, under
      // the times of the logs.
      if (isHosDotInspectionRemark(entry))
        return { rowValues: EMPTY_ARRAY, footer: { lead: time, remark: entry.notes } };
      // An empty plate stays an empty string, so the cell reads "Truck 5" and not "Truck 5 ()".
      const plate = entry.vehicleLicensePlate && ` (${entry.vehicleLicensePlate})`;
      // Cells in the order of the headers, with a dash where a vehicle, reading or place is
      // unknown, so that the later cells don't move to the left.
      const rowValues = [
        time,
        `${entry.vehicle || '-'}${plate}`,
        entry.dutyStatus,
        entry.duration,
        ...(showsOdometer ? [formatOdometerMeters(entry.totalOdometer, isMetric) || '-'] : []),
        ...(showsEngineHours ? [String(entry.totalEngineHours || '-')] : []),
        entry.location || '-',
      ];
      // The lead is empty but present, which keeps the remark out of the column of times.
      return { rowValues, footer: entry.remark ? { lead: '', remark: entry.remark } : undefined };
    };
    // Keyed by the entry object itself, so a row that the clock has replaced can be collected
    // together with its written form. An entry changed in place would go on showing its old text.
    const written = new WeakMap<Entry, InspectionTableRow>();
    return (entry: Entry) => {
      // Writing gives an object in either case, so a missing value can only mean that this entry
      // hasn't been written yet.
      const row = written.get(entry) ?? write(entry);
      written.set(entry, row);
      return row;
    };
  },
);

/**
 * Sorting works on the fresh array of the spread and leaves the selectors' own results untouched.
 * The sort is stable and the logs come first, so a remark made at the very time of a log stands
 * below it.
 */
export const selectDriverHosDotInspectionLogsValues = createSelector(
  'selectDriverHosDotInspectionLogsValues',
  selectDriverHosDotInspectionLogs,
  selectDriverHosDotInspectionRemarks,
  selectRowWriter,
  (logs, remarks, write): readonly InspectionTableRow[] =>
    [...logs, ...remarks].sort((a, b) => a.timeMs - b.timeMs).map(write),
);
