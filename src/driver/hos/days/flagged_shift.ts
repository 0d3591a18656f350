import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, ON_DUTY_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';

/** 49 CFR 395.3(a)(1). The 16-hour day exists under no other rules. */
const REST_BETWEEN_SHIFTS_MS = 10 * MILLISECONDS_IN_HOUR;
const workingStatuses: readonly (DutyStatusId | undefined)[] = [DRIVING_ID, ON_DUTY_ID, YARD_MOVE_ID];

/**
 * The start of the day to which the flag of a 16-hour day belongs once the driver's days begin elsewhere. The flag is
 * for the first shift that began on the flagged day, or else for the one that ran into it. Undefined for a day without
 * work.
 */
export function dayOfFlaggedShift(
  flaggedDay: TimeRange,
  logs: readonly HosLog[],
  timezone: string,
  dayStartHour: number,
): number | undefined {
  const inForce = logs.filter(isLogInForce);
  let restingSinceMs = Number.NEGATIVE_INFINITY;
  let shiftMs: number | undefined;
  let hasWorked = false;
  for (const [i, { logAtMs, dutyStatus }] of inForce.entries()) {
    if (logAtMs >= flaggedDay.endMs || (shiftMs ?? 0) >= flaggedDay.startMs) break;
    if (!workingStatuses.includes(dutyStatus)) {
      restingSinceMs = Math.min(restingSinceMs, logAtMs);
      continue;
    }
    if (logAtMs - restingSinceMs >= REST_BETWEEN_SHIFTS_MS) shiftMs = logAtMs;
    restingSinceMs = Number.POSITIVE_INFINITY;
    hasWorked ||= (inForce[i + 1]?.logAtMs ?? Number.POSITIVE_INFINITY) > flaggedDay.startMs;
  }
  return shiftMs && hasWorked ? getHosDayStartTime(timezone, shiftMs, 0, dayStartHour) : undefined;
}
