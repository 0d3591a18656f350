/**
 * When a driver of a property-carrying vehicle in the United States drove although he might not: 49 CFR 395.3, with the
 * sleeper berth of 395.1(g), read clause by clause and minute by minute. It is slow, knows nothing of the calculation
 * engine, and exists to disagree with it.
 *
 * Logs change on whole minutes and begin with 10 hours off duty.
 */
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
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
  readonly berth: Stretch;
}

export interface RestPair {
  readonly first: Rest;
  readonly second: Rest;
}

export type JudgeBetweenPairs = (last: RestPair | undefined, next: RestPair | undefined) => Violations;

export interface PropertyDriver {
  /** One for each minute. */
  readonly statuses: readonly number[];
  readonly startMs: number;
  readonly cycle: keyof typeof cycleLimits;
  /** Says when the days start. */
  readonly terminalZone: string;
  /** The rules of 2020-09-29 are in force. */
  readonly isRevised: boolean;
  /** The driver goes by 395.1(e) wherever he may. */
  readonly isShortHaul: boolean;
  /** The minutes at which the driver claimed the 16-hour day of 395.1(o), ascending. */
  readonly longDayClaims: readonly number[];
  /** The minutes at which the driver met the adverse conditions of 395.1(b). Not for one who goes by 395.1(e). */
  readonly adverseClaims: readonly number[];
}

/** The claims that count, and for each other one the claim after which it came too early. */
interface LongDays {
  readonly counting: readonly number[];
  readonly tooEarly: ReadonlyMap<number, number>;
}

export function judgeDriving(driver: PropertyDriver): readonly Judgement[] {
  const { statuses, startMs, cycle, terminalZone, isRevised } = driver;
  const rests = restsOf(statuses);
  const startsOfDays = dayStarts(startMs, statuses.length, terminalZone);
  const periods = dutyPeriodsOf(statuses, rests, 10 * hours);
  const longDays = sortLongDays(driver.longDayClaims, rests, [...startsOfDays]);
  const isShortHaulAt = shortHaulDays(driver, periods, [...startsOfDays]);
  const onOtherDays = (minutes: readonly number[] = []) => minutes.filter((minute) => !isShortHaulAt(minute));
  const wholeLog = {
    // 395.3(a)(3)(ii) leaves out short haul.
    [AlertTypes.RESTBREAK_MISSED]: onOtherDays(
      isRevised ? drivingWithoutBreak(statuses) : drivingLongAfterRest(statuses, rests),
    ),
    [AlertTypes.CYCLE_HOURS_ON]: drivingBeyondCycle(statuses, rests, cycleLimits[cycle], startsOfDays),
  };
  const judgePeriod = (period: Stretch): Judgement => {
    const judgeBetween: JudgeBetweenPairs = (last, next) =>
      judgeBetweenPairs(driver, { period, rests, longDays }, last, next);
    // 395.1(e)(1) leaves 395.3(a)(3)(i) in force, and knows no sleeper berth. Its window is kept, or it wouldn't apply.
    const beyondShortHaul =
      judgeBetween(undefined, undefined)[AlertTypes.SHIFT_DRIVING_HOURS]?.filter(isShortHaulAt) ?? [];
    const readings = bestReadings(
      period,
      rests,
      (first, second) => isQualifyingPair(first, second, isRevised),
      judgeBetween,
    );
    return {
      ...period,
      readings: readings.map((reading) => ({
        ...Object.fromEntries(Object.entries(reading).map(([type, minutes]) => [type, onOtherDays(minutes)])),
        [AlertTypes.SHIFT_DRIVING_HOURS]: [
          ...onOtherDays(reading[AlertTypes.SHIFT_DRIVING_HOURS]),
          ...beyondShortHaul,
        ].sort((a, b) => a - b),
      })),
    };
  };
  return [{ start: 0, end: statuses.length, readings: [wholeLog] }, ...periods.map(judgePeriod)];
}

/**
 * 395.1(e)(1)(ii): the driver is released within 14 consecutive hours, 12 before the revision. A duty tour that took
 * longer is outside the exception, and with it each day on which he worked in that tour.
 */
function shortHaulDays(
  { statuses, isShortHaul, isRevised }: PropertyDriver,
  periods: readonly Stretch[],
  startsOfDays: readonly number[],
): (minute: number) => boolean {
  const workIn = (stretch: Stretch) => minutesOf(stretch).filter((minute) => isOnDuty(statuses[minute] as number));
  const tooLong = periods.filter(
    ({ start, end }) => workIn({ start: start + (isRevised ? 14 : 12) * hours, end }).length > 0,
  );
  const lostDays = new Set(isShortHaul ? tooLong.flatMap(workIn).map((minute) => dayOf(minute, startsOfDays)) : []);
  return (minute) => isShortHaul && !lostDays.has(dayOf(minute, startsOfDays));
}

/** 395.1(o)(3): not within 6 days of the last one, unless 34 hours off duty have begun a new period since. */
function sortLongDays(claims: readonly number[], rests: readonly Rest[], startsOfDays: readonly number[]): LongDays {
  // A long day that is claimed while resting is for the work that the driver has just done.
  const workedAt = (claim: number) => (rests.find((rest) => contains(rest, claim))?.start ?? claim + 1) - 1;
  const counting: number[] = [];
  const tooEarly = new Map<number, number>();
  for (const claim of claims) {
    const last = counting.at(-1);
    const [from, to] = [workedAt(last ?? 0), workedAt(claim)];
    const hasRestarted = rests.some((rest) => lengthOf(rest) >= 34 * hours && rest.start >= from && rest.end <= to);
    if (last === undefined || hasRestarted || dayOf(to, startsOfDays) - dayOf(from, startsOfDays) > 6)
      counting.push(claim);
    else tooEarly.set(claim, last);
  }
  return { counting, tooEarly };
}

/** 395.3(a)(3)(ii) before the revision: no driving once 8 hours have passed since 30 minutes off duty or in the berth. */
function drivingLongAfterRest(statuses: readonly number[], rests: readonly Rest[]): readonly number[] {
  const breakEnds = new Set(rests.filter((rest) => lengthOf(rest) >= 30).map(({ end }) => end));
  return drivingAfter(8 * hours, () => true, statuses, breakEnds);
}

/** The minutes of driving after a limit is used up. The limit counts anew from certain minutes. */
export function drivingAfter(
  limit: number,
  counts: (status: number) => boolean,
  statuses: readonly number[],
  anewFrom: ReadonlySet<number>,
): readonly number[] {
  const found: number[] = [];
  let counted = 0;
  statuses.forEach((status, minute) => {
    if (anewFrom.has(minute)) counted = 0;
    if (status === DutyStatusId.Driving && counted >= limit) found.push(minute);
    if (counts(status)) counted += 1;
  });
  return found;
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
  restartOf: (rest: Rest) => number = () => limit.restart,
): readonly number[] {
  const restartEnds = new Set(rests.filter((rest) => lengthOf(rest) >= restartOf(rest)).map(({ end }) => end));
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

/** 395.3(a)(1) and (2): from coming on duty after a full rest until the next one. */
export function dutyPeriodsOf(
  statuses: readonly number[],
  rests: readonly Rest[],
  fullRest: number,
): readonly Stretch[] {
  const fullRests = rests.filter((rest) => lengthOf(rest) >= fullRest);
  return fullRests
    .filter(({ end }) => end < statuses.length)
    .map(({ end }, i) => ({ start: end, end: fullRests[i + 1]?.start ?? statuses.length }));
}

/**
 * 395.1(g)(1)(ii): a driver may accumulate his 10 hours in two periods. Which ones is up to him, so the pairs that leave
 * the fewest violations are the ones he used. Driving beyond both limits violates two rules and counts twice.
 */
export function bestReadings(
  period: Stretch,
  rests: readonly Rest[],
  isPair: (first: Rest, second: Rest) => boolean,
  judgeBetween: JudgeBetweenPairs,
): readonly Violations[] {
  // The full rest that ends the period can be the second of a pair: resting longer than the driver had to does no harm.
  // The one before the period opens no pair. That is the cautious reading: else 2 hours off duty would lengthen any
  // window.
  const within = rests.filter(({ start }) => start >= period.start && start <= period.end);
  const pairs = within.flatMap((first, i) =>
    within.slice(i + 1).flatMap((second) => (isPair(first, second) ? [{ first, second }] : [])),
  );
  const known = new Map<RestPair | undefined, readonly Violations[]>();
  const readingsAfter = (last: RestPair | undefined): readonly Violations[] => {
    const before = known.get(last);
    if (before) return before;
    // Not more than two periods make up the 10 hours, so pairs don't overlap. One may begin with the rest that completed
    // the pair before.
    const following = pairs.filter(({ first }) => !last || first.start >= last.second.start);
    const readings = [undefined, ...following].flatMap((next) => {
      const found = judgeBetween(last, next);
      return next ? readingsAfter(next).map((later) => joined(found, later)) : [found];
    });
    const best = withFewestViolations(readings);
    known.set(last, best);
    return best;
  };
  return readingsAfter(undefined);
}

/**
 * 395.1(g)(1)(ii)(A) to (C): neither rest under 2 hours, one with 7 consecutive hours in the sleeper berth (8 before
 * the revision), 10 hours in total.
 */
function isQualifyingPair(first: Rest, second: Rest, isRevised: boolean): boolean {
  return (
    Math.min(lengthOf(first), lengthOf(second)) >= 2 * hours &&
    Math.max(lengthOf(first.berth), lengthOf(second.berth)) >= (isRevised ? 7 : 8) * hours &&
    lengthOf(first) + lengthOf(second) >= 10 * hours
  );
}

/**
 * 395.3(a)(2) and (a)(3)(i) from the completion of a pair to that of the next. 395.1(g)(1)(iii)(A): both limits are
 * calculated anew from the end of the first of the two rests. (ii)(D): they hold for the time before and after a rest
 * taken together. Driving beyond them there is a violation; it doesn't undo the pair.
 */
function judgeBetweenPairs(
  { statuses, isRevised, adverseClaims }: PropertyDriver,
  { period, rests, longDays }: { period: Stretch; rests: readonly Rest[]; longDays: LongDays },
  last: RestPair | undefined,
  next: RestPair | undefined,
): Violations {
  const judged = { start: last?.second.end ?? period.start, end: next?.second.start ?? period.end };
  // The rest that ends these hours belongs to them, as far as a claim goes.
  const claimable = { start: judged.start, end: rests.find(({ start }) => start === judged.end)?.end ?? judged.end };
  const isLongDay = longDays.counting.some((claim) => contains(claimable, claim));
  // 395.1(b)(1): two hours more at the wheel and, since the revision, in the window. They don't come on top of a long day.
  const isAdverse = adverseClaims.some((claim) => contains(claimable, claim));
  const window = (isLongDay || (isAdverse && isRevised) ? 16 : 14) * hours;
  const atTheWheel = (isAdverse ? 13 : 11) * hours;
  // (iii)(B): the window doesn't include the paired rests. Before the revision it left out 8 hours in the berth alone.
  const longBerths = rests.map(({ berth }) => berth).filter((berth) => lengthOf(berth) >= 8 * hours);
  const leftOut = isRevised ? [last?.second, next?.first] : longBerths;
  const base = last && (!isRevised && longBerths.includes(last.first.berth) ? last.first.berth : last.first);

  const beyondWindow: number[] = [];
  const beyondDriving: number[] = [];
  let elapsed = 0;
  let driven = 0;
  for (let minute = base?.end ?? period.start; minute < judged.end; minute += 1) {
    if (statuses[minute] === DutyStatusId.Driving) {
      if (minute >= judged.start && elapsed >= window) beyondWindow.push(minute);
      if (minute >= judged.start && driven >= atTheWheel) beyondDriving.push(minute);
      driven += 1;
    }
    // 395.1(d)(2): nor does waiting at a well count.
    if (statuses[minute] !== DutyStatusId.WaitingTime && !leftOut.some((rest) => contains(rest, minute))) elapsed += 1;
  }
  const [secondLongDay] =
    [...longDays.tooEarly].find(([claim, counting]) => contains(claimable, claim) && !contains(claimable, counting)) ??
    [];
  return {
    [AlertTypes.SHIFT_HOURS]: beyondWindow,
    [AlertTypes.SHIFT_DRIVING_HOURS]: beyondDriving,
    [AlertTypes.BIG_DAY_EXEMPTION_ONCE_PER_CYCLE]: minutesOf({ ...judged, start: secondLongDay ?? judged.end }),
  };
}

/** The unbroken stretches off duty, in the sleeper berth or both: 395.1(g)(1)(i)(C) joins them. */
export function restsOf(statuses: readonly number[]): readonly Rest[] {
  const rests: Rest[] = [];
  for (let start = 0; start < statuses.length; start += 1) {
    let end = start;
    let inBerth = 0;
    let berth = { start, end };
    for (; end < statuses.length && !isOnDuty(statuses[end] as number); end += 1) {
      inBerth = statuses[end] === DutyStatusId.SleeperBerth ? inBerth + 1 : 0;
      if (inBerth > lengthOf(berth)) berth = { start: end + 1 - inBerth, end: end + 1 };
    }
    if (end > start) rests.push({ start, end, berth });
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
  const limits = [AlertTypes.SHIFT_HOURS, AlertTypes.SHIFT_DRIVING_HOURS, AlertTypes.SHIFT_ON_DUTY_HOURS];
  const count = (reading: Violations) => sumOf(limits.map((type) => reading[type]?.length ?? 0));
  const fewest = Math.min(...readings.map(count));
  const best = readings.filter((reading) => count(reading) === fewest);
  return [...new Map(best.map((reading) => [JSON.stringify(reading), reading])).values()];
}

function joined(earlier: Violations, later: Violations): Violations {
  return Object.fromEntries(
    (Object.keys(earlier).map(Number) as AlertType[]).map((type) => [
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

function minutesOf({ start, end }: Stretch): readonly number[] {
  return Array.from({ length: Math.max(0, end - start) }, (_, i) => start + i);
}

function dayOf(minute: number, startsOfDays: readonly number[]): number {
  return startsOfDays.findLastIndex((start) => start <= minute);
}

export function lengthOf({ start, end }: Stretch): number {
  return end - start;
}

export function contains(stretch: Stretch | undefined, minute: number): boolean {
  return stretch !== undefined && minute >= stretch.start && minute < stretch.end;
}
