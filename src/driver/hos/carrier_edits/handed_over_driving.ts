/**
 * 49 CFR 395.8(d)(2): a driver's miles are those that he drove. When two drivers swap a stretch of their logs, the way, the
 * readings and the device's hourly marks go with the driving.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import { readingsOfLogAt } from '#driver/hos/logs/kept_readings.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';

type Logs = readonly HosLog[];

export interface SwappedStretch extends TimeRange {
  /** The other driver's, as they were before; none where they are not known. */
  readonly otherLogs: Logs;
}

/** `edited` are the driver's logs with the other one's statuses in the stretch, `before` those without. */
export function withHandedOverDriving(before: Logs, edited: Logs, stretch: SwappedStretch, owner: HosLogContext): Logs {
  const isMarkInside = (log: HosLog) =>
    !isLogInForce(log) && !isUnacceptedChange(log) && containsMs(stretch, log.logAtMs);
  const marks = stretch.otherLogs.filter(isMarkInside).map((mark) => ({ ...mark, ...owner, id: undefined }));
  const own = before.filter(isLogInForce);
  const other = stretch.otherLogs.filter(isLogInForce);
  const logs = edited.filter((log) => !isMarkInside(log));
  const inForce = logs.filter(isLogInForce);
  const endsMs = new Map(inForce.map((log, i) => [log, inForce[i + 1]?.logAtMs ?? Infinity]));
  return [...logs.map((log) => withOwnWay(log, endsMs.get(log), own, { ...stretch, otherLogs: other })), ...marks].sort(
    (a, b) => a.logAtMs - b.logAtMs,
  );
}

function withOwnWay(log: HosLog, endMs: number | undefined, own: Logs, stretch: SwappedStretch): HosLog {
  const { startMs, otherLogs } = stretch;
  if (endMs === undefined || endMs <= startMs || log.logAtMs > stretch.endMs) return log;
  if (!containsMs(stretch, log.logAtMs)) {
    const untilMs = log.logAtMs < startMs ? startMs : endMs;
    return { ...log, gpsDistanceMeters: metersBetween(own, log.logAtMs, untilMs) };
  }
  const { vehicleId = log.vehicleId, vehicle = log.vehicle } = logInForceAt(otherLogs, log.logAtMs) ?? {};
  return {
    ...log,
    ...readingsOfLogAt(otherLogs, log.logAtMs),
    vehicleId,
    vehicle,
    gpsDistanceMeters: metersBetween(otherLogs, log.logAtMs, Math.min(endMs, stretch.endMs)),
  };
}

/** A log that is cut has its part of the way by time. */
function metersBetween(all: Logs, startMs: number, endMs: number): number {
  // One that only repeats the status, without a way of its own, lies on the way of the one before it.
  const logs = all.filter((log, i) => log.gpsDistanceMeters || log.dutyStatus !== all[i - 1]?.dutyStatus);
  const meters = logs.reduce((sum, { logAtMs, gpsDistanceMeters = 0 }, i) => {
    if (!gpsDistanceMeters || logAtMs >= endMs) return sum;
    const nextMs = logs[i + 1]?.logAtMs ?? Math.max(endMs, logAtMs + 1);
    const commonMs = Math.min(nextMs, endMs) - Math.max(logAtMs, startMs);
    return commonMs > 0 ? sum + (gpsDistanceMeters * commonMs) / (nextMs - logAtMs) : sum;
  }, 0);
  return Math.round(meters);
}
