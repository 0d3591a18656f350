/** How each kind of event reads in the Canadian report. */

import { ownEntry } from '#core/values/own_keys.ts';
import { addressFromEldLocationMetadata } from '#driver/hos/texts/log_location_texts.ts';
import { metersToKilometers } from '#driver/hos/texts/odometer_texts.ts';
import type {
  CanadaHosReportEngineEvent,
  CanadaHosReportEvent,
  CanadaHosReportEventLists,
  CanadaHosReportLogEvent,
  CanadaHosReportMalfunctionEvent,
  CanadaHosReportPlacedEvent,
  DriverHosCanadaHosReport,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import {
  dutyStatusEventTexts,
  engineEventTexts,
  formatCoordinate,
  getFormattedTimezone,
  isDeferralDay,
  malfunctionEventTexts,
  operatingZoneTexts,
} from '#driver/roadside_inspection/canada_report/canada_report_texts.ts';
import type {
  CanadaAdditionalHoursRow,
  CanadaAuthCertDiagnosticRow,
  CanadaCycleZoneDeferralRow,
  CanadaDutyStatusChangeRow,
  CanadaEngineEventRow,
  CanadaRecordRow,
  CanadaRowPlace,
} from '#driver/roadside_inspection/canada_report/event_row_types.ts';
import { CanadaCycleLabels, CanadaCycleOne, CanadaCycleTwo } from '#hos_rules/cycle_constants.ts';
import {
  MalfunctionDiagnosticCodes,
  MalfunctionDiagnosticLabels,
  SpecialDrivingEventCodes,
} from '#hos_rules/eld_event_constants.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';

/**
 * Turns the report's events into flat table rows, one maker for each kind of event. Makers that
 * show a record's status and origin start from recordOf, those with a place add placeOf, and
 * fields written after a spread override what it brought. The whole report is passed along where a
 * row depends on earlier events: placeOf looks for a positioning fault before the event, and
 * formatSpecialDriving for the start that a clearing event ends. Missing values mostly become
 * empty strings or undefined, so that the cell stays empty.
 */
type Report = DriverHosCanadaHosReport;
type EventOf<List extends keyof CanadaHosReportEventLists> = CanadaHosReportEventLists[List][number];
type Figure = number | null | undefined;

/**
 * The base for intermediate and special driving rows too. It uses a manual location only if the
 * caller passes one; the event's own is not read here.
 */
export function makeDutyStatusRow(
  event: CanadaHosReportLogEvent,
  report: Report,
  manualLocation?: string | null,
): CanadaDutyStatusChangeRow {
  // Zero is a real reading here, unlike in formatKilometers: 0 metres stays a figure and 0 hours
  // reads "0.0", while null leaves the cell empty. 12.34 hours read "12.3".
  const { accumulatedOdometerMeters: meters, accumulatedEngineHours: hours } = event;
  return {
    ...recordOf(event),
    ...placeOf(event, report, manualLocation),
    eventType: dutyStatusEventTexts[event.eventCode] ?? '',
    distance: '',
    distanceLastValidCoordinate: event.distanceSLVC ?? undefined,
    distanceAcc: meters == null ? undefined : metersToKilometers(meters),
    hoursAcc: hours?.toFixed(1) ?? '',
  };
}

/**
 * No manual location is handed on, so the place comes from the device's metadata and "M" can't
 * appear.
 */
export function makeIntermediateRow(event: CanadaHosReportLogEvent, report: Report): CanadaDutyStatusChangeRow {
  return { ...makeDutyStatusRow(event, report), eventType: 'INT' };
}

export function makeSpecialDrivingRow(event: CanadaHosReportLogEvent, report: Report): CanadaDutyStatusChangeRow {
  return {
    ...makeDutyStatusRow(event, report, event.manualLocation),
    eventType: formatSpecialDriving(event, report.specialDrivingEvents),
    distance: formatKilometers(event.totalOdometerMeters),
  };
}

/**
 * Expects the whole report's events in time order, not just the day's, so that an end after
 * midnight still finds its start on the day before. With a yard move at 23:00 and the clearing
 * event at 01:00, the latter reads "YM end".
 */
function formatSpecialDriving(
  { eventCode, timeMs }: CanadaHosReportEvent,
  all: readonly CanadaHosReportEvent[],
): string {
  const { YardMove, PersonalConveyance, ClearPCOrYM } = SpecialDrivingEventCodes;
  if (eventCode === YardMove) return 'YM start';
  if (eventCode === PersonalConveyance) return 'PC start';
  // One code ends both: the event before tells which it was.
  const start = eventCode === ClearPCOrYM ? all[all.findIndex((other) => other.timeMs === timeMs) - 1] : undefined;
  // Empty for an unknown code, and for a clearing event that comes first in the list: index 0 - 1
  // finds nothing.
  if (!start) return '';
  return start.eventCode === YardMove ? 'YM end' : 'PC end';
}

/**
 * A missing odometer counts as 0, and formatUnlessZero then leaves the cell empty.
 */
export function makeLoginRow(event: EventOf<'loginLogoutEvents'>): CanadaAuthCertDiagnosticRow {
  return {
    ...recordOf(event),
    eventType: event.eventCode === 1 ? 'Login' : 'Logout',
    additionalInfo: '',
    distance: formatUnlessZero(metersToKilometers(event.odometerMeters ?? 0)),
    hours: formatUnlessZero(event.engineHours),
  };
}

/**
 * Code 1 is the first certification and higher codes count the repeats: 3 reads "Re-Certification
 * of RODS (2)".
 */
export function makeCertificationRow(event: EventOf<'certificationEvents'>): CanadaAuthCertDiagnosticRow {
  return {
    ...recordOf(event),
    eventType: event.eventCode === 1 ? 'Certification' : `Re-Certification of RODS (${event.eventCode - 1})`,
    additionalInfo: `Time Zone: ${getFormattedTimezone(event.timezone)}`,
    distance: '',
    hours: '',
  };
}

export function makeMalfunctionRow(event: CanadaHosReportMalfunctionEvent): CanadaAuthCertDiagnosticRow {
  const code = event.malfunctionDiagnosticCode;
  // A code without a label still shows, followed by the colon alone.
  return {
    ...recordOf(event),
    eventType: malfunctionEventTexts[event.eventCode] ?? '',
    additionalInfo: `${code}: ${ownEntry(MalfunctionDiagnosticLabels, code) ?? ''}`,
    distance: formatKilometers(event.totalVehicleMeters),
    hours: formatUnlessZero(event.totalEngineHours),
  };
}

/**
 * Any code other than that of cycle one reads as cycle two.
 */
export function makeCycleRow(event: CanadaHosReportEvent): CanadaCycleZoneDeferralRow {
  const cycle = event.eventCode === CanadaCycleOne ? CanadaCycleOne : CanadaCycleTwo;
  return { ...recordOf(event), eventType: CanadaCycleLabels[cycle] ?? '' };
}

/**
 * The event code doubles as the day number in the text. For a code that is no deferral day the
 * duration is dropped and the row reads "None".
 */
export function makeDeferralRow(event: EventOf<'deferralOffDutyEvents'>): CanadaCycleZoneDeferralRow {
  const deferred = msToHoursMinutesString(event.deferralDurationMs ?? 0);
  return {
    ...recordOf(event),
    eventType: isDeferralDay(event.eventCode) ? `Off-Duty Time Deferral Day ${event.eventCode} (${deferred})` : 'None',
  };
}

export function makeOperatingZoneRow(event: CanadaHosReportPlacedEvent, report: Report): CanadaCycleZoneDeferralRow {
  const zone = operatingZoneTexts[event.eventCode];
  // The zone's own location must come after placeOf to replace the address, while the coordinates
  // or their "E" mark stay. A distance of 0 is kept as "0", because only null and undefined become
  // empty.
  return {
    ...recordOf(event),
    ...placeOf(event, report),
    eventType: zone?.event ?? '',
    geoLocation: zone?.location ?? '',
    distanceLastValidCoordinate: String(event.distanceSLVC ?? ''),
  };
}

/**
 * Built without recordOf, as this row type has no record status or origin.
 */
export function makeEngineRow(event: CanadaHosReportEngineEvent, report: Report): CanadaEngineEventRow {
  return {
    ...placeOf(event, report),
    timeMs: event.timeMs,
    eventType: engineEventTexts[event.eventCode] ?? '',
    distanceLastValidCoordinate: String(event.distanceSLVC ?? ''),
    cmv: event.vehicle?.name ?? '',
    totalHours: formatUnlessZero(event.totalEngineHours),
    totalDistance: formatKilometers(event.totalOdometerMeters),
    sequenceNumber: event.sequenceNumber,
  };
}

export function makeAdditionalHoursRow(event: EventOf<'additionalHoursEvents'>): CanadaAdditionalHoursRow {
  const { startMs, endMs, onDutyMs, offDutyMs } = event;
  // The four fields are picked by name, so that the event's other fields don't leak into the row.
  return { ...recordOf(event), startMs, endMs, onDutyMs, offDutyMs };
}

function recordOf({
  timeMs,
  vehicle,
  recordStatus,
  recordOrigin,
  sequenceNumber,
}: CanadaHosReportEvent): CanadaRecordRow {
  return {
    timeMs,
    cmv: vehicle?.name ?? '',
    recordStatus: recordStatus ?? undefined,
    recordOrigin: recordOrigin ?? undefined,
    sequenceNumber,
  };
}

/** In place of coordinates, "E" says that the positioning was at fault, and "M" that the driver named the place. */
function placeOf(event: CanadaHosReportPlacedEvent, report: Report, manualLocation?: string | null): CanadaRowPlace {
  // A fault outranks a manual location: the coordinates then read "E", though the address still
  // shows what the driver entered. An empty manual location counts as none.
  const mark = isPositioningAtFault(event, report) ? 'E' : manualLocation && 'M';
  const { eldLocationMetadata: place } = event;
  return {
    geoLocation: manualLocation || (place ? addressFromEldLocationMetadata(place, true) : ''),
    latitude: mark || formatCoordinate(event.lat, 2),
    longitude: mark || formatCoordinate(event.lng, 2),
  };
}

function isPositioningAtFault(
  { vehicle, timeMs }: CanadaHosReportEvent,
  { malfunctionDiagnosticEvents }: Report,
): boolean {
  if (!vehicle?.id) return false;
  // Takes the last match in list order, so the faults must be ascending. Only faults strictly
  // before the event and on the same vehicle count.
  const last = malfunctionDiagnosticEvents.findLast(
    (fault) =>
      fault.timeMs < timeMs &&
      fault.vehicle?.id === vehicle.id &&
      fault.malfunctionDiagnosticCode === MalfunctionDiagnosticCodes.PositioningMalfunction,
  );
  // Code 1 sets the fault, and another code ends it. If it is set at 08:00 and cleared at 10:00,
  // an event at 09:00 is marked and one at 11:00 is not.
  return last?.eventCode === 1;
}

/**
 * Zero and a missing value look alike here: both give an empty cell.
 */
function formatKilometers(meters: Figure): string {
  return meters ? String(metersToKilometers(meters)) : '';
}

function formatUnlessZero(figure: Figure): string {
  return figure ? String(figure) : '';
}
