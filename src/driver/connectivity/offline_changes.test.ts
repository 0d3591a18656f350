/** What a driver is told about the changes that he makes without a network. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverHasPendingUploads } from '#driver/connectivity/connectivity_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/**
 * The sign-in and the 20 seconds after it still have the network; only then does the phone go
 * offline, so the status changes of the tests are made by a driver already signed in.
 */
async function startOffline(): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  app.goOffline();
  return app;
}

/**
 * Copies the current log and replaces only the status and both times, which are the same instant
 * on the phone's own clock.
 */
function changeStatus(app: DriverApp, dutyStatus: DutyStatusId): void {
  const logAtMs = app.phone.clock.nowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus }));
}

test('once the network is back the driver’s changes are being saved, however long it was away', async () => {
  const app = await startOffline();
  changeStatus(app, SLEEPER_ID);
  await app.pass(30 * MILLISECONDS_IN_MINUTE);
  // Reachable again, but the changes have yet to arrive.
  app.phone.network.report({ connectionType: 'wifi', isInternetReachable: true });
  // Only the network report has changed so far, and `goOnline` comes later. So the half hour
  // offline must not have made the app give up the change or count it as sent.
  expect(app.select(selectDriverHasPendingUploads)).toBe(true);
  app.goOnline();
  await app.untilSent();
  expect(app.select(selectDriverHasPendingUploads)).toBe(false);
});

test('with a full disk the driver is told that his change is not saved', async () => {
  const app = await startOffline();
  const told = () => app.select((state) => state.globalToastMessageManager.toastMessages).map(({ title }) => title);
  changeStatus(app, SLEEPER_ID);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  // With a working disk the first change brings no message, which proves that the one below comes
  // from the fault.
  expect(told()).toEqual([]);
  // Only `multiSet` fails; undefined lets other operations through.
  app.phone.storage.findFault = (operation) => (operation === 'multiSet' ? new Error('quota exceeded') : undefined);
  changeStatus(app, OFF_DUTY_ID);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  expect(told()).toEqual([{ id: 'reusable-message-changeNotSaved' }]);
});

test('with a disk that could not be opened at the start the driver is told so, too', async () => {
  const app = await startDriverApp();
  await app.kill();
  // Set between `kill` and `start`, so that each storage operation fails from the first read of
  // the new start on.
  app.phone.storage.findFault = () => new Error('Internal error opening backing store');
  await app.start();
  await app.signIn('tom');
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  app.goOffline();
  changeStatus(app, SLEEPER_ID);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  const { toastMessages } = app.select((state) => state.globalToastMessageManager);
  // Exactly one message, although every storage operation has failed since the start.
  expect(toastMessages.map(({ title }) => title)).toEqual([{ id: 'reusable-message-changeNotSaved' }]);
});
