import { isSignInLog } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDutyChange, isExplicit } from '#driver/hos/logs/log_type.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_STATES } from '#hos_rules/duty_status_constants.ts';

/**
 * Of an entry since a prompt, made here or on another phone: whether it leaves nothing to answer. Who has got into another vehicle,
 * or out of his, has chosen no status and can still do so, but no longer stays in that of the former one.
 */
export function hasAnsweredPrompt(log: HosLog, answer: DutyStatusId): boolean {
  const { logType = 0 } = log;
  return isExplicit(logType) && (DRIVING_STATES.includes(answer) || (isDutyChange(logType) && !isSignInLog(log)));
}

/** His vehicle may be another driver's since the prompt, who drives it on: he stays in no status of it. */
export function hasLostVehicleOfPrompt(
  sessions: readonly VehicleAssignment[] = [],
  answer: DutyStatusId,
  answeredAtMs: number,
): boolean {
  const endMs = sessions.findLast(({ startMs }) => startMs <= answeredAtMs)?.endMs;
  return DRIVING_STATES.includes(answer) && Boolean(endMs) && Number(endMs) <= answeredAtMs;
}
