/** Which rests can be one of two that stand for a whole one: under the American rules, and under the Canadian. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration, timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { EngineCodriverRecord } from '#hos_engine/hos_engine_types.ts';
import type { BerthSplit } from '#hos_engine/regulation_constants.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import type { Rest } from '#hos_engine/time_line.ts';
import { runsOf } from '#hos_engine/time_line.ts';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import type { ShiftSetting, SplitSleeperSetting } from '#hos_rules/shift_constants.ts';

/** A rest that can be one of two. */
export interface Half {
  readonly rest: Rest;
  /** The part of the rest that a pair leaves out of the duty window. */
  readonly leftOut: Rest | undefined;
  /** Where the clocks run from if the rest is the first of a pair. */
  readonly baseMs: number;
  /** The rest's longest stretch in the statuses that count. */
  readonly restedMs: number;
  /** The rest counts before its partner has come: the driver can go on legally by taking that. */
  readonly mayWait: boolean;
  /** The rest has what some pairs ask for: the long time in the berth, or a co-driver aboard. */
  readonly isStrong: boolean;
}

export interface SplitRule {
  halfOf(rest: Rest): Half | undefined;
  isPair(first: Half, second: Half): boolean;
  /** Stretches of a rest that the duty window leaves out whether or not it is paired. */
  alwaysLeftOut(rest: Rest): readonly Rest[];
  /** How much shorter the duty window is wherever a half is the base or is left out. */
  readonly windowCutMs: number;
}

export interface Circumstances {
  readonly codrivers: readonly EngineCodriverRecord[];
  readonly deferralDays: readonly TimeRange[];
}

export function splitRuleOf({ shift, berthSplit }: Rules, circumstances: Circumstances): SplitRule | undefined {
  if (berthSplit) return canadianRule(shift, berthSplit, circumstances);
  return shift.SingleSplitSleeper ? americanRule(shift, shift.SingleSplitSleeper) : undefined;
}

/** 49 CFR 395.1(g)(1)(ii); 395.1(g)(3) for passengers. */
function americanRule(shift: ShiftSetting, split: SplitSleeperSetting): SplitRule {
  const togetherMs = (split.MinTotalRestHoursOverride || shift.MinOffHours) * MILLISECONDS_IN_HOUR;
  const longInBerth = (rest: Rest) =>
    berthRunsOf(rest).filter(
      (run) => timeRangeDuration(run) >= split.MinConsecutiveSleeperBerthHours * MILLISECONDS_IN_HOUR,
    );
  // Where the paired rests aren't left out, the long stretches in the berth may be: 49 CFR 395.1(g)(1)(ii)(C) before
  // 2020-09-29.
  const isBerthLeftOut =
    split.ExcludeMinConsecutiveSleeperBerthFromCharge && !split.ExcludeQualifyingRestBreaksFromCharge;
  const alwaysLeftOut = (rest: Rest) => (isBerthLeftOut ? longInBerth(rest) : []);
  return {
    halfOf(rest) {
      const rested = longestOf(runsOf(rest.segments, ({ status }) => split.QualifyingStates.includes(status)));
      const restedMs = rested ? timeRangeDuration(rested) : 0;
      if (restedMs < split.MinQualifyingRestBreakHours * MILLISECONDS_IN_HOUR) return undefined;
      const isStrong = longInBerth(rest).length > 0;
      const leftOut = split.ExcludeQualifyingRestBreaksFromCharge ? rest : undefined;
      return {
        rest,
        leftOut,
        baseMs: (alwaysLeftOut(rest).at(-1) ?? rest).endMs,
        restedMs,
        mayWait: isStrong,
        isStrong,
      };
    },
    isPair: (first, second) => (first.isStrong || second.isStrong) && first.restedMs + second.restedMs >= togetherMs,
    alwaysLeftOut,
    windowCutMs: 0,
  };
}

/** Only the berth counts, and not on the two days of a deferral (SOR/2005-313, s. 18(1)(f) and 19(1)(f)). */
function canadianRule(
  shift: ShiftSetting,
  { pairs, windowHours }: BerthSplit,
  { codrivers, deferralDays }: Circumstances,
): SplitRule {
  const shortestMs = Math.min(...pairs.map(({ eachHours }) => eachHours)) * MILLISECONDS_IN_HOUR;
  const together = codrivers.map(({ StartMs, EndMs }) => ({
    startMs: StartMs,
    endMs: EndMs || Number.POSITIVE_INFINITY,
  }));
  return {
    halfOf(rest) {
      const berth = longestOf(berthRunsOf(rest));
      if (!berth || timeRangeDuration(berth) < shortestMs) return undefined;
      if (deferralDays.some((day) => timeRangesOverlap(day, rest))) return undefined;
      const isStrong = together.some((range) => timeRangesOverlap(range, berth));
      return { rest, leftOut: berth, baseMs: berth.endMs, restedMs: timeRangeDuration(berth), mayWait: true, isStrong };
    },
    isPair: (first, second) =>
      pairs.some(
        ({ eachHours, togetherHours, isForTeams }) =>
          (!isForTeams || (first.isStrong && second.isStrong)) &&
          Math.min(first.restedMs, second.restedMs) >= eachHours * MILLISECONDS_IN_HOUR &&
          first.restedMs + second.restedMs >= togetherHours * MILLISECONDS_IN_HOUR,
      ),
    alwaysLeftOut: () => [],
    windowCutMs: (shift.MaxShiftHours - windowHours) * MILLISECONDS_IN_HOUR,
  };
}

/**
 * The rests of a period that could pair with another one of it, whether or not they do. The rest that ends the period
 * is no half.
 */
export function pairableHalves({ rests, endingRest }: DutyPeriod, rule: SplitRule): readonly Half[] {
  const halves = rests.flatMap((rest) => (rest === endingRest ? [] : (rule.halfOf(rest) ?? [])));
  // What pairs at all pairs with one of the two longest, or of the two longest strong ones.
  const byLength = [...halves].sort((a, b) => b.restedMs - a.restedMs);
  const partners = [...byLength.slice(0, 2), ...byLength.filter(({ isStrong }) => isStrong).slice(0, 2)];
  return halves.filter((half) => partners.some((partner) => partner !== half && rule.isPair(half, partner)));
}

function berthRunsOf({ segments }: Rest): readonly Rest[] {
  return runsOf(segments, ({ status }) => status === SLEEPER_ID);
}

/** The first of equal ones. */
function longestOf(runs: readonly Rest[]): Rest | undefined {
  return runs.reduce<Rest | undefined>(
    (longest, run) => (longest && timeRangeDuration(longest) >= timeRangeDuration(run) ? longest : run),
    undefined,
  );
}
