import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { CommonHosLogEntry } from '#driver/hos/logs/hos_log_types.ts';
import { CanadaCycleOne } from '#hos_rules/cycle_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';

const restStates: readonly number[] = [SLEEPER_ID, PERSONAL_CONVEYANCE_ID, OFF_DUTY_ID];

/**
 * A driver may switch between the Canadian cycles after a long enough rest since he last drove: 36 hours to leave cycle
 * 1, 72 hours to leave cycle 2 (SOR/2005-313, s. 29).
 */
export function driverAllowedToCycleChange(
  entries: readonly Pick<CommonHosLogEntry, 'log_ms' | 'state'>[],
  nowMs: number,
  currentCycle: number,
): boolean {
  const lastDriving = entries.findLastIndex(({ state }) => state === DRIVING_ID);
  if (lastDriving === -1) return true;

  const requiredRestMs = canadaCycleResetMs(currentCycle);
  let restStartMs: number | null = null;
  for (const { log_ms, state } of entries.slice(lastDriving + 1)) {
    if (restStates.includes(state)) {
      restStartMs ??= log_ms;
    } else {
      if (restStartMs !== null && log_ms - restStartMs >= requiredRestMs) return true;
      restStartMs = null;
    }
  }
  return restStartMs !== null && nowMs - restStartMs >= requiredRestMs;
}

/** The rest that ends a Canadian cycle. */
export function canadaCycleResetMs(cycleNumber: number): number {
  return (cycleNumber === CanadaCycleOne ? 36 : 72) * MILLISECONDS_IN_HOUR;
}
