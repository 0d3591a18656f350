/**
 * 49 CFR 395.8(d)(2): a driver's miles are those that he drove. When two drivers swap a stretch of their logs, the way, the
 * readings and the device's hourly marks go with the driving.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { countLeading } from '#core/values/lists.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog, placeOfLogAt, readingsOfLogAt } from '#driver/hos/logs/kept_readings.ts';
import { isRangeEnd } from '#driver/hos/logs/log_type.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';

type Logs = readonly HosLog[];

export interface SwappedStretch extends TimeRange {
  /** The other driver's, as they were before; none where they are not known. */
  readonly otherLogs: Logs;
  /** A log that still goes on has its way up to here. */
  readonly nowMs: number;
  /** From the vehicle's own data, where that is at hand; else a log that is cut has its part of the way by time. */
  readonly measureWay?: (vehicleId: number, way: TimeRange) => number | undefined;
}

/** `edited` are the driver's logs with the other one's statuses in the stretch, `before` those without. */
export function withHandedOverDriving(before: Logs, edited: Logs, stretch: SwappedStretch, owner: HosLogContext): Logs {
  const isMarkInside = (log: HosLog) =>
    !isLogInForce(log) && !isUnacceptedChange(log) && containsMs(stretch, log.logAtMs);
  const own = before.filter(isLogInForce);
  const other = stretch.otherLogs.filter(isLogInForce);
  const logs = edited.filter((log) => !isMarkInside(log));
  const inForce = logs.filter(isLogInForce);
  const marks = stretch.otherLogs
    .filter((log) => isMarkInside(log) && logInForceAt(inForce, log.logAtMs)?.logAtMs !== log.logAtMs)
    .map((mark) => ({ ...mark, ...owner, id: undefined }));
  const endsMs = new Map(inForce.map((log, i) => [log, inForce[i + 1]?.logAtMs ?? stretch.nowMs]));
  const drive = widenToDrives(stretch, own);
  const withOwnWay = (log: HosLog) => {
    const endMs = endsMs.get(log);
    if (endMs === undefined || !containsMs(drive, log.logAtMs, true)) return log;
    return withWayUntil(endMs, log, own, { ...stretch, otherLogs: other });
  };
  return [...logs.map(withOwnWay), ...marks].sort((a, b) => a.logAtMs - b.logAtMs);
}

/**
 * An edit that cuts a drive leaves the whole way with its first part: so all parts of a drive of which a piece is handed over
 * get their own, and of one that begins where the stretch ends.
 */
function widenToDrives({ startMs, endMs }: TimeRange, own: Logs): TimeRange {
  const isDrivingAt = (i: number) => own[i] !== undefined && isDrivingLog(own[i]);
  let first = countLeading(own, ({ logAtMs }) => logAtMs <= startMs) - 1;
  while (isDrivingAt(first) && isDrivingAt(first - 1)) first -= 1;
  let last = countLeading(own, ({ logAtMs }) => logAtMs <= endMs) - 1;
  while (isDrivingAt(last) && isDrivingAt(last + 1)) last += 1;
  return {
    startMs: Math.min(startMs, (isDrivingAt(first) && own[first]?.logAtMs) || startMs),
    endMs: Math.max(endMs, own[last]?.logAtMs ?? endMs),
  };
}

function withWayUntil(endMs: number, log: HosLog, own: Logs, stretch: SwappedStretch): HosLog {
  const { otherLogs } = stretch;
  const way = { startMs: log.logAtMs, endMs };
  const { vehicleId = log.vehicleId, vehicle = log.vehicle } = logInForceAt(otherLogs, log.logAtMs) ?? {};
  const isTaken = containsMs(stretch, log.logAtMs) || endsDrive(log, own, stretch);
  if (!isTaken) return { ...log, gpsDistanceMeters: metersOf(log, way, own, stretch) };
  // While the other one rested, this one has driven: the latest reading of the vehicle counts, whoever's log has it.
  const ofBoth = otherLogs.length > 0 ? [...own, ...otherLogs].sort((a, b) => a.logAtMs - b.logAtMs) : otherLogs;
  const ofVehicle = ofBoth.filter((other) => other.vehicleId === vehicleId);
  const readings = readingsOfLogAt(ofVehicle, log.logAtMs);
  // Who was in another vehicle was where that one was.
  const place = vehicleId === log.vehicleId ? {} : placeOfLogAt(ofVehicle, log.logAtMs);
  const taken = { ...log, ...place, ...readings, vehicleId, vehicle };
  return { ...taken, gpsDistanceMeters: metersOf(taken, way, otherLogs, stretch) };
}

/** There one of them got out of the vehicle, and was again what he had been before. */
function endsDrive(log: HosLog, own: Logs, { endMs, otherLogs }: SwappedStretch): boolean {
  if (log.logAtMs !== endMs || !isRangeEnd(log.logType ?? 0) || isDrivingLog(log)) return false;
  return [own, otherLogs].some((logs) => isDrivingLog(logInForceAt(logs, endMs - 1) ?? log));
}

function metersOf(log: HosLog, way: TimeRange, from: Logs, { measureWay, nowMs }: SwappedStretch): number {
  if (!isDrivingLog(log)) return 0;
  return measureWay?.(log.vehicleId ?? 0, way) ?? metersBetween(from, way, nowMs);
}

function metersBetween(all: Logs, way: TimeRange, nowMs: number): number {
  // An edit that cuts a log leaves the whole way with its first part.
  const logs = all.filter(
    (log, i) => log.gpsDistanceMeters || log.dutyStatus !== all[i - 1]?.dutyStatus || !isDrivingLog(log),
  );
  const meters = logs.reduce((sum, { logAtMs, gpsDistanceMeters = 0 }, i) => {
    const endMs = logs[i + 1]?.logAtMs ?? nowMs;
    const commonMs = Math.min(endMs, way.endMs) - Math.max(logAtMs, way.startMs);
    return commonMs > 0 ? sum + (gpsDistanceMeters * commonMs) / (endMs - logAtMs) : sum;
  }, 0);
  return Math.round(meters);
}
