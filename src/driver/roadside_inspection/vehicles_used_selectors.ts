/** The vehicles of the selected day with their odometers, as both reports have them, from what the phone knows. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { countLeading } from '#core/values/lists.ts';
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
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog } from '#driver/hos/logs/kept_readings.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { CanadaHosReportVehicle } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import type { Odometer } from '#eld_recording/odometer.ts';
import { metersBetween } from '#eld_recording/odometer.ts';

/** Of the whole team: while one of them slept, only the other's log tells how far they went. */
const selectLogsOfTeam = createSelector(
  'selectDriverHosDotInspectionLogsOfTeam',
  selectDriverHosLogsStateByDriverId,
  (stateByDriverId): readonly HosLog[] =>
    Object.values(stateByDriverId)
      .flatMap((hours) => hours?.hosLogs ?? EMPTY_ARRAY)
      .sort((a, b) => a.logAtMs - b.logAtMs),
);

const selectWays = createSelector('selectDriverHosDotInspectionWays', selectDriverVgDirectConnection, listWays);

export const selectDriverHosDotInspectionVehiclesUsed = createSelector(
  'selectDriverHosDotInspectionVehiclesUsed',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosVehiclesForSelectedChartDate,
  selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate,
  selectDriverHosLogsForSelectedChartDate,
  selectLogsOfTeam,
  selectWays,
  (day, vehicles, sessions, logs = EMPTY_ARRAY, logsOfTeam, ways): readonly CanadaHosReportVehicle[] => {
    if (!day) return EMPTY_ARRAY;
    return vehicles.map(({ id, name, vehicleVin }) => {
      const ofVehicle = logsOfTeam.filter(({ vehicleId }) => vehicleId === id);
      const way = ways.find(({ vehicleId }) => vehicleId === id)?.odometer ?? EMPTY_ARRAY;
      const use = measureUseOfVehicle(id, { day, sessions, logs }, (atMs) => odometerAt(ofVehicle, way, atMs));
      const isKnown = use.startOdometer && use.endOdometer;
      return { id, name: name ?? '', vehicleVin: vehicleVin ?? '', ...(isKnown ? use : unknownUse) };
    });
  },
  { outputsAreEqual: deepEquals },
);

/** 49 CFR 395.8(d)(2): also what he has driven without a network, which the engine can't know of yet. */
export const selectDriverHosDotInspectionDistanceMeters = createSelector(
  'selectDriverHosDotInspectionDistanceMeters',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHosDotInspectionVehiclesUsed,
  (detail, logs = EMPTY_ARRAY, vehicles) => {
    const isUnknown = (log: HosLog) => isDrivingLog(log) && log.id === undefined && !log.gpsDistanceMeters;
    if (!detail || detail.distanceOverrideMeters > 0 || !logs.some(isUnknown)) return detail?.DistanceMeters;
    const measured = vehicles.reduce((meters, { distanceToday }) => meters + distanceToday, 0);
    return Math.max(detail.DistanceMeters, measured);
  },
);

const unknownUse = { startOdometer: 0, endOdometer: 0, distanceToday: 0 };

/** 0 where nobody knows it. */
function odometerAt(logs: readonly HosLog[], way: Odometer, atMs: number): number {
  const readings = logs.filter(({ odometerMeters }) => odometerMeters);
  const index = countLeading(readings, ({ logAtMs }) => logAtMs <= atMs);
  const [before, after] = [readings[index - 1], readings[index]];
  const [from = 0, to = from] = [before ?? after, after].map((log) => log?.odometerMeters);
  if (!before) return from;
  if (after) {
    const latestByDriver = new Map(logs.filter((log) => log.logAtMs <= atMs).map((log) => [log.driverId, log]));
    if (![...latestByDriver.values()].some(isDrivingLog)) return from;
    // A drive over midnight has no log there: its miles are shared by time.
    return from + Math.round(((to - from) * (atMs - before.logAtMs)) / (after.logAtMs - before.logAtMs));
  }
  const driven = logs.filter((log) => isDrivingLog(log) && log.logAtMs >= before.logAtMs && log.logAtMs < atMs);
  if (driven.length === 0) return from;
  // What was recorded without a network has no readings yet, but the phone may have measured the way itself.
  const meters = Math.round(metersBetween(way, before.logAtMs, atMs));
  const isOutdated = driven.some((log) => log !== before);
  return isOutdated && !meters ? 0 : from + meters;
}
