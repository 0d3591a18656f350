/**
 * A driver with a random past, at a random minute of it. The driver's phone online, the same phone restarted without a
 * network, the manager's page and the engine, which is told of the driver here in its own words, must read the same
 * hours.
 */
import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import {
  MILLISECONDS_IN_DAY,
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
} from '#core/time/time_constants.ts';
import {
  selectDriverHosEldCalculationResultsForCurrentDriver,
  selectDriverHosEldCurrentStateSummaryForCurrentDriver,
} from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import {
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosSummaryTimeUntilBreakMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { Alert, EngineArguments, HosCurrentStateSummary } from '#hos_engine/hos_engine_types.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { OFF_DUTY_ID, toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { ExemptionTypeAdverseWeather, ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { ownerOf } from '#local/cloud/hours/hours_settings.ts';
import { standingOf } from '#local/cloud/hours/standings.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import {
  instantOf,
  sampleArguments,
  sampleChart,
  sampleClaim,
  sampleLog,
  sampleRulesets,
} from '../hours/hos_scenarios.ts';
import { recordHours } from '../hours/hours_stories.ts';
import { randomHosLogs } from '../hours/random_hos_logs.ts';

/**
 * The id is used for the owner of the rows, for the engine's DriverId and for the manager's
 * standing, while recordHours and signIn name the same driver as 'maria'. Change one and the
 * others must follow.
 */
const { maria } = demoDrivers;
/**
 * Bounds everything random: entries, hourly marks, claims, the flagged day and the change of cycle
 * all fall within these twelve days before nowMs.
 */
const PAST_DAYS = 12;
const places = [
  { locState: 'IL', locLat: 41 },
  { locState: 'ND', locLat: 47 },
  { locState: 'MB', locLat: 50 },
  { locState: 'SK', locLat: 55 },
] as const;
/**
 * The flags that stay the same in each run; record adds the one that is drawn. The engine gets its
 * own list in askEngine, under other names, so a change here may need one there.
 */
const flags = {
  hasIndependentDriveShiftClocks: true,
  hasSubOneMinuteSegmentFilterDisabled: false,
  hasUsShortHaulEnabled: false,
  hasUsShortHaulAutoRerunEnabled: false,
  hasSplitSleeperRulesEngineEnabled: false,
};

/** What is recorded of the driver. */
interface Past {
  /**
   * A whole minute. The phone is opened 55 seconds before it, and the drawn claims and changes lie
   * at least two minutes before it, so none of them is in the phone's future.
   */
  readonly nowMs: number;
  /**
   * A mark is an hourly row between the driver's own entries. Its dutyStatus is off duty whatever
   * he was doing, so it must not be read as a change of status.
   */
  readonly logs: readonly (HosLog & { readonly isMark: boolean })[];
  /**
   * A withdrawn claim is stored with a deletion time one millisecond after it was made. The engine
   * isn't told of it at all, so the phone has to ignore it by itself.
   */
  readonly claims: readonly { readonly typeId: number; readonly atMs: number; readonly isWithdrawn: boolean }[];
  /** The terminal's zone and the hour at which his days begin, before the office changed them and since. */
  readonly days: readonly [Days, Days];
  /**
   * Written as YYYY-MM-DD, in the zone that held before the office changed it.
   */
  readonly flaggedDate: string;
  /**
   * Undefined when the driver never changes to cycle 2, which is so in about half of the runs.
   */
  readonly cycleTwoFromMs: number | undefined;
  readonly isOncePerCycle: boolean;
}

interface Days {
  readonly timezone: string;
  readonly eldDayStartHour: 0 | 12;
}

/**
 * The names say Ms, but what inMinutes returns under them is whole minutes. Only its argument is
 * in milliseconds.
 */
type Clocks = Readonly<
  Pick<HosCurrentStateSummary, 'DriveRemainingMs' | 'ShiftRemainingMs' | 'CycleRemainingMs' | 'TimeUntilBreakMs'>
>;

/**
 * Draws a past, records it for the cloud, asks the engine, then compares phone, manager and
 * restarted phone with that one answer. It rejects at the first that differs. The records must be
 * there before the app starts and signs in, since the first reading comes only three seconds
 * later.
 */
export async function runClocks(seed: number, tell: (text: string) => void = () => {}): Promise<void> {
  const past = makePast(seededRandom(seed));
  // The time left is cut to the minute, so for most of a minute all must read the same.
  const { app, close } = openDriverApp(past.nowMs - 55 * MILLISECONDS_IN_SECOND);
  try {
    record(past);
    const engine = askEngine(past);
    // Told before the first comparison, so that a failing seed still shows its past and what the
    // engine expected.
    tell(JSON.stringify({ ...past, engine: engine.clocks }, undefined, 1));
    await app.start();
    await app.signIn('maria');
    await app.pass(3 * MILLISECONDS_IN_SECOND);
    assert.deepEqual(readPhone(app), engine, 'the phone');
    const { summary } = standingOf(maria);
    const { DriveRemainingMs, ...others } = engine.clocks;
    // Only -1 here lets the driving time be compared with the manager's. With any other value the
    // engine's own minutes are turned back into milliseconds and compared with themselves, so that
    // only the other three clocks are tested.
    const { OnDutyRemainingMs } = app.select(selectDriverHosEldCurrentStateSummaryForCurrentDriver) ?? {};
    assert.deepEqual(
      inMinutes({
        // In Canada the day has a limit of its own, which the stories look at.
        DriveRemainingMs:
          OnDutyRemainingMs === -1 ? summary.shiftDriveRemainingMs : DriveRemainingMs * MILLISECONDS_IN_MINUTE,
        ShiftRemainingMs: summary.shiftRemainingMs,
        CycleRemainingMs: summary.cycleRemainingMs,
        TimeUntilBreakMs: summary.timeUntilBreakMs,
      }),
      { DriveRemainingMs, ...others },
      'the manager',
    );
    // The network goes first, so that the new life of the app can't fetch the hours again and has
    // to work from what the phone has stored.
    app.goOffline();
    await app.restart();
    await app.pass(MILLISECONDS_IN_SECOND);
    assert.deepEqual(readPhone(app), engine, 'the restarted phone');
  } finally {
    await close();
  }
}

/**
 * The order of the draws is part of the result: one more or one moved changes everything drawn
 * after it, and a known seed then stands for another past.
 */
function makePast(random: SeededRandom): Past {
  const days = (): Days => ({
    timezone: random.pick(['America/Chicago', 'America/New_York', 'America/Los_Angeles']),
    eldDayStartHour: random.pick([0, 0, 12]),
  });
  const before = days();
  // The range runs from early March into November 2024, so the twelve days may include either
  // change of the clocks in the American zones.
  const nowMs = instantOf('2024-03-05') + random.integer(0, 250 * 24 * 60) * MILLISECONDS_IN_MINUTE;
  const fromMs = nowMs - PAST_DAYS * MILLISECONDS_IN_DAY;
  const instant = () => fromMs + random.integer(0, PAST_DAYS * 24 * 60 - 2) * MILLISECONDS_IN_MINUTE;
  const entries = randomHosLogs(random, fromMs, nowMs - MILLISECONDS_IN_MINUTE).map(({ LogMs, State }) => ({
    atMs: floorMinutes(LogMs),
    dutyStatus: toDutyStatusId(State),
    isMark: false,
  }));
  // With twelve days these are 287 marks, the first at fromMs and the last two hours before nowMs.
  const hours = Array.from({ length: PAST_DAYS * 24 - 1 }, (_, hour) => fromMs + hour * MILLISECONDS_IN_HOUR);
  const marks = hours.map((atMs) => ({ atMs, dutyStatus: OFF_DUTY_ID, isMark: true }));
  // A mark gives way to an entry of the same minute. This works because entries are cut to the
  // minute and marks already stand on whole ones.
  const taken = new Set(entries.map(({ atMs }) => atMs));
  // Carried from row to row after sorting, so the driver stays where he is until a new place is
  // drawn, at about one row in thirty. Mapping before sorting would scatter the places over time.
  let place: (typeof places)[number] = places[0];
  return {
    nowMs,
    logs: [...entries, ...marks.filter(({ atMs }) => !taken.has(atMs))]
      .sort((a, b) => a.atMs - b.atMs)
      .map(({ atMs: logAtMs, dutyStatus, isMark }) => {
        // Borders are crossed between entries more often than at one.
        if (random.integer(1, 30) === 1) place = random.pick(places);
        return { ...place, locLng: -90, logAtMs, dutyStatus, isMark };
      }),
    claims: Array.from({ length: random.integer(0, 4) }, () => ({
      typeId: random.pick([ExemptionTypeBigDay, ExemptionTypeAdverseWeather]),
      atMs: instant(),
      isWithdrawn: random.integer(1, 4) === 1,
    })),
    days: [before, random.integer(1, 2) === 1 ? days() : before],
    flaggedDate: newCivilDateFromTime(instant(), before.timezone).format('YYYY-MM-DD'),
    cycleTwoFromMs: random.integer(1, 2) === 1 ? instant() : undefined,
    isOncePerCycle: random.integer(1, 2) === 1,
  };
}

/**
 * The settings hold the new zone and day start, while the flagged day's chart is still made with
 * the old ones. The phone has to bring the two together.
 */
function record({ logs, claims, days: [before, since], flaggedDate, cycleTwoFromMs, isOncePerCycle }: Past): void {
  const owner = ownerOf(maria);
  recordHours({
    driver: 'maria',
    log: [],
    settings: { ...since, canadaHosEnabled: true },
    flags: { ...flags, hasDriverCanOnlyClaimBigDayExemptionOncePerCycleEnabled: isOncePerCycle },
    records: () => ({
      hosLogs: logs.map(({ isMark, ...log }, i) => ({
        ...log,
        ...owner,
        id: i + 1,
        logType: isMark ? LOG_TYPE.IMPLICIT_INTERMEDIATE : LOG_TYPE.EXPLICIT_DUTY_CHANGE,
        eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE,
      })),
      hosCharts: [
        {
          ...newMaterializedDriverHosChartFragment(dateOf(flaggedDate), before.timezone, before.eldDayStartHour),
          adverseWeatherEnabled: true,
        },
      ],
      exemptionClaimEvents: claims.map(({ typeId, atMs, isWithdrawn }, i) => ({
        ...owner,
        exemptionTypeId: typeId,
        appliesAtMs: atMs,
        clientCreatedAtMs: atMs,
        ...(isWithdrawn && { clientDeletedAtMs: atMs + 1 }),
        remark: '',
        uuid: String(i),
      })),
      cycleChanges: cycleTwoFromMs ? [{ atMs: cycleTwoFromMs, cycleNumber: 2 }] : [],
      operatingZoneChangedPromptEvents: [],
    }),
  });
}

/** Asks the engine about the same past, in its own words. */
function askEngine(past: Past) {
  const { nowMs, logs, claims, flaggedDate, cycleTwoFromMs } = past;
  const [, { timezone, eldDayStartHour }] = past.days;
  const date = dateOf(flaggedDate);
  // The flagged date is laid out by the new zone and start hour, although its chart was recorded
  // under the old ones: the flag is expected to stay with the date.
  const startMs = date.dayStartMs(timezone, eldDayStartHour);
  // Holds until the first entry, so marks before it count as off duty.
  let status: number = OFF_DUTY_ID;
  // Without a change of cycle this is the one ruleset for CS. With a change it is passed as
  // deleted, next to a copy created at the moment of the change.
  const south = { ...sampleRulesets.CS1, BoundingUsState: 'CS', DriverId: maria };
  // The engine's now is the 15th second of the minute in which the phone is opened at the 5th.
  // Entries lie on whole minutes, so both should cut to the same minutes left.
  const args: EngineArguments = sampleArguments(
    logs.map(({ logAtMs, isMark, dutyStatus = OFF_DUTY_ID, locState = '', locLat }) => {
      // A mark takes over the status of the last entry. After driving from 08:10, the mark of
      // 09:00 is passed as driving, though its row says off duty.
      if (!isMark) status = dutyStatus;
      return sampleLog(logAtMs, status, { GeoState: locState, Lat: locLat ?? 0 });
    }),
    nowMs - 45 * MILLISECONDS_IN_SECOND,
    {
      zone: timezone,
      metadata: { DayStartHour: eldDayStartHour },
      rulesets: [
        sampleRulesets.US70,
        { ...south, Deleted: cycleTwoFromMs !== undefined },
        ...(cycleTwoFromMs ? [{ ...south, Cycle: 10_001, Restart: 5, CreatedAtMs: cycleTwoFromMs }] : []),
      ],
      certifications: [
        { ...sampleChart(startMs, { AdverseWeatherEnabled: true }), EndMs: date.dayEndMs(timezone, eldDayStartHour) },
      ],
      exemptionClaims: claims
        .filter(({ isWithdrawn }) => !isWithdrawn)
        .map(({ typeId, atMs }) => sampleClaim(typeId, atMs)),
      flags: {
        DailyOffDutyRuleEnabled: true,
        CanadaHOSHistoricRulesetsEnabled: true,
        HasReturnToIntrastateAfterCycleResetEnabled: true,
        DriverCanOnlyClaimBigDayExemptionOncePerCycle: past.isOncePerCycle,
        ShiftBasedBigDayExemption: true,
        CaliforniaMealbreakEnabled: true,
        CanadaCycle2RuleEnabled: true,
        Canada24HourBreakEnabled: ['MB', 'SK'].includes(logs.at(-1)?.locState ?? ''),
        AddNonCoreHoursToDailyNonResetHoursEnabled: true,
      },
    },
  );
  const { Summary, Detail, Err } = logsDetailedHistory(...args);
  // Without a result there is nothing to compare with, so the run ends with the engine's own
  // message.
  if (!Summary || !Detail) throw new Error(Err?.message);
  return { clocks: inMinutes(Summary), violations: describe(Detail.flatMap(({ Alerts }) => Alerts)) };
}

/**
 * A clock the phone doesn't have becomes NaN, which differs from any real number of minutes, so a
 * missing result fails the comparison instead of passing for zero.
 */
function readPhone(app: DriverApp) {
  const { detailedHistory = [] } = app.select(selectDriverHosEldCalculationResultsForCurrentDriver) ?? {};
  return {
    clocks: inMinutes({
      DriveRemainingMs: app.select(selectDriverHosSummaryDriveTimeRemainingMs) ?? NaN,
      ShiftRemainingMs: app.select(selectDriverHosSummaryShiftTimeRemainingMs) ?? NaN,
      CycleRemainingMs: app.select(selectDriverHosSummaryCycleTimeRemainingMs) ?? NaN,
      TimeUntilBreakMs: app.select(selectDriverHosSummaryTimeUntilBreakMs) ?? NaN,
    }),
    violations: describe(detailedHistory.flatMap(({ Alerts }) => Alerts)),
  };
}

function inMinutes({ DriveRemainingMs, ShiftRemainingMs, CycleRemainingMs, TimeUntilBreakMs }: Clocks): Clocks {
  // Rounds down below zero, too: 90 seconds give 1, and 30 seconds over the limit give -1, not 0.
  const minutes = (ms: number) => Math.floor(ms / MILLISECONDS_IN_MINUTE);
  return {
    DriveRemainingMs: minutes(DriveRemainingMs),
    ShiftRemainingMs: minutes(ShiftRemainingMs),
    CycleRemainingMs: minutes(CycleRemainingMs),
    TimeUntilBreakMs: minutes(TimeUntilBreakMs),
  };
}

/** Each violation by its start, since the last one goes on growing. */
function describe(alerts: readonly Alert[]): readonly string[] {
  // One text for each range, sorted because the order of the alerts doesn't matter here. Doubles
  // are kept, so a violation reported twice on one side only is a difference.
  return alerts
    .filter(({ Type }) => Type !== AlertTypes.UNSUBMITTED_LOGS)
    .flatMap(({ Type, AlertRanges }) => AlertRanges.map(({ StartMs }) => `${Type} ${new Date(StartMs).toISOString()}`))
    .sort();
}

function dateOf(text: string) {
  // Date.parse reads a bare date as midnight UTC, so it must be read back in UTC. In Chicago,
  // 2024-03-05 would become 4 March.
  return newCivilDateFromTime(Date.parse(text), 'UTC');
}
