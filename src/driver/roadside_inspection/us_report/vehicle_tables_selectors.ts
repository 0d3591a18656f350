/** What the US report tells of the vehicles: odometers, driving that nobody has claimed, and faults of the device. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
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
import { msToHourMinWithAmPm } from '#localization/duration_texts.ts';

export const selectDriverHosDotInspectionOdometerMeters = createSelector(
  'selectDriverHosDotInspectionOdometerMeters',
  selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer,
  selectDriverHosNamedVehicles,
  (readings, vehicles): readonly InspectionOdometerRow[] =>
    readings
      .filter(({ StartOdometer, EndOdometer }) => StartOdometer && EndOdometer)
      .map(({ VehicleId, StartOdometer, EndOdometer }) => ({
        vehicleName: vehicles.find(({ id }) => id === VehicleId)?.name ?? '',
        startOdometer: StartOdometer,
        endOdometer: EndOdometer,
      })),
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosDotInspectionUnassignedSegments = createSelector(
  'selectDriverHosDotInspectionUnassignedSegments',
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosDotInspectionCalendarDay,
  selectDriverHosAnnotatedIgnoredDrivingSegments,
  selectDriverLanguage,
  (timezone, day, segments): readonly InspectionTableRow[] => {
    if (!day) return EMPTY_ARRAY;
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

export const selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate = createSelector(
  'selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate',
  selectDriverHosDotInspectionCalendarDay,
  selectDriverHosEldMalfunctionIndicatorCurrentDriver,
  (day, driver) => {
    const events = driver?.hosMalfunctionsAndDiagnosticsList;
    if (!day || !events) return EMPTY_ARRAY;
    return events.filter(({ baseELDEvent: { timeMs } }) => day.startMs <= timeMs && timeMs <= day.endMs);
  },
);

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

export const selectDriverHosDotInspectionDiagnosticsTableRowValues = createSelector(
  'selectDriverHosDotInspectionDiagnosticsTableRowValues',
  selectDriverHosDotInspectionELDMalfunctionsAndDiagnostics,
  (entries): readonly InspectionTableRow[] =>
    entries.map(({ time, orderNumber, code, totalOdometer, totalEngineHours }) => ({
      rowValues: [time, orderNumber, code, totalOdometer, totalEngineHours].map((value) => String(value ?? '')),
    })),
);
