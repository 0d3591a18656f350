/** Makes the Canadian report's events from a driver's logs, which the phone has also without a network. */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { countLeading, groupBy } from '#core/values/lists.ts';
import { BorderCheckRegionInfo } from '#driver/hos/border_check/border_check_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { normalizeJurisdictionForCanada } from '#driver/hos/geo/current_place.ts';
import {
  cutHosLogsWithinTimeRange,
  isExplicitLeaveLog,
  isExplicitSignOutLog,
  isSignInLog,
  isSignOutLog,
  isUnacceptedChange,
  splitHosLogByDay,
} from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute, isRange } from '#driver/hos/logs/log_type.ts';
import { metersToKilometers } from '#driver/hos/texts/odometer_texts.ts';
import type {
  CanadaHosReportAdditionalHours,
  CanadaHosReportEngineEvent,
  CanadaHosReportLogEvent,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { isRecord, isText } from '#frame/persistence/restored_values.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  DRIVING_STATES,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import {
  BackendProtoEventRecordOrigin,
  EngineActivityEventCodes,
  EventRecordOrigin,
  EventRecordStatus,
  SpecialDrivingEventCodes,
} from '#hos_rules/eld_event_constants.ts';
import { CanadaNorth, CanadaSouth, UnitedStates } from '#hos_rules/jurisdiction_constants.ts';
import { isMark, LogAttributes } from '#hos_rules/log_type_constants.ts';

/** To the law a yard move is a kind of being on duty, and personal conveyance a kind of being off it. */
const specialDrivingByStatus: Readonly<Record<number, { readonly eventCode: number; readonly within: DutyStatusId }>> =
  {
    [YARD_MOVE_ID]: { eventCode: SpecialDrivingEventCodes.YardMove, within: ON_DUTY_ID },
    [PERSONAL_CONVEYANCE_ID]: {
      eventCode: SpecialDrivingEventCodes.PersonalConveyance,
      within: OFF_DUTY_ID,
    },
  };

export function specialDrivingOf(log: HosLog) {
  return isMark(log.logType) ? undefined : specialDrivingByStatus[log.dutyStatus ?? OFF_DUTY_ID];
}

function justBefore(log: HosLog): HosLog {
  return { ...log, logAtMs: log.logAtMs - 1, annotation: '' };
}

/**
 * A driver who changes to another vehicle ends the yard move or personal conveyance in the one in which he began it, as
 * far on as he has driven that one.
 */
export function endOfSpecialDriving(start: HosLog, next: HosLog): HosLog {
  const end = justBefore(next);
  const { vehicleId, vehicle, odometerMeters, gpsDistanceMeters = 0, engineSeconds } = start;
  if (!vehicleId || next.vehicleId === vehicleId) return end;
  const endOdometer = odometerMeters && odometerMeters + gpsDistanceMeters;
  return { ...end, vehicleId, vehicle, engineSeconds, odometerMeters: endOdometer, gpsOdometerMeters: undefined };
}

/** With a log at each day start, and with the duty status that a special kind of driving belongs to ahead of it. */
export function prepareLogsForCanadaReport(
  logs: readonly HosLog[],
  firstLog: HosLog | undefined,
  timezone: string,
  dayStartHour: number,
  nowMs: number,
): readonly HosLog[] {
  const dayStartOf = ({ logAtMs }: HosLog) => getHosDayStartTime(timezone, logAtMs, 0, dayStartHour);
  const prepared = firstLog ? [firstLog] : [];
  const [first] = logs;
  if (firstLog && first && dayStartOf(first) !== first.logAtMs)
    prepared.push({ ...firstLog, logAtMs: dayStartOf(first) });
  let held = firstLog;
  const withNewStatus = new Set<HosLog>();
  for (const [index, log] of logs.entries()) {
    const special = specialDrivingOf(log);
    if (special) prepared.push({ ...justBefore(log), dutyStatus: special.within });
    prepared.push(log);
    if (endsStatus(log, held)) withNewStatus.add(log);
    if (!isUnacceptedChange(log)) held = log;
    const endMs = logs[index + 1]?.logAtMs || nowMs;
    if (held) prepared.push(...splitHosLogByDay(held, timezone, log.logAtMs, endMs, dayStartHour));
  }
  return prepared.filter((log) => !isOfSession(log) || withNewStatus.has(log) || log.logAtMs === dayStartOf(log));
}

/**
 * The report has a table of its own for sign-ins and sign-outs. An edit of what has followed one keeps its kind, and is
 * none.
 */
function isOfSession(log: HosLog): boolean {
  if (isRange(log.logType ?? 0)) return false;
  return isSignInLog(log) || isSignOutLog(log) || isExplicitLeaveLog(log) || isExplicitSignOutLog(log);
}

/**
 * A driver who parks and leaves the vehicle, or signs out, is off duty from then on, and a way of driving ends with a
 * vehicle. Nothing else would tell the officer.
 */
function endsStatus(log: HosLog, held: HosLog | undefined): boolean {
  const [before = OFF_DUTY_ID, after = OFF_DUTY_ID] = [held?.dutyStatus, log.dutyStatus];
  return before !== after && (DRIVING_STATES.includes(before) || isExplicitLeaveLog(log) || isExplicitSignOutLog(log));
}

interface KnownVehicle {
  readonly id: number;
  readonly name?: string | null | undefined;
  readonly vehicleVin?: string | null | undefined;
  readonly licensePlate?: string | null | undefined;
}

const powerUpCodes: readonly number[] = [
  EngineActivityEventCodes.EnginePowerUp,
  EngineActivityEventCodes.EnginePowerUpReducedPrecision,
];

export function makeLogEventMaker(
  engineActivity: readonly CanadaHosReportEngineEvent[],
  vehicles: readonly KnownVehicle[],
  ownUsername?: string,
) {
  const powerUpsByVehicle = groupBy(
    engineActivity.filter(({ eventCode }) => powerUpCodes.includes(eventCode)),
    ({ vehicle }) => vehicle?.id,
  );
  const vehiclesById = new Map<number | undefined, KnownVehicle>(vehicles.map((vehicle) => [vehicle.id, vehicle]));
  return (log: HosLog, eventCode: number): CanadaHosReportLogEvent => {
    const powerUps = (log.vehicleId && powerUpsByVehicle.get(log.vehicleId)) || [];
    const powerUp = powerUps[countLeading(powerUps, ({ timeMs }) => timeMs < log.logAtMs) - 1];
    const known = vehiclesById.get(log.vehicleId);
    const vehicle = {
      id: log.vehicleId ?? 0,
      name: known?.name ?? log.vehicle?.name ?? '',
      vehicleVin: known?.vehicleVin ?? '',
      licensePlate: known?.licensePlate ?? '',
    };
    const { logAtMs: timeMs, annotation: note, eventRecordOrigin = EventRecordOrigin.Driver } = log;
    const recordOrigin =
      origins.find(([attribute]) => hasAttribute(log.logType ?? 0, attribute))?.[1] ?? EventRecordOrigin.Driver;
    // The backend names the author. What the driver has changed without a network is his own.
    const isOwn = eventRecordOrigin === EventRecordOrigin.Driver && recordOrigin !== EventRecordOrigin.Carrier;
    const originator = log.originator ?? (isOwn ? { username: ownUsername } : null);
    return {
      timeMs,
      eventCode,
      sequenceNumber: '',
      accumulatedEngineHours: engineHoursSince(powerUp, log),
      accumulatedOdometerMeters: metersSince(powerUp, log),
      totalOdometerMeters: log.odometerMeters ?? log.gpsOdometerMeters ?? 0,
      distanceSLVC: metersToKilometers(log.metersSinceLastValidCoordinate ?? 0),
      eldLocationMetadata: log.eldLocationMetadata ?? null,
      lat: log.locLat ?? 0,
      lng: log.locLng ?? 0,
      manualLocation: log.manualLocation || null,
      recordOrigin,
      recordStatus: inactiveStatuses.get(log.eventRecordStatus) ?? EventRecordStatus.Active,
      originator: isRecord(originator) && isText(originator.username) ? { username: originator.username } : null,
      comment: note ? { note, timeMs, noteEditTimeMs: log.notesUpdatedAtMs || log.createdAtMs || timeMs } : null,
      vehicle,
    };
  };
}

/** Wherever a log lies in another operating zone than the one before it. */
export function findZoneChanges(logs: readonly HosLog[]): readonly { readonly log: HosLog; readonly zone: number }[] {
  const placed = logs.filter(({ locState }) => locState).map((log) => ({ log, zone: zoneOf(log) }));
  return placed.filter(({ zone }, index) => zone !== (placed[index - 1]?.zone ?? zone));
}

function zoneOf({ locState = '', locLat }: HosLog): number {
  const jurisdiction = normalizeJurisdictionForCanada(locState, locLat);
  const isInCanada = jurisdiction === CanadaNorth || jurisdiction === CanadaSouth;
  return BorderCheckRegionInfo.borderCheckRegionNumberKeyMap[isInCanada ? jurisdiction : UnitedStates];
}

/** The hours of days that the driver has entered afterwards, since no record was asked of him at the time. */
export function findAdditionalHours(
  charts: readonly Pick<HosChart, 'startMs' | 'endMs' | 'additionalHoursOption'>[],
  logs: readonly HosLog[],
  nowMs: number,
): readonly CanadaHosReportAdditionalHours[] {
  return charts
    .filter(({ additionalHoursOption }) => additionalHoursOption === AdditionalHoursOption.NotRecorded)
    .map(({ startMs, endMs }) => {
      const day = { startMs, endMs: Math.min(endMs, nowMs) };
      const work = cutHosLogsWithinTimeRange(day, logs).flatMap(({ logAtMs, dutyStatus }, index, ofDay) =>
        workStatuses.includes(dutyStatus) ? [{ startMs: logAtMs, endMs: ofDay[index + 1]?.logAtMs ?? day.endMs }] : [],
      );
      const onDutyMs = work.reduce((totalMs, stretch) => totalMs + timeRangeDuration(stretch), 0);
      return {
        startMs: work[0]?.startMs ?? startMs,
        endMs: work.at(-1)?.endMs ?? startMs,
        onDutyMs,
        offDutyMs: timeRangeDuration(day) - onDutyMs,
      };
    });
}

const workStatuses: readonly unknown[] = [DRIVING_ID, ON_DUTY_ID, YARD_MOVE_ID];

/** The first of these attributes that a log has decides. */
const origins = [
  [LogAttributes.CARRIER_EDIT, EventRecordOrigin.Carrier],
  [LogAttributes.IMPLICIT, EventRecordOrigin.ELD],
  [LogAttributes.UNASSIGNED_SEGMENT, EventRecordOrigin.AssumedFromUnidentifiedDriver],
] as const;

const inactiveStatuses = new Map<number | undefined, number>([
  [BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REQUESTED, EventRecordStatus.InactiveChangeRequested],
  [BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REJECTED, EventRecordStatus.InactiveChangeRejected],
]);

function engineHoursSince(powerUp: CanadaHosReportEngineEvent | undefined, { engineSeconds }: HosLog): number {
  if (!engineSeconds || !powerUp?.totalEngineHours) return 0;
  // Whole milliseconds: 8.05 hours come out as a hair more, and a half below would be rounded down.
  const startedAtMs = Math.round(powerUp.totalEngineHours * MILLISECONDS_IN_HOUR);
  const ranMs = engineSeconds * MILLISECONDS_IN_SECOND - startedAtMs;
  return (Math.sign(ranMs) * Math.round((Math.abs(ranMs) * 10) / MILLISECONDS_IN_HOUR)) / 10 || 0;
}

function metersSince(powerUp: CanadaHosReportEngineEvent | undefined, log: HosLog): number {
  if (log.odometerMeters && powerUp?.totalOdometerMeters) return log.odometerMeters - powerUp.totalOdometerMeters;
  if (log.gpsDistanceMeters && powerUp?.totalGpsOdometerMeters)
    return log.gpsDistanceMeters - powerUp.totalGpsOdometerMeters;
  return 0;
}
