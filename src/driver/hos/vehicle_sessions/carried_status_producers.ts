/**
 * Entering or leaving a vehicle is no choice of a status: the entry carries on the one before it. That one may come
 * later, from another phone, or with a stop that was not known yet, and then the entry follows it.
 */

import { isExplicitLeaveLog, isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isProtectedDriving, isRange, isRangeEnd, isRangeStart } from '#driver/hos/logs/log_type.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  DRIVING_STATES,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { carriesStatus, isRecordedChange } from '#hos_rules/log_type_constants.ts';

/** Driving, a yard move and personal conveyance belong to one vehicle: what moves the next one is recorded there. */
export function statusInNextVehicle(before: HosLog | undefined): DutyStatusId {
  const status = before?.dutyStatus ?? OFF_DUTY_ID;
  if (status === PERSONAL_CONVEYANCE_ID) return OFF_DUTY_ID;
  return DRIVING_STATES.includes(status) ? ON_DUTY_ID : status;
}

/**
 * A driver who parks and leaves at once is off duty, whether his stop is known by then or not, and whatever he has
 * edited in between. `logs` are those from before he leaves.
 */
export function statusAfterLeaving(logs: readonly HosLog[], atMs: number): DutyStatusId {
  const last = logs.findLast(isLogInForce);
  if (last?.dutyStatus === DRIVING_ID) return OFF_DUTY_ID;
  return last?.dutyStatus === ON_DUTY_ID && hasJustStopped(logs, atMs) ? OFF_DUTY_ID : statusInNextVehicle(last);
}

function hasJustStopped(logs: readonly HosLog[], atMs: number): boolean {
  const isRecent = ({ logAtMs }: HosLog) => atMs - logAtMs < STOP_MS;
  // The edges of an edit carry on what was there, and may have taken the place of the stop.
  const isEdge = (log: HosLog) => isRange(log.logType ?? 0) && isRecent(log) && !isProtectedDriving(log);
  const origin = logs.findLast((log) => isLogInForce(log) && !isEdge(log));
  if (!origin) return false;
  const isStop = isRecordedChange(origin.logType) && origin.dutyStatus === ON_DUTY_ID;
  return isProtectedDriving(origin) || (isStop && isRecent(origin));
}

/**
 * The logs after a change: the entries behind it that had carried on what was there carry on what is there now, also
 * behind an edit of the driver's.
 */
export function withCarriedStatuses(before: readonly HosLog[], after: readonly HosLog[]): readonly HosLog[] {
  const untouched = countTrailing(before, after);
  const start = after.length - untouched;
  const former = before.slice(0, before.length - untouched);
  const present = after.slice(0, start);
  let hasFollowed = false;
  for (const log of after.slice(start)) {
    const isMark = !isLogInForce(log);
    // The first entry that says something of its own ends this, also where the driver or the office has edited it.
    if (!isMark && !carriesStatus(log.logType)) break;
    let followed = log;
    if (!isMark && !isRangeStart(log.logType ?? 0)) {
      const dutyStatus = carriedBy(log, present);
      if (log.dutyStatus !== carriedBy(log, former) || log.dutyStatus === dutyStatus) break;
      followed = { ...log, dutyStatus };
      hasFollowed = true;
    }
    former.push(log);
    present.push(followed);
  }
  return hasFollowed ? [...present, ...after.slice(present.length)] : after;
}

function countTrailing(before: readonly HosLog[], after: readonly HosLog[]): number {
  let count = 0;
  while (count < Math.min(before.length, after.length) && before.at(-1 - count) === after.at(-1 - count)) count += 1;
  return count;
}

function carriedBy(log: HosLog, before: readonly HosLog[]): DutyStatusId {
  if (isRangeEnd(log.logType ?? 0)) {
    return statusInNextVehicle(before.findLast((held) => isLogInForce(held) && !isRangeStart(held.logType ?? 0)));
  }
  return isExplicitLeaveLog(log)
    ? statusAfterLeaving(before, log.logAtMs)
    : statusInNextVehicle(before.findLast(isLogInForce));
}
