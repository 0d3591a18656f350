/*
 * Checks that the calculated clocks follow what the driver does on his own phone: local changes
 * without a network, a switch to the co-driver and back, a restart offline, and a new operating
 * zone. The first test runs on a bare hours store with downloads made by hand, while the others
 * start the whole driver app with demo drivers. Time moves only where a test lets it pass, so each
 * expectation states how soon a result must be there. Selectors are read through small functions,
 * since a value read once would not follow the store.
 */
import { expect, test } from 'vitest';
import type { Dispatchable } from '#core/store/actions.ts';
import { now } from '#core/time/synced_clock.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { LOCAL_CHANGE_DELAY_MS } from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import { selectDriverHosEldCalculationResultsForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { driverAcceptRejectCarrierEdits } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { driverPressChangeCycle } from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import { selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import {
  selectDriverRestModeResetDriveDialInfo,
  selectDriverRestModeResetShiftCycleCardsInfo,
} from '#driver/hos/dials/rest_mode_selectors.ts';
import { sampleAssignment } from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import { driverHosSyncDismissAutoDutyDrivingPrompt } from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import { driverHosOperatingZoneChangedPromptConfirmed } from '#driver/hos/prompts/operating_zone_actions.ts';
import { selectDriverLastOperatingZoneChangedEvent } from '#driver/hos/prompts/operating_zone_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { addDriverLog } from '#local/cloud/hours/phone_producers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { navigateToHome } from '#navigation/navigate_to_driver_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { atClock, downloadedDayLogs, firstDriver } from '#test/hours/hours_day.ts';
import { startHoursStore } from '#test/hours/hours_store.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

const { driverId, orgId, groupId } = firstDriver;
/**
 * Shared by the downloaded pending edit and the driver's answer to it, so that both name the same
 * hour and the same statuses. The hour lies within the driving that starts at 06:00 in the
 * downloaded logs, which is why the current status is driving.
 */
const edit = {
  startMs: atClock('08:00'),
  endMs: atClock('09:00'),
  currentStatusCode: DRIVING_ID,
  pendingStatusCode: ON_DUTY_ID,
};
const input = { orgId, groupId, driverId, requestedAtMs: atClock('12:00') };

// Each row is a change that the store must take in by itself. The state set up below serves all of
// them: a vehicle assignment to leave, a pending edit to accept and a second ruleset to change to.
test.each<[string, Dispatchable]>([
  [
    'says that he is off duty after a stop',
    driverHosSyncDismissAutoDutyDrivingPrompt({
      ...firstDriver,
      vehicleId: 1,
      oldDutyStatus: ON_DUTY_ID,
      newDutyStatus: OFF_DUTY_ID,
      promptedAtMs: atClock('11:59'),
      createdAtMs: atClock('12:00'),
      hasEnableEditingPreviouslyUnassignedTime: false,
    }),
  ],
  ['leaves his truck', driverLeaveVehicle()],
  [
    "accepts the carrier's edit",
    driverAcceptRejectCarrierEdits({
      uuid: 'a',
      ...firstDriver,
      input: {
        ...input,
        pendingCarrierEdits: [{ ...edit, pendingVehicleId: 0, currentVehicleId: 0, accept: true }],
      },
    }),
  ],
  ['changes his cycle', driverPressChangeCycle({ driverId, newCycleNum: 2 })],
])('a driver without a network who %s has new clocks in seconds, whatever page he is on', async (_, change) => {
  const app = startHoursStore({
    driver: {
      hosLogs: downloadedDayLogs('OFF 00:00, D 06:00'),
      allGroupRulesets: [sampleRuleset('us70'), { ...sampleRuleset('us70'), boundingUsState: 'CS', cycle: 10000 }],
      vehicleAssignments: [sampleAssignment(atClock('06:00'), 0)],
      pendingCarrierEdits: [
        {
          ...edit,
          notes: '',
          currentLogType: 18,
          pendingLogType: 34,
          currentVehicle: null,
          pendingVehicle: null,
          teamDriverSwapUuid: '',
        },
      ],
    },
  });
  app.dispatch(navigateToHome());
  // Lets the first calculation finish, so that the results seen after the change can't be late
  // ones from the start.
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  const hours = app.select(selectDriverHosLogsStateForViewingDriver);
  // The result carries the very state object it was calculated from. Comparing that object by
  // identity shows whether the clocks are up to date without looking at a single clock.
  const judged = () => app.select(selectDriverHosEldCalculationResultsForCurrentDriver)?.resultForDriverHosState;
  expect(judged()).toBe(hours);

  app.dispatch(change);
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  // Needed beside the next check: had the change left the state untouched, the old result would
  // still belong to the current state and the next line would pass.
  expect(judged()).not.toBe(hours);
  expect(judged()).toBe(app.select(selectDriverHosLogsStateForViewingDriver));
});

test('a driver at the wheel is warned again after a look at the hours of his co-driver, who rests', async () => {
  const app = await startDriverApp();
  const { maria, eli } = demoDrivers;
  // Titles alone are compared, so lists taken minutes apart can still be equal.
  const warnings = () => app.phone.scheduledNotifications.waiting().map(({ title }) => title);
  async function view(driverId: number): Promise<void> {
    app.dispatch(driverChangeViewingDriverId(driverId));
    // A full minute gives the calculation and the scheduling that follows it time to finish before
    // the warnings are read.
    await app.pass(60_000);
  }
  await app.signIn('maria');
  await app.addCoDriver('eli');
  addDriverLog(maria, { logAtMs: worldNowMs(), dutyStatus: DRIVING_ID });
  app.dispatch(navigateToHome());
  await view(maria);
  const own = warnings();
  expect(own).toContain('[Rest Break] Warning');
  await view(eli);
  // An empty list shows that the warnings of the driver at the wheel were withdrawn, not merely
  // left waiting while another driver is viewed. That makes the last check meaningful: they must
  // have been scheduled anew.
  expect(warnings()).toEqual([]);
  await view(maria);
  expect(warnings()).toEqual(own);
});

test('after a restart a rested co-driver reads at once that he is rested', async () => {
  const app = await startDriverApp();
  recordHours({ driver: 'eli', log: ['2024-06-01: 05:00 ON IL, 06:00 OFF'] });
  await app.signIn('maria');
  await app.addCoDriver('eli');
  // Offline before the restart, so the hours can come only from what the phone has kept.
  app.goOffline();
  await app.restart();
  // One label from the drive dial, followed by one for each shift and cycle card. The three
  // expected values therefore stand for the dial and two cards.
  const toRest = () => [
    app.select(selectDriverRestModeResetDriveDialInfo).progressLabel,
    ...app.select(selectDriverRestModeResetShiftCycleCardsInfo).map(({ timeLeftLabel }) => timeLeftLabel),
  ];
  app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  // Read right after the dispatch, before any time has passed: the labels are still placeholders.
  // A single millisecond later the rest still needed must stand at zero.
  expect(toRest()).toEqual(['-', '-', '-']);
  await app.pass(1);
  expect(toRest()).toEqual(['0:00', '0:00', '0:00']);
});

test('the northern clocks stand in seconds after the driver has accepted them, with a network as fast as any', async () => {
  const app = await startDriverApp({ nowMs: instantOf('2024-06-04 12:00') });
  // Four hours of driving, from 07:00 to 11:00, under both limits. South of 60° N Canada allows 13
  // hours, so 13 − 4 leaves 9:00; north of it 15 hours, so 15 − 4 leaves 11:00.
  recordHours({ driver: 'claire', log: ['2024-06-04: 07:00 D BC 58, 11:00 OFF YT 61'] });
  await app.signIn('claire');
  await app.until(() => app.alert?.key === 'operatingZoneChange');
  const driveTime = () => app.select(selectDriverHosDrivingDialsMap).canadaDrive?.progressLabel;
  // The log in the Yukon is already there, yet the southern limit holds until the driver accepts
  // the change of zone.
  expect(driveTime()).toBe('9:00');
  // The confirmation names the moment of the zone change it answers, so the event is read from the
  // store instead of being made up here.
  const event = app.select(selectDriverLastOperatingZoneChangedEvent);
  app.dispatch(
    driverHosOperatingZoneChangedPromptConfirmed({
      driverId: demoDrivers.claire,
      operatingZoneChangedAtMs: event?.operatingZoneChangedAtMs ?? 0,
      promptConfirmedAtMs: now(),
      acceptedOperatingZoneChange: true,
    }),
  );
  await app.pass(LOCAL_CHANGE_DELAY_MS);
  expect(driveTime()).toBe('11:00');
});
