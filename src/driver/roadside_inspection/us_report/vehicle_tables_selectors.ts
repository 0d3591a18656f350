/** What the US report tells of the vehicles: odometers, driving that nobody has claimed, and faults of the device. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { selectDriverHosNamedVehicles } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosTimezoneForSelectedChartDate } from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosEldMalfunctionIndicatorCurrentDriver } from '#driver/hos/malfunctions/malfunction_selectors.ts';
import { malfunctionDiagnosticCodeToDesc } from '#driver/hos/texts/malfunction_texts.ts';
import { selectDriverHosAnnotatedIgnoredDrivingSegments } from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import { selectDriverHosDotInspectionCalendarDay } from '#driver/roadside_inspection/inspected_days_selectors.ts';
import type {
  InspectionOdometerRow,
  InspectionTableRow,
} from '#driver/roadside_inspection/us_report/inspection_row_types.ts';
import { selectDriverHosDotInspectionVehiclesUsed } from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import { msToHourMinWithAmPm } from '#localization/duration_texts.ts';

/**
 * A vehicle measured over the whole day takes precedence over the engine's reading of it, which
 * serves only for vehicles that are not among those in use.
 */
export const selectDriverHosDotInspectionOdometerMeters = createSelector(
  'selectDriverHosDotInspectionOdometerMeters',
  selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer,
  selectDriverHosDotInspectionVehiclesUsed,
  selectDriverHosNamedVehicles,
  (readings, used, vehicles): readonly InspectionOdometerRow[] => {
    // The engine's readings are those of the day's own logs: a drive over midnight has none there.
    const recorded = readings.map(({ VehicleId: id, StartOdometer: startOdometer, EndOdometer: endOdometer }) => {
      // The reading has only an id, so the name is looked up, and stays empty for a vehicle that
      // the list doesn't have.
      const name = vehicles.find((vehicle) => vehicle.id === id)?.name ?? '';
      return used.find((vehicle) => vehicle.id === id) ?? { id, name, startOdometer, endOdometer };
    });
    // The engine's vehicles come first and in its order, then those that only the day's use knows.
    // A vehicle in both lists is the same object in each, so it doesn't matter which of the two is
    // kept. The filter comes last and takes 0 for unknown: a row with a start of 0 and an end of
    // 900 is left out, not shown as a distance of 900.
    return uniqueBy([...recorded, ...used], ({ id }) => id)
      .filter(({ startOdometer, endOdometer }) => startOdometer && endOdometer)
      .map(({ name, startOdometer, endOdometer }) => ({ vehicleName: name, startOdometer, endOdometer }));
  },
);

/**
 * The language is an input without a parameter: a change of it alone has the times written again.
 */
export const selectDriverHosDotInspectionUnassignedSegments = createSelector(
  'selectDriverHosDotInspectionUnassignedSegments',
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosDotInspectionCalendarDay,
  selectDriverHosAnnotatedIgnoredDrivingSegments,
  selectDriverLanguage,
  (timezone, day, segments): readonly InspectionTableRow[] => {
    if (!day) return EMPTY_ARRAY;
    // A segment that touches the day is listed whole, not cut at midnight: one from 23:30 to 00:30
    // appears on both days, each time with its full hour. Hours are rounded to a tenth by rounding
    // ten times the value: 50 minutes give 8.33, then 8, then 0.8. The footer has no lead, so the
    // annotation takes the whole width.
    return segments
      .filter(({ startMs, endMs }) => startMs <= day.endMs && endMs >= day.startMs)
      .map(({ vehicleName, startMs, endMs, annotation }) => ({
        rowValues: [
          vehicleName ?? '',
          msToHourMinWithAmPm(startMs, timezone),
          String(Math.round(((endMs - startMs) * 10) / MILLISECONDS_IN_HOUR) / 10),
        ],
        footer: annotation ? { remark: annotation } : undefined,
      }));
  },
);

/**
 * Filters by the bounds of the calendar day, since the driver's list may reach over several days.
 */
export const selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate = createSelector(
  'selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate',
  selectDriverHosDotInspectionCalendarDay,
  selectDriverHosEldMalfunctionIndicatorCurrentDriver,
  (day, driver) => {
    const events = driver?.hosMalfunctionsAndDiagnosticsList;
    // No day and no list both give the shared empty array, so selectors that build on this one get
    // the same value each time.
    if (!day || !events) return EMPTY_ARRAY;
    // Both bounds belong to the day: an event exactly at its start or its end is listed.
    return events.filter(({ baseELDEvent: { timeMs } }) => day.startMs <= timeMs && timeMs <= day.endMs);
  },
);

/**
 * An event with a diagnostic code is described in words. One without shows its bare event code,
 * where 0 stays "0" and only a missing code gives an empty text. Odometer and engine hours are
 * passed on as they are, also when missing, and become text only in the table rows below.
 */
export const selectDriverHosDotInspectionELDMalfunctionsAndDiagnostics = createSelector(
  'selectDriverHosDotInspectionELDMalfunctionsAndDiagnostics',
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate,
  selectDriverLanguage,
  (timezone, events) =>
    events.map((event) => ({
      time: msToHourMinWithAmPm(event.baseELDEvent.timeMs, timezone),
      orderNumber: event.cmvOrderNumber,
      code: event.malfunctionDiagnosticCode
        ? malfunctionDiagnosticCodeToDesc(event.malfunctionDiagnosticCode)
        : String(event.eventCode ?? ''),
      totalOdometer: event.totalVehicleMiles,
      totalEngineHours: event.totalEngineHours,
    })),
);

/**
 * The order in the array is the order of the columns. Only null and undefined become an empty
 * cell, so a reading of 0 is still shown as "0", unlike in the table of logs, where it gives way
 * to a dash.
 */
export const selectDriverHosDotInspectionDiagnosticsTableRowValues = createSelector(
  'selectDriverHosDotInspectionDiagnosticsTableRowValues',
  selectDriverHosDotInspectionELDMalfunctionsAndDiagnostics,
  (entries): readonly InspectionTableRow[] =>
    entries.map(({ time, orderNumber, code, totalOdometer, totalEngineHours }) => ({
      rowValues: [time, orderNumber, code, totalOdometer, totalEngineHours].map((value) => String(value ?? '')),
    })),
);
