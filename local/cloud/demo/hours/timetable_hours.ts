/**
 * The last two weeks in the log of a driver whose truck keeps a timetable. The log grows as the truck drives on. The
 * driver has certified all days before today.
 */

import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin, EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { timetableEndMs } from '../../../fleet/simulation.ts';
import type { Activity, Shift } from '../../../fleet/timetables.ts';
import { shiftsBetween } from '../../../fleet/timetables.ts';
import { worldNowMs } from '../../../world_clock.ts';
import { makeBlankChart, ownerOf } from '../../hours/hours_settings.ts';
import type { DriverHours } from '../../hours/hours_types.ts';
import { makeEmptyHours } from '../../hours/hours_types.ts';
import { logReadingsOf } from '../../hours/vehicle_readings.ts';
import { onRecordsReset } from '../../records.ts';
import { vehicles } from '../vehicles.ts';

const DAYS = 14;
/** A driver's phone looks back for six months, and counts each day without a signature. */
const CERTIFIED_DAYS = 184;

const entries = {
  preTrip: { dutyStatus: ON_DUTY_ID, annotation: 'Pre-Trip Inspection' },
  drive: { dutyStatus: DRIVING_ID, logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE, eventRecordOrigin: EventRecordOrigin.ELD },
  fuel: { dutyStatus: ON_DUTY_ID, annotation: 'Fueling' },
  unload: { dutyStatus: ON_DUTY_ID, annotation: 'Unloading' },
  rest: { dutyStatus: OFF_DUTY_ID, annotation: 'Rest Break' },
  postTrip: { dutyStatus: ON_DUTY_ID, annotation: 'Post-Trip Inspection' },
} as const satisfies Record<Activity, Partial<HosLog>>;

/** Each driver's hours, with the instant of the next entry or the next day, at which they must be made again. */
const made = new Map<number, { readonly hours: DriverHours; readonly untilMs: number; readonly lastMs: number }>();
onRecordsReset(() => made.clear());

/** The certified days before a given day. They are the same for all drivers of a terminal. */
let certifiedDays: { readonly before: string; readonly days: readonly HosChart[] } | undefined;

export function timetableHoursOf(driverId: number, vehicleId: number): DriverHours {
  const nowMs = worldNowMs();
  const known = made.get(driverId);
  const lastMs = timetableEndMs(vehicleId);
  if (known && nowMs < known.untilMs && known.lastMs === lastMs) return known.hours;
  const today = makeBlankChart(driverId, nowMs);
  const planned = shiftsOf(vehicleId, today.endMs).flatMap(entriesOf);
  const formerLogs = new Map(known?.hours.hosLogs.map((log) => [log.logAtMs, log]));
  const hours = {
    ...makeEmptyHours(driverId),
    hosLogs: planned
      .filter(({ logAtMs }) => logAtMs <= nowMs)
      .map((entry) => formerLogs.get(entry.logAtMs) ?? makeLog(driverId, vehicleId, entry)),
    hosCharts: [...certifiedDaysBefore(driverId, today), today],
    sessions: timetableSessionsOf(driverId, vehicleId),
  };
  const nextEntryMs = planned.find(({ logAtMs }) => logAtMs > nowMs)?.logAtMs ?? Infinity;
  made.set(driverId, { hours, lastMs, untilMs: Math.min(nextEntryMs, today.endMs) });
  return hours;
}

/** One session for each shift. They are cheap to make, since no log is made for them. */
export function timetableSessionsOf(driverId: number, vehicleId: number): readonly VehicleAssignment[] {
  const nowMs = worldNowMs();
  const { orgId } = ownerOf(driverId);
  return shiftsOf(vehicleId, nowMs).map(({ day, startMs, endMs }) => ({
    orgId,
    driverId,
    vehicleId,
    startMs,
    endMs: endMs > nowMs ? undefined : endMs,
    isPassenger: false,
    sessionUuid: `00000000-0000-4000-9000-${driverId}${String(day + 1000).padStart(8, '0')}`,
    codriverRecords: [],
  }));
}

function shiftsOf(vehicleId: number, untilMs: number): readonly Shift[] {
  const { timetable } = vehicles.get(vehicleId);
  if (!timetable) return [];
  // A driver's planned work ends when somebody takes his truck off its timetable.
  const lastMs = timetableEndMs(vehicleId);
  return shiftsBetween(timetable, worldNowMs() - DAYS * MILLISECONDS_IN_DAY, Math.min(untilMs, lastMs)).map((shift) =>
    shift.endMs <= lastMs
      ? shift
      : { ...shift, endMs: lastMs, steps: shift.steps.filter(({ startMs }) => startMs < lastMs) },
  );
}

function entriesOf({ steps, endMs }: Shift): readonly HosLog[] {
  return [
    ...steps.map(({ activity, startMs, meters }) => ({
      ...entries[activity],
      logAtMs: startMs,
      gpsDistanceMeters: Math.round(meters),
    })),
    { dutyStatus: OFF_DUTY_ID, logAtMs: endMs },
  ];
}

function makeLog(driverId: number, vehicleId: number, entry: HosLog): HosLog {
  const { logAtMs } = entry;
  return {
    ...ownerOf(driverId),
    ...logReadingsOf(vehicleId, logAtMs),
    id: logAtMs / MILLISECONDS_IN_MINUTE,
    logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    eventRecordOrigin: EventRecordOrigin.Driver,
    eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE,
    createdAtMs: logAtMs,
    clientCreatedAtMs: logAtMs,
    vehicleId,
    ...entry,
  };
}

/** The oldest first. */
function certifiedDaysBefore(driverId: number, today: HosChart): readonly HosChart[] {
  const before = JSON.stringify(today);
  if (certifiedDays?.before === before) return certifiedDays.days;
  const days: HosChart[] = [];
  for (let { startMs } = today; days.length < CERTIFIED_DAYS; startMs = days.at(-1)?.startMs ?? 0) {
    const day = makeBlankChart(driverId, startMs - 1);
    days.push({ ...day, submitted: true, submittedMs: day.endMs - MILLISECONDS_IN_MINUTE });
  }
  certifiedDays = { before, days: days.reverse() };
  return certifiedDays.days;
}
