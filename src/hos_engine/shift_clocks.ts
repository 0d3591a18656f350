/**
 * Driving time, duty window and time on duty of a shift. They run from the end of its base: a rest long enough to end
 * the shift before, or the first half of a split one.
 */

import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import { claimsIn, limitsWith } from '#hos_engine/exemptions.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import type { SplitRule } from '#hos_engine/split_rules.ts';
import type { Shift } from '#hos_engine/split_sleeper.ts';
import { pairRests } from '#hos_engine/split_sleeper.ts';
import type { Rest, Tally, TimeLine } from '#hos_engine/time_line.ts';
import { makeTally, reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { WAITING_TIME_ID } from '#hos_rules/duty_status_constants.ts';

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

interface Course {
  readonly periods: readonly DutyPeriod[];
  readonly claims: readonly Claim[];
  readonly splitRule: SplitRule | undefined;
}

/**
 * Time is counted from a shift's baseMs, but violations are sought only within its own range.
 * After a split the base can lie before the shift's start: with rests of 7 and 3 hours, the clocks
 * from 02:00 run from 19:00, when the first rest ended.
 */
export function judgeShifts(rules: Rules, line: TimeLine, course: Course): JudgedShifts {
  const { shifts, window } = shiftsOf(rules, line, course);
  const violations: Violation[] = [];
  let clocks: ShiftClocks = { driveRemainingMs: 0, shiftRemainingMs: 0, onDutyRemainingMs: 0 };
  for (const shift of shifts) {
    const { baseMs, startMs, endMs } = shift;
    const limits = limitsWith(rules.shift, shift.claims);
    // Cuts the shift into two ranges, the full window before the split and the shortened one after
    // it. Without a split splitFromMs is Infinity, so the second range is empty and the loop below
    // skips it.
    const splitMs = Math.min(shift.splitFromMs, endMs);
    const splitWindowMs = limits.windowMs - (course.splitRule?.windowCutMs ?? 0);
    const limited = [
      { type: AlertTypes.SHIFT_DRIVING_HOURS, counted: line.driving, limitMs: limits.driveMs, range: shift },
      { type: AlertTypes.SHIFT_HOURS, counted: window, limitMs: limits.windowMs, range: { startMs, endMs: splitMs } },
      { type: AlertTypes.SHIFT_HOURS, counted: window, limitMs: splitWindowMs, range: { startMs: splitMs, endMs } },
      { type: AlertTypes.SHIFT_ON_DUTY_HOURS, counted: line.work, limitMs: limits.onDutyMs, range: shift },
    ];
    for (const { type, counted, limitMs, range } of limited) {
      if (range.startMs >= range.endMs) continue;
      // A limit that is reached forbids driving, not other work or rest, hence line.driving as the
      // last argument.
      violations.push(...violationsAfter(type, reachedAt(counted, baseMs, limitMs), range, line.driving));
    }
    // In the northern scenario six hours count once the first half is left out: 18 h − 6 h leave
    // 12 h, where the uncut 20 h would leave 14 h.
    const windowMs = shift.splitFromMs <= endMs ? splitWindowMs : limits.windowMs;
    // Overwritten for each shift, so the clocks returned are those of the last one, or zeros if
    // there is no shift.
    clocks = {
      driveRemainingMs: Math.max(0, limits.driveMs - totalBetween(line.driving, baseMs, endMs)),
      shiftRemainingMs: Math.max(0, windowMs - totalBetween(window, baseMs, endMs)),
      onDutyRemainingMs: Math.max(0, limits.onDutyMs - totalBetween(line.work, baseMs, endMs)),
    };
  }
  return { shifts, violations, clocks };
}

/** The shifts of the periods, and what counts in their duty windows. */
function shiftsOf(
  rules: Rules,
  line: TimeLine,
  { periods, claims, splitRule: rule }: Course,
): { shifts: readonly Shift[]; window: Tally } {
  if (!rule) {
    const shifts = periods.map((period) => ({
      ...period,
      baseMs: period.startMs,
      claims: claimsIn(period, claims),
      splitFromMs: Number.POSITIVE_INFINITY,
    }));
    return { shifts, window: windowTally(rules, line, []) };
  }
  const alwaysLeftOut = periods.flatMap(({ rests }) => rests.flatMap(rule.alwaysLeftOut));
  // Pairing needs a window before the pairs are known, so this one omits just the rests that the
  // rule leaves out in any case.
  const window = windowTally(rules, line, alwaysLeftOut);
  const { driving, work } = line;
  const found = periods.map((period) =>
    pairRests(
      period,
      period.rests.flatMap((rest) => rule.halfOf(rest) ?? []),
      { shift: rules.shift, rule, claims: claimsIn(period, claims), driving, work, window },
    ),
  );
  const leftOut = found.flatMap(({ paired }) => paired.flatMap((half) => half.leftOut ?? []));
  // The tally is built anew from the segments, so the rests left out from the start must be passed
  // again with the paired halves.
  return {
    shifts: found.flatMap(({ shifts }) => shifts),
    window: leftOut.length > 0 ? windowTally(rules, line, [...alwaysLeftOut, ...leftOut]) : window,
  };
}

/**
 * Unless the window counts work alone, off-duty time runs in it too, except for the rests left
 * out: 16 h elapsed with 7 h left out are 9 h used.
 */
function windowTally({ counting }: Rules, line: TimeLine, leftOut: readonly Rest[]): Tally {
  if (counting.isWindowOfWork) return line.work;
  // Segments are matched by identity, so the rests must hold the very objects of line.segments;
  // equal copies would still count.
  const segmentsLeftOut = new Set(leftOut.flatMap(({ segments }) => segments));
  return makeTally(
    line.segments,
    (segment) => !segmentsLeftOut.has(segment) && (counting.isWaitingInWindow || segment.status !== WAITING_TIME_ID),
  );
}
