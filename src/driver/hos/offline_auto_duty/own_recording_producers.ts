/**
 * While the driver's last entries wait in the queue, the backend records without knowing them: it ends personal
 * conveyance with a stop, lets driving go on where he has ended it, and goes on when he has left the vehicle. The phone
 * knew them, but after a restart it lacks the trip, and can't replay it. So it keeps the recording that it showed, and
 * takes from the backend's only entries that can follow upon the driver's.
 */

import { mapValues } from '#core/store/actions.ts';
import { isExplicitLeaveLog, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isExplicit, isRange, isYmPc } from '#driver/hos/logs/log_type.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { INTERMEDIATE_LOG_AFTER_MS } from '#eld_recording/auto_duty_constants.ts';
import { mayBeginDriving } from '#eld_recording/duty_recorder.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { isMark, isRecordedLogType } from '#hos_rules/log_type_constants.ts';

/** `downloaded` has the waiting changes laid over it already. It comes back as it is where none of them is an entry. */
export function withOwnRecording(downloaded: DriverHosEldState, shown: DriverHosEldState): DriverHosEldState {
  const stateByDriverId = mapValues((driverState, driverId) => {
    const hosLogs = mergeOwnRecording(driverState.hosLogs, shown.stateByDriverId[Number(driverId)]?.hosLogs ?? []);
    return hosLogs === driverState.hosLogs ? driverState : { ...driverState, hosLogs };
  }, downloaded.stateByDriverId);
  return stateByDriverId === downloaded.stateByDriverId ? downloaded : { ...downloaded, stateByDriverId };
}

export function mergeOwnRecording(downloaded: readonly HosLog[], shown: readonly HosLog[]): readonly HosLog[] {
  const firstUnsent = downloaded.find((log) => log.id == null && isExplicit(log.logType ?? 0));
  if (!firstUnsent) return downloaded;
  const isInDoubt = (log: HosLog) => log.logAtMs > firstUnsent.logAtMs && isRecordedLogType(log.logType ?? 0);
  // The recording that the phone showed, also where it came from the backend: with each entry that arrives, the backend
  // takes back some of it until the next ones have arrived too.
  const former = new Set(shown.filter(isInDoubt));
  const isOfDownload = (log: HosLog | undefined) => log?.id != null && !former.has(log);
  let last: HosLog | undefined;
  let inVehicleId: number | undefined;
  return [...downloaded, ...former]
    .sort((a, b) => a.logAtMs - b.logAtMs)
    .filter((log) => {
      if (isUnacceptedChange(log)) return true;
      const isDecided = isOfDownload(log) && isOfDownload(last);
      if (isInDoubt(log) && !isDecided && last && !canFollow(log, last, inVehicleId)) return false;
      last = log;
      // The end of a claim names the vehicle that the driver claims for, while he is still in his own.
      if (!isRange(log.logType ?? 0)) inVehicleId = log.vehicleId;
      return true;
    });
}

/**
 * Whether the device can have recorded the log after the last one, by the rules of the automatic duty status. The phone
 * has checked the Canadian limits, which end even yard moves and personal conveyance.
 */
function canFollow(
  { id, logAtMs, logType, dutyStatus, vehicleId }: HosLog,
  last: HosLog,
  inVehicleId: number | undefined,
): boolean {
  // What the backend has recorded since the driver left, somebody else has driven.
  const hasLeft = isExplicitLeaveLog(last) || (last.vehicleId && ![last.vehicleId, inVehicleId].includes(vehicleId));
  if (id != null && hasLeft) return false;
  const former = last.dutyStatus ?? OFF_DUTY_ID;
  if (isMark(logType)) return dutyStatus === former && logAtMs - last.logAtMs >= INTERMEDIATE_LOG_AFTER_MS;
  if (dutyStatus === ON_DUTY_ID) return former === DRIVING_ID;
  if (dutyStatus !== DRIVING_ID) return true;
  return mayBeginDriving(former, last.logType ?? 0) || (id == null && isYmPc(former));
}
