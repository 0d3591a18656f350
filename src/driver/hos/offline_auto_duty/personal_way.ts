/**
 * What the daily limit on personal conveyance counts before a replay: over all of the driver's vehicles and sign-ins.
 */

import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { PersonalConveyanceSoFar } from '#eld_recording/auto_duty_types.ts';
import { PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';

interface Days {
  readonly timezone: string;
  readonly dayStartHour: number;
}

/** `measure` tells how far the driver went under an entry between two instants. */
export function summarizePersonalWay(
  logs: readonly HosLog[],
  { timezone, dayStartHour }: Days,
  { startMs, endMs }: { readonly startMs: number; readonly endMs: number },
  measure: (log: HosLog, startMs: number, endMs: number) => number,
): PersonalConveyanceSoFar {
  const dayStartsMs = [getHosDayStartTime(timezone, startMs, 0, dayStartHour)];
  for (;;) {
    const nextMs = getHosDayStartTime(timezone, startMs, dayStartsMs.length, dayStartHour);
    if (nextMs > endMs) break;
    dayStartsMs.push(nextMs);
  }
  const [dayStartMs = startMs] = dayStartsMs;
  // The device's hourly marks go on with an entry, and the day may begin behind one.
  const firstIndex = logs.findLastIndex((log) => log.logAtMs <= dayStartMs && isLogInForce(log));
  const inForce = logs.slice(Math.max(0, firstIndex)).filter(isLogInForce);
  const metersBefore = inForce.reduce((sum, log, index) => {
    const fromMs = Math.max(log.logAtMs, dayStartMs);
    const untilMs = Math.min(inForce[index + 1]?.logAtMs ?? Infinity, startMs);
    const isCounted = log.dutyStatus === PERSONAL_CONVEYANCE_ID && fromMs < untilMs;
    return isCounted ? sum + measure(log, fromMs, untilMs) : sum;
  }, 0);
  return { dayStartsMs, metersBefore };
}
