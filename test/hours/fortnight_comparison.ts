/** Random fortnights of a driver, judged by the calculation engine and by a slow reading of the law. */
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { addCalendarDays, formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { EngineLog } from '#hos_engine/hos_engine_types.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeAdverseWeather, ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import type { SampleDriver } from './hos_scenarios.ts';
import {
  instantOf,
  sampleArguments,
  sampleChart,
  sampleClaim,
  sampleCodriver,
  sampleLog,
  sampleRulesets,
  statusesByName,
} from './hos_scenarios.ts';
import { randomHosLogs } from './random_hos_logs.ts';
import { judgeCanadianDriver } from './slow_canadian_rules.ts';
import type { Judgement, Stretch, Violations } from './slow_property_rules.ts';
import { isOnDuty, judgeDriving } from './slow_property_rules.ts';

/**
 * The engine, the slow rules and the printed report have to use one zone, or days would begin at
 * different instants. This one changes its clocks, which gives the days of 23 and 25 hours.
 */
const zone = 'America/Chicago';
/** Some of what the law asks for stands behind flags. */
const lawFlags = {
  USShortHaulEnabled: true,
  USShortHaulAutoRerunEnabled: true,
  ShiftBasedBigDayExemption: true,
  DriverCanOnlyClaimBigDayExemptionOncePerCycle: true,
  CanadaHOSHistoricRulesetsEnabled: true,
  DailyOffDutyRuleEnabled: true,
  AddNonCoreHoursToDailyNonResetHoursEnabled: true,
  CanadaCycle2RuleEnabled: true,
  Canada24HourBreakEnabled: true,
};

/** Begins with a restart and ends with 10 hours off duty: nothing before or after it can change a finding. */
interface Fortnight {
  /**
   * In time order, except in border cases, where the marks are appended after all the others.
   */
  readonly logs: readonly EngineLog[];
  /** The duty status of each minute. */
  readonly statuses: readonly number[];
  /**
   * Minute 0 of `statuses`. Each claim, switch, crossing and violation is counted in minutes from
   * here.
   */
  readonly startMs: number;
  /**
   * Exclusive: the last entry of `statuses` is the minute that ends here.
   */
  readonly endMs: number;
}

/** One driver: his log, what the engine is told of him beside it, and what the law finds. */
interface Case {
  readonly fortnight: Fortnight;
  readonly driver: SampleDriver;
  /**
   * Each covers a stretch of minutes and holds one or more readings of the law. The engine has to
   * agree with one of them.
   */
  readonly judgements: readonly Judgement[];
}

function americanCase(random: SeededRandom): Case {
  const cycle = random.pick(['US60', 'US70'] as const);
  // Decides the year as well: the fortnight has to lie in a time when the chosen version of the
  // rules was in force.
  const isRevised = random.integer(1, 4) > 1;
  const isShortHaul = random.integer(1, 4) === 1;
  const fortnight = randomFortnight(random, { year: isRevised ? 2025 : 2019, hasWaitingTime: true });
  // Some close together, in one shift or in the next.
  const first = randomMinute(random, fortnight);
  // The second claim comes up to 1500 minutes, or 25 hours, after the first and can fall beyond
  // the end, so the list is filtered below.
  const claims = [
    first,
    first + random.integer(1, 1500),
    randomMinute(random, fortnight),
    randomMinute(random, fortnight),
  ];
  // The comparison function is needed because a plain sort orders numbers as text, with 10000
  // before 3000.
  const longDayClaims = [...new Set(claims.slice(0, random.integer(0, 4)))]
    .filter((minute) => minute < fortnight.statuses.length)
    .sort((a, b) => a - b);
  const adverseClaims = isShortHaul
    ? []
    : Array.from({ length: random.integer(0, 3) }, () => randomMinute(random, fortnight));
  // The carrier changes the cycle of all its drivers.
  const cycleSwitch = !isShortHaul && random.integer(1, 3) === 1 ? randomMinute(random, fortnight) : undefined;
  const laterCycle = cycle === 'US60' ? 'US70' : 'US60';
  // Judges the whole fortnight under one cycle, so that hours worked before a switch still count
  // after it. The result is cut to the time of that cycle only afterwards.
  const judgeIn = (cycleInForce: typeof cycle) =>
    judgeDriving({
      ...fortnight,
      cycle: cycleInForce,
      terminalZone: zone,
      isRevised,
      isShortHaul,
      longDayClaims,
      adverseClaims,
    });
  const end = fortnight.statuses.length;
  // The engine gets both rulesets and has to change over by itself at `CreatedAtMs`. The law is
  // judged once for each cycle and joined: the minute of the switch already belongs to the later
  // one, since stretches exclude their end.
  return {
    fortnight,
    driver: {
      rulesets: [
        sampleRulesets[cycle],
        ...(isShortHaul ? [sampleRulesets.HAUL70] : []),
        ...(cycleSwitch ? [{ ...sampleRulesets[laterCycle], CreatedAtMs: instantIn(fortnight, cycleSwitch) }] : []),
      ],
      exemptionClaims: [
        ...longDayClaims.map((minute) => sampleClaim(ExemptionTypeBigDay, instantIn(fortnight, minute))),
        ...adverseClaims.map((minute) => sampleClaim(ExemptionTypeAdverseWeather, instantIn(fortnight, minute))),
      ],
      flags: lawFlags,
    },
    judgements: cycleSwitch
      ? [
          ...within(judgeIn(cycle), [{ start: 0, end: cycleSwitch }]),
          ...within(judgeIn(laterCycle), [{ start: cycleSwitch, end }]),
        ]
      : judgeIn(cycle),
  };
}

/**
 * The driver crosses the border without an entry: only the device's marks know. Each country's rules count all his
 * hours.
 */
function borderCase(random: SeededRandom): Case {
  const fortnight = randomFortnight(random, { year: 2025, hasWaitingTime: false });
  const end = fortnight.statuses.length;
  // The set drops crossings that fall on the same minute, which would leave a stay of no length.
  const crossings = [...new Set(Array.from({ length: random.integer(1, 6) }, () => randomMinute(random, fortnight)))];
  const starts = [0, ...crossings.sort((a, b) => a - b)];
  // The driver begins in the United States and changes sides at each crossing. Crossings at 3000
  // and 5000 give 0 to 3000 at home, 3000 to 5000 in Canada, and the rest at home again.
  const stays = starts.map((start, i) => ({ start, end: starts[i + 1] ?? end, isInCanada: i % 2 === 1 }));
  // A mark repeats the status in force at its minute. With another status the engine would count
  // hours that `statuses`, and so the slow rules, know nothing of.
  const marks = stays.map((stay) =>
    sampleLog(instantIn(fortnight, stay.start), fortnight.statuses[stay.start] ?? DutyStatusId.OffDuty, {
      GeoState: stay.isInCanada ? 'MB' : 'ND',
      Lat: 49,
    }),
  );
  const american = judgeDriving({
    ...fortnight,
    cycle: 'US70',
    terminalZone: zone,
    isRevised: true,
    isShortHaul: false,
    longDayClaims: [],
    adverseClaims: [],
  });
  const canadian = judgeCanadianDriver({
    ...fortnight,
    terminalZone: zone,
    cycle: 'CS1',
    cycleSwitch: undefined,
    deferringDays: new Set(),
    maySplit: false,
    team: [],
  });
  return {
    // Of two logs of one time the last counts, and a mark knows the status.
    fortnight: { ...fortnight, logs: [...fortnight.logs, ...marks] },
    driver: {
      rulesets: [sampleRulesets.US70, { ...sampleRulesets.CS1, BoundingUsState: 'CS' }],
      flags: lawFlags,
    },
    judgements: [
      ...within(
        american,
        stays.filter(({ isInCanada }) => !isInCanada),
      ),
      ...within(
        canadian,
        stays.filter(({ isInCanada }) => isInCanada),
      ),
    ],
  };
}

/** What the judgements say of these stretches alone. */
function within(judgements: readonly Judgement[], stretches: readonly Stretch[]): readonly Judgement[] {
  // Pairs each judgement with each stretch and keeps what they share. Each part is compared by
  // itself later, so two parts of one judgement may agree with different readings.
  return judgements.flatMap((judgement) =>
    stretches.flatMap((stretch) => {
      // A judgement of 0 to 1440 and a stretch of 1000 to 2000 share 1000 to 1440.
      const part = { start: Math.max(judgement.start, stretch.start), end: Math.min(judgement.end, stretch.end) };
      if (part.start >= part.end) return [];
      return { ...part, readings: judgement.readings.map((found) => cut(found, Object.keys(found), part)) };
    }),
  );
}

function canadianCase(random: SeededRandom): Case {
  // A list of one cycle leaves `laterCycle` undefined, and with it `cycleSwitch`: that driver
  // keeps his cycle throughout.
  const [cycle, laterCycle] = random.pick([['CS1'], ['CS2'], ['CN1'], ['CS1', 'CS2'], ['CS2', 'CS1']] as const);
  const fortnight = randomFortnight(random, { year: 2025, hasWaitingTime: false });
  const cycleSwitch = laterCycle && { minute: randomMinute(random, fortnight), cycle: laterCycle };
  // Places of days, counted from the date on which the fortnight starts. If work begins on 10
  // June, the start is on 8 June: place 2 is the first day of work, and place 15 is 23 June, the
  // last before the closing rest.
  const deferringDays = new Set(Array.from({ length: random.pick([0, 1, 5]) }, () => random.integer(0, 15)));
  const maySplit = random.integer(1, 3) > 1;
  // Times with a codriver last up to 5000 minutes, some 83 hours. They may overlap each other or
  // run past the end.
  const team = Array.from({ length: random.integer(0, 3) }, () => randomMinute(random, fortnight)).map((start) => ({
    start,
    end: start + random.integer(1, 5000),
  }));
  const firstDay = newCivilDateFromTime(fortnight.startMs, zone);
  const successors = cycleSwitch
    ? [{ ...sampleRulesets[cycleSwitch.cycle], CreatedAtMs: instantIn(fortnight, cycleSwitch.minute) }]
    : [];
  // Each choice is told twice, to the engine as rulesets, charts, codrivers and a flag, and to the
  // slow rules as plain values. A change to one side needs the same change to the other, or the
  // comparison fails without a difference in the rules.
  return {
    fortnight,
    driver: {
      rulesets: [sampleRulesets[cycle], ...successors],
      certifications: [...deferringDays].map((place) =>
        sampleChart(firstDay.addDays(place).dayStartMs(zone), { DeferOffDutyEnabled: true }),
      ),
      codrivers: team.map(({ start, end }) => sampleCodriver(instantIn(fortnight, start), instantIn(fortnight, end))),
      flags: { ...lawFlags, SplitSleeperRulesEngineEnabled: maySplit },
    },
    judgements: judgeCanadianDriver({
      ...fortnight,
      terminalZone: zone,
      cycle,
      cycleSwitch,
      deferringDays,
      maySplit,
      team,
    }),
  };
}

/** A minute after the rest with which the fortnight begins. */
function randomMinute(random: SeededRandom, { statuses }: Fortnight): number {
  // The first 34 hours are off duty, so the earliest minute drawn is 2040 or later, and a switch
  // is not mistaken for a missing one by a test for truth.
  return random.integer(statuses.findIndex(isOnDuty), statuses.length - 1);
}

/**
 * Counts elapsed minutes and not the clock on the wall, so a change of the clocks needs no
 * correction.
 */
function instantIn({ startMs }: Fortnight, minute: number): number {
  return startMs + minute * MILLISECONDS_IN_MINUTE;
}

/**
 * The keys are the names that `compareFortnight` accepts. A new kind of case only needs an entry
 * here.
 */
const laws = { usProperty: americanCase, canada: canadianCase, border: borderCase } as const;

export type RulesName = keyof typeof laws;

/** Undefined when both find the same violations, else the log and what each of them finds. */
export function compareFortnight(rules: RulesName, seed: number): string | undefined {
  // All draws come from this one generator, in a fixed order. Adding or moving a draw gives every
  // seed another case, and seeds noted earlier no longer bring back theirs.
  const { fortnight, driver, judgements } = laws[rules](seededRandom(seed));
  const engine = judgeByEngine(fortnight, driver);
  const differences = judgements.flatMap((judgement) => {
    // The first reading names the types to compare, so all readings of a judgement must name the
    // same ones. What the engine finds of other types is ignored.
    const [anyReading = {}] = judgement.readings;
    const found = cut(engine, Object.keys(anyReading), judgement);
    // As text, the order of keys counts too. `found` keeps the order of `AlertTypes`, which the
    // readings have to share.
    if (judgement.readings.some((reading) => JSON.stringify(reading) === JSON.stringify(found))) return [];
    return [
      `engine finds ${format(found, fortnight)}`,
      ...judgement.readings.map((reading) => `the law finds ${format(reading, fortnight)}`),
    ];
  });
  if (differences.length === 0) return undefined;
  return [`seed ${seed}: ${JSON.stringify(driver)}`, ...formatLogs(fortnight.logs), ...differences].join('\n');
}

function judgeByEngine({ logs, startMs, endMs }: Fortnight, driver: SampleDriver): Violations {
  const { Detail } = logsDetailedHistory(...sampleArguments(logs, endMs, { ...driver, zone }));
  const alerts = (Detail ?? []).flatMap((day) => day.Alerts);
  // Each type gets an entry, if only an empty list, so that finding nothing equals a reading that
  // lists no minutes.
  return Object.fromEntries(
    Object.values(AlertTypes).map((type) => {
      const ranges = alerts.filter(({ Type }) => Type === type).flatMap(({ AlertRanges }) => AlertRanges);
      // Minutes are joined as the engine gives them, neither sorted nor freed of duplicates, so
      // overlapping ranges show up as a difference.
      return [type, ranges.flatMap(({ StartMs, EndMs }) => minutesBetween(StartMs - startMs, EndMs - startMs))];
    }),
  );
}

/**
 * The end is excluded: 0 to 180000 gives 0, 1 and 2. A range that starts within a minute gives
 * fractions, such as 1.5 for 90000, which match no whole minute.
 */
function minutesBetween(fromMs: number, toMs: number): readonly number[] {
  const minutes: number[] = [];
  for (let ms = fromMs; ms < toMs; ms += MILLISECONDS_IN_MINUTE) minutes.push(ms / MILLISECONDS_IN_MINUTE);
  return minutes;
}

/**
 * Keeps the order of the types. A type that `violations` lacks stays absent and is not added as an
 * empty list.
 */
function cut(violations: Violations, types: readonly string[], { start, end }: Stretch): Violations {
  const kept = Object.entries(violations).filter(([type]) => types.includes(type));
  return Object.fromEntries(
    kept.map(([type, minutes]) => [type, minutes.filter((minute) => minute >= start && minute < end)]),
  );
}

function randomFortnight(
  random: SeededRandom,
  { year, hasWaitingTime }: { year: number; hasWaitingTime: boolean },
): Fortnight {
  // Any day of a year, so that some fortnights have a day of 23 or 25 hours.
  const firstDayMs = addCalendarDays(instantOf(`${year}-01-01`, zone), random.integer(0, 364), zone);
  const startMs = firstDayMs - 34 * MILLISECONDS_IN_HOUR;
  // Calendar days and not 14 times 24 hours, so the closing rest begins at midnight even after a
  // change of the clocks. A usual fortnight has 2040 + 20160 + 600 = 22800 minutes, and one with a
  // change has 60 more or fewer.
  const lastRestMs = addCalendarDays(firstDayMs, 14, zone);
  const endMs = lastRestMs + 10 * MILLISECONDS_IN_HOUR;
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
    // Fills the minutes up to the next log. Logs at 0 and 120 minutes give the first one places 0
    // to 119. Of two logs at one time the earlier adds nothing, so the later counts.
    while (startMs + statuses.length * MILLISECONDS_IN_MINUTE < untilMs) statuses.push(State);
  }
  return { logs, statuses, startMs, endMs };
}

/** Mostly within the limits, or a minute beyond them. */
function randomWork(random: SeededRandom, fromMs: number, toMs: number): readonly EngineLog[] {
  const logs: EngineLog[] = [];
  // Minutes since the last long rest, short rests included.
  let sinceLongRest = 0;
  for (let ms = fromMs; ms < toMs; ) {
    // The limit is drawn anew at each step: no long rest is due before 240 minutes, and one is
    // certain from 900 on.
    const isLongRestDue = sinceLongRest >= random.integer(4, 15) * 60;
    const isWork = !isLongRestDue && random.integer(1, 100) <= 70;
    const status = random.pick(isWork ? workStatuses : isLongRestDue ? longRestStatuses : restStatuses);
    const usual = random.pick(isWork ? workLengths : isLongRestDue ? longRests : shortRests);
    // A usual 30 becomes 29, 30 or 31, or up to an hour more, which tries both sides of a limit.
    // The shortest result is 14, so the loop always moves on.
    const length = usual + random.pick([-1, 0, 0, 1, random.integer(0, 60)]);
    logs.push(sampleLog(ms, status));
    ms += length * MILLISECONDS_IN_MINUTE;
    sinceLongRest = isLongRestDue ? 0 : sinceLongRest + length;
  }
  return logs;
}

/**
 * In these lists a repeated entry is drawn more often.
 */
const workStatuses = [DutyStatusId.Driving, DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove];
const restStatuses = [DutyStatusId.OffDuty, DutyStatusId.SleeperBerth, DutyStatusId.PersonalConveyance];
const longRestStatuses = [DutyStatusId.OffDuty, DutyStatusId.SleeperBerth, DutyStatusId.SleeperBerth];
const workLengths = [15, 60, 120, 180, 300, 480];
const shortRests = [15, 30, 120, 180];
/**
 * In minutes, from 2 hours to 36. The shorter ones can form parts of a split rest, and 2040 is
 * exactly the 34 hours of a restart, which one minute less misses.
 */
const longRests = [120, 180, 240, 300, 420, 420, 480, 600, 600, 600, 2040, 2160];

/** `randomHosLogs` on whole minutes, in the statuses that 395.2 knows. */
function randomHosLogsOfMinutes(random: SeededRandom, fromMs: number, toMs: number): readonly EngineLog[] {
  // Rounding down puts each log on the grid of `statuses`. Two logs can then share a minute, and
  // the later one gives its status.
  return randomHosLogs(random, fromMs, toMs).map((log) => ({
    ...log,
    LogMs: log.LogMs - (log.LogMs % MILLISECONDS_IN_MINUTE),
    State: log.State === DutyStatusId.Disconnected ? DutyStatusId.OffDuty : log.State,
  }));
}

function format(violations: Violations, { startMs }: Fortnight): string {
  const time = (minute: number) => formatDateTime(startMs + minute * MILLISECONDS_IN_MINUTE, 'YYYY-MM-DD HH:mm', zone);
  const types = Object.entries(violations).map(([type, minutes]) => {
    // A run begins where the minute before is missing and ends where the next is. 5, 6, 7 and 10
    // give the starts 5 and 10 and the ends 7 and 10, printed as 5 to 8 and 10 to 11.
    const first = minutes.filter((minute) => !minutes.includes(minute - 1));
    const last = minutes.filter((minute) => !minutes.includes(minute + 1));
    return `${type}: ${first.map((minute, i) => `${time(minute)} to ${time((last[i] ?? 0) + 1)}`).join(', ') || 'none'}`;
  });
  return types.join('; ');
}

/** The notation of the scenarios, a line for each date. */
function formatLogs(logs: readonly EngineLog[]): readonly string[] {
  const names = new Map(Object.entries(statusesByName).map(([name, status]) => [status, name]));
  const dates = new Set(logs.map(({ LogMs }) => formatDateTime(LogMs, 'YYYY-MM-DD', zone)));
  return [...dates].map((date) => {
    // Keeps the order of the array, so the marks of a border case stand after the other logs of
    // their date.
    const ofDate = logs.filter(({ LogMs }) => formatDateTime(LogMs, 'YYYY-MM-DD', zone) === date);
    return `log    ${date}: ${ofDate.map(({ LogMs, State }) => `${formatDateTime(LogMs, 'HH:mm', zone)} ${names.get(State)}`).join(', ')}`;
  });
}
