/**
 * When two drivers swap a stretch of their logs, the vehicle, its readings and the device's hourly marks go with the
 * driving. So does the distance, which the cloud measures.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog, placeOfLogAt, readingsOfLogAt } from '#driver/hos/logs/kept_readings.ts';
import { isRangeEnd } from '#driver/hos/logs/log_type.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';

type Logs = readonly HosLog[];

export interface SwappedStretch extends TimeRange {
  /** The other driver's logs from before the swap. Empty where they are not known. */
  readonly otherLogs: Logs;
}

/** `edited` are the driver's logs with the other driver's statuses in the stretch, `before` those without them. */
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
  const withVehicle = (log: HosLog) => {
    const isTaken =
      isLogInForce(log) && (containsMs(stretch, log.logAtMs) || endsDrive(log, own, stretch.endMs, other));
    return isTaken ? withVehicleOf(other, log, own) : log;
  };
  return [...logs.map(withVehicle), ...marks].sort((a, b) => a.logAtMs - b.logAtMs);
}

function withVehicleOf(otherLogs: Logs, log: HosLog, own: Logs): HosLog {
  const { vehicleId = log.vehicleId, vehicle = log.vehicle } = logInForceAt(otherLogs, log.logAtMs) ?? {};
  // While the other driver rested, this one has driven: the latest reading of the vehicle counts, whoever's log has it.
  const ofBoth = otherLogs.length > 0 ? [...own, ...otherLogs].sort((a, b) => a.logAtMs - b.logAtMs) : otherLogs;
  const ofVehicle = ofBoth.filter((other) => other.vehicleId === vehicleId);
  const readings = readingsOfLogAt(ofVehicle, log.logAtMs);
  // A log that gets another vehicle also gets that vehicle's place.
  const place = vehicleId === log.vehicleId ? {} : placeOfLogAt(ofVehicle, log.logAtMs);
  return { ...log, ...place, ...readings, vehicleId, vehicle };
}

/**
 * Whether the log ends a drive at the end of the stretch: one of the two drivers got out of the vehicle there, and was
 * again what he had been before.
 */
function endsDrive(log: HosLog, own: Logs, endMs: number, otherLogs: Logs): boolean {
  if (log.logAtMs !== endMs || !isRangeEnd(log.logType ?? 0) || isDrivingLog(log)) return false;
  return [own, otherLogs].some((logs) => isDrivingLog(logInForceAt(logs, endMs - 1) ?? log));
}
