/*
 * Checks how the driver's records become the inputs of the hours engine. Most cases go through one
 * builder that fills in a plain set of arguments, so each test names only what matters to it. They
 * cover the window of time, the defaults for absent values, the claims that are left out and the
 * key by which two sets of inputs are compared. The last test reads flags and claims from a whole
 * store state.
 */
import { describe, expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import {
  assertNoRivudiError,
  driverHosEldCalculations,
  extractHosInputsCacheKey,
  makeHosLogsForRivudi,
} from '#driver/hos/calculations/hos_calculation_inputs.ts';
import {
  selectDriverHosExemptionClaimEventsForViewingDriver,
  selectDriverHosFeatureFlags,
} from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { ExemptionClaimEvent, HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * Noon in Chicago on the day when its clocks went ahead.
 */
const nowMs = Date.UTC(2024, 2, 10, 17);
const flags = selectDriverHosFeatureFlags(defaultReduxState);
const ruleset: HosRuleset = {
  name: 'USA',
  boundingUsState: '',
  cycle: 2,
  shift: 1,
  restart: 1,
  restbreak: 1,
  restbreakModifiers: [],
  dailyOffDuty: 0,
};
const claim: ExemptionClaimEvent = {
  appliesAtMs: 5,
  clientCreatedAtMs: 6,
  driverId: 7,
  exemptionTypeId: 1,
  orgId: 1,
  remark: 'fog',
  uuid: 'a',
};
const chart = { startMs: 1, endMs: 2, timezone: '', usShortHaulMetadata: null, distanceOverrideMeters: 0 } as HosChart;

interface Given {
  readonly groupId?: number;
  readonly endMs?: number;
  readonly atMs?: number;
  readonly claims?: readonly ExemptionClaimEvent[];
  readonly charts?: readonly HosChart[];
}

/**
 * The driver's settings name Chicago and the default zone is Denver, so a result shows which of
 * the two was used: the metadata takes the first, the certifications the second. Unless a test
 * says otherwise, the window ends now.
 */
function build({ groupId = 3, endMs = nowMs, atMs = nowMs, claims = [], charts = [] }: Given = {}) {
  const settings = { timezone: 'America/Chicago' };
  return driverHosEldCalculations(
    groupId,
    [ruleset],
    'America/Denver',
    1,
    atMs,
    endMs,
    flags,
    claims,
    undefined,
    undefined,
    charts,
    undefined,
    settings,
    ruleset,
  );
}

/**
 * Compares the key as text, so the order of its members counts as well as their values.
 */
const keyOf = (given: Given) => {
  const inputs = build(given);
  return JSON.stringify(inputs && extractHosInputsCacheKey(inputs));
};

// The app's logType of 9 must not reach the engine, which gets 0, and a log without a duty status
// counts as off duty.
test.each([
  [{ locCity: 'Austin', locState: 'TX' }, 'Austin, TX'],
  [{ locState: 'TX' }, 'TX'],
  [{}, '-'],
])('a log tells its place: %o', (place, Location) => {
  const [log] = makeHosLogsForRivudi({ driverHosLogs: [{ logAtMs: 1, logType: 9, ...place }] });
  expect(log).toMatchObject({ LogMs: 1, State: 0, LogType: 0, Location, Lat: 0, VehicleId: 0 });
});

describe('the inputs of a calculation', () => {
  test('there are none without a group', () => expect(build({ groupId: 0 })).toBeUndefined());

  // Noon on the 10th is 17:00 UTC, but noon on the 9th, before the change, was 18:00 UTC; one
  // calendar day back is therefore 23 hours.
  test('a day back keeps the time of the clock', () => {
    // The clocks jumped an hour ahead in the night before.
    expect(build()?.metadata).toMatchObject({ StartMs: nowMs - 23 * 3_600_000, EndMs: nowMs, TimeNow: nowMs });
  });

  // The member must be missing altogether, not merely undefined, when the window ends now.
  test('only a driver who looks at older logs has another end than now', () => {
    expect(build()).not.toHaveProperty('oldLogsQueryWindowEndMs');
    expect(build({ endMs: nowMs - 1000 })).toMatchObject({ oldLogsQueryWindowEndMs: nowMs - 1000 });
  });

  test('withdrawn claims are left out', () => {
    const claims = [claim, { ...claim, uuid: 'b', clientDeletedAtMs: 9 }];
    expect(build({ claims })?.exemptionClaimEvents.map(({ Uuid }) => Uuid)).toEqual(['a']);
  });

  // The first chart has no short haul metadata and gets both defaults. The second has some, and
  // one reason for ineligibility is enough to make its location ineligible.
  test('short haul counts as claimed and eligible until something else is known', () => {
    const known = { isLocationRadiusIneligible: true, hasDriverClaimedUsShortHaul: true };
    const charts = [chart, { ...chart, timezone: 'America/Boise', usShortHaulMetadata: known }];
    expect(build({ charts })?.certifications).toMatchObject([
      { Timezone: 'America/Denver', UsShortHaulLocationEligible: true, HasDriverClaimedUsShortHaul: true },
      { Timezone: 'America/Boise', UsShortHaulLocationEligible: false, HasDriverClaimedUsShortHaul: true },
    ]);
  });

  test('their key changes with the records, not with the time alone', () => {
    // Both builds share this end in the past, so a minute more on the clock changes only TimeNow,
    // which the key leaves out.
    const endMs = nowMs - 86_400_000;
    expect(keyOf({ endMs, atMs: nowMs + 60_000 })).toBe(keyOf({ endMs }));
    expect(keyOf({ endMs, claims: [{ ...claim, remark: 'snow' }] })).not.toBe(keyOf({ endMs, claims: [claim] }));
  });
});

test("the engine's error becomes one of the program", () => {
  expect(() => assertNoRivudiError('detailed history', { Err: null })).not.toThrow();
  expect(() => assertNoRivudiError('detailed history', null)).toThrow('no answer');
  expect(() => assertNoRivudiError('detailed history', { Err: { message: 'no zone' } })).toThrow(
    'rivudi error while computing detailed history: no zone',
  );
});

test('flags and claims come from the viewed driver', () => {
  const driverState = {
    ...emptyHosStateForDriver(7),
    hosLogs: [{ logAtMs: 1, locState: 'ON' }],
    eldSettings: { canadaHosEnabled: true },
    exemptionClaimEvents: [{ ...claim, appliesAtMs: 9 }, claim],
  };
  // The same id, 7, has to appear as the viewed driver, among the current drivers and as the key
  // of his state.
  const state = {
    ...defaultReduxState,
    driverAuth: { ...defaultReduxState.driverAuth, viewingDriverId: 7 },
    driverCurrentDrivers: { currentDrivers: [{ id: 7, name: 'Ann', username: 'ann' }] },
    driverHosEld: { ...defaultReduxState.driverHosEld, stateByDriverId: { 7: driverState } },
    driverFeatures: { ...defaultReduxState.driverFeatures, localOverrides: { hasCanada24HourRuleEnabled: true } },
  };
  expect(selectDriverHosFeatureFlags(state)).toMatchObject({
    DailyOffDutyRuleEnabled: true,
    Canada24HourBreakEnabled: true,
    UseRuleRangesV1: true,
  });
  // The claims are stored as 9 and 5, so this also checks that the selector sorts them by the time
  // at which they apply.
  expect(selectDriverHosExemptionClaimEventsForViewingDriver(state).map(({ appliesAtMs }) => appliesAtMs)).toEqual([
    5, 9,
  ]);
});
