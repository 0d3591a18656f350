/**
 * Driving time, duty window and time on duty of a shift. They run from the end of its base: a rest long enough to end
 * the shift before, or the first half of a split one.
 */

import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import { claimsIn, limitsWith } from '#hos_engine/exemptions.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import type { Half, Shift } from '#hos_engine/split_sleeper.ts';
import { halfOf, pairRests } from '#hos_engine/split_sleeper.ts';
import type { Rest, Tally, TimeLine } from '#hos_engine/time_line.ts';
import { makeTally, reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface ShiftClocks {
  readonly driveRemainingMs: number;
  readonly shiftRemainingMs: number;
  /** Infinity: no limit. */
  readonly onDutyRemainingMs: number;
}

export interface JudgedShifts {
  /** In order; the last one runs at the end of the time line. */
  readonly shifts: readonly Shift[];
  readonly violations: readonly Violation[];
  readonly clocks: ShiftClocks;
}

export function judgeShifts(
  rules: Rules,
  line: TimeLine,
  { periods, claims }: { periods: readonly DutyPeriod[]; claims: readonly Claim[] },
): JudgedShifts {
  const { shifts, window } = shiftsOf(rules, line, periods, claims);
  const violations: Violation[] = [];
  let clocks: ShiftClocks = { driveRemainingMs: 0, shiftRemainingMs: 0, onDutyRemainingMs: 0 };
  for (const shift of shifts) {
    const { baseMs, endMs } = shift;
    const limits = limitsWith(rules.shift, shift.claims);
    const limited = [
      { type: AlertTypes.SHIFT_DRIVING_HOURS, counted: line.driving, limitMs: limits.driveMs },
      { type: AlertTypes.SHIFT_HOURS, counted: window, limitMs: limits.windowMs },
      { type: AlertTypes.SHIFT_ON_DUTY_HOURS, counted: line.work, limitMs: limits.onDutyMs },
    ];
    for (const { type, counted, limitMs } of limited) {
      violations.push(...violationsAfter(type, reachedAt(counted, baseMs, limitMs), shift, line.driving));
    }
    clocks = {
      driveRemainingMs: Math.max(0, limits.driveMs - totalBetween(line.driving, baseMs, endMs)),
      shiftRemainingMs: Math.max(0, limits.windowMs - totalBetween(window, baseMs, endMs)),
      onDutyRemainingMs: Math.max(0, limits.onDutyMs - totalBetween(line.work, baseMs, endMs)),
    };
  }
  return { shifts, violations, clocks };
}

/** The shifts of the periods, and what counts in their duty windows. */
function shiftsOf(
  rules: Rules,
  line: TimeLine,
  periods: readonly DutyPeriod[],
  claims: readonly Claim[],
): { shifts: readonly Shift[]; window: Tally } {
  const split = rules.shift.SingleSplitSleeper;
  if (!split) {
    const shifts = periods.map((period) => ({ ...period, baseMs: period.startMs, claims: claimsIn(period, claims) }));
    return { shifts, window: windowTally(rules, line, []) };
  }
  const halves = new Map<Rest, Half>();
  for (const period of periods) {
    for (const rest of period.rests) {
      const half = halfOf(rest, split);
      if (half) halves.set(rest, half);
    }
  }
  // Where the paired rests aren't left out, the long ones in the berth may be, with or without a second half: 49 CFR
  // 395.1(g)(1)(ii)(C) before 2020-09-29.
  const isBerthLeftOut =
    split.ExcludeMinConsecutiveSleeperBerthFromCharge && !split.ExcludeQualifyingRestBreaksFromCharge;
  const inBerth = isBerthLeftOut ? [...halves.values()].filter((half) => half.isLongInBerth) : [];
  const window = windowTally(rules, line, inBerth);
  const shifts: Shift[] = [];
  const leftOut = new Set(inBerth);
  for (const period of periods) {
    const found = pairRests(
      period,
      period.rests.flatMap((rest) => halves.get(rest) ?? []),
      { shift: rules.shift, split, claims: claimsIn(period, claims), driving: line.driving, window },
    );
    shifts.push(...found.shifts);
    if (split.ExcludeQualifyingRestBreaksFromCharge) for (const half of found.paired) leftOut.add(half);
  }
  return { shifts, window: leftOut.size > inBerth.length ? windowTally(rules, line, [...leftOut]) : window };
}

function windowTally({ counting }: Rules, line: TimeLine, leftOut: readonly Half[]): Tally {
  if (counting.isWindowOfWork) return line.work;
  const segmentsLeftOut = new Set(leftOut.flatMap((half) => half.rest.segments));
  return makeTally(
    line.segments,
    (segment) =>
      !segmentsLeftOut.has(segment) && (counting.isWaitingInWindow || segment.status !== DutyStatusId.WaitingTime),
  );
}
