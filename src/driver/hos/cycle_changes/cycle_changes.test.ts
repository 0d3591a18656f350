/*
 * Runs cycle changes through a store of the hours and checks three results: the rulesets in the
 * state, the mutations sent and the alerts raised. A change starts either with the driver's press
 * or with a pending change that a download brings. The fixtures begin in the first cycle in both
 * zones of Canada, beside a ruleset that no change may touch.
 */
import { expect, test } from 'vitest';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { driverSignoutFlowSetGoodState } from '#driver/auth/sign_out_actions.ts';
import {
  driverPressChangeCycle,
  driverRejectAdminCycleChange,
} from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import { inCalgary } from '#driver/hos/mocks/mock_places.ts';
import { mockDriverHosRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import {
  selectDriverCurrentCanadaCycleNumber,
  selectDriverHosRulesets,
} from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverIsShowingCanadaCycleChangePrompt } from '#frame/toggles/toggles_selectors.ts';
import {
  CYCLE_RESTART_36_HOURS,
  CYCLE_RESTART_72_HOURS,
  CYCLE_RESTART_NONE,
  CYCLES,
} from '#hos_rules/cycle_constants.ts';
import { atClock, downloadedDayLogs, firstDriver } from '#test/hours/hours_day.ts';
import type { HoursStore } from '#test/hours/hours_store.ts';
import { canadaFlags, startHoursStore } from '#test/hours/hours_store.ts';

const { driverId, groupId, orgId } = firstDriver;
/**
 * Changing to cycle 2 turns 10000 into 10001 and 10002 into 10003. The first ruleset lies outside
 * Canada and keeps its cycle.
 */
const allGroupRulesets = [
  mockDriverHosRuleset('', CYCLES.EIGHT_DAYS_SEVENTY_HOURS),
  mockDriverHosRuleset('CS', 10000),
  mockDriverHosRuleset('CN', 10002),
];
/**
 * The 77 has no meaning as a time; it only has to return unchanged in the answer.
 */
const byAdministrator = (newCycleNum: number) => ({
  driver: {
    allGroupRulesets,
    pendingCycleChangeEvents: [{ orgId, driverId, boundingState: 'CS', newCycleNum, serverCreatedAtMs: 77 }],
  },
});
/**
 * Keeps the order of the rulesets, so index 1 is the southern zone.
 */
const cycles = (app: HoursStore) =>
  app.select(selectDriverHosLogsStateForViewingDriver)?.rulesets.map(({ cycle }) => cycle);
/**
 * What the backend should receive for a change to cycle 2, apart from who requested it.
 */
const newCycle = { driverId, groupId, newCycleNum: 2, boundingState: '', createdAtMs: atClock('12:00') };

test("the driver's change holds in both of Canada's zones, and is sent also without a vehicle", () => {
  const app = startHoursStore({
    driver: { allGroupRulesets, hosLogs: downloadedDayLogs('OFF 00:00', inCalgary()) },
    flags: canadaFlags,
  });
  // Names no driver, so it must leave no trace: the two presses together send one mutation and
  // raise one alert.
  app.dispatch(driverPressChangeCycle({ driverId: undefined, newCycleNum: 2 }));
  app.dispatch(driverPressChangeCycle({ driverId, newCycleNum: 2, cycleUpdatedByAdmin: false }));
  expect(cycles(app)).toEqual([CYCLES.EIGHT_DAYS_SEVENTY_HOURS, 10001, 10003]);
  expect(app.sent()).toEqual([['BrixDriverSetRulesetCycle', { ...newCycle, isRequestedByAdmin: false }]]);
  expect(app.alerts()).toMatchObject([{ subtitle: { id: 'hos-prompt-noVehicle' } }]);
});

test('where rulesets have a history, the change holds at once, and the days before keep their cycle', () => {
  // Every ruleset starts in force and older than the change, so each Canadian one can get a
  // successor.
  const historicalHOSRulesets = allGroupRulesets.map((ruleset) => ({ ...ruleset, createdAtMs: 0, deleted: false }));
  const app = startHoursStore({
    driver: { allGroupRulesets, historicalHOSRulesets },
    flags: { ...canadaFlags, hasCanadaHOSHistoricRulesetsEnabled: true },
  });
  const change = driverPressChangeCycle({ driverId, newCycleNum: 2, cycleUpdatedByAdmin: false });
  // Twice, as over a download that has it.
  app.dispatch(change);
  // The rulesets in force have 10001 and 10003 by now, so this press adds no successors and the
  // list stays at five.
  app.dispatch(change);
  expect(app.select(selectDriverCurrentCanadaCycleNumber)).toBe(2);
  // The old Canadian rulesets keep their places and are marked deleted, and their successors
  // follow at the end with the time of the change.
  expect(app.select(selectDriverHosRulesets)).toMatchObject([
    { cycle: CYCLES.EIGHT_DAYS_SEVENTY_HOURS, deleted: false },
    { cycle: 10000, deleted: true },
    { cycle: 10002, deleted: true },
    { cycle: 10001, deleted: false, createdAtMs: atClock('12:00') },
    { cycle: 10003, deleted: false, createdAtMs: atClock('12:00') },
  ]);
});

// SOR/2005-313, s. 28. A carrier that knows no restart keeps to it.
test.each([
  ['from the first to the second', 10000, CYCLE_RESTART_36_HOURS, 2, CYCLE_RESTART_72_HOURS],
  ['from the second to the first', 10001, CYCLE_RESTART_72_HOURS, 1, CYCLE_RESTART_36_HOURS],
  ['without a restart', 10001, CYCLE_RESTART_NONE, 1, CYCLE_RESTART_NONE],
])('a new cycle starts anew after its own rest: %s', (_, cycle, restart, newCycleNum, newRestart) => {
  // Only a rest of 36 or 72 hours is exchanged for that of the new cycle. Any other value, such as
  // `CYCLE_RESTART_NONE`, passes through although the cycle changes.
  const app = startHoursStore({ driver: { allGroupRulesets: [{ ...mockDriverHosRuleset('CS', cycle), restart }] } });
  app.dispatch(driverPressChangeCycle({ driverId, newCycleNum }));
  expect(app.select(selectDriverHosRulesets)).toMatchObject([{ restart: newRestart }]);
});

test.each([
  [
    'accepted',
    driverPressChangeCycle({ driverId, newCycleNum: 2, cycleUpdatedByAdmin: true, serverCreatedAtMs: 77 }),
    true,
    10001,
  ],
  ['rejected', driverRejectAdminCycleChange({ driverId, serverCreatedAtMs: 77 }), false, 10000],
])("an administrator's change is asked about once, and %s", (_, answer, isAccepted, cycle) => {
  // The pending change is there from the start, so the question is already raised before the first
  // download.
  const app = startHoursStore(byAdministrator(2));
  app.download();
  app.dispatch(answer);
  app.download();
  // `toMatchObject` also compares the lengths of arrays, so this proves that neither download
  // added a second question.
  expect(app.alerts()).toMatchObject([
    { key: 'cycleChange', oldCycleNum: 1, newCycleNum: 2, cycleUpdatedByAdmin: true, serverCreatedAtMs: 77 },
  ]);
  // Accepting sends the answer and then the cycle; rejecting sends the answer alone.
  expect(app.sent()).toEqual([
    ['BrixDriverAcceptRejectPendingCycleChange', { orgId, driverId, serverCreatedAtMs: 77, isAccepted }],
    ...(isAccepted ? [['BrixDriverSetRulesetCycle', { ...newCycle, isRequestedByAdmin: true }]] : []),
  ]);
  // Either answer must turn the toggle off, or later changes would never be asked about.
  expect([cycles(app)?.[1], app.select(selectDriverIsShowingCanadaCycleChangePrompt)]).toEqual([cycle, false]);
});

test('a question that the driver taps away comes back after the next sign-in', async () => {
  const app = startHoursStore(byAdministrator(2));
  const dismissAll = () =>
    selectGlobalBlockingAlertAlertsQueue(app.getState()).map(({ id }) => app.dispatch(globalDismissBlockingAlert(id)));
  // Removes the alert but gives no answer: the toggle stays on, so the next download raises
  // nothing.
  dismissAll();
  app.download();
  expect(app.alerts()).toEqual([]);
  // Signing out ends that silence. The change was neither accepted nor rejected, so the next
  // download asks again.
  app.dispatch(driverSignoutFlowSetGoodState());
  app.download();
  expect(app.alerts()).toMatchObject([{ key: 'cycleChange' }]);
});

test('a change to the cycle that the driver follows already is not asked about', () => {
  // The fixtures follow cycle 1 already, so the check returns before it raises an alert.
  expect(startHoursStore(byAdministrator(1)).alerts()).toEqual([]);
});
