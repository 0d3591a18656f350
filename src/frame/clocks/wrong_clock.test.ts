/** On a phone whose clock is wrong, a driver's entries stand at the time at which he made them, and in his order. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { AppState } from '#device/system/app_state.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import { driverPressChangeCycle } from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHosVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverSyncedNowMs } from '#frame/clocks/heartbeat_selectors.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { trailerSessions } from '#local/cloud/equipment/trailer_sessions.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { firstStartMs, worldNowMs } from '#local/world_clock.ts';
import { navigateToAssignmentsPage } from '#navigation/navigate_to_driver_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { loseInternet, putAppInCab } from '#test/driver/cab.ts';
import { QUIET_MS } from '#test/driver/driver_app_days.ts';
import { confirmVehicle, pressTrailer, untilSettled } from '#test/driver/driver_equipment.ts';

const HOUR = MILLISECONDS_IN_HOUR;
const { maria } = demoDrivers;

/** Enters a duty status on its page. Answers the status and the true time of the entry. */
async function enter(app: DriverApp, status: DutyStatusId): Promise<readonly [DutyStatusId, number]> {
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit({}));
  // Read before the minute passes, so it is the moment of the submit. The minute then keeps
  // successive entries apart.
  const enteredAtMs = worldNowMs();
  await app.pass(MILLISECONDS_IN_MINUTE);
  return [status, enteredAtMs];
}

/**
 * Logs up to the first start are left out, so that only entries made during a test are compared.
 * The pairs keep the order of the logs, on which the tests rely.
 */
const entriesIn = (logs: readonly { logAtMs: number; dutyStatus?: DutyStatusId | undefined }[] = []) =>
  logs.filter(({ logAtMs }) => logAtMs > firstStartMs()).map(({ dutyStatus, logAtMs }) => [dutyStatus, logAtMs]);
const entriesOnPhone = (app: DriverApp) => entriesIn(app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs);

/** The phone floors to seconds, and its measured offset to as much. */
function expectEntries(actual: readonly unknown[], entered: readonly (readonly [DutyStatusId, number])[]): void {
  // The loop below runs over the expected entries only, so a surplus entry would go unseen without
  // this check.
  expect(actual).toHaveLength(entered.length);
  entered.forEach(([status, atMs], i) => {
    const [held, heldAtMs] = actual[i] as [DutyStatusId, number];
    expect([held, Math.abs(heldAtMs - atMs) <= 2 * MILLISECONDS_IN_SECOND]).toEqual([status, true]);
  });
}

// The change comes between the first entry and the other two, all of them offline. In the last row
// the clock goes from 2 hours fast to right while no app is running that could see the jump, so
// the next start has to cope with an error that no longer holds.
test.each<[string, number, (app: DriverApp) => unknown]>([
  ['fast, and restarted', 2 * HOUR, (app) => app.restart()],
  ['slow, and restarted', -2 * HOUR, (app) => app.restart()],
  ['slow, and set right', -HOUR, (app) => setClock(app, 0)],
  ['fast, and set right', HOUR, (app) => setClock(app, 0)],
  ['right, and set wrong', 0, (app) => setClock(app, 3 * HOUR)],
  ['slow, set right and restarted', -HOUR, (app) => setClock(app, 0).then(() => app.restart())],
  ['fast, and set right while the app is dead', 2 * HOUR, (app) => app.kill().then(() => setClock(app, 0, true))],
])('out of reach of the cloud, entries have their true time on a clock that is %s', async (_, aheadMs, change) => {
  const app = await startDriverApp();
  await setClock(app, aheadMs);
  await app.signIn('maria');
  // These two minutes are the app's chance to measure its clock against the cloud before the
  // connection goes.
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  app.goOffline();
  const entered = [await enter(app, ON_DUTY_ID)];
  await change(app);
  entered.push(await enter(app, OFF_DUTY_ID), await enter(app, SLEEPER_ID));
  expectEntries(entriesOnPhone(app), entered);
  app.goOnline();
  await app.untilSent();
  await app.pass(QUIET_MS);
  expectEntries(entriesIn(hoursOf(maria).hosLogs), entered);
  // Against the true time 2 seconds are allowed, but once all is sent the phone and the cloud must
  // hold exactly the same times.
  expect(entriesOnPhone(app)).toEqual(entriesIn(hoursOf(maria).hosLogs));
});

async function setClock(app: DriverApp, aheadMs: number, startsApp = false): Promise<void> {
  app.clockAheadMs = aheadMs;
  // For a dead app the clock is set before the start, so the app wakes to the new time without
  // having seen the jump. The two seconds after it give a running app time to take in the change.
  if (startsApp) await app.start();
  await app.pass(2 * MILLISECONDS_IN_SECOND);
}

test.each<[string, number, (app: DriverApp) => unknown]>([
  ['fast, and set right', HOUR, (app) => setClock(app, 0)],
  ['slow, and set right', -HOUR, (app) => setClock(app, 0)],
  ['fast, and set right while the app is dead', HOUR, (app) => app.kill().then(() => setClock(app, 0, true))],
])('the warnings of a driver’s limits ring in time on a clock that is %s', async (_, aheadMs, change) => {
  const app = await startDriverApp();
  await setClock(app, aheadMs);
  await app.signIn('maria');
  await enter(app, ON_DUTY_ID);
  // A notification is due by the device clock, so taking off the clock's error gives the true
  // time. One due at 13:00 on a clock that is an hour fast rings at 12:00; once the clock is
  // right, it has to be due at 12:00.
  const ringAt = () => app.phone.scheduledNotifications.waiting().map(({ dueMs }) => dueMs - app.clockAheadMs);
  const dueAt = ringAt();
  await change(app);
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  // Two empty lists would pass the comparison below.
  expect(dueAt.length).toBeGreaterThan(0);
  // The lists are compared whole, so a notification that the change loses or doubles fails the
  // test too.
  expect(ringAt().map((ms, i) => Math.abs(ms - (dueAt[i] ?? 0)) <= 2 * MILLISECONDS_IN_SECOND)).toEqual(
    dueAt.map(() => true),
  );
});

test('after an empty battery an entry has its time as soon as the phone has found its network', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(MILLISECONDS_IN_MINUTE);
  await app.kill();
  app.goOffline();
  await app.pass(8 * HOUR);
  // The device wakes at the first moment of 2020, whatever the time of the simulated world, so an
  // offset measured before the kill no longer fits its clock.
  app.clockAheadMs = Date.UTC(2020, 0) - worldNowMs();
  await app.start();
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  app.goOnline();
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  const entered = [await enter(app, ON_DUTY_ID)];
  expectEntries(entriesOnPhone(app), entered);
});

test.each<[string, AppState]>([
  ['by the network, while the driver looks at the app', 'active'],
  ['by the driver, in the phone’s settings', 'background'],
])('after an empty battery, out of reach of the cloud, a clock that is set right %s is followed', async (_, seen) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(MILLISECONDS_IN_MINUTE);
  await app.kill();
  app.goOffline();
  await app.pass(8 * HOUR);
  app.clockAheadMs = Date.UTC(2020, 0) - worldNowMs();
  await app.start();
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  // The jump from 2020 to the true time happens in the state under test. Since 'active' is
  // reported only afterwards, the second row has the app come back to a clock that is already
  // right.
  app.phone.appState.report(seen);
  await setClock(app, 0);
  app.phone.appState.report('active');
  const entered = [await enter(app, ON_DUTY_ID)];
  expectEntries(entriesOnPhone(app), entered);
  const isRight = () => Math.abs(app.select(selectDriverSyncedNowMs) - worldNowMs()) <= 2 * MILLISECONDS_IN_SECOND;
  expect(isRight()).toBe(true);
  // The app is still offline, so after this restart the right time has to follow from the device
  // clock and what was stored.
  await app.restart();
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  expect(isRight()).toBe(true);
});

/**
 * Signs in and confirms the truck while the cloud is in reach. A test can then take the internet
 * away and leave the gateway as the other source of time.
 */
async function startInCab(): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn('maria');
  putAppInCab(app, demoVehicles.truck22);
  await confirmVehicle(app, demoVehicles.truck22);
  await untilSettled(app);
  return app;
}

test('what the truck’s gateway has told of the clock outlives a restart', async () => {
  const app = await startInCab();
  await app.kill();
  app.goOffline();
  // The clock goes 2 hours fast while the app is dead, so what the cloud told before no longer
  // holds. From here on only the gateway can tell the new error.
  app.clockAheadMs = 2 * HOUR;
  await app.start();
  await loseInternet(app);
  await app.pass(MILLISECONDS_IN_MINUTE);
  const entered = [await enter(app, SLEEPER_ID)];
  // The driver walks away from the truck.
  app.phone.sockets.onOpened = (socket) => socket.close();
  // With sockets closed as soon as they open and no network, neither the gateway nor the cloud can
  // be asked after the restart. The second entry rests on what was stored.
  app.phone.network.report({ connectionType: 'none', isInternetReachable: false });
  await app.restart();
  entered.push(await enter(app, OFF_DUTY_ID));
  expectEntries(entriesOnPhone(app).slice(-2), entered);
});

test('a right gateway isn’t taken for a wrong one where the clock was set while the app was hidden', async () => {
  const app = await startInCab();
  const show = (seen: AppState) => {
    app.phone.appState.report(seen);
    app.dispatch(globalUpdateAppState(seen));
  };
  show('background');
  // The clock goes an hour fast while the app is hidden, and the app then has five minutes to
  // learn of it. After the day's sleep the clock is right again, so a kept correction of minus one
  // hour would put the entry an hour early, and the gateway's time has to win over it.
  await setClock(app, HOUR);
  show('active');
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  await app.kill();
  app.phone.clock.sleep(24 * HOUR);
  app.clockAheadMs = 0;
  await app.start();
  await loseInternet(app);
  await app.pass(MILLISECONDS_IN_MINUTE);
  const entered = [await enter(app, SLEEPER_ID)];
  expectEntries(entriesOnPhone(app).slice(-1), entered);
});

test('the cloud takes no entry from the future, and keeps the driver’s order', async () => {
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags: { useSyncedClockInDriverApp: false } });
  // By the device clock the first two entries lie 3 hours ahead, and the third, made after the
  // clock is set right, lies before them. Sorting by those times alone would put OFF_DUTY_ID
  // first.
  await setClock(app, 3 * HOUR);
  await app.signIn('maria');
  app.goOffline();
  await enter(app, ON_DUTY_ID);
  await enter(app, SLEEPER_ID);
  await setClock(app, 0);
  await enter(app, OFF_DUTY_ID);
  const statuses = [ON_DUTY_ID, SLEEPER_ID, OFF_DUTY_ID];
  expect(entriesOnPhone(app).map(([status]) => status)).toEqual(statuses);
  app.goOnline();
  await app.untilSent();
  const held = entriesIn(hoursOf(maria).hosLogs);
  expect(held.map(([status]) => status)).toEqual(statuses);
  expect(held.every(([, atMs]) => (atMs ?? 0) <= worldNowMs())).toBe(true);
  await app.restart();
  await app.pass(QUIET_MS);
  // The phone gives up its own times for those of the cloud, which is why only the statuses were
  // compared before the sending.
  expect(entriesOnPhone(app)).toEqual(held);
});

test('a change of seats, of the trailer or of the cycle on a fast clock gets no time in the future', async () => {
  const { dana, eli } = demoDrivers;
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags: { useSyncedClockInDriverApp: false } });
  await setClock(app, 3 * HOUR);
  await app.signIn('dana');
  await confirmVehicle(app, demoVehicles.truck22);
  await app.addCoDriver('eli');
  await untilSettled(app);
  // Read before the swap, since the action has to name the session that the old driver leaves.
  const oldDriverSessionUUID = app.select(selectDriverHosVehicleAssignments)[dana]?.at(-1)?.sessionUuid ?? '';
  app.dispatch(
    driverChangeSteeringWheelDriverId({ orgId: haulage, oldDriverId: dana, oldDriverSessionUUID, newDriverId: eli }),
  );
  app.dispatch(driverPressChangeCycle({ driverId: dana, newCycleNum: 2, cycleUpdatedByAdmin: false }));
  app.dispatch(navigateToAssignmentsPage());
  pressTrailer(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  const changedAtMs = [
    ...[dana, eli].map((id) => hoursOf(id).sessions.at(-1)?.startMs),
    ...[dana, eli].map((id) => hoursOf(id).hosLogs.at(-1)?.logAtMs),
    hoursOf(dana).cycleChanges.at(-1)?.atMs,
    trailerSessions.all().find(({ driverId }) => driverId === eli)?.startMs,
  ];
  // The lower bound shows that a record was made during this test and was not there before it. A
  // time that is undefined fails as well.
  expect(changedAtMs.map((ms) => ms !== undefined && ms > firstStartMs() && ms <= worldNowMs())).toEqual(
    changedAtMs.map(() => true),
  );
});
