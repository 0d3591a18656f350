/*
 * Runs the engine on small written-out logs and checks the clocks, violations, rule ranges and
 * daily sums that it answers with. Most tests go the same way: parseLog or sampleLog makes the
 * logs, a SampleDriver holds whatever differs from the defaults, and calculate turns both into the
 * engine's arguments and unpacks the answer. Times are wall-clock text that instantOf reads in the
 * driver's zone. The expected totals can be worked out by hand from the log of each case, so a
 * changed time in a shared log moves the results of several cases at once.
 */
import { describe, expect, test } from 'vitest';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  getAvailableExemptionTypes,
  logsDetailedHistory,
  shiftSettingForShiftTypeAndTimeMs,
} from '#hos_engine/hos_engine.ts';
import type {
  EngineCertification,
  EngineExemptionClaim,
  EngineLog,
  EngineOperatingZoneChange,
} from '#hos_engine/hos_engine_types.ts';
import { cycleSources, shiftCountings } from '#hos_engine/regulation_constants.ts';
import { CycleSettings } from '#hos_rules/cycle_constants.ts';
import { ShiftSettings } from '#hos_rules/shift_constants.ts';
import type { SampleDriver } from '#test/hours/hos_scenarios.ts';
import {
  formatHours,
  instantOf,
  parseLog,
  sampleArguments,
  sampleChart,
  sampleLog,
  sampleRuleset,
  sampleRulesets,
} from '#test/hours/hos_scenarios.ts';

const { US60, US70, CS1, CS2, HAUL70, TX70 } = sampleRulesets;
/**
 * The bounding state is what the engine looks up by the jurisdiction of the logs. For a Canadian
 * province that is 'CS' or 'CN', depending on the latitude, and not the province's own code.
 */
const intrastate = { ...TX70, BoundingUsState: 'TX' };
const south = { ...CS1, BoundingUsState: 'CS' };
const north = { ...sampleRulesets.CN1, BoundingUsState: 'CN' };

/**
 * The engine reports a failure in its answer instead of throwing. This throws it again, so that a
 * test with bad input stops with the engine's message and not with a puzzling comparison. The
 * current time is read in the driver's zone, like his logs.
 */
function calculate(logs: readonly EngineLog[], now: string, driver: SampleDriver = {}) {
  const result = logsDetailedHistory(...sampleArguments(logs, instantOf(now, driver.zone), driver));
  if (!result.Summary || !result.Detail) throw new Error(result.Err?.message);
  return { summary: result.Summary, days: result.Detail };
}

/** '1: 2:00' for two hours of the violation 1; certification is left out. */
function violationsOf(days: ReturnType<typeof calculate>['days']): string {
  // Alerts are listed day by day, so one kind of violation that lasts over several days appears
  // once for each of them, in order of time.
  const alerts = days.flatMap((day) => day.Alerts).filter((alert) => alert.Type !== 300);
  return alerts.map((alert) => `${alert.Type}: ${formatHours(alert.TotalTimeMs)}`).join(', ');
}

/**
 * Driver 7 comes back in the exemptions of a shift, which tells such a claim from one that the
 * engine derives from a chart: that one has driver 0.
 */
function claim(at: string, ExemptionTypeId: number, zone?: string): EngineExemptionClaim {
  const AppliesAtMs = instantOf(at, zone);
  return { AppliesAtMs, ClientCreatedAtMs: 0, DriverId: 7, ExemptionTypeId, OrgId: 1, Remark: '', Uuid: '' };
}

function chart(date: string, differences: Partial<EngineCertification>, zone?: string): EngineCertification {
  return sampleChart(instantOf(date, zone), differences);
}

/**
 * A latitude of 0 counts as unknown and not as a way back south, so each change made here is a
 * question about going north. Without a time of confirmation an accepted change would count from
 * the beginning of the visit. DriverAction 1 is still pending and 2 is accepted; another value,
 * such as 3, leaves the driver under the southern rules.
 */
function zoneChange(at: string, DriverAction: number, confirmedAt?: string): EngineOperatingZoneChange {
  return {
    OrgId: 1,
    DriverId: 7,
    VehicleId: 0,
    OperatingZoneChangedAtMs: instantOf(at),
    PromptShownAtMs: 0,
    PromptConfirmedAtMs: confirmedAt ? instantOf(confirmedAt) : 0,
    NewGeolocation: '',
    OldGeolocation: '',
    LocLatitude: 0,
    LocLongitude: 0,
    DriverAction,
  };
}

test('every shift and cycle of the tables says where it comes from', () => {
  // The keys are compared as whole lists, so an entry that is added to one table and forgotten in
  // the other fails here.
  expect(Object.keys(shiftCountings)).toEqual(Object.keys(ShiftSettings));
  expect(Object.keys(cycleSources)).toEqual(Object.keys(CycleSettings));
});

describe('which ruleset governs', () => {
  // Status 2 is driving. The default latitude of 0 lies south of the 60th parallel, and outside
  // Canada it plays no part.
  const at = (time: string, GeoState: string, Lat = 0) => sampleLog(instantOf(time), 2, { GeoState, Lat });

  // In the first case the driver is back in Texas on 5 March, and eight calendar days later is 13
  // March at 00:00. In the second he goes off duty on 5 March at 18:00, and a restart of 34 hours
  // is complete on 7 March at 04:00, which comes earlier and therefore counts. The spaces around
  // OK have to be trimmed off before the states are compared.
  test.each<[string, EngineLog[], SampleDriver, string[]]>([
    [
      "a state's own rules come back eight days after a trip out of it",
      [at('2025-03-03 08:00', 'TX'), at('2025-03-04 08:00', ' OK '), at('2025-03-05 09:00', 'TX')],
      { rulesets: [US70, intrastate] },
      ['TX', '2025-03-04 08:00', '', '2025-03-13 00:00', 'TX'],
    ],
    [
      'or, for carriers that read it so, once the cycle has restarted',
      [
        at('2025-03-03 08:00', 'TX'),
        at('2025-03-04 08:00', 'OK'),
        at('2025-03-05 09:00', 'TX'),
        sampleLog(instantOf('2025-03-05 18:00'), 0),
      ],
      { rulesets: [US70, intrastate], flags: { HasReturnToIntrastateAfterCycleResetEnabled: true } },
      ['TX', '2025-03-04 08:00', '', '2025-03-07 04:00', 'TX'],
    ],
    [
      'north of 60 degrees the northern rules wait for the driver to accept them',
      [at('2025-03-03 08:00', 'BC', 58), at('2025-03-04 08:00', 'BC', 60.5), at('2025-03-04 12:00', 'YT', 61)],
      { rulesets: [US70, south, north], operatingZoneChanges: [zoneChange('2025-03-04 08:00', 1)] },
      ['CS'],
    ],
    [
      'also when a mark from before the log that the driver was asked about comes late',
      [at('2025-03-03 08:00', 'BC', 58), at('2025-03-04 07:00', 'BC', 60.5), at('2025-03-04 08:00', 'YT', 61)],
      { rulesets: [US70, south, north], operatingZoneChanges: [zoneChange('2025-03-04 08:00', 3)] },
      ['CS'],
    ],
    [
      'the driver’s answer is for one visit',
      [
        at('2025-03-03 08:00', 'BC', 58),
        at('2025-03-04 07:00', 'BC', 60.5),
        at('2025-03-05 07:00', 'BC', 58),
        at('2025-03-06 07:00', 'BC', 60.5),
      ],
      {
        rulesets: [US70, south, north],
        operatingZoneChanges: [
          zoneChange('2025-03-04 08:00', 2, '2025-03-04 08:30'),
          zoneChange('2025-03-06 07:00', 3),
        ],
      },
      ['CS', '2025-03-04 08:30', 'CN', '2025-03-05 07:00', 'CS'],
    ],
    [
      'without a prompt they count at once',
      [at('2025-03-03 08:00', 'BC', 58), at('2025-03-04 08:00', 'BC', 60.5)],
      { rulesets: [US70, south, north] },
      ['CS', '2025-03-04 08:00', 'CN'],
    ],
    [
      'a history gives each ruleset its time, and a deleted one none after its successor',
      [at('2025-03-03 08:00', 'TX')],
      {
        rulesets: [
          US70,
          { ...intrastate, Deleted: true, CreatedAtMs: 1 },
          { ...intrastate, Deleted: true, CreatedAtMs: instantOf('2025-03-05 00:00') },
        ],
        flags: { CanadaHOSHistoricRulesetsEnabled: true },
      },
      ['TX', '2025-03-05 00:00', ''],
    ],
  ])('%s', (_, logs, driver, expected) => {
    // With one answer for each visit, the acceptance at 08:30 on 4 March starts the northern rules
    // at that moment and not at the crossing at 07:00. The visit of 6 March looks only at changes
    // after the last southern log, finds the refusal and stays southern. Neighboring ranges with
    // the same rules are joined, which is why a refused visit leaves no trace in the list.
    const { RuleRanges } = calculate(logs, '2025-03-20 08:00', driver).summary;
    // The first range starts at 0 and is written as its state alone; each later one is written as
    // its start and its state.
    const written = RuleRanges.flatMap(({ StartMs, Key }) =>
      StartMs === 0 ? [Key.GeoState] : [StartMs, Key.GeoState],
    );
    // Only the times contain a colon, which tells them from the state codes; the default ruleset
    // is the empty text.
    expect(written).toEqual(expected.map((part) => (part.includes(':') ? instantOf(part) : part)));
  });

  // In the first case three rulesets belong to driver 7. The deleted one gives way at its
  // successor's creation, and of the two that are left the later in the list wins, which makes it
  // 60 hours and not the 70 of the Texas one.
  test.each<[string, SampleDriver, string]>([
    [
      'the last in the list, also with a history',
      {
        rulesets: [
          { ...US70, DriverId: 7, CreatedAtMs: 1, Deleted: true },
          { ...US70, DriverId: 7, CreatedAtMs: 1, BoundingUsState: 'TX' },
          { ...US60, DriverId: 7, CreatedAtMs: 2 },
        ],
        flags: { CanadaHOSHistoricRulesetsEnabled: true },
      },
      '60:00',
    ],
    ['that of short haul, where there is no other', { rulesets: [HAUL70] }, '70:00'],
  ])('which default counts: %s', (_, driver, cycle) => {
    // Without logs nothing has been worked, so the remaining time is the whole cycle and shows
    // which ruleset was chosen.
    expect(formatHours(calculate([], '2025-03-04 18:30', driver).summary.CycleRemainingMs)).toBe(cycle);
  });

  test('hours count wherever they were worked, violations only under the rules that govern', () => {
    const logs = [
      sampleLog(instantOf('2025-03-04 06:00'), 2, { GeoState: 'TX' }),
      sampleLog(instantOf('2025-03-04 17:30'), 2, { GeoState: 'OK' }),
    ];
    // Driving goes on from 06:00 without a stop, so 11 hours are used up at 17:00. The federal
    // rules govern only from 17:30, and of the time over the limit they count the hour up to
    // 18:30. The hours driven in Texas still use up the federal limit.
    const { days } = calculate(logs, '2025-03-04 18:30', { rulesets: [{ ...US70, Restbreak: 3 }, intrastate] });
    // Texas allows 12 hours of driving, the federal rules that count from the border on 11.
    expect(violationsOf(days)).toBe('2: 1:00, 100: 3:30');
  });
});

describe('exemptions', () => {
  // By 20:00 this shift holds ten hours of driving, four and six, which leaves one of eleven. A
  // window of 14 hours from 05:00 ends at 19:00 and one of 16 hours at 21:00; the hour off at
  // 13:00 doesn't stop it.
  const longDay = parseLog('2025-03-04: 05:00 ON, 09:00 D, 13:00 OFF, 14:00 D');
  // The shift runs over midnight, and its 14 hours end at 06:00, one hour before the last drive
  // does. A flag on the chart of 4 March must reach back to it, since the next shift could begin
  // only at the present moment. On 5 March there is no work, so the flag there is for the shift to
  // come, and the old violation stays.
  const lateShift = [
    ...parseLog('2025-03-03: 16:00 ON, 20:00 D'),
    ...parseLog('2025-03-04: 01:00 OFF, 01:30 D, 07:00 OFF'),
  ];
  const twoLongDays = ['2025-03-03', '2025-03-05'].flatMap((date) =>
    parseLog(`${date}: 05:00 ON, 09:00 D, 13:00 OFF, 14:00 D, 20:00 OFF`),
  );
  // Without the first flag the engine leaves out recorded claims of type 0. The 16-hour day that
  // is marked on a chart needs no flag, so those cases do without.
  const flags = { ShiftBasedBigDayExemption: true, DriverCanOnlyClaimBigDayExemptionOncePerCycle: true };

  // After the title come the logs, the present time, the driver, the driving and window time that
  // remain, and the violations. In the case with noon as the start of the day, the claim of 10:00
  // lies on the day before the flagged one. The two count as one claim, since otherwise the flag
  // would add two hours to the shift of 4 March, where four hours of driving leave 7:00 and a
  // window from 05:00 leaves 9:00.
  test.each<[string, readonly EngineLog[], string, SampleDriver, string, string]>([
    ['without one the window ends after 14 hours', longDay, '2025-03-04 20:00', {}, '1:00 0:00', '1: 1:00'],
    [
      'a 16-hour day, claimed at any moment of the shift',
      longDay,
      '2025-03-04 20:00',
      { flags, exemptionClaims: [claim('2025-03-04 19:30', 0)] },
      '1:00 1:00',
      '',
    ],
    [
      'the same on the chart',
      longDay,
      '2025-03-04 20:00',
      { certifications: [chart('2025-03-04', { BigDayEnabled: true })] },
      '1:00 1:00',
      '',
    ],
    [
      'on the chart before the shift begins',
      lateShift,
      '2025-03-05 20:00',
      { certifications: [chart('2025-03-05', { BigDayEnabled: true })] },
      '11:00 16:00',
      '1: 1:00',
    ],
    [
      'on the chart of the day on which the shift ended',
      lateShift,
      '2025-03-04 20:00',
      { certifications: [chart('2025-03-04', { BigDayEnabled: true })] },
      '11:00 14:00',
      '',
    ],
    [
      'claimed in the morning, on a chart that begins at noon by now: no flag for the next shift',
      parseLog('2025-03-03..2025-03-04: 05:00 ON, 06:00 D, 11:00 OFF'),
      '2025-03-04 10:00',
      {
        metadata: { DayStartHour: 12 },
        certifications: [chart('2025-03-03 12:00', { AdverseWeatherEnabled: true })],
        exemptionClaims: [claim('2025-03-03 10:00', 1)],
      },
      '7:00 9:00',
      '',
    ],
    [
      'adverse conditions add to driving and window, but not to the 16-hour day',
      longDay,
      '2025-03-04 20:00',
      { flags, exemptionClaims: [claim('2025-03-04 08:00', 0), claim('2025-03-04 19:00', 1)] },
      '3:00 1:00',
      '',
    ],
    [
      'a second 16-hour day within the cycle adds nothing',
      twoLongDays,
      '2025-03-05 20:00',
      { flags, exemptionClaims: [claim('2025-03-03 18:00', 0), claim('2025-03-05 18:00', 0)] },
      '1:00 0:00',
      '1: 1:00, 400: 2:00',
    ],
    [
      'restoring utilities: no violations, and the clocks as they are',
      longDay,
      '2025-03-04 20:00',
      { certifications: [chart('2025-03-04', { UtilityExemptionEnabled: true })] },
      '1:00 0:00',
      '',
    ],
  ])('%s', (_, logs, now, driver, clocks, violations) => {
    const { summary, days } = calculate(logs, now, driver);
    // Both clocks are compared, because an extension may change just one of them. With types 0 and
    // 1 together the driving limit grows to 13 hours, but the longest extension of the window
    // counts once, so it ends at 21:00 and not at 23:00.
    expect(`${formatHours(summary.DriveRemainingMs)} ${formatHours(summary.ShiftRemainingMs)}`).toBe(clocks);
    expect(violationsOf(days)).toBe(violations);
  });

  test('a claim counts for a shift whose rests are split, whichever way they pair', () => {
    // Seven hours in the berth and three off duty make a pair, so the hours count from 16:00, when
    // the first of the two ends: three, five and five make 13 hours of driving. That is two over
    // the limit of eleven, and just within it once adverse conditions add two.
    const logs = [
      ...parseLog('2025-03-04: 04:00 D, 09:00 SB, 16:00 D, 19:00 OFF, 22:00 D'),
      ...parseLog('2025-03-05: 03:00 ON, 03:30 D'),
    ];
    // No single rest here is ten hours long, so for the claims all of it is one period, and a
    // claim at 06:00 on the second day is valid for the whole of it.
    const claimed = { exemptionClaims: [claim('2025-03-05 06:00', 1)] };
    expect(violationsOf(calculate(logs, '2025-03-05 08:30', claimed).days)).toBe('');
    expect(violationsOf(calculate(logs, '2025-03-05 08:30').days)).toBe('2: 2:00');
  });

  test('the shifts of a day tell what was claimed for them', () => {
    const exemptionClaims = [claim('2025-03-03 18:00', 0)];
    // The present is 16:00, so the end of duty that the logs have at 20:00 still lies ahead and
    // must not close the second shift.
    const { days } = calculate(twoLongDays, '2025-03-05 16:00', { flags, exemptionClaims });
    // The gap in the pattern is 4 March, the day off between the two shifts.
    const [first, , last] = days.slice(-3).map((day) => day.ShiftsWithExemptionViolationMetadata);
    // Both shifts name the same claim: the first because it was made there, the second because its
    // cycle goes on from there and the 16-hour day is already used.
    const BigDayClaimedInCycleTimeMs = instantOf('2025-03-03 18:00');
    expect(first).toMatchObject([
      {
        StartMs: instantOf('2025-03-03 05:00'),
        EndMs: instantOf('2025-03-03 20:00'),
        Exemptions: [{ ExemptionType: 0, ExemptionTypeId: 0, DriverId: 7, ExtraTimeAvailableInMs: 2 * 3_600_000 }],
        BigDayClaimedInCycleTimeMs,
      },
    ]);
    // The running shift takes up the rest of its day.
    expect(last).toMatchObject([
      {
        StartMs: instantOf('2025-03-05 05:00'),
        EndMs: instantOf('2025-03-06'),
        Exemptions: [],
        BigDayClaimedInCycleTimeMs,
      },
    ]);
  });
});

describe('Canada', () => {
  const zone = 'America/Toronto';
  const flags = { DailyOffDutyRuleEnabled: true, AddNonCoreHoursToDailyNonResetHoursEnabled: true };

  test('time off duty deferred on day one is made up for on day two', () => {
    // Off duty on day one are four hours before 04:00, one at 09:00 and four from 20:00 on: nine
    // of the ten that a day needs. Eleven hours are driven.
    const logs = parseLog('2025-03-04: 04:00 D, 09:00 OFF, 10:00 D, 16:00 ON, 20:00 OFF', zone);
    const dayTwo = parseLog('2025-03-05: 06:00 D, 12:00 OFF, 13:00 D', zone);
    const certifications = [chart('2025-03-04', { DeferOffDutyEnabled: true }, zone)];
    const driver = { zone, rulesets: [CS1], flags, certifications };

    const dayOne = calculate(logs, '2025-03-04 19:00', driver);
    expect(dayOne.summary).toMatchObject({
      DailyOffDutyTimeDeferredMs: 2 * MILLISECONDS_IN_HOUR,
      DailyRemainingBeforeMinRestWithinLastTwoDaysMs: -1,
    });

    // Nine hours were taken: one is missing, so day two asks for eleven, nine of them in a row.
    const later = calculate([...logs, ...dayTwo], '2025-03-05 17:00', driver);
    // At 17:00 day two has seven of its eleven hours off duty. Four are still due and seven are
    // left until midnight, so three can be spent otherwise. Driving comes to 11 and 10 hours,
    // which leaves five of the 26 that the two days allow together.
    expect(later.summary).toMatchObject({
      DailyOffDutyTimeDeferredPreviousDayMs: MILLISECONDS_IN_HOUR,
      DailyMaxTimeAvailableToDefer: 0,
      DailyRemainingBeforeMinRestWithinLastTwoDaysMs: 3 * MILLISECONDS_IN_HOUR,
      DailyRemainingBeforeMaxDriveWithinLastTwoDaysMs: 5 * MILLISECONDS_IN_HOUR,
      DailyRemainingBeforeMinConsecutiveDayTwoRestMs: -1,
    });
    expect(violationsOf(later.days)).toBe('');
    const tooLate = calculate([...logs, ...dayTwo], '2025-03-05 21:00', driver);
    // At 20:00 day two reaches 13 hours of driving, and the four hours until midnight are just the
    // four still due off duty. Each total is therefore the one hour that has passed since then.
    expect(violationsOf(tooLate.days)).toBe('2: 1:00, 1002: 1:00, 1006: 1:00');
  });

  test('no exemption, nor two together, touches the eight hours that a day holds off duty', () => {
    const exempt = { DeferOffDutyEnabled: true, CanadaAdverseDrivingEnabled: true };
    const driver = { zone, rulesets: [CS1], flags, certifications: [chart('2025-03-04', exempt, zone)] };
    // Seven hours off duty lie before 07:00, so the eighth would have to begin at 23:00. By 23:30
    // half an hour of it is lost.
    const { days } = calculate(parseLog('2025-03-04: 07:00 ON', zone), '2025-03-04 23:30', driver);
    expect(violationsOf(days)).toBe('1005: 0:30');
  });

  test('a rest of 24 hours is due every 14 days, and in cycle 2 after 70 hours of work', () => {
    // The longest rest, from 14:00 to 07:00, has 17 hours and falls short of the 24 that both
    // rules ask for. The logs run beyond the present time, and what comes after it adds nothing.
    const logs = parseLog('2025-03-03..2025-03-17: 07:00 D, 12:00 OFF, 13:00 D, 14:00 OFF', zone);
    const driver = { zone, flags: { Canada24HourBreakEnabled: true, CanadaCycle2RuleEnabled: true } };
    const { summary, days } = calculate(logs, '2025-03-16 10:00', { ...driver, rulesets: [CS2] });
    expect(summary).toMatchObject({
      TimeRemainingMsUntilCycleMandatoryConsecutiveRest: 0,
      TimeRemainingMsUntilCycle2MandatoryConsecutiveRest: 0,
    });
    // 13 days after the start, at 07:00 (08:00 by the clock of summer); and eleven days of six hours and a half one.
    expect(violationsOf(days)).toBe('201: 2:00, 201: 6:00, 201: 3:00, 1009: 2:00');
  });
});

describe('the other operations', () => {
  const dayMs = instantOf('2025-03-04');
  const available = (driver: SampleDriver) => {
    // The two operations take the same values in a different order: here the metadata comes before
    // the co-drivers, with an empty list between them. The present time is one hour into the day
    // that is asked about.
    const [logs, rulesets, charts, claims, zones, codrivers, metadata] = sampleArguments([], dayMs + 3_600_000, driver);
    return getAvailableExemptionTypes(logs, rulesets, charts, claims, zones, metadata, [], codrivers, dayMs);
  };

  test.each<[string, SampleDriver, number[]]>([
    ['federal property', { rulesets: [US70] }, [0, 1, 4]],
    ['Canada without the daily rule', { rulesets: [CS1] }, [3]],
    ['Canada with it', { rulesets: [CS1], flags: { DailyOffDutyRuleEnabled: true } }, [2, 3]],
    ['a short-haul day', { rulesets: [US70, HAUL70], flags: { USShortHaulEnabled: true } }, [5]],
    [
      'a day that the driver has taken out of short haul',
      {
        rulesets: [US70, HAUL70],
        flags: { USShortHaulEnabled: true },
        certifications: [chart('2025-03-04', { HasDriverClaimedUsShortHaul: false })],
      },
      [0, 1, 4, 5],
    ],
    ['no time zone', { zone: '' }, []],
  ])('exemptions on offer: %s', (_, driver, types) => expect(available(driver)).toEqual(types));

  test('the short-haul window grew from 12 to 14 hours', () => {
    const windowAt = (ms: number) => shiftSettingForShiftTypeAndTimeMs(2, ms).MaxShiftHours;
    // The two instants are one millisecond apart: the longer window holds from the second one
    // itself.
    expect([windowAt(1601351999999), windowAt(1601352000000)]).toEqual([12, 14]);
  });

  test.each<[string, Parameters<typeof sampleArguments>]>([
    ['no time zone', [[], dayMs, { zone: '' }]],
    ['an unknown time zone', [[], dayMs, { zone: 'America/Nowhere' }]],
    // biome-ignore lint/suspicious/noExplicitAny: what crosses the page's border is not checked by types
    ['something else than lists', [{} as any, dayMs]],
  ])('an error is an answer: %s', (_, args) => {
    // The first two fail when the calendar is made, one on an explicit check and the other in the
    // platform's date formatting. Each must come back as a message with some text in it.
    const answer = logsDetailedHistory(...sampleArguments(...args));
    expect(answer).toEqual({ Summary: null, Detail: null, Err: { message: expect.stringMatching(/\w/) } });
  });

  test('unknown codes count as the federal rules', () => {
    const unknown = sampleRuleset({ Shift: 99, Cycle: 99, Restart: 99, Restbreak: 99, DailyOffDuty: 99 });
    // With no logs the remaining times are the limits themselves.
    expect(calculate([], '2025-03-04 08:00', { rulesets: [unknown] }).summary).toMatchObject({
      DriveRemainingMs: 11 * MILLISECONDS_IN_HOUR,
      CycleRemainingMs: 60 * MILLISECONDS_IN_HOUR,
      TimeUntilBreakMs: -1,
    });
  });
});

test('a day sums up distance, odometers and hours, also those that the rules pass over', () => {
  // An odometer of 0 means no reading, so vehicle 5 starts at 70. The rest from 08:00 is one
  // millisecond short of a minute: the status totals and the day's work keep it as time off, but
  // the cycle passes over it and counts the full four hours from 06:00 to 10:00.
  const logs = [
    sampleLog(instantOf('2025-03-04 06:00'), 2, { VehicleId: 5, GpsDistanceMeters: 1000, OdometerMeters: 0 }),
    sampleLog(instantOf('2025-03-04 08:00'), 0, { VehicleId: 5, OdometerMeters: 70 }),
    sampleLog(instantOf('2025-03-04 08:00') + 59_999, 3, { VehicleId: 6, GpsDistanceMeters: 500, OdometerMeters: 30 }),
    sampleLog(instantOf('2025-03-04 10:00'), 6, { VehicleId: 5, OdometerMeters: 90 }),
  ];
  // The driver's own distance replaces the sum of 1000 and 500 meters, which is still reported
  // beside it.
  const certifications = [chart('2025-03-04', { DistanceOverrideMeters: 9000, Submitted: true })];
  const { days } = calculate(logs, '2025-03-05 01:00', { certifications });
  // The list ends with the running day, 5 March, so the second from the end is 4 March. The day
  // before that has no chart, and its missing certification covers the whole day.
  expect(days.at(-2)).toMatchObject({
    Alerts: [],
    DistanceMeters: 9000,
    CalculatedDistanceMeters: 1500,
    VehiclesStartAndEndOdometer: [
      { VehicleId: 5, StartOdometer: 70, EndOdometer: 90 },
      { VehicleId: 6, StartOdometer: 30, EndOdometer: 30 },
    ],
    TimeInStatuses: [
      { Id: 0, TimeMs: 6 * MILLISECONDS_IN_HOUR + 59_999 },
      { Id: 1, TimeMs: 0 },
      { Id: 2, TimeMs: 2 * MILLISECONDS_IN_HOUR },
      { Id: 3, TimeMs: 2 * MILLISECONDS_IN_HOUR - 59_999 },
      { Id: 6, TimeMs: 14 * MILLISECONDS_IN_HOUR },
    ],
    Recap: {
      DurationWorkedToday: 4 * MILLISECONDS_IN_HOUR - 59_999,
      TotalDurationWorkedInThisCycle: 4 * MILLISECONDS_IN_HOUR,
      TotalDurationAvailableInThisCycle: 66 * MILLISECONDS_IN_HOUR,
    },
  });
  expect(days.at(-3)?.Alerts).toMatchObject([{ Type: 300, TotalTimeMs: MILLISECONDS_IN_DAY }]);
});

test('a drive over midnight has its miles on both days, though some minutes of it were made a yard move', () => {
  // The whole distance stands on the first log, although its own status lasts just ten minutes.
  // Spread over the drive from 23:00 to 01:00 it gives one hour, and so half of the distance, to
  // each day.
  const logs = [
    sampleLog(instantOf('2025-03-04 23:00'), 2, { GpsDistanceMeters: 100_000 }),
    sampleLog(instantOf('2025-03-04 23:10'), 5),
    sampleLog(instantOf('2025-03-04 23:15'), 2),
    sampleLog(instantOf('2025-03-05 01:00'), 6),
  ];
  const { days } = calculate(logs, '2025-03-05 12:00');
  expect(days.slice(-2).map(({ DistanceMeters }) => DistanceMeters)).toEqual([50_000, 50_000]);
});

test('driving that a driver has edited to off duty has its miles on its own day, however long he rests after it', () => {
  // The second log has the same status, yet it marks where the driving ended. Joined into one rest
  // until 08:00, the distance would spread over 19 hours and eight nineteenths of it would land on
  // the next day.
  const logs = [
    sampleLog(instantOf('2025-03-04 13:00'), 0, { GpsDistanceMeters: 100_000 }),
    sampleLog(instantOf('2025-03-04 15:00'), 0),
    sampleLog(instantOf('2025-03-05 08:00'), 3),
  ];
  const { days } = calculate(logs, '2025-03-05 12:00');
  expect(days.slice(-2).map(({ DistanceMeters }) => DistanceMeters)).toEqual([100_000, 0]);
});

// All cases share 400 kilometers. From 21:00 to 01:00 three of four hours lie before midnight;
// from 23:00, still driving at 03:00, it is one of four. The long drive has 12, 24 and 12 hours on
// three days, of which the first two are compared.
test.each([
  ['by the time on each side of midnight', '21:00', '2025-03-05 01:00', [300, 100]],
  ['also while it goes on', '23:00', undefined, [100, 300]],
  ['over a whole day', '12:00', '2025-03-06 12:00', [100, 200]],
])('each day has the miles that were driven in it, %s', (_, clock, end, kilometers) => {
  const startMs = instantOf(`2025-03-04 ${clock}`);
  const logs = [
    sampleLog(startMs, 2, { GpsDistanceMeters: 400_000 }),
    // The hourly marks of the device.
    ...[1, 2, 3].map((hour) => sampleLog(startMs + hour * MILLISECONDS_IN_HOUR, 2, { GeoState: 'IL' })),
    ...(end ? [sampleLog(instantOf(end), 3)] : []),
  ];
  // A finished drive is looked at days later, so its day is found by its start and not by its
  // place from the end of the list.
  const nowMs = end ? instantOf('2025-03-07') : startMs + 4 * MILLISECONDS_IN_HOUR;
  const { Detail } = logsDetailedHistory(...sampleArguments(logs, nowMs));
  const firstDay = Detail?.findIndex(({ StartMs }) => StartMs === instantOf('2025-03-04')) ?? 0;
  expect(Detail?.slice(firstDay, firstDay + 2).map(({ DistanceMeters }) => DistanceMeters / 1000)).toEqual(kilometers);
});

test('each day has the miles of its hours, also where the driver drove faster before midnight than after it', () => {
  const startMs = instantOf('2025-03-04 22:30');
  const driven = (hour: number, kilometers: number) =>
    sampleLog(startMs + hour * MILLISECONDS_IN_HOUR, 2, { OdometerMeters: 5_000_000 + kilometers * 1000 });
  // The odometer shows 100 kilometers by 23:30 and 20 more by 00:30, half of them before midnight.
  // The last ten of the 130 fall after 00:30, which makes 110 and 20. Shared by time alone it
  // would be 78 and 52.
  const logs = [
    { ...driven(0, 0), GpsDistanceMeters: 130_000 },
    driven(1, 100),
    driven(2, 120),
    sampleLog(instantOf('2025-03-05 01:00'), 3),
  ];
  const { Detail } = logsDetailedHistory(...sampleArguments(logs, instantOf('2025-03-07')));
  const firstDay = Detail?.findIndex(({ StartMs }) => StartMs === instantOf('2025-03-04')) ?? 0;
  expect(Detail?.slice(firstDay, firstDay + 2).map(({ DistanceMeters }) => DistanceMeters)).toEqual([110_000, 20_000]);
});
