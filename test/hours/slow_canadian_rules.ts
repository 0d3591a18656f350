/**
 * When a driver in Canada drove, or worked, although he might not: SOR/2005-313, read clause by clause and minute by
 * minute. Like its American neighbour it is slow, knows nothing of the calculation engine, and exists to disagree with
 * it.
 *
 * Logs change on whole minutes, and before them the driver was off duty for longer than any clause asks.
 */
import type { AlertType } from '#hos_rules/alert_constants.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import type { CycleLimit, Judgement, Rest, RestPair, Stretch, Violations } from './slow_property_rules.ts';
import {
  bestReadings,
  contains,
  dayStarts,
  drivingAfter,
  drivingBeyondCycle,
  dutyPeriodsOf,
  isOnDuty,
  lengthOf,
  restsOf,
  sumOf,
} from './slow_property_rules.ts';

const hours = 60;
const longAgo = -30 * 24 * hours;

interface Limits {
  readonly driving: number;
  readonly onDuty: number;
  readonly elapsed: number;
  /** s. 41(1)(e): the window of a driver who splits his rest. */
  readonly elapsedInSplit: number;
  /** s. 18(1)(b), s. 41(1)(b): what the driver's two periods in the berth must add up to. */
  readonly splitTotal: number;
  readonly cycle: CycleLimit;
  /** s. 27(b): the work after which 24 hours off duty are due. */
  readonly workBeforeDayOff?: number;
  /** s. 12, 14 and 16 are for the time south of latitude 60° N. */
  readonly hasDailyRules: boolean;
}

/** s. 13, and s. 26 to 28 for the cycles; north of latitude 60° N s. 39 and the cycles there. */
const south = {
  driving: 13 * hours,
  onDuty: 14 * hours,
  elapsed: 16 * hours,
  elapsedInSplit: 16 * hours,
  splitTotal: 10 * hours,
  hasDailyRules: true,
};
const north = {
  driving: 15 * hours,
  onDuty: 18 * hours,
  elapsed: 20 * hours,
  elapsedInSplit: 18 * hours,
  splitTotal: 8 * hours,
  hasDailyRules: false,
};
const limitsByCycle = {
  CS1: { ...south, cycle: { days: 7, minutes: 70 * hours, restart: 36 * hours } },
  CS2: { ...south, cycle: { days: 14, minutes: 120 * hours, restart: 72 * hours }, workBeforeDayOff: 70 * hours },
  CN1: { ...north, cycle: { days: 7, minutes: 80 * hours, restart: 36 * hours } },
} as const satisfies Record<string, Limits>;

export type CanadianCycle = keyof typeof limitsByCycle;

export interface CanadianDriver {
  readonly statuses: readonly number[];
  readonly startMs: number;
  readonly terminalZone: string;
  readonly cycle: CanadianCycle;
  /** s. 29: from this minute on the driver is in another cycle of the same zone. */
  readonly cycleSwitch: { readonly minute: number; readonly cycle: CanadianCycle } | undefined;
  /** The days on which the driver claimed s. 16, by their place in the log: the first day is 0. */
  readonly deferringDays: ReadonlySet<number>;
  /** The carrier lets the driver split his rest in the berth. */
  readonly maySplit: boolean;
  /** When a co-driver was aboard. */
  readonly team: readonly Stretch[];
}

export function judgeCanadianDriver(driver: CanadianDriver): readonly Judgement[] {
  const { statuses, startMs, terminalZone, cycleSwitch } = driver;
  const limits: Limits = limitsByCycle[driver.cycle];
  const limitsAt = (minute: number): Limits =>
    cycleSwitch && minute >= cycleSwitch.minute ? limitsByCycle[cycleSwitch.cycle] : limits;
  const rests = restsOf(statuses).map((rest) => (rest.start === 0 ? { ...rest, start: longAgo } : rest));
  const startsOfDays = dayStarts(startMs, statuses.length, terminalZone);
  const daysOff = new Set(rests.filter((rest) => lengthOf(rest) >= 24 * hours).map(({ end }) => end));
  const days = limits.hasDailyRules ? daysOf([...startsOfDays], driver.deferringDays) : [];
  const daily = judgeDays(statuses, rests, days);
  const inEachCycle = (judge: (own: Limits) => readonly number[]) =>
    [...new Set([limits, limitsAt(statuses.length)])].flatMap((own) =>
      judge(own).filter((minute) => limitsAt(minute) === own),
    );
  const wholeLog = {
    // s. 29(2): the rest that sets the hours back to zero is the one of the cycle in which the driver was.
    [AlertTypes.CYCLE_HOURS_ON]: inEachCycle(({ cycle }) =>
      drivingBeyondCycle(statuses, rests, cycle, startsOfDays, ({ start }) => limitsAt(start).cycle.restart),
    ),
    [AlertTypes.CYCLE_OFF_HOURS_AFTER_ON_DUTY_HOURS]: inEachCycle(({ workBeforeDayOff }) =>
      workBeforeDayOff ? drivingAfter(workBeforeDayOff, isOnDuty, statuses, daysOff) : [],
    ),
    // s. 25: 24 hours off duty within the last 14 days, so they have to begin after 13.
    [AlertTypes.MANDATORY_24_HOURS_OFF_DUTY]: drivingAfter(13 * 24 * hours, () => true, statuses, daysOff),
    ...Object.fromEntries(
      dailyTypes.map((type) => [
        type,
        [...new Set(daily.filter((found) => found.type === type).map(({ minute }) => minute))].sort((a, b) => a - b),
      ]),
    ),
  };
  const isPair = (first: Rest, second: Rest) => driver.maySplit && isSplit([first, second], limits, driver.team, days);
  return [
    { start: 0, end: statuses.length, readings: [wholeLog] },
    ...dutyPeriodsOf(statuses, rests, 8 * hours).map((period) => ({
      ...period,
      readings: bestReadings(period, rests, isPair, (last, next) => judgeShift(statuses, limits, period, last, next)),
    })),
  ];
}

/** s. 18(1) and 41(1); for a team s. 19(1), which the North has no use for. */
function isSplit(
  pair: readonly Rest[],
  { splitTotal }: Limits,
  team: readonly Stretch[],
  days: readonly Day[],
): boolean {
  // (f): no part of a split rest is deferred.
  if (pair.some((rest) => days.some((day) => (day.isDayOne || day.dayOne) && offDutyIn(day, [rest]) > 0))) return false;
  const lengths = pair.map(({ berth }) => lengthOf(berth));
  const isTeam = pair.every(({ berth }) => offDutyIn(berth, team) > 0);
  return (
    (Math.min(...lengths) >= 2 * hours && sumOf(lengths) >= splitTotal) || (isTeam && Math.min(...lengths) >= 4 * hours)
  );
}

/** s. 13 and 39, from the completion of a pair to that of the next. s. 18(2): the periods in the berth are left out. */
function judgeShift(
  statuses: readonly number[],
  limits: Limits,
  period: Stretch,
  last: RestPair | undefined,
  next: RestPair | undefined,
): Violations {
  const [beyondWindow, beyondDriving, beyondOnDuty]: [number[], number[], number[]] = [[], [], []];
  let [elapsed, driven, worked] = [0, 0, 0];
  for (let minute = last?.first.berth.end ?? period.start; minute < (next?.second.start ?? period.end); minute += 1) {
    const status = statuses[minute] as number;
    if (isDriving(status) && minute >= (last?.second.end ?? period.start)) {
      const isInSplit = last || (next && minute >= next.first.start);
      if (elapsed >= (isInSplit ? limits.elapsedInSplit : limits.elapsed)) beyondWindow.push(minute);
      if (driven >= limits.driving) beyondDriving.push(minute);
      if (worked >= limits.onDuty) beyondOnDuty.push(minute);
    }
    if (isDriving(status)) driven += 1;
    if (isOnDuty(status)) worked += 1;
    if (!contains(last?.second.berth, minute) && !contains(next?.first.berth, minute)) elapsed += 1;
  }
  return {
    [AlertTypes.SHIFT_HOURS]: beyondWindow,
    [AlertTypes.SHIFT_DRIVING_HOURS]: beyondDriving,
    [AlertTypes.SHIFT_ON_DUTY_HOURS]: beyondOnDuty,
  };
}

interface Day extends Stretch {
  readonly isDayOne: boolean;
  /** On day two of a deferral, its day one. */
  readonly dayOne: Day | undefined;
}

/** s. 16: a deferral takes two days. */
function daysOf(startsOfDays: readonly number[], deferringDays: ReadonlySet<number>): readonly Day[] {
  const days: Day[] = [];
  startsOfDays.slice(0, -1).forEach((start, place) => {
    const before = days.at(-1);
    const dayOne = before?.isDayOne ? before : undefined;
    days.push({ start, end: startsOfDays[place + 1] ?? start, isDayOne: !dayOne && deferringDays.has(place), dayOne });
  });
  return days;
}

const dailyTypes = [
  AlertTypes.DAILY_DRIVING_HOURS,
  AlertTypes.DAILY_ON_DUTY_HOURS,
  AlertTypes.DAILY_OFF_DUTY_TOTAL_HOURS,
  AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS,
  AlertTypes.DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY,
  AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY,
  AlertTypes.DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE,
  AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT,
];

function judgeDays(
  statuses: readonly number[],
  rests: readonly Rest[],
  days: readonly Day[],
): readonly { type: AlertType; minute: number }[] {
  const found: { type: AlertType; minute: number }[] = [];
  // s. 14(2): time off duty counts in blocks of at least 30 minutes.
  const blocks = rests.filter((rest) => lengthOf(rest) >= 30);
  // s. 14(3): 2 of the 10 hours don't belong to the 8 in a row of s. 13. Which 8 of a longer rest those are is the
  // driver's choice: he lets them begin late enough for the day that is ending, as far as they fit.
  const mandatory: Stretch[] = [];
  for (const day of days) {
    const { start, isDayOne, dayOne } = day;
    // s. 16: up to 2 hours of what s. 14 asks for may move from a day one to the next day; on day one s. 12 yields too.
    const moved = isDayOne ? 2 * hours : 0;
    const madeUp = dayOne ? Math.min(Math.max(0, 10 * hours - offDutyIn(dayOne, blocks)), 2 * hours) : 0;
    const otherOffDutyUntil = (end: number) => offDutyIn({ start, end }, blocks) - offDutyIn({ start, end }, mandatory);
    for (const rest of blocks.filter((block) => contains(day, block.start) && lengthOf(block) >= 8 * hours)) {
      const lacking = Math.max(0, 2 * hours - moved - otherOffDutyUntil(rest.start));
      const from = Math.min(rest.start + lacking, day.end, rest.end - 8 * hours);
      mandatory.push({ start: from, end: from + 8 * hours });
    }
    const work: number[] = [];
    let driven = 0;
    let drivenInTwoDays = dayOne ? statuses.slice(Math.max(0, dayOne.start), start).filter(isDriving).length : 0;
    for (let minute = Math.max(0, start); minute < Math.min(day.end, statuses.length); minute += 1) {
      const status = statuses[minute] as number;
      if (!isOnDuty(status)) continue;
      const taken = blocks.filter(({ end }) => end <= minute);
      const findIf = (isFound: boolean, type: AlertType) => isFound && found.push({ type, minute });
      /** What is missing off duty no longer fits into the day. */
      const isTooLateFor = (missing: number) => day.end - minute <= missing;

      // s. 14(1) and (3)
      findIf(isTooLateFor(10 * hours - moved + madeUp - offDutyIn(day, taken)), totalType(isDayOne, dayOne));
      findIf(isTooLateFor(2 * hours - moved - otherOffDutyUntil(minute)), AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS);
      if (dayOne) {
        // s. 16: the 8 hours in a row are longer by what is made up for, and both days hold 26 hours of driving.
        const hasRested = taken.some((rest) => rest.end > start && lengthOf(rest) >= 8 * hours + madeUp);
        findIf(
          !hasRested && isTooLateFor(8 * hours + madeUp),
          AlertTypes.DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE,
        );
        findIf(
          isDriving(status) && drivenInTwoDays >= 26 * hours,
          AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT,
        );
      }
      // s. 12
      findIf(isDriving(status) && driven >= 13 * hours + moved, AlertTypes.DAILY_DRIVING_HOURS);
      findIf(isDriving(status) && work.length >= 14 * hours + moved, AlertTypes.DAILY_ON_DUTY_HOURS);
      work.push(minute);
      if (!isDriving(status)) continue;
      driven += 1;
      drivenInTwoDays += 1;
    }
    // A day that ends in the 8 hours looked as if it could still be kept, until the driver went back to work.
    const endsInLongRest = blocks.some(
      (rest) => contains(rest, day.end - 1) && lengthOf(rest) >= 8 * hours && rest.end < statuses.length,
    );
    const short = endsInLongRest ? 2 * hours - moved - otherOffDutyUntil(day.end) : 0;
    for (const minute of short > 0 ? work.slice(-short) : [])
      found.push({ type: AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS, minute });
  }
  return found;
}

function totalType(isDayOne: boolean, dayOne: Stretch | undefined): AlertType {
  if (isDayOne) return AlertTypes.DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY;
  return dayOne ? AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY : AlertTypes.DAILY_OFF_DUTY_TOTAL_HOURS;
}

function offDutyIn(day: Stretch, blocks: readonly Stretch[]): number {
  return sumOf(blocks.map(({ start, end }) => Math.max(0, Math.min(end, day.end) - Math.max(start, day.start))));
}

function isDriving(status: number): boolean {
  return status === DutyStatusId.Driving;
}
