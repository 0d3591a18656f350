/*
 * Checks the sample data themselves: how many logs a download holds and how many
 * mapDownloadToState keeps, where templates and scenario builders place their records, and how
 * generated answers draw their values. The last group puts prepared slices into a Redux state and
 * reads the driver's region from it. Downloads come from functions, which the tests call afresh,
 * whereas the samples of live queries are objects made once at import. The counts and times
 * expected here follow from the builders, so a change to a day's rows there has to be carried
 * over.
 */
import { describe, expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { formatDateTime, startOfDayMs } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import { mapDownloadToState } from '#driver/hos/download/hos_download_producers.ts';
import { selectDriverHosCurrentRegion } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { testDriverCanada1DriverHosEldSubscriptionResult } from '#driver/hos/mocks/downloads/canada_downloads.ts';
import {
  testDriverCanada1DriverHosEldState,
  testDriverCanadaToUsDriverHosEldState,
  testDriverUnitedStatesDriverHosEldState,
  testDriverUnitedStatesWithLogsNoOverridesDriverHosEldState,
} from '#driver/hos/mocks/downloads/downloaded_slice_producers.ts';
import {
  driverFlowsDefaultCanadaHosEldSubscriptionResult,
  driverFlowsDefaultHosEldSubscriptionResult,
  driverFlowsDefaultUSHosEldSubscriptionResult,
} from '#driver/hos/mocks/downloads/driver_flows_downloads.ts';
import { testDriverUnitedStates1CurrentDriverSubscriptionResult } from '#driver/hos/mocks/downloads/mock_current_drivers.ts';
import { mockSubscriptionValuesByQueryName } from '#driver/hos/mocks/downloads/mock_subscriptions_state.ts';
import {
  testDriverUnitedStatesWithLogsNoOverridesDriverHosEldSubscriptionResult,
  testDriverUnitedStatesWithOvernightLogsDriverHosEldSubscriptionResult,
  testUSInterstateDriverHosEldSubscriptionResult,
} from '#driver/hos/mocks/downloads/us_log_downloads.ts';
import { testCaliforniaStateOverrideEldSubscriptionResult } from '#driver/hos/mocks/downloads/us_ruleset_downloads.ts';
import { mockTimezone } from '#driver/hos/mocks/mock_hos_charts.ts';
import { HosLogTemplateParser } from '#driver/hos/mocks/mock_hos_logs.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosEldSubscriptionResult } from '#driver/hos_state/hos_download_types.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';

/**
 * Throws on an empty list, so the tests get a driver typed as present, and a sample without one
 * fails with a plain message instead of at some later property.
 */
const driverOf = ({ currentDrivers: [driver] }: DriverHosEldSubscriptionResult) => {
  if (!driver) throw new Error('the sample has no driver');
  return driver;
};

// The last two columns are the logs downloaded and the logs kept. For the first row, the ten
// worked days hold 39 logs and the fourteen idle days after them one each, which makes 53; 20 of
// these are day-start placeholders, and 33 remain. In the second, the kept three are the two
// stored logs and the one midnight log that is given a distance.
test.each([
  [
    'three weeks of logs lose their 20 placeholders',
    testDriverUnitedStatesWithLogsNoOverridesDriverHosEldSubscriptionResult,
    53,
    33,
  ],
  [
    'personal conveyance over many nights keeps three',
    testDriverUnitedStatesWithOvernightLogsDriverHosEldSubscriptionResult,
    17,
    3,
  ],
  ['the Canadian keeps his virtual logs, which have a distance', testDriverCanada1DriverHosEldSubscriptionResult, 3, 3],
  ['a month of interstate logs stays whole', testUSInterstateDriverHosEldSubscriptionResult, 300, 300],
  ['the sign-in in California stays', testCaliforniaStateOverrideEldSubscriptionResult, 1, 1],
])('%s', (_, download, downloaded, stored) => {
  expect(driverOf(download()).hosLogs).toHaveLength(downloaded);
  // When the driver has no entry in the mapped state, the optional chain gives undefined and the
  // length check fails, so a wrong id cannot pass as an empty list.
  expect(mapDownloadToState(download()).stateByDriverId[getDriverId1()]?.hosLogs).toHaveLength(stored);
  // Two calls must agree in content and yet share no log object, so that a test changing its
  // download cannot affect another.
  expect(download()).toEqual(download());
  expect(driverOf(download()).hosLogs[0]).not.toBe(driverOf(download()).hosLogs[0]);
});

test('the ten edits of the carrier fill what is not driving on one day, and two hours of another', () => {
  const { pendingCarrierEdits } = driverOf(testDriverUnitedStatesWithLogsNoOverridesDriverHosEldSubscriptionResult());
  // Prints the day of the month and the time in the timezone of the mocks; in another zone the
  // hours would be shifted.
  const clock = (ms: number) => formatDateTime(ms, 'D HH:mm', mockTimezone);
  // The gaps from 10:00 to 12:00 and from 17:00 to 19:00 are the hours already driven. The ninth
  // edit runs to the last millisecond of the day, which prints as 23:59.
  expect(pendingCarrierEdits.map(({ startMs, endMs }) => `${clock(startMs)}-${clock(endMs)}`).join(', ')).toBe(
    '7 00:00-7 08:00, 7 08:00-7 09:00, 7 09:00-7 10:00, 7 12:00-7 13:00, 7 13:00-7 14:00, 7 14:00-7 15:00, ' +
      '7 15:00-7 16:00, 7 16:00-7 17:00, 7 19:00-7 23:59, 9 12:00-9 14:00',
  );
});

test('a template places each log where the step before it ended', () => {
  // Plain objects inherit a property called constructor, so the first step shows that an unknown
  // region gives an empty state even under such a name. The last step has no region at all and
  // must give the same.
  const { hosLogs, endMs } = HosLogTemplateParser(0, [
    { statusCode: OFF_DUTY_ID, H: 10, region: 'constructor' },
    { statusCode: DRIVING_ID, H: 2, M: 30, region: 'CS' },
    { statusCode: ON_DUTY_ID, M: 15, S: 30 },
  ]);
  // Each log starts at the sum of the durations before it: 0, then 10, then 10 + 2.5 = 12.5 hours.
  expect(hosLogs.map(({ logMs, locState }) => [logMs / MILLISECONDS_IN_HOUR, locState])).toEqual([
    [0, ''],
    [10, 'AB'],
    [12.5, ''],
  ]);
  // The end includes the last step: 12.5 hours and 15 minutes make 12.75, and the 30 seconds are
  // added in milliseconds.
  expect(endMs).toBe(12.75 * MILLISECONDS_IN_HOUR + 30_000);
});

describe('a scenario of its own', () => {
  test('in Canada North ends with a copy of the last log, a day later and above the 60th parallel', () => {
    // The copy is appended, so the last two entries are the original and its copy.
    const [last, added] = driverOf(
      driverFlowsDefaultHosEldSubscriptionResult({ isDriverInCanadaNorth: true, isDriverInCanadaSouth: true }),
    ).hosLogs.slice(-2);
    // Only the named fields are compared. The copy keeps the id, so ids are not unique in this
    // download. With no logs, added would be undefined and the match would fail; the fallback to 0
    // merely satisfies the types.
    expect(added).toMatchObject({
      id: last?.id,
      logMs: (last?.logMs ?? 0) + MILLISECONDS_IN_DAY,
      locLat: 61,
      locState: 'AB',
    });
  });

  test('has every day certified up to yesterday, and then takes no other charts', () => {
    const { driverHosCharts } = driverOf(driverFlowsDefaultHosEldSubscriptionResult({ hasSubmittedAllCharts: true }));
    expect(driverHosCharts.filter(({ submitted }) => submitted)).toHaveLength(184);
    // The last chart ends where today begins in the mock timezone, so today itself has no chart.
    expect(driverHosCharts.at(-1)?.endMs).toBe(startOfDayMs(now(), mockTimezone));
    // One chart, even an empty record, is enough to be refused along with hasSubmittedAllCharts.
    // The call is wrapped in a function so that expect can catch the error.
    expect(() =>
      driverFlowsDefaultHosEldSubscriptionResult({ hasSubmittedAllCharts: true, serverDriverHosCharts: [{}] }),
    ).toThrow('you cannot pass');
  });

  // The numbers are the logs and charts that remain. An empty list is not the last word for each
  // builder: the US one still has three logs and a chart, and the Canadian one a chart.
  test.each([
    ['general', driverFlowsDefaultHosEldSubscriptionResult, 0, 0],
    ['Canadian', driverFlowsDefaultCanadaHosEldSubscriptionResult, 0, 1],
    ['US', driverFlowsDefaultUSHosEldSubscriptionResult, 3, 1],
  ])('empty lists given to the %s builder', (_, build, logs, charts) => {
    const { hosLogs, driverHosCharts } = driverOf(build({ serverDriverHosLogs: [], serverDriverHosCharts: [] }));
    expect([hosLogs.length, driverHosCharts.length]).toEqual([logs, charts]);
  });
});

test('sample answers of live queries stand in the order of the registry, with values fixed by name and place', () => {
  const names = Object.keys(mockSubscriptionValuesByQueryName);
  // Filtering the registry by the sampled names keeps the registry's order, so this one comparison
  // covers both the order and the presence of each name in the registry.
  expect(Object.keys(queries).filter((name) => names.includes(name))).toEqual(names);
  const { BrixDriverCoachingEvents, BrixDriverDriverDocuments, DriverDvirList } = mockSubscriptionValuesByQueryName;
  const [first, second] = BrixDriverCoachingEvents.value.coachableSafetyEventsForDriver;
  // deviceId takes its place from the position in the list, whereas the fields of device take
  // theirs from the field name and so agree.
  expect(first?.deviceId).not.toBe(second?.deviceId);
  expect(first?.device).toEqual(second?.device);
  expect(first?.dashcamEvent.driverBlurredVideoUrl).toBe(first?.dashcamEvent.driverVideoUrl);
  const documents = BrixDriverDriverDocuments.value.driver.driverDocuments;
  expect(documents[0]?.name).not.toBe(documents[1]?.name);
  // Only the innermost list counts: the photo is the first of its list, although its defect is the
  // second, so its uuid equals that of the first document.
  expect(documents[0]?.uuid).toBe(DriverDvirList.value.device.defects[1]?.defectPhotos[0]?.uuid);
});

// The current driver is the US one in each row, so a difference in region can come only from the
// slice.
test.each([
  [BorderCheckRegions.US, 'under Canadian rules too', testDriverCanada1DriverHosEldState],
  [BorderCheckRegions.US, 'under American rules alone', testDriverUnitedStatesDriverHosEldState],
  [BorderCheckRegions.CS, 'with a latest log from Canada', testDriverCanadaToUsDriverHosEldState],
  [BorderCheckRegions.US, 'with three weeks of logs', testDriverUnitedStatesWithLogsNoOverridesDriverHosEldState],
])('the hours pages are in %s for the driver %s', (region, _, makeSlice) => {
  // The slice is spread last, so its fields replace the initial ones and any it leaves out keep
  // their initial values.
  const driverHosEld = { ...initialDriverHosEldState, ...makeSlice() };
  const driverAuth = { ...mockDriverAuthState, viewingDriverId: getDriverId1() };
  expect(
    selectDriverHosCurrentRegion({
      ...defaultReduxState,
      driverAuth,
      driverHosEld,
      driverCurrentDrivers: testDriverUnitedStates1CurrentDriverSubscriptionResult(),
    }),
  ).toBe(region);
});
