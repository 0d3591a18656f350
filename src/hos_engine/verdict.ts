/** Everything that one ruleset has to say about a time line, as if it had always governed. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { countLeading } from '#core/values/lists.ts';
import type { Cycle } from '#hos_engine/cycle.ts';
import { judgeCycle } from '#hos_engine/cycle.ts';
import type { JudgedDay } from '#hos_engine/daily_limits.ts';
import { judgeDays } from '#hos_engine/daily_limits.ts';
import { dutyPeriods } from '#hos_engine/duty_periods.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import { claimsOf, repeatedBigDays } from '#hos_engine/exemptions.ts';
import type { HosCalendar } from '#hos_engine/hos_calendar.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import { DAYS_LOOKED_BACK } from '#hos_engine/hos_days.ts';
import type {
  EngineCodriverRecord,
  EngineExemptionClaim,
  EngineFlags,
  EngineRuleset,
} from '#hos_engine/hos_engine_types.ts';
import type { JudgedRests } from '#hos_engine/mandatory_rests.ts';
import { judgeMandatoryRests } from '#hos_engine/mandatory_rests.ts';
import { deferralByDay } from '#hos_engine/off_duty_deferral.ts';
import type { JudgedBreaks } from '#hos_engine/rest_breaks.ts';
import { judgeRestBreaks } from '#hos_engine/rest_breaks.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import type { ShiftClocks } from '#hos_engine/shift_clocks.ts';
import { judgeShifts } from '#hos_engine/shift_clocks.ts';
import { pairableHalves, splitRuleOf } from '#hos_engine/split_rules.ts';
import type { Shift } from '#hos_engine/split_sleeper.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { partsBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';

/** What a calculation is about. */
export interface Situation {
  readonly days: readonly HosDay[];
  readonly calendar: HosCalendar;
  readonly exemptionClaims: readonly EngineExemptionClaim[];
  readonly codrivers: readonly EngineCodriverRecord[];
  readonly flags: EngineFlags;
  /** The history of the ruleset that judges the situation. */
  readonly history: readonly EngineRuleset[];
}

export interface Verdict {
  readonly rules: Rules;
  readonly line: TimeLine;
  /** The shifts of the days from the first one that is judged. */
  readonly shifts: readonly Shift[];
  readonly claims: readonly Claim[];
  readonly violations: readonly Violation[];
  readonly clocks: ShiftClocks;
  readonly cycle: Cycle;
  /** One for each day of the situation. */
  readonly days: readonly JudgedDay[];
  readonly rests: JudgedRests;
  /** Undefined without a rest-break rule. */
  readonly breaks: JudgedBreaks | undefined;
  /** Whether no restart of the cycle, nor more than the days of the exemption, lies between two instants. */
  isSameBigDayCycle(aMs: number, bMs: number): boolean;
}

/** The 16-hour day comes again after the six days that follow it (49 CFR 395.1(o)(3)). */
const BIG_DAY_PAUSE_DAYS = 6;

export function judge(rules: Rules, line: TimeLine, situation: Situation): Verdict {
  const { days, calendar, flags } = situation;
  const judgedFromMs = days[DAYS_LOOKED_BACK]?.startMs ?? 0;
  const periods = dutyPeriods(line, rules.shift.MinOffHours * MILLISECONDS_IN_HOUR);
  const claims = claimsOf(situation.exemptionClaims, days, { line, periods, flags }).filter(
    ({ typeId }) => rules.shift.Exemptions?.[typeId],
  );

  /** A claim made during a rest belongs to the work before it. */
  function workedAt(ms: number): number {
    const rest = line.rests[countLeading(line.rests, ({ endMs }) => endMs <= ms)];
    return rest && rest.startMs <= ms ? rest.startMs - 1 : ms;
  }
  function isSameBigDayCycle(aMs: number, bMs: number): boolean {
    const [fromMs, toMs] = [workedAt(Math.min(aMs, bMs)), workedAt(Math.max(aMs, bMs))];
    return (
      calendar.dayAt(toMs) - calendar.dayAt(fromMs) <= BIG_DAY_PAUSE_DAYS &&
      !line.rests.some(({ startMs, endMs }) => startMs >= fromMs && endMs <= toMs && endMs - startMs >= rules.restartMs)
    );
  }
  const repeated = repeatedBigDays(
    flags.DriverCanOnlyClaimBigDayExemptionOncePerCycle ? claims : [],
    isSameBigDayCycle,
  );

  const judgedPeriods = periods.filter(({ endingRest }) => !endingRest || endingRest.endMs >= judgedFromMs);
  const deferrals = deferralByDay(days, rules.dailyOffDuty, line);
  const splitRule = splitRuleOf(rules, { ...situation, deferralDays: days.filter((_, index) => deferrals[index]) });
  const { shifts, violations, clocks } = judgeShifts(rules, line, {
    periods: judgedPeriods,
    claims: claims.filter((claim) => !repeated.has(claim)),
    splitRule,
  });
  const pairable =
    splitRule && rules.berthSplit ? judgedPeriods.flatMap((period) => pairableHalves(period, splitRule)) : [];
  const breaks = rules.restBreak && judgeRestBreaks(rules.restBreak, line, judgedFromMs, rules.isBreakDue);
  const cycle = judgeCycle(rules, line, situation);
  const judgedDays = judgeDays(days, {
    rules,
    line,
    claims,
    deferrals,
    splitRests: pairable.flatMap(({ leftOut }) => leftOut ?? []),
    countsTimeBeyondReset: flags.AddNonCoreHoursToDailyNonResetHoursEnabled,
  });
  const rests = judgeMandatoryRests(rules.cycle, line, flags);
  return {
    rules,
    line,
    shifts,
    claims,
    violations: [
      ...violations,
      ...(breaks?.violations ?? []),
      ...cycle.violations,
      ...judgedDays.flatMap((day) => day.violations),
      ...rests.violations,
      ...[...repeated].flatMap(([claim, counting]) => repeatedClaimViolation(claim, counting, shifts, line)),
    ],
    clocks,
    cycle,
    days: judgedDays,
    rests,
    breaks,
    isSameBigDayCycle,
  };
}

/** From the claim to the end of the shift. In the shift of the claim that counts, it is the same 16-hour day. */
function repeatedClaimViolation(
  claim: Claim,
  counting: Claim,
  shifts: readonly Shift[],
  line: TimeLine,
): readonly Violation[] {
  const shift = shifts.findLast(({ startMs }) => startMs <= claim.atMs);
  if (shift?.claims.includes(counting)) return [];
  const endMs = shift && partsBetween(line.work, shift.startMs, shift.endMs).at(-1)?.endMs;
  if (endMs === undefined || endMs <= claim.atMs) return [];
  return [{ type: AlertTypes.BIG_DAY_EXEMPTION_ONCE_PER_CYCLE, startMs: claim.atMs, endMs }];
}
