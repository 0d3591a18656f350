/*
 * Plays through what becomes of a driver's answer to the question that follows a stop, when the
 * answer comes late, from a locked phone, or after something has changed on another device. Each
 * test starts with the same drive and stop, then sets the phone, a second device and the network
 * against each other on one clock. Most results are read twice, from the hours in the local cloud
 * and from the state on the phone, since the two must agree once everything has settled. The
 * minutes in the tests count from the start of the world's clock.
 */
import { expect, onTestFinished, test } from 'vitest';
import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverShowDrivingStoppedPrompt } from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  driverHosRoadsideInspectionLockScreenAttemptPin,
  driverHosRoadsideInspectionLockScreenSetPin,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { logInForceAt, statusAt } from '#local/cloud/hours/log_lookups.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import { shownAlertOf } from '#test/apps/alert_buttons.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { tom } = demoDrivers;
const { truck18: vehicleId } = demoVehicles;
/**
 * The start is rounded down to a full minute, so at(26) is 1,560,000 ms after that minute,
 * whatever seconds the clock started with.
 */
const at = (minute: number) => floorMinutes(firstStartMs()) + minute * MILLISECONDS_IN_MINUTE;

/**
 * Takes the clock to a minute of the test. The target has to lie at least 15 seconds ahead, or the
 * time to sleep would be negative.
 */
async function until(app: DriverApp, minute: number): Promise<void> {
  const { clock } = app.phone;
  // Leaves the last 15 seconds to the app: on the way to minute 26 the clock sleeps until 25:45,
  // and the app then passes the rest, with time to act on what has happened meanwhile.
  clock.sleep(at(minute) - clock.nowMs() - 15_000);
  await app.pass(15_000);
}

/** Tom drives from minute 0 to 20. The device knows of the stop at minute 25, and asks him. */
async function driveAndStop({ isAsked = true } = {}): Promise<{ readonly app: DriverApp; readonly stoppedMs: number }> {
  const app = await startDriverApp();
  // What keepRecording returns is run when the test finishes, also when it fails, so that no
  // recording goes on into the next test.
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('tom');
  await claimVehicle(app, vehicleId);
  truckLevers.driveTruck({ vehicleId });
  await until(app, 20);
  truckLevers.stopTruck({ vehicleId });
  // One minute beyond the 25 at which the stop is known, so that its log is in the cloud when the
  // next line reads the last one.
  await until(app, 26);
  const stoppedMs = hoursOf(tom).hosLogs.at(-1)?.logAtMs ?? 0;
  // Guards the starting point of the tests: the last log must be the stop, with the driver on
  // duty. If there were no log at all, the time would be 0, and this line would be the one to
  // check it.
  expect(statusAt(hoursOf(tom).hosLogs, stoppedMs)).toBe(ON_DUTY_ID);
  // Asks by a dispatch with the exact time of the stop. A test that needs another moment or
  // another time for the question passes isAsked as false and dispatches it itself.
  if (isAsked) app.dispatch(driverShowDrivingStoppedPrompt({ timeMs: stoppedMs }));
  return { app, stoppedMs };
}

test('a driver who says that he is on duty since the stop leaves the stop as the device has recorded it', async () => {
  const { app, stoppedMs } = await driveAndStop();
  // Kept from before the answer, so that the comparison below covers the whole log and not just
  // its status. An answer that replaced the device's record by an equal status from the driver
  // would fail there.
  const stop = logInForceAt(hoursOf(tom).hosLogs, stoppedMs);
  expect(stop).toMatchObject({ eventRecordOrigin: EventRecordOrigin.ELD });
  app.press('driver-prompt-goDutyStatus');
  await untilSettled(app);
  expect(logInForceAt(hoursOf(tom).hosLogs, stoppedMs)).toEqual(stop);
  expect(hoursOf(tom).hosLogs.at(-1)).toMatchObject({ dutyStatus: ON_DUTY_ID, logAtMs: expect.any(Number) });
});

// The number is the place of the button in the alert, and the last value is the status expected at
// minute 60, after the answer.
test.each([
  ['stay in Driving, which changes nothing any more', 0, ON_DUTY_ID],
  ['go off duty', 1, OFF_DUTY_ID],
])(
  'a driver who is asked only once an officer has given back the locked phone can choose to %s',
  async (_, button, dutyStatus) => {
    const { app, stoppedMs } = await driveAndStop({ isAsked: false });
    // The lock has to be set before the question is dispatched, for the test is about a question
    // that arrives while the phone is locked. The alert must still be absent at minute 50 and come
    // only after the right PIN.
    app.dispatch(driverHosRoadsideInspectionLockScreenSetPin('1234'));
    app.dispatch(driverShowDrivingStoppedPrompt({ timeMs: stoppedMs }));
    await until(app, 50);
    expect(app.alert).toBeUndefined();
    app.dispatch(driverHosRoadsideInspectionLockScreenAttemptPin('1234'));
    await app.pass(1000);
    const { alert } = app;
    if (alert?.key === 'bigButton') alert.buttons[button]?.onPress?.();
    await untilSettled(app);
    const onPhone = app.select(selectDriverHosEld).stateByDriverId[tom]?.hosLogs ?? [];
    // The answer is given at about minute 50. Minute 30 stays on duty for both buttons, which
    // shows that so late an answer doesn't reach back to the stop; minute 60 shows the status from
    // the answer on.
    for (const logs of [hoursOf(tom).hosLogs, onPhone])
      expect([30, 60].map((minute) => statusAt(logs, at(minute)))).toEqual([ON_DUTY_ID, dutyStatus]);
  },
);

// The answer is given at minute 26 without a network, the edit is made at minute 30, and the cloud
// hears of the edit first. The order of making and the order of arrival are thus opposite.
test('an answer that comes late undoes no later edit from the driver’s tablet', async () => {
  const { app } = await driveAndStop();
  const tablet = await startDriverAppBeside(app);
  await tablet.signIn('tom');
  app.goOffline();
  app.press('driver-prompt-stayInDutyStatus');
  await until(app, 30);
  tablet.dispatch(
    driverSetDutyStatusForTimeRange({
      orgId: tablet.select(selectDriverOrgId) ?? 0,
      groupId: tablet.select(selectDriverGroupId) ?? 0,
      driverId: tom,
      startMs: at(22),
      endMs: at(25),
      dutyStatus: SLEEPER_ID,
      createdAtMs: app.phone.clock.nowMs(),
      annotation: 'Was asleep',
      hasEnableEditingPreviouslyUnassignedTime: false,
    }),
  );
  // The edit has to be settled before the phone comes back, or the answer could arrive first and
  // the test would no longer cover a late one.
  await untilSettled(tablet);
  app.goOnline();
  await untilSettled(app);
  const { hosLogs } = hoursOf(tom);
  // Minutes 21 and 26 are driving, so the answer did take effect from the stop on. Minute 23 lies
  // within the edited span from 22 to 25 and keeps the sleeper berth.
  expect([21, 23, 26].map((minute) => statusAt(hosLogs, at(minute)))).toEqual([DRIVING_ID, SLEEPER_ID, DRIVING_ID]);
});

// The tablet sets the sleeper berth at about minute 26, and the phone, still offline, answers at
// minute 30.
test('a status that the driver has chosen on his tablet has answered the question, also where his phone can’t know it', async () => {
  const { app } = await driveAndStop();
  const tablet = await startDriverAppBeside(app);
  await tablet.signIn('tom');
  app.goOffline();
  tablet.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(SLEEPER_ID));
  tablet.dispatch(driverHosDutyStatusChangeComponentSubmit());
  await until(app, 30);
  app.press('driver-prompt-stayInDutyStatus');
  await until(app, 40);
  app.goOnline();
  await untilSettled(app);
  // Minute 21 is the telling one: it stays on duty, so the late answer is dropped as a whole and
  // doesn't even fill the time between the stop and the choice on the tablet. The phone has to
  // give up its own answer as well.
  const onPhone = app.select(selectDriverHosEld).stateByDriverId[tom]?.hosLogs ?? [];
  for (const logs of [hoursOf(tom).hosLogs, onPhone])
    expect([21, 28, 40].map((minute) => statusAt(logs, at(minute)))).toEqual([ON_DUTY_ID, SLEEPER_ID, SLEEPER_ID]);
});

// Unlike a status chosen on the tablet, a change of truck leaves the question open. Going off duty
// therefore counts at minute 30, while the answer of still driving leaves the driver on duty
// there.
test.each([
  ['still driving', 0, ON_DUTY_ID],
  ['off duty', 1, OFF_DUTY_ID],
])(
  'a driver who has changed trucks on his tablet since has chosen no status, and can still answer on his phone: %s',
  async (_, button, dutyStatus) => {
    const { app } = await driveAndStop();
    const tablet = await startDriverAppBeside(app);
    await tablet.signIn('tom');
    app.goOffline();
    await claimVehicle(tablet, demoVehicles.truck22);
    await until(app, 27);
    const alert = shownAlertOf(app.store)?.content;
    if (alert?.key === 'bigButton') alert.buttons[button]?.onPress?.();
    await until(app, 40);
    app.goOnline();
    await untilSettled(app);
    const onPhone = app.select(selectDriverHosEld).stateByDriverId[tom]?.hosLogs ?? [];
    for (const logs of [hoursOf(tom).hosLogs, onPhone]) expect(statusAt(logs, at(30))).toBe(dutyStatus);
  },
);

// The two numbers are the minute at which the other driver takes the truck and the minute of the
// answer. In the last row the answer is given first, at 28, but reaches the cloud only after the
// truck was taken at 30.
test.each([
  ['and the driver’s phone knows it', true, 27, 30],
  ['and the driver’s phone can’t know it', false, 27, 30],
  ['after the driver’s answer, which comes late', false, 30, 28],
])('nobody stays driving in a truck that another has taken, %s', async (_, isOnline, takenMinute, answeredMinute) => {
  const { app, stoppedMs } = await driveAndStop();
  const maria = await startDriverAppBeside(app);
  await maria.signIn('maria');
  if (!isOnline) app.goOffline();
  const steps: [number, () => unknown][] = [
    [takenMinute, () => claimVehicle(maria, vehicleId)],
    [answeredMinute, () => app.press('driver-prompt-stayInDutyStatus')],
  ];
  // Sorting by minute lets one body serve both orders of events. The clock only goes forward, so
  // the earlier step has to run first.
  for (const [minute, step] of steps.sort(([a], [b]) => a - b)) {
    await until(app, minute);
    await step();
  }
  await until(app, 40);
  app.goOnline();
  await untilSettled(app);
  const onPhone = app.select(selectDriverHosEld).stateByDriverId[tom]?.hosLogs ?? [];
  const isAnswered = answeredMinute < takenMinute;
  for (const logs of [hoursOf(tom).hosLogs, onPhone]) {
    // With the answer at 28 and the truck taken at 30, the driver is driving at the stop and at
    // 29, and on duty at 35. In the other rows the truck was gone before he answered, and he is on
    // duty at all three times.
    expect([stoppedMs, at(29), at(35)].map((ms) => statusAt(logs, ms))).toEqual([
      isAnswered ? DRIVING_ID : ON_DUTY_ID,
      isAnswered ? DRIVING_ID : ON_DUTY_ID,
      ON_DUTY_ID,
    ]);
  }
});

// Here the question concerns a stop at minute 29, while the truck changed hands at about minute
// 26. The phone is offline throughout and can't know that, so the answer must be put right once it
// is online again, in the cloud and on the phone.
test('nobody stays driving in a truck that another had taken even before the stop', async () => {
  const { app } = await driveAndStop({ isAsked: false });
  const maria = await startDriverAppBeside(app);
  await maria.signIn('maria');
  app.goOffline();
  await claimVehicle(maria, vehicleId);
  await until(app, 30);
  // Tom's phone is still linked to the truck, in which Maria drives now.
  app.dispatch(driverShowDrivingStoppedPrompt({ timeMs: at(29) }));
  app.press('driver-prompt-stayInDutyStatus');
  await until(app, 40);
  app.goOnline();
  await untilSettled(app);
  const onPhone = app.select(selectDriverHosEld).stateByDriverId[tom]?.hosLogs ?? [];
  for (const logs of [hoursOf(tom).hosLogs, onPhone]) expect(statusAt(logs, at(35))).toBe(ON_DUTY_ID);
});
