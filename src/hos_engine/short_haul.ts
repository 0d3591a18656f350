/** Days under the short-haul exception: no rest break, and a record of hours only (49 CFR 395.1(e)). */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import { dutyPeriods } from '#hos_engine/duty_periods.ts';
import type { GovernedStretch, ShortHaulRuleset } from '#hos_engine/governing_rulesets.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import type { EngineFlags } from '#hos_engine/hos_engine_types.ts';
import { shiftInForce } from '#hos_engine/rules_in_force.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { partsBetween, totalBetween } from '#hos_engine/time_line.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

/** For each day the ruleset that takes the default's place, or undefined. */
export function shortHaulByDay(
  days: readonly HosDay[],
  stretches: readonly GovernedStretch[],
  { line, flags }: { line: TimeLine; flags: EngineFlags },
): readonly (ShortHaulRuleset | undefined)[] {
  if (!flags.USShortHaulEnabled) return days.map(() => undefined);
  const periodsByRest = new Map<number, readonly DutyPeriod[]>();
  const periodsOf = ({ MinOffHours }: ShiftSetting) => {
    const periods = periodsByRest.get(MinOffHours) ?? dutyPeriods(line, MinOffHours * MILLISECONDS_IN_HOUR);
    periodsByRest.set(MinOffHours, periods);
    return periods;
  };
  return days.map((day) => {
    const { startMs, endMs, chart } = day;
    if (chart && !(chart.HasDriverClaimedUsShortHaul && chart.UsShortHaulLocationEligible)) return undefined;
    const firstWorkMs = partsBetween(line.work, startMs, endMs)[0]?.startMs ?? startMs;
    const shortHaul = stretches.find((stretch) => firstWorkMs < stretch.endMs)?.shortHaul;
    if (!shortHaul || !flags.USShortHaulAutoRerunEnabled) return shortHaul;
    const shift = shiftInForce(shortHaul.codes.Shift, startMs);
    return isWindowOverrun(day, shift.ShiftType, periodsOf(shift), line) ? undefined : shortHaul;
  });
}

/** A shift that went on after its duty window is outside the exception, on every day that holds work of it. */
function isWindowOverrun(day: HosDay, shiftType: number, periods: readonly DutyPeriod[], line: TimeLine): boolean {
  return periods.some(({ startMs, endMs }) => {
    if (totalBetween(line.work, Math.max(startMs, day.startMs), Math.min(endMs, day.endMs)) === 0) return false;
    const windowMs = shiftInForce(shiftType, startMs).MaxShiftHours * MILLISECONDS_IN_HOUR;
    return totalBetween(line.work, startMs + windowMs, endMs) > 0;
  });
}
