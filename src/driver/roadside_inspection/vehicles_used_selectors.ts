/** The vehicles of the selected day with their odometers, as both reports have them, from what the phone knows. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration, timeRangesOverlap, truncateTimeRange } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { countLeading, groupBy } from '#core/values/lists.ts';
import { selectDriverVgDirectConnection } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { listWays } from '#driver/gateway_link/vehicle_ways_selectors.ts';
import {
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartTimeForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosVehiclesForSelectedChartDate } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosLogsForSelectedChartDate } from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { measureUseOfVehicle } from '#driver/hos/charts/vehicles_of_day.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog } from '#driver/hos/logs/kept_readings.ts';
import { hasAttribute, isVirtual } from '#driver/hos/logs/log_type.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { CanadaHosReportVehicle } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import type { Odometer } from '#eld_recording/odometer.ts';
import { metersBetween } from '#eld_recording/odometer.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { LogAttributes } from '#hos_rules/log_type_constants.ts';

/** The logs of the whole team: while one driver slept, only the other's log tells how far they went. */
const selectLogsOfTeam = createSelector(
  'selectDriverHosDotInspectionLogsOfTeam',
  selectDriverHosLogsStateByDriverId,
  (stateByDriverId): readonly HosLog[] =>
    Object.values(stateByDriverId)
      .flatMap((hours) => hours?.hosLogs ?? EMPTY_ARRAY)
      .sort((a, b) => a.logAtMs - b.logAtMs),
);

const selectWays = createSelector('selectDriverHosDotInspectionWays', selectDriverVgDirectConnection, listWays);

/** What a vehicle's odometer showed at an instant. 0 where nobody knows it. */
export const selectDriverHosDotInspectionOdometerOfVehicle = createSelector(
  'selectDriverHosDotInspectionOdometerOfVehicle',
  selectLogsOfTeam,
  selectWays,
  (logsOfTeam, ways) => (id: number) => {
    const readings = logsOfTeam.filter((log) => log.vehicleId === id && log.odometerMeters && !isUnacceptedChange(log));
    const drives = listDrives(logsOfTeam, id);
    const way = wayOfVehicle(ways, id);
    return (atMs: number) => odometerAt(readings, drives, way, atMs);
  },
);

/**
 * The engine runs while the vehicle is driven. For how long it has idled since the last reading, nobody knows. Personal
 * conveyance and yard moves don't end with a stop: the driver may have parked for the night.
 */
export const selectDriverHosDotInspectionEngineHoursOfVehicle = createSelector(
  'selectDriverHosDotInspectionEngineHoursOfVehicle',
  selectLogsOfTeam,
  (logsOfTeam) => (id: number) => {
    const drives = listDrives(logsOfTeam, id).filter(({ endsWithStop }) => endsWithStop);
    return (atMs: number) => {
      const last = logsOfTeam.findLast((log) => log.vehicleId === id && log.logAtMs <= atMs && log.totalEngineHours);
      if (!last?.totalEngineHours) return undefined;
      const drivenMs = durationWithin({ startMs: last.logAtMs, endMs: atMs }, drives);
      return Math.round((last.totalEngineHours + drivenMs / MILLISECONDS_IN_HOUR) * 10) / 10;
    };
  },
);

/**
 * How far the vehicle has gone since the phone first saw it: nobody may have read the odometer yet of the truck to
 * which the driver has changed.
 */
const selectWayOfVehicle = createSelector(
  'selectDriverHosDotInspectionWayOfVehicle',
  selectLogsOfTeam,
  selectWays,
  (logsOfTeam, ways) => (id: number) => {
    const way = wayOfVehicle(ways, id);
    const [logAtMs = 0] = way[0] ?? [];
    const drives = listDrives(logsOfTeam, id);
    return (atMs: number) => odometerAt([{ logAtMs, odometerMeters: 0 }], drives, way, atMs);
  },
);

/** By the time of the log, for those without a network: the vehicle's own reading comes only with the backend's copy. */
export const selectDriverHosDotInspectionOdometersOfNewLogs = createSelector(
  'selectDriverHosDotInspectionOdometersOfNewLogs',
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHosDotInspectionOdometerOfVehicle,
  (logs = EMPTY_ARRAY, odometerOf): ReadonlyMap<number, number> =>
    new Map(
      logs
        .filter((log, index) => {
          const last = logs[index - 1];
          // In the midst of a drive, where an edit may begin, nobody has read the odometer.
          const isRead = hasAttribute(log.logType ?? 0, DUTY_CHANGE) || (last && !isDrivingLog(last));
          return isRead && log.id === undefined && !log.odometerMeters;
        })
        .map(({ logAtMs, vehicleId }) => [logAtMs, vehicleId ? odometerOf(vehicleId)(logAtMs) : 0]),
    ),
  { outputsAreEqual: deepEquals },
);

/** A status that goes on over midnight has the readings of its own beginning, and the vehicle may have been driven since. */
export const selectDriverHosDotInspectionReadingsAtDayStart = createSelector(
  'selectDriverHosDotInspectionReadingsAtDayStart',
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHosDotInspectionOdometerOfVehicle,
  selectDriverHosDotInspectionEngineHoursOfVehicle,
  (logs = EMPTY_ARRAY, odometerOf, engineHoursOf) => {
    const [first] = logs;
    if (!first?.vehicleId || !isVirtual(first.logType ?? 0)) return undefined;
    const { logAtMs, vehicleId } = first;
    return {
      logAtMs,
      odometerMeters: odometerOf(vehicleId)(logAtMs),
      totalEngineHours: engineHoursOf(vehicleId)(logAtMs),
    };
  },
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosDotInspectionVehiclesUsed = createSelector(
  'selectDriverHosDotInspectionVehiclesUsed',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosVehiclesForSelectedChartDate,
  selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate,
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHosDotInspectionOdometerOfVehicle,
  selectWayOfVehicle,
  (day, vehicles, sessions, logs = EMPTY_ARRAY, odometerOf, wayOf): readonly CanadaHosReportVehicle[] => {
    if (!day) return EMPTY_ARRAY;
    return vehicles.map(({ id, name, vehicleVin }) => {
      const use = measureUseOfVehicle(id, { day, sessions, logs }, odometerOf(id));
      const { distanceToday } = measureUseOfVehicle(id, { day, sessions, logs }, wayOf(id));
      const isKnown = use.startOdometer && use.endOdometer;
      const known = isKnown ? use : { startOdometer: 0, endOdometer: 0, distanceToday };
      return { id, name: name ?? '', vehicleVin: vehicleVin ?? '', ...known };
    });
  },
  { outputsAreEqual: deepEquals },
);

/**
 * 49 CFR 395.8(d)(2): also what the driver has driven without a network, which the engine that judges his hours can't
 * know of yet.
 */
export const selectDriverHosDotInspectionDistanceMeters = createSelector(
  'selectDriverHosDotInspectionDistanceMeters',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHosDotInspectionVehiclesUsed,
  selectDriverHosLogs,
  (detail, logs = EMPTY_ARRAY, vehicles, allLogs = EMPTY_ARRAY) => {
    if (!detail || detail.distanceOverrideMeters > 0) return detail?.DistanceMeters;
    // The backend's copy of the drive in which the network was lost has its way up to there, also once that drive is over.
    const newest = allLogs.findLast((log) => log.id !== undefined && isLogInForce(log));
    const isOutdated = (log: HosLog) =>
      isDrivingLog(log) && (log.id === undefined ? !log.gpsDistanceMeters : log.id === newest?.id);
    if (!logs.some(isOutdated)) return detail.DistanceMeters;
    const measured = vehicles.reduce((meters, { distanceToday }) => meters + distanceToday, 0);
    return Math.max(detail.DistanceMeters, measured);
  },
);

const { DUTY_CHANGE } = LogAttributes;

function wayOfVehicle(ways: ReturnType<typeof listWays>, id: number): Odometer {
  return ways.find(({ vehicleId }) => vehicleId === id)?.odometer ?? EMPTY_ARRAY;
}

interface Drive extends TimeRange {
  readonly endsWithStop: boolean;
  /** 0 where nobody knows it: the backend has measured the whole way only of a drive that it knows to be over. */
  readonly endOdometer: number;
}

/** When the vehicle was driven, by whichever of the team: each until his next log, whichever vehicle that one names. */
function listDrives(logsOfTeam: readonly HosLog[], vehicleId: number): readonly Drive[] {
  const byDriver = groupBy(logsOfTeam.filter(isLogInForce), ({ driverId }) => driverId);
  return [...byDriver.values()].flatMap((logs) =>
    logs.flatMap((log, index) => {
      if (log.vehicleId !== vehicleId || !isDrivingLog(log)) return [];
      const { logAtMs: startMs, odometerMeters, gpsDistanceMeters } = log;
      const next = logs[index + 1];
      const isMeasured = next?.id !== undefined && odometerMeters && gpsDistanceMeters;
      const endOdometer = isMeasured ? odometerMeters + gpsDistanceMeters : 0;
      return { startMs, endMs: next?.logAtMs ?? Infinity, endsWithStop: log.dutyStatus === DRIVING_ID, endOdometer };
    }),
  );
}

function odometerAt(readings: readonly HosLog[], drives: readonly Drive[], way: Odometer, atMs: number): number {
  const index = countLeading(readings, ({ logAtMs }) => logAtMs <= atMs);
  const [before, after] = [readings[index - 1], readings[index]];
  const [from = 0, to = from] = [before ?? after, after].map((log) => log?.odometerMeters);
  // Driving that the driver has claimed without a network may lie before the first reading: nobody knows how far that
  // was.
  if (!before) return after && durationWithin({ startMs: atMs, endMs: after.logAtMs }, drives) > 0 ? 0 : from;
  const driven = drives.filter((drive) => timeRangesOverlap(drive, { startMs: before.logAtMs, endMs: atMs }));
  if (driven.length === 0) return from;
  if (after) {
    // An edit in the midst of a drive has no reading, and a midnight no log: the miles are shared by the time at the wheel.
    const drivenMs = (endMs: number) => durationWithin({ startMs: before.logAtMs, endMs }, drives);
    return from + Math.round(((to - from) * drivenMs(atMs)) / drivenMs(after.logAtMs));
  }
  // The log of a driver who has claimed the drive may go on in another vehicle, and then has no reading at the drive's
  // end.
  const [drive, ...others] = driven;
  if (drive?.endOdometer && drive.endMs <= atMs && others.length === 0) return drive.endOdometer;
  // What was recorded without a network has no readings yet, but the phone may have measured the way itself.
  const meters = Math.round(metersBetween(way, before.logAtMs, atMs));
  const [measuredSinceMs = Infinity] = way[0] ?? [];
  const isMeasured = driven.every(({ startMs }) => Math.max(startMs, before.logAtMs) >= measuredSinceMs);
  const isOutdated = driven.some(({ startMs, endMs }) => startMs > before.logAtMs || endMs < Infinity);
  return isOutdated && !isMeasured ? 0 : from + meters;
}

function durationWithin(bounds: TimeRange, ranges: readonly TimeRange[]): number {
  return ranges.reduce((totalMs, range) => totalMs + (truncateTimeRange(range, bounds, timeRangeDuration) ?? 0), 0);
}
