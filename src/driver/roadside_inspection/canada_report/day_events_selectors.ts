/** Which events of the Canadian report belong on the page of the selected day. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { UNIDENTIFIED_DRIVER_ID } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverHosCanadaHosReport,
  selectDriverHosCanadaHosReportHeaderVehiclesForDay,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import type {
  CanadaHosReportEventLists,
  CanadaHosReportMalfunctionEvent,
  CanadaHosReportVehicle,
  DriverHosCanadaHosReport,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { selectDriverHosDotInspectionCalendarDay } from '#driver/roadside_inspection/inspected_days_selectors.ts';
import { NumOfPastDaysForRoadsideInspectionCanada } from '#hos_rules/cycle_constants.ts';
import { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';

/**
 * Builds a selector that cuts one list to the inspected day and keeps the order of the list. The
 * start belongs to the day and the end doesn't, so an event exactly at midnight between two
 * midnight-to-midnight days stands only on the later page. Until a day is known the shared empty
 * list is returned. The caller chooses which time places an event.
 */
function selectOfDay<Event>(
  name: string,
  list: (report: DriverHosCanadaHosReport) => readonly Event[],
  timeOf: (event: Event) => number,
) {
  return createSelector(
    name,
    selectDriverHosCanadaHosReport,
    selectDriverHosDotInspectionCalendarDay,
    (report, day): readonly Event[] =>
      day ? list(report).filter((event) => day.startMs <= timeOf(event) && timeOf(event) < day.endMs) : EMPTY_ARRAY,
  );
}

/**
 * For the lists whose events belong where they happened. The event type is derived from the list's
 * key, so a selector keeps the extra fields of its own list.
 */
function selectEventsOfDay<List extends keyof CanadaHosReportEventLists>(name: string, list: List) {
  return selectOfDay<CanadaHosReportEventLists[List][number]>(
    name,
    (report) => report[list],
    ({ timeMs }) => timeMs,
  );
}

export const selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate',
  'dutyStatusEvents',
);
export const selectDriverHosCanadaHosReportIntermediateEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportIntermediateEventsForSelectedChartDate',
  'intermediateLogEvents',
);
export const selectDriverHosCanadaHosReportSpecialDrivingEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportSpecialDrivingEventsForSelectedChartDate',
  'specialDrivingEvents',
);
export const selectDriverHosCanadaHosReportLoginLogoutEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportLoginLogoutEventsForSelectedChartDate',
  'loginLogoutEvents',
);
export const selectDriverHosCanadaHosReportCycleChangeEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportCycleChangeEventsForSelectedChartDate',
  'cycleChangeEvents',
);
export const selectDriverHosCanadaHosReportOperatingZoneChangeEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportOperatingZoneChangeEventsForSelectedChartDate',
  'operatingZoneChangeEvents',
);
export const selectDriverHosCanadaHosReportDeferralOffDutyEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportDeferralOffDutyEventsForSelectedChartDate',
  'deferralOffDutyEvents',
);
/**
 * These are the report's own engine events, not allEngineActivityForVehicles, from which the
 * accumulated figures count.
 */
export const selectDriverHosCanadaHosReportEngineActivityEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportEngineActivityEventsForSelectedChartDate',
  'engineActivityEvents',
);
/**
 * Events of the unidentified driver live in lists of their own, so this and the following
 * selectors never mix them with the driver's events.
 */
export const selectDriverHosCanadaHosReportForUnassignedDriverDutyStatusEventsForSelectedChartDate = selectEventsOfDay(
  'selectDriverHosCanadaHosReportForUnassignedDriverDutyStatusEventsForSelectedChartDate',
  'unassignedDriverDutyStatusEvents',
);
export const selectDriverHosCanadaHosReportForUnassignedDriverIntermediateEventsForSelectedChartDate =
  selectEventsOfDay(
    'selectDriverHosCanadaHosReportForUnassignedDriverIntermediateEventsForSelectedChartDate',
    'unassignedDriverIntermediateLogEvents',
  );
export const selectDriverHosCanadaHosReportForUnassignedDriverEngineActivityEventsForSelectedChartDate =
  selectEventsOfDay(
    'selectDriverHosCanadaHosReportForUnassignedDriverEngineActivityEventsForSelectedChartDate',
    'unassignedDriverEngineActivityEvents',
  );

/** On the day that was certified, whenever that was done. */
export const selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate = selectOfDay(
  'selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate',
  (report) => report.certificationEvents,
  ({ dateOfCertMs }) => dateOfCertMs,
);

/**
 * Comments are lifted out of their events before the day is applied, so timeMs here is that of the
 * comment, not of the event it belongs to. Each takes along the event's sequence number and
 * originator, with an empty username if there is none. Those of duty statuses come before those of
 * special driving; the two groups aren't sorted together by time.
 */
export const selectDriverHosCanadaHosReportCommentsForSelectedChartDate = selectOfDay(
  'selectDriverHosCanadaHosReportCommentsForSelectedChartDate',
  ({ dutyStatusEvents, specialDrivingEvents }) =>
    [...dutyStatusEvents, ...specialDrivingEvents].flatMap(({ comment, originator, sequenceNumber }) =>
      comment ? [{ ...comment, username: originator?.username ?? '', sequenceNumber }] : [],
    ),
  ({ timeMs }) => timeMs,
);

/**
 * Holds all faults of the day; the selector below narrows them to those that concern the driver or
 * his vehicles.
 */
const selectMalfunctionsOfDay = selectEventsOfDay(
  'selectDriverHosCanadaHosReportAllMalfunctionsOfDay',
  'malfunctionDiagnosticEvents',
);

/**
 * The inputs arrive in the order of keepRelevantFaults' parameters. That function is hoisted, but
 * the const tables it reads are not, so this selector must not run while the module is still
 * loading.
 */
export const selectDriverHosCanadaHosReportMalfunctionDiagnosticEventsForSelectedChartDate = createSelector(
  'selectDriverHosCanadaHosReportMalfunctionDiagnosticEventsForSelectedChartDate',
  selectMalfunctionsOfDay,
  selectDriverHosCanadaHosReportHeaderVehiclesForDay,
  selectDriverCurrentDriverId,
  keepRelevantFaults,
);

const selectUnassignedMalfunctionsOfDay = selectEventsOfDay(
  'selectDriverHosCanadaHosReportAllUnassignedMalfunctionsOfDay',
  'unassignedDriverMalfunctionDiagnosticEvents',
);

/**
 * The vehicles are the same as for the driver's own faults, but faults of a driver must carry the
 * id of the unidentified driver instead of the current one.
 */
export const selectDriverHosCanadaHosReportForUnassignedDriverMalfunctionDiagnosticEventsForSelectedChartDate =
  createSelector(
    'selectDriverHosCanadaHosReportForUnassignedDriverMalfunctionDiagnosticEventsForSelectedChartDate',
    selectUnassignedMalfunctionsOfDay,
    selectDriverHosCanadaHosReportHeaderVehiclesForDay,
    (events, vehicles) => keepRelevantFaults(events, vehicles, UNIDENTIFIED_DRIVER_ID),
  );

const Codes = MalfunctionDiagnosticCodes;
/**
 * These count when the event's vehicle is among those used that day, whoever was driving. A code
 * that stands in neither this list nor the next is left out of the report's page.
 */
const faultsOfVehicle: readonly string[] = [
  Codes.PowerMalfunction,
  Codes.EngineSyncMalfunction,
  Codes.PositioningMalfunction,
  Codes.DataTransferMalfunction,
  Codes.DataRecordingMalfunction,
  Codes.PowerDiagnostic,
  Codes.EngineSyncDiagnostic,
  Codes.UnidentifiedDrivingDiagnostic,
];
/**
 * These count by the driver's id, whatever the vehicle. DataRecordingMalfunction stands in both
 * lists, so a match on either side is enough for it.
 */
const faultsOfDriver: readonly string[] = [
  Codes.TimingMalfunction,
  Codes.DataRecordingMalfunction,
  Codes.MissingRequiredDataDiagnostic,
  Codes.DataTransferDiagnostic,
];
/**
 * Applied to malfunctions and to diagnostics separately, so a page holds at most 20 faults for the
 * driver and 20 for the unidentified driver.
 */
const MAX_FAULTS_OF_A_KIND = 10;

/** The latest malfunctions, then the latest diagnostics, that concern the driver or one of the day's vehicles. */
function keepRelevantFaults(
  events: readonly CanadaHosReportMalfunctionEvent[],
  vehicles: readonly CanadaHosReportVehicle[],
  driverId: number | undefined,
): readonly CanadaHosReportMalfunctionEvent[] {
  if (events.length === 0) return EMPTY_ARRAY;
  // An event without a vehicle is compared as id 0. The relevance test comes before the limit, so
  // faults of other vehicles take no places away from those that matter.
  const relevant = events.filter(
    ({ malfunctionDiagnosticCode: code, ...event }) =>
      (faultsOfVehicle.includes(code) && vehicles.some(({ id }) => id === (event.vehicle?.id ?? 0))) ||
      (faultsOfDriver.includes(code) && event.driverId === driverId),
  );
  // Taking the last ten gives the latest only if the list ascends in time, since nothing is sorted
  // here. Active and inactive events share one limit: of 13 relevant events with codes 1 and 2,
  // the first 3 fall away.
  const latest = (...eventCodes: number[]) =>
    relevant.filter(({ eventCode }) => eventCodes.includes(eventCode)).slice(-MAX_FAULTS_OF_A_KIND);
  // Diagnostics follow all malfunctions, even those that came later.
  return [...latest(1, 2), ...latest(3, 4)];
}

/** Those of the whole fortnight stand on every page, newest first. */
export const selectDriverHosCanadaHosReportAdditionalHoursEvents = createSelector(
  'selectDriverHosCanadaHosReportAdditionalHoursEvents',
  selectDriverHosCanadaHosReport,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  ({ additionalHoursEvents }, timezone, dayStartHour) => {
    // The start of a day can't be worked out without the zone.
    if (!timezone) return EMPTY_ARRAY;
    // Counts back from the start of the current day, not from this moment, so the oldest day is
    // taken in whole and today comes on top of the past days.
    const cutoffMs = getHosDayStartTime(timezone, now(), -NumOfPastDaysForRoadsideInspectionCanada, dayStartHour);
    // The event's own timeMs decides, not the startMs of the hours it describes. The filter makes
    // a new array, so the sort doesn't reorder the stored list.
    return additionalHoursEvents.filter(({ timeMs }) => timeMs >= cutoffMs).sort((a, b) => b.timeMs - a.timeMs);
  },
);
