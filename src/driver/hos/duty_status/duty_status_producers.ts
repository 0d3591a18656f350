/** What the driver's changes of duty status do to his logs. */

import { countLeading } from '#core/values/lists.ts';
import { withDaysToCertify, withDriverLogs } from '#driver/hos/download/driver_state_producers.ts';
import type { AutoDutyPromptAnswer, DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { withReadingsKept } from '#driver/hos/logs/kept_readings.ts';
import { getLogsForRangeEdit } from '#driver/hos/logs/log_range_edit.ts';
import { hasAttribute, isYmPc } from '#driver/hos/logs/log_type.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import { withCarriedStatuses } from '#driver/hos/vehicle_sessions/carried_status_producers.ts';
import { withDrivingEndedAfterSession } from '#driver/hos/vehicle_sessions/driving_end_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { assignmentCovers } from '#driver/hos_state/vehicle_assignments.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';

/**
 * The log takes the place of all others at the same instant. Where the change is there already, logs that have followed
 * it at that instant stay.
 */
export function setCurrentDutyStatus(state: DriverHosEldState, log: HosLog): DriverHosEldState {
  const { driverId, logAtMs, dutyStatus, annotation = '' } = log;
  if (driverId === undefined) return state;
  // The change may arrive after the driver's session in the vehicle has ended.
  const session = state.vehicleAssignments[driverId]?.findLast((held) => assignmentCovers(held, logAtMs));
  const changed = withDriverLogs(state, driverId, (logs) => {
    const earlier = logs.filter(({ logAtMs }) => logAtMs < log.logAtMs);
    const later = logs.filter(({ logAtMs }) => logAtMs > log.logAtMs);
    // Where the change is done again, the overruled log is gone already: the one that follows now stays.
    const isRepeated = logs.some((held) => isSameChange(held, log));
    const present = preferStored(logs, log);
    const since = present === log ? [] : logs.slice(logs.indexOf(present) + 1, logs.length - later.length);
    const [next] = later;
    const entered = withCarriedStatuses(logs, [
      ...earlier,
      present,
      ...since,
      ...(next && !isRepeated && overrules(log, next) ? later.slice(1) : later),
    ]);
    return session ? withDrivingEndedAfterSession(entered, session, state.groupId) : entered;
  });
  const former = logInForceAt(changed.stateByDriverId[driverId]?.hosLogs ?? [], logAtMs - 1);
  const goesOn = (former?.dutyStatus ?? OFF_DUTY_ID) === dutyStatus && (former?.annotation ?? '') === annotation;
  return goesOn ? changed : withDaysToCertify(changed, driverId, { startMs: logAtMs, endMs: logAtMs + 1 });
}

function isSameChange(a: HosLog, b: HosLog): boolean {
  return a.logAtMs === b.logAtMs && a.dutyStatus === b.dutyStatus && a.logType === b.logType;
}

/**
 * A change is done again also over the download that first brings it, and no other download need follow. The backend's
 * copy of the log has its id, its place and the vehicle's readings.
 */
function preferStored(logs: readonly HosLog[], log: HosLog): HosLog {
  const saysTheSame = (held: HosLog) =>
    isSameChange(held, log) && held.annotation === log.annotation && held.manualLocation === log.manualLocation;
  return logs.find((held) => held.id !== undefined && saysTheSame(held)) ?? log;
}

/** The device would not have made the next log, had it known the driver's status. */
function overrules({ dutyStatus = OFF_DUTY_ID }: HosLog, next: HosLog): boolean {
  if (dutyStatus === DRIVING_ID || !hasAttribute(next.logType ?? 0, LOG_TYPE.IMPLICIT_DUTY_CHANGE)) return false;
  return next.dutyStatus === ON_DUTY_ID || (next.dutyStatus === DRIVING_ID && isYmPc(dutyStatus));
}

export function setDutyStatusForTimeRange(state: DriverHosEldState, edit: DutyStatusRangeEdit): DriverHosEldState {
  const changed = withDriverLogs(state, edit.driverId, (logs) => withRangeEdited(logs, edit));
  return withDaysToCertify(changed, edit.driverId, edit);
}

export function withRangeEdited(stored: readonly HosLog[], edit: DutyStatusRangeEdit): readonly HosLog[] {
  const { startMs, endMs } = edit;
  const logs = stored.filter(isLogInForce);
  // The algebra drops the fields that it doesn't know, so it is given no more than the range needs.
  const countBefore = countLeading(logs, ({ logAtMs }) => logAtMs < startMs);
  const countUntilEnd = countLeading(logs, ({ logAtMs }) => logAtMs <= endMs);
  const touched = logs.slice(Math.max(0, countBefore - 1), countUntilEnd);
  const edited = getLogsForRangeEdit(
    touched,
    edit.orgId,
    edit.groupId,
    edit.driverId,
    edit.dutyStatus,
    startMs,
    endMs,
    Math.max(endMs, edit.createdAtMs),
    edit.hasEnableEditingPreviouslyUnassignedTime,
    edit.annotation,
    edit.addedLogType,
    edit.manualLocation,
    edit.hasDisallowEditDrivingHosLogsToPcYm,
  );
  const rebuilt = edited
    .filter(({ logAtMs }) => logAtMs >= startMs)
    .map((log) => (isChangeOfOffice(edit, log, logInForceAt(touched, log.logAtMs)) ? asOwnEntry(log) : log))
    .map((log) => preferStored(touched, log))
    .map((log) => (isWrittenBy(edit, log) ? { ...log, notesUpdatedAtMs: edit.createdAtMs } : log));
  const before = touched.filter(({ logAtMs }) => logAtMs < startMs);
  // The device's hourly marks aren't the driver's to change.
  const isSpared = (log: HosLog) =>
    isUnacceptedChange(log) || (!isLogInForce(log) && !rebuilt.some(({ logAtMs }) => logAtMs === log.logAtMs));
  return [
    ...stored.filter(isSpared),
    ...logs.slice(0, countBefore),
    ...withReadingsKept(touched, [...before, ...rebuilt]).slice(before.length),
    ...logs.slice(countUntilEnd),
  ].sort((a, b) => a.logAtMs - b.logAtMs);
}

/**
 * Whether the driver corrects what he has accepted from the office. Driving stays as the office has it: it may never
 * have been recorded.
 */
function isChangeOfOffice({ dutyStatus, endMs }: DutyStatusRangeEdit, log: HosLog, cut: HosLog | undefined): boolean {
  const isSame = cut?.dutyStatus === log.dutyStatus && (cut?.annotation ?? '') === (log.annotation ?? '');
  return log.logAtMs < endMs && log.dutyStatus === dutyStatus && dutyStatus !== DRIVING_ID && !isSame;
}

/** An officer reads who has made each entry. */
function asOwnEntry(log: HosLog): HosLog {
  return { ...log, logType: (log.logType ?? 0) & ~LOG_ATTRIBUTES.CARRIER_EDIT };
}

/** An officer reads when a remark was made: with the edit, not at the time that the edit is about. */
function isWrittenBy({ annotation }: DutyStatusRangeEdit, log: HosLog): boolean {
  return log.id === undefined && Boolean(annotation) && log.annotation === annotation;
}

export function updateDutyStatusForDrivingStoppedPrompt(
  state: DriverHosEldState,
  answer: AutoDutyPromptAnswer,
): DriverHosEldState {
  const stays = answer.newDutyStatus === DRIVING_ID;
  return withAnswerLog(stays ? withStatusSincePrompt(state, answer) : state, answer, LOG_TYPE.EXPLICIT_DUTY_CHANGE);
}

export function updateDutyStatusForEngineRestartPrompt(
  state: DriverHosEldState,
  answer: AutoDutyPromptAnswer,
): DriverHosEldState {
  const stays = isYmPc(answer.newDutyStatus);
  const logType = answer.addedLogType || LOG_TYPE.EXPLICIT_AUTO_DUTY_PROMPT_DISMISS;
  return withAnswerLog(stays ? withStatusSincePrompt(state, answer) : state, answer, logType);
}

/** A driver who stays in his status takes back the change that the device made when it asked. */
function withStatusSincePrompt(state: DriverHosEldState, answer: AutoDutyPromptAnswer): DriverHosEldState {
  const { promptedAtMs, createdAtMs, newDutyStatus } = answer;
  return setDutyStatusForTimeRange(state, {
    ...answer,
    startMs: promptedAtMs,
    endMs: createdAtMs,
    dutyStatus: newDutyStatus,
  });
}

function withAnswerLog(state: DriverHosEldState, answer: AutoDutyPromptAnswer, logType: number): DriverHosEldState {
  const { createdAtMs, driverId, groupId, orgId, newDutyStatus, vehicleId } = answer;
  return setCurrentDutyStatus(state, {
    logAtMs: createdAtMs,
    driverId,
    groupId,
    orgId,
    dutyStatus: newDutyStatus,
    logType,
    vehicleId,
  });
}
