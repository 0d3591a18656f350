/** Driving that was recorded in a driver's name, and turns out to be another's: what his log says without it. */

import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute, isRangeStart, isUnassignedDrivingLog } from '#driver/hos/logs/log_type.ts';
import { isRecordedLogType } from '#eld_recording/log_replay.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES } from '#hos_rules/log_type_constants.ts';

const { CARRIER_EDIT, WAS_AUTO_DRIVING } = LOG_ATTRIBUTES;

/** The device's entry, or what his edits have made of it. What he has claimed, or taken over from a co-driver, is his own. */
export function isFromRecording({ logType = 0 }: HosLog): boolean {
  const isTakenOver = hasAttribute(logType, CARRIER_EDIT) || isUnassignedDrivingLog({ state: DRIVING_ID, logType });
  return isRecordedLogType(logType) || (hasAttribute(logType, WAS_AUTO_DRIVING) && !isTakenOver);
}

/** Where an edit has left him driving he is in what he was in without it. */
export function withoutStrayDriving(logs: readonly HosLog[], isStray: (log: HosLog) => boolean): readonly HosLog[] {
  const kept: HosLog[] = [];
  let statusOutsideEdits: DutyStatusId = OFF_DUTY_ID;
  let present: DutyStatusId = OFF_DUTY_ID;
  for (const log of logs) {
    const { dutyStatus = OFF_DUTY_ID, logType = 0 } = log;
    if (!isStray(log)) {
      kept.push(log);
      if (!isLogInForce(log)) continue;
      if (!isRangeStart(logType)) statusOutsideEdits = dutyStatus;
      present = dutyStatus;
    } else if (!isRecordedLogType(logType)) {
      const without = dutyStatus === DRIVING_ID ? statusOutsideEdits : dutyStatus;
      if (without !== present) kept.push({ ...log, dutyStatus: without, logType: logType & ~WAS_AUTO_DRIVING });
      present = without;
    }
  }
  return kept;
}
