import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDutyChange, isExplicit } from '#driver/hos/logs/log_type.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { assignmentCovers } from '#driver/hos_state/vehicle_assignments.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_STATES } from '#hos_rules/duty_status_constants.ts';
import { carriesStatus } from '#hos_rules/log_type_constants.ts';

/**
 * Whether an entry since a prompt, made here or on another phone, leaves nothing to answer. A driver who has got into
 * another vehicle, or out of his own, has chosen no status and can still do so. But he can no longer stay in the status
 * of the former vehicle.
 */
export function hasAnsweredPrompt({ logType = 0 }: HosLog, answer: DutyStatusId): boolean {
  return isExplicit(logType) && (DRIVING_STATES.includes(answer) || (isDutyChange(logType) && !carriesStatus(logType)));
}

/**
 * Whether another driver has taken the vehicle, maybe before this one was asked: whether he knows it or not, there is
 * no wheel at which he could stay.
 */
export function hasLostWheel(
  sessions: readonly VehicleAssignment[] = [],
  answer: { readonly status: DutyStatusId; readonly promptedAtMs: number; readonly answeredAtMs: number },
): boolean {
  const { status, promptedAtMs, answeredAtMs } = answer;
  const asked = sessions.findLast(({ startMs }) => startMs <= promptedAtMs);
  if (!DRIVING_STATES.includes(status) || !asked?.endMs || asked.endMs > answeredAtMs) return false;
  return !sessions.some((held) => held.vehicleId === asked.vehicleId && assignmentCovers(held, answeredAtMs));
}
