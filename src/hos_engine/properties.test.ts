/** What must hold for any log, under every ruleset that a carrier can choose. */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type {
  DayRecord,
  EngineLog,
  EngineRuleset,
  HosCurrentStateSummary,
  RuleRange,
} from '#hos_engine/hos_engine_types.ts';
import { shiftInForce } from '#hos_engine/rules_in_force.ts';
import { isWork } from '#hos_engine/time_line.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { ShiftCycleOptions } from '#hos_rules/ruleset_option_constants.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { instantOf, sampleArguments, sampleLog, sampleRuleset } from '#test/hours/hos_scenarios.ts';
import { randomHosLogs } from '#test/hours/random_hos_logs.ts';

/**
 * Kept small, as each log is calculated several times in some of the tests below.
 */
const LOGS_PER_RULESET = 6;
const fromMs = instantOf('2025-03-02 05:00');

/**
 * Serves as part of the test's label and as the ruleset's name, by which calculate() knows to
 * switch the split sleeper flag on.
 */
const SPLITTING = 'with sleeper splits';

/**
 * One case for each option, and a second one with sleeper splits where the shift limits on-duty
 * hours. The other codes are derived from the shift: without such a limit, region CA gets
 * Restbreak 4 and the rest get 1.
 */
const rulesets = Object.values(ShiftCycleOptions).flatMap(({ Label, Shift, Cycle }) => {
  const isCanadian = Shift.MaxOnDutyHours > 0;
  const DailyOffDuty = isCanadian ? (Shift.MaxDailyDrivingHours > 0 ? 1 : 2) : 0;
  const Restbreak = isCanadian ? 3 : Shift.Region === 'CA' ? 4 : 1;
  const codes = {
    Shift: Shift.ShiftType,
    Cycle: Cycle.CycleType,
    Restart: isCanadian ? 4 : 1,
    Restbreak,
    DailyOffDuty,
  };
  // Even without the flag a shift may allow a split of its own. The tests loosen their claims
  // about shift clocks wherever hasSplit is true.
  const plain = { Label, ruleset: sampleRuleset(codes), hasSplit: Shift.SingleSplitSleeper !== null };
  const splitting = {
    Label: `${Label} ${SPLITTING}`,
    ruleset: sampleRuleset({ ...codes, Name: SPLITTING }),
    hasSplit: true,
  };
  return isCanadian ? [plain, splitting] : [plain];
});

/** Runs a check on a number of random logs; `nowMs` lies within the last of each. */
function forRandomLogs(
  ruleset: EngineRuleset,
  check: (sample: { logs: readonly EngineLog[]; nowMs: number; random: SeededRandom }) => void,
) {
  for (let seed = 1; seed <= LOGS_PER_RULESET; seed += 1) {
    // The seed depends only on the ruleset's codes and the counter, so a failure repeats: Shift 1,
    // Cycle 2 and seed 3 give 1203. The plain and the splitting case of one option get the same
    // logs.
    const random = seededRandom(ruleset.Shift * 1000 + ruleset.Cycle * 100 + seed);
    // Drawn before the logs, and the check goes on with the same generator. Another order of draws
    // would change every sample.
    const nowMs = fromMs + random.integer(9 * MILLISECONDS_IN_DAY, 21 * MILLISECONDS_IN_DAY);
    check({ logs: randomHosLogs(random, fromMs, nowMs), nowMs, random });
  }
}

function calculate(ruleset: EngineRuleset, logs: readonly EngineLog[], nowMs: number) {
  // Only the last two differ between rulesets. Non-core hours are added for even cycle codes, so
  // that both settings get tried.
  const flags = {
    DailyOffDutyRuleEnabled: true,
    CaliforniaMealbreakEnabled: true,
    CanadaCycle2RuleEnabled: true,
    Canada24HourBreakEnabled: true,
    SplitSleeperRulesEngineEnabled: ruleset.Name === SPLITTING,
    AddNonCoreHoursToDailyNonResetHoursEnabled: ruleset.Cycle % 2 === 0,
  };
  const metadata = { StartMs: fromMs - MILLISECONDS_IN_DAY };
  const result = logsDetailedHistory(...sampleArguments(logs, nowMs, { rulesets: [ruleset], flags, metadata }));
  // An error in the answer has to fail the test here, or the checks would compare missing values.
  if (!result.Summary || !result.Detail) throw new Error(result.Err?.message);
  return { summary: result.Summary, days: result.Detail, result };
}

/** The clocks that run down while driving, and the violation that follows when one is at 0. */
const clocks = [
  { member: 'DriveRemainingMs', type: AlertTypes.SHIFT_DRIVING_HOURS, isOfShift: true },
  { member: 'ShiftRemainingMs', type: AlertTypes.SHIFT_HOURS, isOfShift: true },
  { member: 'OnDutyRemainingMs', type: AlertTypes.SHIFT_ON_DUTY_HOURS, isOfShift: false },
  { member: 'CycleRemainingMs', type: AlertTypes.CYCLE_HOURS_ON, isOfShift: false },
  { member: 'DailyDriveRemainingMs', type: AlertTypes.DAILY_DRIVING_HOURS, isOfShift: false },
  { member: 'DailyOnDutyRemainingMs', type: AlertTypes.DAILY_ON_DUTY_HOURS, isOfShift: false },
  { member: 'TimeUntilBreakMs', type: AlertTypes.RESTBREAK_MISSED, isOfShift: false },
  {
    member: 'TimeRemainingMsUntilCycle2MandatoryConsecutiveRest',
    type: AlertTypes.CYCLE_OFF_HOURS_AFTER_ON_DUTY_HOURS,
    isOfShift: false,
  },
] as const satisfies readonly { member: keyof HosCurrentStateSummary; type: number; isOfShift: boolean }[];

/**
 * Summed over the days, since a violation that runs past the end of a day is listed under both.
 */
function violationMs(days: readonly DayRecord[], type: number): number {
  const alerts = days.flatMap((day) => day.Alerts).filter((alert) => alert.Type === type);
  return alerts.reduce((sumMs, alert) => sumMs + alert.TotalTimeMs, 0);
}

/** Each kind of violation up to an instant, whichever days it runs through. */
function violationsUntil(days: readonly DayRecord[], untilMs: number, leftOut: readonly number[]) {
  const found = new Map<number, [number, number][]>();
  for (const { Type, AlertRanges } of days.flatMap((day) => day.Alerts)) {
    if (leftOut.includes(Type)) continue;
    const ranges = found.get(Type) ?? [];
    for (const { StartMs, EndMs } of AlertRanges) {
      // Cut at the instant: with untilMs at 15, a range from 10 to 20 becomes 10 to 15, and one
      // that starts at 15 is dropped.
      if (StartMs < untilMs) ranges.push([StartMs, Math.min(EndMs, untilMs)]);
    }
    // A kind with nothing before the instant gets no entry. An empty list would differ from the
    // earlier calculation, which doesn't know that kind yet.
    if (ranges.length > 0) found.set(Type, ranges);
  }
  return found;
}

test.each(rulesets)('$Label: driving on uses up each clock exactly, and then violates its limit', (sample) => {
  const { ruleset, hasSplit } = sample;
  forRandomLogs(ruleset, ({ logs: before, nowMs, random }) => {
    // Driving starts 1 ms before now, so any rest is over and the clocks are already running down
    // when they are first read.
    const logs = [...before.filter((log) => log.LogMs < nowMs), sampleLog(nowMs - 1, DRIVING_ID)];
    const now = calculate(ruleset, logs, nowMs);
    const dayEndMs = now.days.at(-1)?.EndMs ?? nowMs;
    // Once one of the two is used up, another pairing of split rests may count.
    const splitMs = hasSplit
      ? Math.min(now.summary.DriveRemainingMs, now.summary.ShiftRemainingMs)
      : Number.POSITIVE_INFINITY;
    // The later instant stays within the same day, because the daily clocks start afresh with the
    // next one.
    const driveMs = random.integer(0, dayEndMs - nowMs - 1);
    const later = calculate(ruleset, logs, nowMs + driveMs);
    for (const { member, type, isOfShift } of clocks) {
      const leftMs = now.summary[member];
      // -1 stands for a limit that the ruleset doesn't have, and driving on must not bring it to
      // life.
      if (leftMs === -1) {
        expect(later.summary[member]).toBe(-1);
        continue;
      }
      if (!isOfShift || driveMs <= splitMs) {
        // With 30 minutes left, 20 minutes of driving leave 10, and 45 leave 0 rather than -15.
        expect(later.summary[member], member).toBe(Math.max(0, leftMs - driveMs));
      }
      // Left out are clocks that have already run out, limits that the day's end comes too close
      // to, and shift clocks that another pairing of rests could refill.
      if (leftMs === 0 || nowMs + leftMs + 1 >= dayEndMs || (isOfShift && hasSplit)) continue;
      const violatedMs = violationMs(now.days, type);
      // Driving up to the limit itself is still allowed; the first millisecond after it is the
      // first in violation.
      expect(violationMs(calculate(ruleset, logs, nowMs + leftMs).days, type), member).toBe(violatedMs);
      // For Restbreak 4 only the first half is checked: no new violation up to the limit.
      if (member === 'TimeUntilBreakMs' && ruleset.Restbreak === 4) continue;
      expect(violationMs(calculate(ruleset, logs, nowMs + leftMs + 1).days, type), member).toBe(violatedMs + 1);
    }
  });
});

test.each(rulesets)('$Label: repeated and shuffled logs change nothing', ({ ruleset }) => {
  forRandomLogs(ruleset, ({ logs, nowMs, random }) => {
    // Each log is followed by a copy with the same status, at a random instant before the next
    // log. A log at 100 with the next at 160 gets its copy somewhere from 100 to 159, so the
    // status never changes.
    const repeated = logs.flatMap((log, index) => {
      const endMs = logs[index + 1]?.LogMs ?? nowMs;
      return [log, sampleLog(log.LogMs + random.integer(0, endMs - log.LogMs - 1), log.State)];
    });
    // Each log draws its place once, before sorting. Drawing inside the comparison would make it
    // contradict itself.
    const shuffled = repeated
      .map((log) => ({ log, place: random.integer(0, 1_000_000) }))
      .sort((a, b) => a.place - b.place)
      .map(({ log }) => log);
    expect(calculate(ruleset, shuffled, nowMs).result).toEqual(calculate(ruleset, logs, nowMs).result);
  });
});

test.each(rulesets)('$Label: later work leaves the violations of the past as they were', ({ ruleset, hasSplit }) => {
  // A day that ends in a reset is judged once more when that is over.
  const leftOut: number[] = [AlertTypes.UNSUBMITTED_LOGS, AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS];
  // With splits, a later rest can pair up with an earlier one and so change how a past shift is
  // judged.
  if (hasSplit) leftOut.push(AlertTypes.SHIFT_HOURS, AlertTypes.SHIFT_DRIVING_HOURS, AlertTypes.SHIFT_ON_DUTY_HOURS);
  forRandomLogs(ruleset, ({ logs, nowMs, random }) => {
    const earlierMs = fromMs + random.integer(1, nowMs - fromMs);
    // The whole list of logs is passed both times and only the present moves, so logs that lie
    // after it must not matter either.
    const then = violationsUntil(calculate(ruleset, logs, earlierMs).days, earlierMs, leftOut);
    expect(violationsUntil(calculate(ruleset, logs, nowMs).days, earlierMs, leftOut)).toEqual(then);
  });
});

test.each(rulesets)('$Label: work in place of a rest gives no time, a full rest gives all', ({ ruleset, hasSplit }) => {
  const shift = shiftInForce(ruleset.Shift, fromMs);
  forRandomLogs(ruleset, ({ logs, nowMs, random }) => {
    const { summary } = calculate(ruleset, logs, nowMs);
    const rests = logs.filter((log) => !isWork(log.State));
    const rest = random.pick(rests);
    // Found by identity, so exactly one rest turns into work, with its start and length unchanged.
    const worked = logs.map((log) => (log === rest ? { ...log, State: ON_DUTY_ID } : log));
    const less = calculate(ruleset, worked, nowMs).summary;
    expect(less.CycleRemainingMs).toBeLessThanOrEqual(summary.CycleRemainingMs);
    expect(less.OnDutyRemainingMs).toBeLessThanOrEqual(summary.OnDutyRemainingMs);
    // With splits, losing one rest can make another pairing count, so these two clocks aren't
    // compared.
    if (!hasSplit) {
      expect(less.DriveRemainingMs).toBeLessThanOrEqual(summary.DriveRemainingMs);
      expect(less.ShiftRemainingMs).toBeLessThanOrEqual(summary.ShiftRemainingMs);
    }

    // Asked at the very instant when the shortest rest that ends a shift is complete: with
    // MinOffHours at 10, ten hours from now. The cycle isn't checked, as this rest needn't restart
    // it.
    const restedMs = nowMs + shift.MinOffHours * MILLISECONDS_IN_HOUR;
    const rested = calculate(ruleset, [...logs, sampleLog(nowMs, OFF_DUTY_ID)], restedMs).summary;
    expect(rested).toMatchObject({
      DriveRemainingMs: shift.MaxDrivingHours * MILLISECONDS_IN_HOUR,
      ShiftRemainingMs: shift.MaxShiftHours * MILLISECONDS_IN_HOUR,
      OnDutyRemainingMs: shift.MaxOnDutyHours > 0 ? shift.MaxOnDutyHours * MILLISECONDS_IN_HOUR : -1,
    });
  });
});

test.each(rulesets)('$Label: the answer is whole, without gaps, and survives JSON', ({ ruleset }) => {
  forRandomLogs(ruleset, ({ logs, nowMs }) => {
    const { result, days, summary } = calculate(ruleset, logs, nowMs);
    // JSON drops undefined members and turns NaN and Infinity into null; the strict comparison
    // notices each of these.
    expect(JSON.parse(JSON.stringify(result))).toStrictEqual(result);
    for (const day of days) {
      const timesMs = day.TimeInStatuses.reduce((sumMs, { TimeMs }) => sumMs + TimeMs, 0);
      // The last day counts only up to now: six hours into it, its statuses add up to six hours.
      expect(timesMs).toBe(Math.min(day.EndMs, nowMs) - day.StartMs);
      for (const { AlertRanges } of day.Alerts) {
        const edges = [day.StartMs, ...AlertRanges.flatMap(({ StartMs, EndMs }) => [StartMs, EndMs]), day.EndMs];
        // Edges that are already sorted mean that the ranges lie within the day, in order and
        // without overlap. Equal edges pass, so empty ranges need the check below.
        expect(edges).toEqual([...edges].sort((a, b) => a - b));
        expect(AlertRanges.every(({ StartMs, EndMs }) => StartMs < EndMs)).toBe(true);
      }
    }
    expectNoGaps(summary.RuleRanges);
  });
});

/**
 * The ranges have to cover all time from 0 on, each beginning where the one before ends. An empty
 * list fails too, since its first start is undefined.
 */
function expectNoGaps(ranges: readonly RuleRange[]) {
  expect(ranges[0]?.StartMs).toBe(0);
  expect(ranges.at(-1)?.EndMs).toBe(Number.MAX_SAFE_INTEGER);
  expect(ranges.slice(1).map(({ StartMs }) => StartMs)).toEqual(ranges.slice(0, -1).map(({ EndMs }) => EndMs));
}
