/** Where driving ends whose session is over. */

import { withLogInserted } from '#driver/hos/download/driver_state_producers.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { isRecordedChange, LOG_TYPE } from '#hos_rules/log_type_constants.ts';

/**
 * Driving ends at the stop, where one is known, else with the session: then the device records On Duty. Done again once
 * the stop is known, this takes that entry back.
 */
export function withDrivingEndedAfterSession(
  logs: readonly HosLog[],
  { orgId, driverId, vehicleId, endMs }: VehicleAssignment,
  groupId: number | undefined,
): readonly HosLog[] {
  if (!endMs) return logs;
  const isEnd = (log: HosLog) =>
    log.logAtMs === endMs && log.dutyStatus === ON_DUTY_ID && isRecordedChange(log.logType);
  const others = logs.filter((log) => !isEnd(log));
  const hasEnd = others.length < logs.length;
  // What begins at that very instant is no part of the session: a status that the driver chose, or driving that he has
  // claimed.
  const last = others.findLast((log) => log.logAtMs <= endMs && isLogInForce(log));
  const isStillDriving = last?.dutyStatus === DRIVING_ID && last.logAtMs < endMs;
  if (isStillDriving === hasEnd) return logs;
  if (hasEnd) return others;
  return withLogInserted(logs, endMs, () => ({
    orgId,
    groupId,
    driverId,
    vehicleId,
    logAtMs: endMs,
    dutyStatus: ON_DUTY_ID,
    logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE,
  }));
}
