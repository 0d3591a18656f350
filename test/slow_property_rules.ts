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
import type { AlertType } from '#hos_rules/alert_constants.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

const hours = 60;

/** 395.2, on-duty time. A yard move is on duty without driving, personal conveyance off duty: subpart B, appendix A. */
const onDutyStatuses: readonly number[] = [DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove];

/** 395.3(b): 60 hours in 7 days, or 70 in 8 for a carrier whose vehicles run every day of the week. */
const cycleLimits = {
  US60: { days: 7, minutes: 60 * hours, restart: 34 * hours },
  US70: { days: 8, minutes: 70 * hours, restart: 34 * hours },
} as const satisfies Record<string, CycleLimit>;

export interface CycleLimit {
  readonly days: number;
  readonly minutes: number;
  /** 395.3(c): the rest after which the hours count anew. */
  readonly restart: number;
}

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

export interface Rest extends Stretch {
  /** The longest time without leaving the sleeper berth. */
  readonly inBerth: number;
}

interface RestPair {
  readonly first: Rest;
  readonly second: Rest;
}

/** `statuses` holds one for each minute; the terminal's zone says when its days start. */
export function judgeDriving(
  statuses: readonly number[],
  startMs: number,
  cycle: keyof typeof cycleLimits,
  terminalZone: string,
): readonly Judgement[] {
  const rests = restsOf(statuses);
  const startsOfDays = dayStarts(startMs, statuses.length, terminalZone);
  const wholeLog = {
    [AlertTypes.RESTBREAK_MISSED]: drivingWithoutBreak(statuses),
    [AlertTypes.CYCLE_HOURS_ON]: drivingBeyondCycle(statuses, rests, cycleLimits[cycle], startsOfDays),
  };
  return [
    { start: 0, end: statuses.length, readings: [wholeLog] },
    ...dutyPeriodsOf(statuses, rests).map((period) => ({ ...period, readings: bestReadings(statuses, period, rests) })),
  ];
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
export function drivingBeyondCycle(
  statuses: readonly number[],
  rests: readonly Rest[],
  limit: CycleLimit,
  startsOfDays: ReadonlySet<number>,
): readonly number[] {
  const restartEnds = new Set(rests.filter((rest) => lengthOf(rest) >= limit.restart).map(({ end }) => end));
  const found: number[] = [];
  let earlierDays: readonly number[] = [];
  let today = 0;
  statuses.forEach((status, minute) => {
    if (startsOfDays.has(minute)) {
      earlierDays = [today, ...earlierDays].slice(0, limit.days - 1);
      today = 0;
    }
    if (restartEnds.has(minute)) {
      earlierDays = [];
      today = 0;
    }
    const isForbidden = today + sumOf(earlierDays) >= limit.minutes;
    if (status === DutyStatusId.Driving && isForbidden) found.push(minute);
    if (isOnDuty(status)) today += 1;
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
 * 395.1(g)(1)(ii): a driver may accumulate his 10 hours in two periods. Which ones is up to him, so the pairs that leave
 * the fewest violations are the ones he used. Driving beyond both limits violates two rules and counts twice.
 */
function bestReadings(statuses: readonly number[], period: Stretch, rests: readonly Rest[]): readonly Violations[] {
  // The full rest that ends the period can be the second of a pair: resting longer than he had to does no harm. The one
  // before the period opens no pair. That is the cautious reading: else 2 hours off duty would lengthen any window.
  const within = rests.filter(({ start }) => start >= period.start && start <= period.end);
  const pairs = within.flatMap((first, i) =>
    within.slice(i + 1).flatMap((second) => (isQualifyingPair(first, second) ? [{ first, second }] : [])),
  );
  const known = new Map<RestPair | undefined, readonly Violations[]>();
  const readingsAfter = (last: RestPair | undefined): readonly Violations[] => {
    const before = known.get(last);
    if (before) return before;
    // Not more than two periods make up the 10 hours, so pairs don't overlap. One may begin with the rest that completed
    // the pair before.
    const following = pairs.filter(({ first }) => !last || first.start >= last.second.start);
    const readings = [undefined, ...following].flatMap((next) => {
      const found = judgeBetweenPairs(statuses, period, last, next);
      return next ? readingsAfter(next).map((later) => joined(found, later)) : [found];
    });
    const best = withFewestViolations(readings);
    known.set(last, best);
    return best;
  };
  return readingsAfter(undefined);
}

/**
 * 395.1(g)(1)(ii)(A) to (C): neither rest under 2 hours, one with 7 consecutive hours in the sleeper berth, 10 hours in
 * total.
 */
function isQualifyingPair(first: Rest, second: Rest): boolean {
  return (
    Math.min(lengthOf(first), lengthOf(second)) >= 2 * hours &&
    Math.max(first.inBerth, second.inBerth) >= 7 * hours &&
    lengthOf(first) + lengthOf(second) >= 10 * hours
  );
}

/**
 * 395.3(a)(2) and (a)(3)(i) from the completion of a pair to that of the next. 395.1(g)(1)(iii)(A): both limits are
 * calculated anew from the end of the first of the two rests. (ii)(D): they hold for the time before and after a rest
 * taken together. Driving beyond them there is a violation; it doesn't undo the pair.
 */
function judgeBetweenPairs(
  statuses: readonly number[],
  period: Stretch,
  last: RestPair | undefined,
  next: RestPair | undefined,
): Violations {
  const beyondWindow: number[] = [];
  const beyondDriving: number[] = [];
  let elapsed = 0;
  let driven = 0;
  for (let minute = last?.first.end ?? period.start; minute < (next?.second.start ?? period.end); minute += 1) {
    if (statuses[minute] === DutyStatusId.Driving) {
      const isJudged = !last || minute >= last.second.end;
      if (isJudged && elapsed >= 14 * hours) beyondWindow.push(minute);
      if (isJudged && driven >= 11 * hours) beyondDriving.push(minute);
      driven += 1;
    }
    // (iii)(B): the window doesn't include the paired rests. 395.1(d)(2): nor waiting at a well.
    const isLeftOut = contains(last?.second, minute) || contains(next?.first, minute);
    if (!isLeftOut && statuses[minute] !== DutyStatusId.WaitingTime) elapsed += 1;
  }
  return { [AlertTypes.SHIFT_HOURS]: beyondWindow, [AlertTypes.SHIFT_DRIVING_HOURS]: beyondDriving };
}

/** The unbroken stretches off duty, in the sleeper berth or both: 395.1(g)(1)(i)(C) joins them. */
export function restsOf(statuses: readonly number[]): readonly Rest[] {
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

/** 395.2: a day begins at the time that the carrier names for the driver's terminal, here midnight. */
export function dayStarts(startMs: number, minutes: number, zone: string): ReadonlySet<number> {
  const starts = new Set<number>();
  let date = newCivilDateFromTime(startMs, zone);
  for (let start = 0; start < minutes; date = date.addDays(1)) {
    start = (date.dayStartMs(zone) - startMs) / MILLISECONDS_IN_MINUTE;
    starts.add(start);
  }
  return starts;
}

function withFewestViolations(readings: readonly Violations[]): readonly Violations[] {
  const count = (reading: Violations) => sumOf(Object.values(reading).map((minutes) => minutes.length));
  const fewest = Math.min(...readings.map(count));
  const best = readings.filter((reading) => count(reading) === fewest);
  return [...new Map(best.map((reading) => [JSON.stringify(reading), reading])).values()];
}

function joined(earlier: Violations, later: Violations): Violations {
  return Object.fromEntries(
    [AlertTypes.SHIFT_HOURS, AlertTypes.SHIFT_DRIVING_HOURS].map((type) => [
      type,
      [...(earlier[type] ?? []), ...(later[type] ?? [])],
    ]),
  );
}

export function sumOf(numbers: readonly number[]): number {
  return numbers.reduce((sum, number) => sum + number, 0);
}

export function isOnDuty(status: number): boolean {
  return onDutyStatuses.includes(status);
}

/** 395.3(a)(1) */
function isFullRest(rest: Rest): boolean {
  return lengthOf(rest) >= 10 * hours;
}

export function lengthOf({ start, end }: Stretch): number {
  return end - start;
}

function contains(stretch: Stretch | undefined, minute: number): boolean {
  return stretch !== undefined && minute >= stretch.start && minute < stretch.end;
}
