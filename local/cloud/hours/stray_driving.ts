/** Driving that was recorded in a driver's name, and turns out to be another's: what his log says without it. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute, isRangeStart, isUnassignedDrivingLog, isYmPc } from '#driver/hos/logs/log_type.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import { isRecordedLogType } from '#eld_recording/log_replay.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES } from '#hos_rules/log_type_constants.ts';

const { CARRIER_EDIT, WAS_AUTO_DRIVING } = LOG_ATTRIBUTES;

/** The device's entry, or what his edits have made of it. What he has claimed, or taken over from a co-driver, is his own. */
export function isFromRecording({ logType = 0 }: HosLog): boolean {
  const isTakenOver = hasAttribute(logType, CARRIER_EDIT) || isUnassignedDrivingLog({ state: DRIVING_ID, logType });
  return isRecordedLogType(logType) || (hasAttribute(logType, WAS_AUTO_DRIVING) && !isTakenOver);
}

/**
 * His own driving has ended with the session. Where an edit or a claim has left him driving after it, he is in what he was in
 * without it; and an edit that goes on over the end has an entry of its own there.
 */
export function withoutStrayDriving(
  logs: readonly HosLog[],
  endMs: number,
  isStray: (log: HosLog) => boolean,
): readonly HosLog[] {
  const before = logs.filter(({ logAtMs }) => logAtMs < endMs);
  const kept = [...before];
  const keepWithout = (log: HosLog, dutyStatus: DutyStatusId) =>
    kept.push({ ...log, dutyStatus, logType: (log.logType ?? 0) & ~WAS_AUTO_DRIVING });

  const inForce = before.filter(isLogInForce);
  const last = inForce.at(-1);
  let statusOutsideEdits = afterDriving(inForce.findLast(({ logType = 0 }) => !isRangeStart(logType)));
  let present = afterDriving(last);
  const isFollowed = logs.some((log) => log.logAtMs === endMs && isLogInForce(log) && !isStray(log));
  if (last && !isFollowed && isYmPc(present) && isEdited(last) && isStray({ ...last, logAtMs: endMs })) {
    const { vehicleId, annotation, logType } = last;
    keepWithout({ logAtMs: endMs, vehicleId, annotation, logType }, present);
  }
  for (const log of logs.slice(before.length)) {
    const { dutyStatus = OFF_DUTY_ID, logType = 0 } = log;
    if (!isStray(log)) {
      kept.push(log);
      if (!isLogInForce(log)) continue;
      if (!isRangeStart(logType)) statusOutsideEdits = dutyStatus;
      present = dutyStatus;
    } else if (isEdited(log)) {
      const without = dutyStatus === DRIVING_ID ? statusOutsideEdits : dutyStatus;
      if (without !== present) keepWithout(log, without);
      present = without;
    }
  }
  return kept.length === logs.length && kept.every((log, i) => log === logs[i]) ? logs : kept;
}

/** Where his log has said since the end of his session what wasn't his. */
export function listStrayStretches(
  logs: readonly HosLog[],
  endMs: number,
  isStray: (log: HosLog) => boolean,
): readonly TimeRange[] {
  const inForce = logs.filter(isLogInForce);
  const atEnd = logInForceAt(inForce, endMs);
  const since = [...(atEnd ? [{ ...atEnd, logAtMs: endMs }] : []), ...inForce.filter(({ logAtMs }) => logAtMs > endMs)];
  return since.flatMap((log, i) => {
    const before = since[i - 1];
    if (!isStray(log) || (before && isStray(before))) return [];
    const next = since.slice(i).find((later) => !isStray(later));
    return [{ startMs: log.logAtMs, endMs: next?.logAtMs ?? Infinity }];
  });
}

function isEdited({ logType = 0 }: HosLog): boolean {
  return !isRecordedLogType(logType);
}

function afterDriving(log: HosLog | undefined): DutyStatusId {
  return log?.dutyStatus === DRIVING_ID ? ON_DUTY_ID : (log?.dutyStatus ?? OFF_DUTY_ID);
}
