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
import type { CycleLimit, Rest, Stretch, Violations } from './slow_property_rules.ts';
import { dayStarts, drivingBeyondCycle, isOnDuty, lengthOf, restsOf, sumOf } from './slow_property_rules.ts';

const hours = 60;
const longAgo = -30 * 24 * hours;

interface Limits {
  readonly driving: number;
  readonly onDuty: number;
  readonly elapsed: number;
  readonly cycle: CycleLimit;
  /** s. 27(b): the work after which 24 hours off duty are due. */
  readonly workBeforeDayOff?: number;
  /** s. 12, 14 and 16 are for the time south of latitude 60° N. */
  readonly hasDailyRules: boolean;
}

/** s. 13, and s. 26 to 28 for the cycles; north of latitude 60° N s. 39 and the cycles there. */
const south = { driving: 13 * hours, onDuty: 14 * hours, elapsed: 16 * hours, hasDailyRules: true };
const north = { driving: 15 * hours, onDuty: 18 * hours, elapsed: 20 * hours, hasDailyRules: false };
const limitsByCycle = {
  CS1: { ...south, cycle: { days: 7, minutes: 70 * hours, restart: 36 * hours } },
  CS2: { ...south, cycle: { days: 14, minutes: 120 * hours, restart: 72 * hours }, workBeforeDayOff: 70 * hours },
  CN1: { ...north, cycle: { days: 7, minutes: 80 * hours, restart: 36 * hours } },
} as const satisfies Record<string, Limits>;

export type CanadianCycle = keyof typeof limitsByCycle;

/** `deferringDays` are the places of the days, the first of the log being 0, on which the driver claimed s. 16. */
export function judgeCanadianDriver(
  statuses: readonly number[],
  startMs: number,
  cycle: CanadianCycle,
  terminalZone: string,
  deferringDays: ReadonlySet<number>,
): Violations {
  const limits: Limits = limitsByCycle[cycle];
  const rests = restsOf(statuses).map((rest) => (rest.start === 0 ? { ...rest, start: longAgo } : rest));
  const startsOfDays = dayStarts(startMs, statuses.length, terminalZone);
  const endsOfRests = (length: number) =>
    new Set(rests.filter((rest) => lengthOf(rest) >= length).map(({ end }) => end));
  const shifts = endsOfRests(8 * hours);
  const daysOff = endsOfRests(24 * hours);
  const daily = limits.hasDailyRules ? judgeDays(statuses, rests, [...startsOfDays], deferringDays) : [];
  return {
    [AlertTypes.SHIFT_DRIVING_HOURS]: drivingAfter(limits.driving, isDriving, statuses, shifts),
    [AlertTypes.SHIFT_ON_DUTY_HOURS]: drivingAfter(limits.onDuty, isOnDuty, statuses, shifts),
    [AlertTypes.SHIFT_HOURS]: drivingAfter(limits.elapsed, isAnything, statuses, shifts),
    [AlertTypes.CYCLE_HOURS_ON]: drivingBeyondCycle(statuses, rests, limits.cycle, startsOfDays),
    [AlertTypes.CYCLE_OFF_HOURS_AFTER_ON_DUTY_HOURS]: limits.workBeforeDayOff
      ? drivingAfter(limits.workBeforeDayOff, isOnDuty, statuses, daysOff)
      : [],
    // s. 25: 24 hours off duty within the last 14 days, so they have to begin after 13.
    [AlertTypes.MANDATORY_24_HOURS_OFF_DUTY]: drivingAfter(13 * 24 * hours, isAnything, statuses, daysOff),
    ...Object.fromEntries(
      dailyTypes.map((type) => [type, daily.filter((found) => found.type === type).map(({ minute }) => minute)]),
    ),
  };
}

/** Driving once a limit is used up that counts anew from certain minutes. */
function drivingAfter(
  limit: number,
  counts: (status: number) => boolean,
  statuses: readonly number[],
  anewFrom: ReadonlySet<number>,
): readonly number[] {
  const found: number[] = [];
  let counted = 0;
  statuses.forEach((status, minute) => {
    if (anewFrom.has(minute)) counted = 0;
    if (isDriving(status) && counted >= limit) found.push(minute);
    if (counts(status)) counted += 1;
  });
  return found;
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
  startsOfDays: readonly number[],
  deferringDays: ReadonlySet<number>,
): readonly { type: AlertType; minute: number }[] {
  const found: { type: AlertType; minute: number }[] = [];
  // s. 14(2): time off duty counts in blocks of at least 30 minutes.
  const blocks = rests.filter((rest) => lengthOf(rest) >= 30);
  let dayOne: Stretch | undefined;
  startsOfDays.slice(0, -1).forEach((start, place) => {
    const day = { start, end: startsOfDays[place + 1] ?? statuses.length };
    // s. 16: up to 2 hours of what s. 14 asks for may move from a day one to the next day; on day one s. 12 yields too.
    const isDayOne = !dayOne && deferringDays.has(place);
    const moved = isDayOne ? 2 * hours : 0;
    const madeUp = dayOne ? Math.min(Math.max(0, 10 * hours - offDutyIn(dayOne, blocks)), 2 * hours) : 0;
    let driven = 0;
    let worked = 0;
    let drivenInTwoDays = dayOne ? statuses.slice(Math.max(0, dayOne.start), start).filter(isDriving).length : 0;
    for (let minute = Math.max(0, start); minute < Math.min(day.end, statuses.length); minute += 1) {
      const status = statuses[minute] as number;
      if (!isOnDuty(status)) continue;
      const taken = blocks.filter(({ end }) => end <= minute);
      const findIf = (isFound: boolean, type: AlertType) => isFound && found.push({ type, minute });
      /** What is missing off duty no longer fits into the day. */
      const isTooLateFor = (missing: number) => day.end - minute <= missing;

      // s. 14(1), and 14(3): 2 of the 10 hours don't belong to the 8 in a row of s. 13.
      findIf(isTooLateFor(10 * hours - moved + madeUp - offDutyIn(day, taken)), totalType(isDayOne, dayOne));
      findIf(
        isTooLateFor(2 * hours - moved - offDutyIn(day, taken.map(beyondEightHours))),
        AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS,
      );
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
      findIf(isDriving(status) && worked >= 14 * hours + moved, AlertTypes.DAILY_ON_DUTY_HOURS);
      worked += 1;
      if (!isDriving(status)) continue;
      driven += 1;
      drivenInTwoDays += 1;
    }
    dayOne = isDayOne ? day : undefined;
  });
  return found;
}

function totalType(isDayOne: boolean, dayOne: Stretch | undefined): AlertType {
  if (isDayOne) return AlertTypes.DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY;
  return dayOne ? AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY : AlertTypes.DAILY_OFF_DUTY_TOTAL_HOURS;
}

function offDutyIn(day: Stretch, blocks: readonly Stretch[]): number {
  return sumOf(blocks.map(({ start, end }) => Math.max(0, Math.min(end, day.end) - Math.max(start, day.start))));
}

function beyondEightHours(rest: Stretch): Stretch {
  return lengthOf(rest) < 8 * hours ? rest : { start: rest.start + 8 * hours, end: rest.end };
}

function isDriving(status: number): boolean {
  return status === DutyStatusId.Driving;
}

function isAnything(): boolean {
  return true;
}
