/*
 * Runs the exemption commands against a whole store with a fake clock that starts at noon: an
 * exemption is selected, toggled and, for a withdrawal, confirmed in the alert. The results are
 * then read where the app reads them, from the charts, the remaining hours, the rows of the daily
 * log and the mutations that were sent or queued. Time moves only through the pass helper, so a
 * result that depends on a calculation needs a wait of the right length first. The last group
 * covers the prompt on the day after a deferral.
 */
import { describe, expect, test } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  INVALIDATION_RATE,
  LOCAL_CHANGE_DELAY_MS,
} from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import {
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryMaxTimeAvailableToDefer,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { selectDriverHosDailyLogExemptionRowsInfo } from '#driver/hos/exemption_eligibility/exemption_rows_selectors.ts';
import {
  driverHosExemptionsSelectExemption,
  driverHosExemptionsShowDeferralOffDutyDayTwoPrompt,
  driverHosExemptionsToggleExemption,
} from '#driver/hos/exemptions/exemptions_actions.ts';
import {
  selectDriverHosExemptionSelectedExemptionClaimedTimeMs,
  selectDriverHosSelectedExemptionApplyForTimeMs,
  selectDriverHosSelectedExemptionInfo,
} from '#driver/hos/exemptions/exemptions_selectors.ts';
import type { DriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';
import { testDriverCanada1DriverHosEldSubscriptionResult } from '#driver/hos/mocks/downloads/canada_downloads.ts';
import { sampleChart } from '#driver/hos/mocks/downloads/download_builders.ts';
import { inCalgary } from '#driver/hos/mocks/mock_places.ts';
import { sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeDeferOffDuty,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { atClock, downloadedDayLogs, firstDriver, sampleDate } from '#test/hours/hours_day.ts';
import type { HoursSetting, HoursStore } from '#test/hours/hours_store.ts';
import { canadaFlags, secondDriver, startHoursStore } from '#test/hours/hours_store.ts';

const { driverId, orgId } = firstDriver;
const noon = atClock('12:00');
const hosLogs = downloadedDayLogs('OFF 00:00, ON 06:00');

/**
 * The setting is spread last, so a test that passes its own driver or state replaces the default
 * as a whole and must repeat hosLogs or the selected date if it needs them.
 */
async function openExemption(selection: DriverHosExemptionsState, setting: HoursSetting = {}): Promise<HoursStore> {
  const app = startHoursStore({
    driver: { hosLogs },
    state: { driverHosLogDateNavBar: { selectedDate: sampleDate } },
    ...setting,
  });
  app.dispatch(driverHosExemptionsSelectExemption(selection));
  await app.pass();
  return app;
}

/**
 * Finds the chart by its start at midnight in the logs of the driver being viewed, so the result
 * changes when a test switches drivers.
 */
const todaysChart = (app: HoursStore) =>
  app.select(selectDriverHosLogsStateForViewingDriver)?.hosCharts.find(({ startMs }) => startMs === atClock('00:00'));
/**
 * Rounded to whole hours, so that the seconds which a test lets pass do not matter. Missing hours
 * read as 0.
 */
const driveHours = (app: HoursStore) =>
  Math.round((app.select(selectDriverHosSummaryDriveTimeRemainingMs) ?? 0) / MILLISECONDS_IN_HOUR);
const toastKeys = (app: HoursStore) =>
  app.actions.filter(globalCreateToastMessage.guard).map(({ payload }) => payload.title);

// The last column says whether an event goes out beside the chart change. The big day appears
// twice because the flag decides it there, while the utility exemption sends none even with the
// flag on.
test.each([
  ['utility', ExemptionTypeUtility, true, { utilityExemptionEnabled: true }, false],
  ['adverse weather', ExemptionTypeAdverseWeather, false, { adverseWeatherEnabled: true }, true],
  ['the big day', ExemptionTypeBigDay, false, { bigDayEnabled: true }, false],
  ['the big day, by shifts', ExemptionTypeBigDay, true, { bigDayEnabled: true }, true],
])('claiming %s', async (_, exemptionTypeId, hasShiftBasedBigDayExemptionEnabled, chart, isEvent) => {
  const app = await openExemption(
    { selectedExemption: exemptionTypeId },
    { flags: { hasShiftBasedBigDayExemptionEnabled } },
  );
  expect(app.select(selectGlobalCurrentPath)).toBe(KorvaneDriverPaths.hosExemptionsClaimPage);
  // Until the field is changed, the time of the claim is the present, which is noon.
  expect(app.select(selectDriverHosExemptionSelectedExemptionClaimedTimeMs)).toBe(noon);
  // Moves the claim to 09:00 while the clock stays at noon, so the event below must keep the two
  // apart: appliesAtMs is 09:00 and clientCreatedAtMs is noon.
  app.dispatch(globalChangeField({ field: 'driverHosExemptionsClaim.applyForTimeMs', value: atClock('09:00') }));
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Snow' }));
  await app.pass();

  expect(todaysChart(app)).toMatchObject(chart);
  const event = {
    remark: 'Snow',
    exemptionTypeId,
    appliesAtMs: atClock('09:00'),
    orgId,
    driverId,
    clientCreatedAtMs: noon,
    mobileAppId: 0,
  };
  // The order counts: the chart change is dispatched before the event.
  expect(app.sent()).toEqual([
    ['BrixDriverHosChartsActions', expect.anything()],
    ...(isEvent ? [['BrixDriverHosExemptionClaimEvent', event]] : []),
  ]);
  expect(toastKeys(app)).toEqual([{ id: 'reusable-verb-claimed' }]);
  // The page has been left and the field is clean again. As the event still carried 09:00, the
  // form was read before it was cleared.
  expect([app.select(selectGlobalCurrentPath), app.select(selectDriverHosSelectedExemptionApplyForTimeMs)]).toEqual([
    undefined,
    cleanFormValue,
  ]);
});

// The second case has no claimedForMs. The chart change comes first and goes through, and only
// then does the event command throw, so the claim is gone from the chart, no event is sent and one
// error is logged.
test.each([
  [
    'of an event',
    atClock('09:00'),
    [
      [
        'BrixDriverHosExemptionUnclaimEvent',
        { exemptionTypeId: 1, appliesAtMs: atClock('09:00'), orgId, driverId, clientDeletedAtMs: noon, mobileAppId: 0 },
      ],
    ],
    [],
  ],
  ['that stands on the chart alone', undefined, [], ['appliesAtMs is not found']],
])('withdrawing a claim %s asks first', async (_, claimedForMs, events, errors) => {
  const driver = { hosLogs, driverHosCharts: [sampleChart(sampleDate, { adverseWeatherEnabled: true })] };
  const app = await openExemption(
    { selectedExemption: ExemptionTypeAdverseWeather, hasClaimed: true, claimedForMs },
    { driver },
  );
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Unclaimed' }));
  // Nothing may be sent while the question is still open.
  expect([app.alertTitles(), app.sent()]).toEqual([['Unclaim exemption'], []]);
  app.press('Proceed');
  await app.pass();
  // The slice drops the chart change, which is sent in both cases, and leaves the events.
  expect([todaysChart(app)?.adverseWeatherEnabled, app.sent().slice(1), app.errors()]).toEqual([false, events, errors]);
  expect(toastKeys(app)).toEqual([{ id: 'reusable-verb-unclaimed' }]);
});

// Both the claim and its withdrawal have to count from the queue, before any download confirms
// them.
test('without a network a claim moves the limit within seconds, and can be withdrawn', async () => {
  const selectedExemption = ExemptionTypeAdverseWeather;
  const driver = { hosLogs: downloadedDayLogs('OFF 00:00, D 06:00'), allGroupRulesets: [sampleRuleset('us70')] };
  const app = await openExemption({ selectedExemption }, { driver });
  app.dispatch(globalChangeField({ field: 'driverHosExemptionsClaim.applyForTimeMs', value: atClock('09:00') }));
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Snow' }));
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  // Driving since 06:00 has used 6 hours by noon. The limit of 11 grows by 2 with the claim, so 7
  // are left.
  expect(driveHours(app)).toBe(11 + 2 - 6);

  const row = app.select(selectDriverHosDailyLogExemptionRowsInfo).find(({ hasClaimed }) => hasClaimed);
  // The time is taken from the row, as the withdrawal must name the same appliesAtMs as the queued
  // claim in order to match it.
  app.dispatch(
    driverHosExemptionsSelectExemption({ selectedExemption, hasClaimed: true, claimedForMs: row?.claimedForMs }),
  );
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'No snow' }));
  app.press('Proceed');
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  // Without the 2 extra hours 5 are left.
  expect([driveHours(app), app.errors()]).toEqual([11 - 6, []]);
  expect(app.sent().at(-1)).toMatchObject([
    'BrixDriverHosExemptionUnclaimEvent',
    { exemptionTypeId: selectedExemption, appliesAtMs: atClock('09:00') },
  ]);
});

// In the second case the claim was created at 14:00 though the clock says 12:00. A withdrawal
// stamped 12:00 would be older than the claim and leave it standing, so it has to be stamped
// 14:00.
test.each([
  ['', atClock('09:00')],
  [' by a clock that was two hours fast', atClock('14:00')],
])('a claim made%s that is withdrawn without a network counts no more', async (_, clientCreatedAtMs) => {
  const claim = { uuid: 'a', orgId, driverId, exemptionTypeId: ExemptionTypeAdverseWeather, remark: 'Snow' };
  const appliesAtMs = atClock('09:00');
  // The claim comes with the download here and not from the queue; a clientDeletedAtMs of 0 means
  // that it has not been withdrawn.
  const driver = {
    hosLogs: downloadedDayLogs('OFF 00:00, D 06:00'),
    allGroupRulesets: [sampleRuleset('us70')],
    exemptionClaimEvents: [{ ...claim, appliesAtMs, clientCreatedAtMs, clientDeletedAtMs: 0 }],
  };
  const selectedExemption = claim.exemptionTypeId;
  const app = await openExemption({ selectedExemption, hasClaimed: true, claimedForMs: appliesAtMs }, { driver });
  // Gives one entry for each row of this exemption, so an empty list means that the row itself has
  // gone, not that it reads false.
  const rows = () =>
    app
      .select(selectDriverHosDailyLogExemptionRowsInfo)
      .flatMap(({ exemptionType, hasClaimed }) => (exemptionType === selectedExemption ? [hasClaimed] : []));
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  expect([driveHours(app), rows()]).toEqual([11 + 2 - 6, [true]]);
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'No snow' }));
  app.press('Proceed');
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  expect([driveHours(app), rows()]).toEqual([11 - 6, []]);
});

// Both claims are of the same type and differ only in their time, so the withdrawal has to match
// on appliesAtMs as well.
test("the second claim that is withdrawn on a day leaves yesterday's alone", async () => {
  const selectedExemption = ExemptionTypeAdverseWeather;
  const claim = {
    uuid: 'a',
    orgId,
    driverId,
    exemptionTypeId: selectedExemption,
    remark: 'Snow',
    clientDeletedAtMs: 0,
  };
  const claimedForMs = atClock('09:00');
  const yesterday = sampleDate.addDays(-1);
  // The claims apply at 09:00 today and twelve hours earlier, at 21:00 yesterday. Yesterday's
  // chart is the one that starts out enabled.
  const driver = {
    hosLogs,
    driverHosCharts: [sampleChart(yesterday, { adverseWeatherEnabled: true })],
    exemptionClaimEvents: [claimedForMs - 12 * MILLISECONDS_IN_HOUR, claimedForMs].map((appliesAtMs) => ({
      ...claim,
      appliesAtMs,
      clientCreatedAtMs: appliesAtMs,
    })),
  };
  const app = await openExemption({ selectedExemption, hasClaimed: true, claimedForMs }, { driver });
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'No snow' }));
  app.press('Proceed');
  await app.pass();
  const charts = app.select(selectDriverHosLogsStateForViewingDriver)?.hosCharts;
  // One enabled chart left means that yesterday's has kept its claim and today's has none.
  expect(charts?.filter((chart) => chart.adverseWeatherEnabled)).toHaveLength(1);
});

test('a deferral whose length is not known is stored and sent without one', async () => {
  const app = await openExemption({ selectedExemption: ExemptionTypeDeferOffDuty });
  // The summary says -1 as long as there is no calculation; that must not be stored as a length.
  expect(app.select(selectDriverHosSummaryMaxTimeAvailableToDefer)).toBe(-1);
  app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Day 1' }));
  // The length is undefined in the update and null on the stored chart, while the time of
  // confirmation is kept.
  expect(todaysChart(app)?.deferralOffDutyMetadata).toMatchObject({
    dayOneConfirmationMs: noon,
    deferralDurationMs: null,
  });
  // JSON leaves out keys whose value is undefined, so the sent text must not have the key at all.
  expect(JSON.stringify(app.sent())).not.toContain('DeferralDurationMs');
});

// Two neighbouring days with the same rulesets: the label depends on the selected date and not on
// the clock.
test.each([
  [new CivilDate(2020, 9, 28), '100/Passenger'],
  [new CivilDate(2020, 9, 29), '150/Passenger'],
])('on %o the short haul is called "%s"', async (selectedDate, label) => {
  const driver = { hosLogs, allGroupRulesets: [sampleRuleset('us60'), sampleRuleset('shortHaulPassenger')] };
  const app = await openExemption(
    { selectedExemption: ExemptionTypeUsShortHaul },
    { driver, state: { driverHosLogDateNavBar: { selectedDate } } },
  );
  expect(app.select(selectDriverHosSelectedExemptionInfo)).toMatchObject({
    nameKey: 'hos-label-usShortHaulWithType',
    nameVariable: label,
    hasClaimed: false,
  });
});

describe('on the day after a deferral', () => {
  // The command waits for a calculation or for INVALIDATION_RATE, whichever is first, so after
  // this wait it has run to its end.
  async function ask(app: HoursStore): Promise<void> {
    app.dispatch(driverHosExemptionsShowDeferralOffDutyDayTwoPrompt());
    await app.pass(INVALIDATION_RATE);
  }
  // Hours with a minus count back from today's midnight. Yesterday thus has 6, 1 and 2 hours off
  // duty, 9 in all. The length of the deferral is left to each test, since 0 must behave as no
  // deferral.
  const withYesterday = (deferralDurationMs: number) => ({
    flags: canadaFlags,
    driver: {
      canadaHosEnabled: true,
      allGroupRulesets: testDriverCanada1DriverHosEldSubscriptionResult().currentDrivers[0]?.allGroupRulesets ?? [],
      hosLogs: downloadedDayLogs('OFF -48:00, ON -18:00, OFF -13:00, ON -12:00, OFF -2:00', inCalgary()),
      driverHosCharts: [
        sampleChart(sampleDate.addDays(-1), {
          deferOffDutyEnabled: true,
          deferralOffDutyMetadata: { deferralDurationMs },
        }),
      ],
    },
  });

  test('a driver is told once, and his confirmation is recorded, not that of another one', async () => {
    const setting = withYesterday(MILLISECONDS_IN_HOUR);
    // The co-driver gets the same logs and charts, so only the check of the driver's id can keep
    // the confirmation off his chart.
    const app = startHoursStore({ ...setting, codriver: setting.driver });
    await ask(app);
    await ask(app);
    // Two runs, one alert: the first has marked the chart.
    expect(app.alertTitles()).toEqual(['11h 00m of Off Duty time required today.']);
    // The first press happens while the co-driver is viewed and must record nothing. The second
    // comes after switching back and is the one that counts.
    for (const driverId of [secondDriver.id, getDriverId1()]) {
      app.dispatch(driverChangeViewingDriverId(driverId));
      await app.pass(INVALIDATION_RATE);
      app.press('OK');
    }
    // Two runs of the prompt and two switches of driver each let one INVALIDATION_RATE pass, so
    // the second press falls four of them after noon.
    expect(todaysChart(app)?.deferralOffDutyMetadata).toMatchObject({
      dayTwoPromptShown: true,
      dayTwoConfirmationMs: noon + 4 * INVALIDATION_RATE,
    });
    // One change for the prompt that was shown and one for the confirmation; the co-driver's press
    // adds no third.
    expect([app.queue().length, toastKeys(app)]).toEqual([2, []]);
  });

  test('a driver who has deferred no time is told nothing', async () => {
    // The chart does have the exemption enabled, but with a length of 0 the command stops before
    // the alert and before the mark on the chart.
    const app = startHoursStore(withYesterday(0));
    await ask(app);
    expect([app.alerts(), app.sent()]).toEqual([[], []]);
  });
});
