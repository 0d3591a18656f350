/** Random fortnights of a driver, judged by the calculation engine and by a slow reading of the law. */
import { newCivilDateFromTime } from '#core/civil_date.ts';
import { addCalendarDays, formatDateTime } from '#core/date_time.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time_constants.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { EngineLog } from '#hos_engine/hos_engine_types.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { instantOf, sampleArguments, sampleChart, sampleLog, sampleRulesets, statusesByName } from './hos_scenarios.ts';
import { randomHosLogs } from './random_hos_logs.ts';
import type { SeededRandom } from './seeded_random.ts';
import { seededRandom } from './seeded_random.ts';
import { judgeCanadianDriver } from './slow_canadian_rules.ts';
import type { Judgement, Stretch, Violations } from './slow_property_rules.ts';
import { judgeDriving } from './slow_property_rules.ts';

const zone = 'America/Chicago';
/** What the law of Canada asks for stands behind flags. None of them changes the American rules. */
const canadianFlags = {
  DailyOffDutyRuleEnabled: true,
  AddNonCoreHoursToDailyNonResetHoursEnabled: true,
  CanadaCycle2RuleEnabled: true,
  Canada24HourBreakEnabled: true,
};

/** Begins with a restart and ends with 10 hours off duty: nothing before or after it can change a finding. */
interface Fortnight {
  /**
   * In order of time. Each log lasts until the next one begins, and the last until `endMs`.
   */
  readonly logs: readonly EngineLog[];
  /** The duty status of each minute. */
  readonly statuses: readonly number[];
  /**
   * Minute 0 of `statuses` and of all violations, which are counted in minutes from here.
   */
  readonly startMs: number;
  readonly endMs: number;
  /** The days, counted from the log's first, on which a driver in Canada defers time off duty. */
  readonly deferringDays: ReadonlySet<number>;
}

/**
 * A judgement covers a stretch of minutes and may hold several readings, where the law can be
 * understood in more than one way. The engine has to agree with one of them.
 */
interface Law {
  readonly ruleset: keyof typeof sampleRulesets;
  readonly judge: (fortnight: Fortnight) => readonly Judgement[];
}

const american = (ruleset: 'US60' | 'US70'): Law => ({
  ruleset,
  judge: ({ statuses, startMs }) => judgeDriving(statuses, startMs, ruleset, zone),
});
const canadian = (ruleset: 'CS1' | 'CS2' | 'CN1'): Law => ({
  ruleset,
  // The Canadian rules give a single reading for the whole fortnight, so it is wrapped as one
  // stretch from the first minute to the last.
  judge: ({ statuses, startMs, deferringDays }) => [
    {
      start: 0,
      end: statuses.length,
      readings: [judgeCanadianDriver(statuses, startMs, ruleset, zone, deferringDays)],
    },
  ],
});
const laws = {
  usProperty: [american('US60'), american('US70')],
  canada: [canadian('CS1'), canadian('CS2'), canadian('CN1')],
} as const;

export type RulesName = keyof typeof laws;

/** Nothing when both find the same violations, else the log and what each of them finds. */
export function compareFortnight(rules: RulesName, seed: number): string | undefined {
  // The ruleset, the logs and the deferring days are all drawn from this one generator in a fixed
  // order. Adding or moving a draw gives every known seed another fortnight.
  const random = seededRandom(seed);
  const law = random.pick<Law>(laws[rules]);
  const fortnight = randomFortnight(random, { hasWaitingTime: rules === 'usProperty' });
  const engine = judgeByEngine(fortnight, law);
  const differences = law.judge(fortnight).flatMap((judgement) => {
    // The first reading's keys decide which types are compared; what the engine finds of other
    // types is left out. All readings of a judgement should therefore name the same types.
    const [anyReading = {}] = judgement.readings;
    const found = cut(engine, Object.keys(anyReading), judgement);
    // Comparing as JSON depends on order: a reading must list its types in the order of
    // `AlertTypes` and its minutes ascending, or equal findings count as different.
    if (judgement.readings.some((reading) => JSON.stringify(reading) === JSON.stringify(found))) return [];
    return [
      `engine finds ${format(found, fortnight)}`,
      ...judgement.readings.map((reading) => `the law finds ${format(reading, fortnight)}`),
    ];
  });
  if (differences.length === 0) return undefined;
  const deferring = [...fortnight.deferringDays].join(', ');
  return [
    `seed ${seed}, ${law.ruleset}, deferring on days ${deferring}`,
    ...formatLogs(fortnight.logs),
    ...differences,
  ].join('\n');
}

function judgeByEngine({ logs, startMs, endMs, deferringDays }: Fortnight, { ruleset }: Law): Violations {
  const firstDay = newCivilDateFromTime(startMs, zone);
  // Day 0 is the date of `startMs`, not the first day of work. For work from 10 March the log
  // begins on 8 March, so 2 stands for 10 March and 15 for the last working day, 23 March.
  const certifications = [...deferringDays].map((place) =>
    sampleChart(firstDay.addDays(place).dayStartMs(zone), { DeferOffDutyEnabled: true }),
  );
  const driver = { zone, rulesets: [sampleRulesets[ruleset]], certifications, flags: canadianFlags };
  const { Detail } = logsDetailedHistory(...sampleArguments(logs, endMs, driver));
  const alerts = (Detail ?? []).flatMap((day) => day.Alerts);
  return Object.fromEntries(
    Object.values(AlertTypes).map((type) => {
      // Each type gets an entry, with an empty list where there is no alert, so that it can equal
      // a reading that finds nothing.
      const ranges = alerts.filter(({ Type }) => Type === type).flatMap(({ AlertRanges }) => AlertRanges);
      return [type, ranges.flatMap(({ StartMs, EndMs }) => minutesBetween(StartMs - startMs, EndMs - startMs))];
    }),
  );
}

/**
 * The end is left out: 120000 to 300000 gives minutes 2, 3 and 4. The start must lie on a whole
 * minute, or the results are fractions that match no reading.
 */
function minutesBetween(fromMs: number, toMs: number): readonly number[] {
  const minutes: number[] = [];
  for (let ms = fromMs; ms < toMs; ms += MILLISECONDS_IN_MINUTE) minutes.push(ms / MILLISECONDS_IN_MINUTE);
  return minutes;
}

/**
 * The end of the stretch is excluded, so a minute on the border of two adjoining stretches is
 * judged once. A type whose minutes all fall outside stays, with an empty list.
 */
function cut(violations: Violations, types: readonly string[], { start, end }: Stretch): Violations {
  const kept = Object.entries(violations).filter(([type]) => types.includes(type));
  return Object.fromEntries(
    kept.map(([type, minutes]) => [type, minutes.filter((minute) => minute >= start && minute < end)]),
  );
}

function randomFortnight(random: SeededRandom, { hasWaitingTime }: { hasWaitingTime: boolean }): Fortnight {
  // Any day of a year, so that some fortnights have a day of 23 or 25 hours.
  const firstDayMs = addCalendarDays(instantOf('2025-01-01', zone), random.integer(0, 364), zone);
  const startMs = firstDayMs - 34 * MILLISECONDS_IN_HOUR;
  // Counted in calendar days, not in hours, so it is midnight even when the clocks change in
  // between. Without a change the whole log has 34 + 336 + 10 = 380 hours, or 22800 minutes.
  const lastRestMs = addCalendarDays(firstDayMs, 14, zone);
  const endMs = lastRestMs + 10 * MILLISECONDS_IN_HOUR;
  // One of two generators fills the days between the fixed rests. Waiting time becomes off duty
  // for the Canadian rules before `statuses` is made, so the engine and the slow judge see the
  // same log.
  const logs = [
    sampleLog(startMs, DutyStatusId.OffDuty),
    ...random
      .pick([randomWork, randomHosLogsOfMinutes])(random, firstDayMs, lastRestMs)
      .map((log) =>
        log.State === DutyStatusId.WaitingTime && !hasWaitingTime ? { ...log, State: DutyStatusId.OffDuty } : log,
      ),
    sampleLog(lastRestMs, DutyStatusId.OffDuty),
  ];
  const statuses: number[] = [];
  for (const [i, { State }] of logs.entries()) {
    const untilMs = logs[i + 1]?.LogMs ?? endMs;
    // Fills up to the next log: the first rest gives minutes 0 to 2039, and the log at midnight
    // begins with 2040. A log that begins at the same instant as its successor gets no minute.
    while (startMs + statuses.length * MILLISECONDS_IN_MINUTE < untilMs) statuses.push(State);
  }
  // Equal draws fall together in the set, so there may be fewer than five days.
  const deferringDays = new Set(Array.from({ length: 5 }, () => random.integer(0, 15)));
  return { logs, statuses, startMs, endMs, deferringDays };
}

/** Mostly within the limits, or a minute beyond them. */
function randomWork(random: SeededRandom, fromMs: number, toMs: number): readonly EngineLog[] {
  const logs: EngineLog[] = [];
  // Minutes since the last long rest, short rests included.
  let sinceLongRest = 0;
  for (let ms = fromMs; ms < toMs; ) {
    // The limit is drawn anew for each log, from 4 to 15 hours. After 660 minutes a rest is due if
    // the draw is 11 or less; from 900 minutes on it is always due.
    const isLongRestDue = sinceLongRest >= random.integer(4, 15) * 60;
    const isWork = !isLongRestDue && random.integer(1, 100) <= 70;
    const status = random.pick(isWork ? workStatuses : isLongRestDue ? longRestStatuses : restStatuses);
    const usual = random.pick(isWork ? workLengths : isLongRestDue ? longRests : shortRests);
    // Puts many lengths exactly on a usual value or one minute to either side, where an error at a
    // limit shows: 480 becomes 479, 480 or 481. The shortest possible is 14 minutes, so the loop
    // always moves on.
    const length = usual + random.pick([-1, 0, 0, 1, random.integer(0, 60)]);
    // The last log may run beyond `toMs`. The rest that the caller appends there cuts it short.
    logs.push(sampleLog(ms, status));
    ms += length * MILLISECONDS_IN_MINUTE;
    sinceLongRest = isLongRestDue ? 0 : sinceLongRest + length;
  }
  return logs;
}

/**
 * Repeated entries are weights for `pick`: driving comes up twice as often as each of the other
 * two.
 */
const workStatuses = [DutyStatusId.Driving, DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove];
const restStatuses = [DutyStatusId.OffDuty, DutyStatusId.SleeperBerth, DutyStatusId.PersonalConveyance];
const longRestStatuses = [DutyStatusId.OffDuty, DutyStatusId.SleeperBerth, DutyStatusId.SleeperBerth];
const workLengths = [15, 60, 120, 180, 300, 480];
const shortRests = [15, 30, 120, 180];
/**
 * In minutes, from 2 to 36 hours, with 10 hours the likeliest. The rests of 120 and 180 also set
 * `sinceLongRest` back to 0, so some work runs on after a rest of only two or three hours.
 */
const longRests = [120, 180, 420, 420, 480, 600, 600, 600, 2040, 2160];

/** `randomHosLogs` on whole minutes, in the statuses that 395.2 knows. */
function randomHosLogsOfMinutes(random: SeededRandom, fromMs: number, toMs: number): readonly EngineLog[] {
  // Rounds down, so 08:15:42 becomes 08:15:00, because `statuses` has one entry for a minute. Two
  // logs within a minute then share their time, and only the later one counts.
  return randomHosLogs(random, fromMs, toMs).map((log) => ({
    ...log,
    LogMs: log.LogMs - (log.LogMs % MILLISECONDS_IN_MINUTE),
    State: log.State === DutyStatusId.Disconnected ? DutyStatusId.OffDuty : log.State,
  }));
}

function format(violations: Violations, { startMs }: Fortnight): string {
  const time = (minute: number) => formatDateTime(startMs + minute * MILLISECONDS_IN_MINUTE, 'YYYY-MM-DD HH:mm', zone);
  const types = Object.entries(violations).map(([type, minutes]) => {
    // A minute whose predecessor is missing begins a range, and one whose successor is missing
    // ends it. Minutes 5, 6, 7 and 10 give the firsts 5 and 10 and the lasts 7 and 10, printed
    // with one added to the end: 5 to 8 and 10 to 11.
    const first = minutes.filter((minute) => !minutes.includes(minute - 1));
    const last = minutes.filter((minute) => !minutes.includes(minute + 1));
    return `${type}: ${first.map((minute, i) => `${time(minute)} to ${time((last[i] ?? 0) + 1)}`).join(', ') || 'none'}`;
  });
  return types.join('; ');
}

/** The notation of the scenarios, a line for each date. */
function formatLogs(logs: readonly EngineLog[]): readonly string[] {
  const names = new Map(Object.entries(statusesByName).map(([name, status]) => [status, name]));
  // The set keeps the order of the logs, so the dates come out ascending. A date on which no log
  // begins gets no line, as the status before it simply goes on.
  const dates = new Set(logs.map(({ LogMs }) => formatDateTime(LogMs, 'YYYY-MM-DD', zone)));
  return [...dates].map((date) => {
    const ofDate = logs.filter(({ LogMs }) => formatDateTime(LogMs, 'YYYY-MM-DD', zone) === date);
    return `log    ${date}: ${ofDate.map(({ LogMs, State }) => `${formatDateTime(LogMs, 'HH:mm', zone)} ${names.get(State)}`).join(', ')}`;
  });
}
