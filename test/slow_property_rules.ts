/**
 * When a driver of a property-carrying vehicle in the United States drove although he might not: 49 CFR 395.3, with the
 * sleeper berth of 395.1(g), read clause by clause and minute by minute. It is slow, knows nothing of the calculation
 * engine, and exists to disagree with it.
 *
 * Logs change on whole minutes and begin with 10 hours off duty. Exceptions that a driver has to claim (395.1(b), (e),
 * (o)) are not known here.
 */
import { newCivilDateFromTime } from '#core/civil_date.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time_constants.ts';
import type { AlertType } from '#driver/hos/rules/alert_constants.ts';
import { AlertTypes } from '#driver/hos/rules/alert_constants.ts';
import { DutyStatusId } from '#driver/hos/rules/duty_status_constants.ts';

const hours = 60;

/** 395.2 "On-duty time". A yard move is on duty, not driving: 395.28(a)(1)(ii). */
const onDutyStatuses: readonly number[] = [DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove];

/** 395.3(b): 60 hours in 7 days, or 70 in 8 for a carrier whose vehicles run every day of the week. */
export const cycleLimits = {
  US60: { days: 7, minutes: 60 * hours },
  US70: { days: 8, minutes: 70 * hours },
} as const;

/** Minutes are counted from the first one of the log. */
export interface Stretch {
  readonly start: number;
  /** Excluded. */
  readonly end: number;
}

/** Minutes driven in violation of each rule. */
export type Violations = Readonly<Partial<Record<AlertType, readonly number[]>>>;

export interface Judgement extends Stretch {
  /** More than one where the log leaves open which rests the driver paired under 395.1(g)(1)(ii): each of them is right. */
  readonly readings: readonly Violations[];
}

interface DutyStatusChange {
  readonly LogMs: number;
  readonly State: number;
}

interface Rest extends Stretch {
  /** The longest time without leaving the sleeper berth. */
  readonly inBerth: number;
}

interface RestPair {
  readonly first: Rest;
  readonly second: Rest;
}

export function judgeDriving(
  logs: readonly DutyStatusChange[],
  endMs: number,
  cycle: keyof typeof cycleLimits,
  terminalZone: string,
): readonly Judgement[] {
  const statuses = statusesByMinute(logs, endMs);
  const rests = restsOf(statuses);
  const startsOfDays = dayStarts(logs[0]?.LogMs ?? endMs, endMs, terminalZone);
  const wholeLog = {
    [AlertTypes.RESTBREAK_MISSED]: drivingWithoutBreak(statuses),
    [AlertTypes.CYCLE_HOURS_ON]: drivingBeyondCycle(statuses, rests, cycle, startsOfDays),
  };
  return [
    { start: 0, end: statuses.length, readings: [wholeLog] },
    ...dutyPeriodsOf(statuses, rests).map((period) => ({ ...period, readings: bestReadings(statuses, period, rests) })),
  ];
}

export function statusesByMinute(logs: readonly DutyStatusChange[], endMs: number): readonly number[] {
  return logs.flatMap(({ LogMs, State }, i) => {
    const untilMs = logs[i + 1]?.LogMs ?? endMs;
    return Array.from({ length: (untilMs - LogMs) / MILLISECONDS_IN_MINUTE }, () => State);
  });
}

/**
 * 395.3(a)(3)(ii): no driving once 8 hours of driving have passed without 30 consecutive minutes of anything else: off
 * duty, in the sleeper berth, on duty but not driving, or these combined.
 */
function drivingWithoutBreak(statuses: readonly number[]): readonly number[] {
  const found: number[] = [];
  let driven = 0;
  let interruption = 0;
  statuses.forEach((status, minute) => {
    if (status !== DutyStatusId.Driving) {
      interruption += 1;
      if (interruption >= 30) driven = 0;
      return;
    }
    interruption = 0;
    if (driven >= 8 * hours) found.push(minute);
    driven += 1;
  });
  return found;
}

/**
 * 395.3(b): no driving after 60 (70) hours on duty in 7 (8) consecutive days. 395.2: these are whole days, each starting
 * when the terminal's day does. 395.3(c): a period ends where 34 consecutive hours off duty begin.
 */
function drivingBeyondCycle(
  statuses: readonly number[],
  rests: readonly Rest[],
  cycle: keyof typeof cycleLimits,
  startsOfDays: ReadonlySet<number>,
): readonly number[] {
  const limit = cycleLimits[cycle];
  const restartEnds = new Set(rests.filter((rest) => lengthOf(rest) >= 34 * hours).map(({ end }) => end));
  const found: number[] = [];
  let onDutyByDay = [0];
  statuses.forEach((status, minute) => {
    if (startsOfDays.has(minute)) onDutyByDay = [...onDutyByDay, 0].slice(-limit.days);
    if (restartEnds.has(minute)) onDutyByDay = [0];
    const onDuty = onDutyByDay.reduce((sum, minutes) => sum + minutes, 0);
    if (status === DutyStatusId.Driving && onDuty >= limit.minutes) found.push(minute);
    if (onDutyStatuses.includes(status)) onDutyByDay.push((onDutyByDay.pop() ?? 0) + 1);
  });
  return found;
}

/** 395.3(a)(1) and (2): from coming on duty after 10 consecutive hours off duty until the next such rest. */
function dutyPeriodsOf(statuses: readonly number[], rests: readonly Rest[]): readonly Stretch[] {
  const fullRests = rests.filter(isFullRest);
  return fullRests
    .filter(({ end }) => end < statuses.length)
    .map(({ end }, i) => ({ start: end, end: fullRests[i + 1]?.start ?? statuses.length }));
}

/**
 * 395.1(g)(1)(ii): a driver "may" accumulate his 10 hours in two periods. He drove in violation only if he did so however
 * his rests are paired, so the pairs that leave the fewest violations are the ones he used.
 */
function bestReadings(statuses: readonly number[], period: Stretch, rests: readonly Rest[]): readonly Violations[] {
  // The full rest that ends the period can still be the second of a pair: resting longer than he had to does no harm.
  const within = rests.filter(({ start }) => start >= period.start && start <= period.end);
  const readings = possiblePairs(within).map((pairs) => judgeDutyPeriod(statuses, period, pairs));
  const fewest = Math.min(...readings.map(countOf));
  return readings.filter((reading) => countOf(reading) === fewest);
}

/** Every way to pair the rests. One pair follows another, and may begin with the rest that completed the one before. */
function possiblePairs(rests: readonly Rest[]): readonly (readonly RestPair[])[] {
  const beginnings = rests.flatMap((first, i) =>
    rests.slice(i + 1).flatMap((second, j) => {
      if (!isQualifyingPair(first, second)) return [];
      return possiblePairs(rests.slice(i + 1 + j)).map((later) => [{ first, second }, ...later]);
    }),
  );
  return [[], ...beginnings];
}

/**
 * 395.1(g)(1)(ii)(A) to (C): neither rest under 2 hours, one with 7 consecutive hours in the sleeper berth, 10 hours in
 * total. The 10 consecutive hours of (g)(1)(i)(A) to (C) need no second rest, so a full rest opens no pair.
 */
function isQualifyingPair(first: Rest, second: Rest): boolean {
  return (
    !isFullRest(first) &&
    Math.min(lengthOf(first), lengthOf(second)) >= 2 * hours &&
    Math.max(first.inBerth, second.inBerth) >= 7 * hours &&
    lengthOf(first) + lengthOf(second) >= 10 * hours
  );
}

/** 395.3(a)(2) and (a)(3)(i), the way 395.1(g)(1)(ii)(D) and (iii) apply them around paired rests. */
function judgeDutyPeriod(statuses: readonly number[], period: Stretch, pairs: readonly RestPair[]): Violations {
  const beyondWindow: number[] = [];
  const beyondDriving: number[] = [];
  let elapsed = 0;
  let driven = 0;
  const count = (minute: number) => {
    // (iii)(B): "the 14-hour driving window does not include qualifying rest periods".
    if (!pairs.some(({ first, second }) => contains(first, minute) || contains(second, minute))) elapsed += 1;
    if (statuses[minute] === DutyStatusId.Driving) driven += 1;
  };
  for (let minute = period.start; minute < period.end; minute += 1) {
    const completed = pairs.find(({ second }) => second.end === minute);
    if (completed) {
      // (iii)(A): both limits are "re-calculated from the end of the first of the two periods".
      elapsed = 0;
      driven = 0;
      for (let earlier = completed.first.end; earlier < minute; earlier += 1) count(earlier);
    }
    if (statuses[minute] === DutyStatusId.Driving) {
      if (elapsed >= 14 * hours) beyondWindow.push(minute);
      if (driven >= 11 * hours) beyondDriving.push(minute);
    }
    count(minute);
  }
  return { [AlertTypes.SHIFT_HOURS]: beyondWindow, [AlertTypes.SHIFT_DRIVING_HOURS]: beyondDriving };
}

/** Every longest stretch off duty, in the sleeper berth or both: 395.1(g)(1)(i)(C) joins them. */
function restsOf(statuses: readonly number[]): readonly Rest[] {
  const rests: Rest[] = [];
  for (let start = 0; start < statuses.length; start += 1) {
    let end = start;
    let berth = 0;
    let inBerth = 0;
    for (; end < statuses.length && !isOnDuty(statuses[end] as number); end += 1) {
      berth = statuses[end] === DutyStatusId.SleeperBerth ? berth + 1 : 0;
      inBerth = Math.max(inBerth, berth);
    }
    if (end > start) rests.push({ start, end, inBerth });
    start = end;
  }
  return rests;
}

function dayStarts(startMs: number, endMs: number, zone: string): ReadonlySet<number> {
  const starts = new Set<number>();
  for (let date = newCivilDateFromTime(startMs, zone); date.dayStartMs(zone) < endMs; date = date.addDays(1)) {
    starts.add((date.dayStartMs(zone) - startMs) / MILLISECONDS_IN_MINUTE);
  }
  return starts;
}

function countOf(violations: Violations): number {
  return Object.values(violations).reduce((sum, minutes) => sum + minutes.length, 0);
}

function isOnDuty(status: number): boolean {
  return onDutyStatuses.includes(status);
}

/** 395.3(a)(1) */
function isFullRest(rest: Rest): boolean {
  return lengthOf(rest) >= 10 * hours;
}

function lengthOf({ start, end }: Stretch): number {
  return end - start;
}

function contains({ start, end }: Stretch, minute: number): boolean {
  return minute >= start && minute < end;
}
