import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { worldNowMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

function goOnDuty(app: DriverApp): void {
  const logAtMs = worldNowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus: ON_DUTY_ID }));
}

/** The browser does this while the app is closed, for want of space. */
async function emptyDatabase(app: DriverApp): Promise<void> {
  await app.kill();
  app.phone.storage.disk.clear();
  app.goOnline();
  await app.start();
}

function findNotice(app: DriverApp) {
  return app.select(selectGlobalToastMessages).find(({ id }) => id === 'globalChangesLost');
}

test('a driver who loses unsent changes with the database is told until he has read it, and nobody else is', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  app.goOffline();
  goOnDuty(app);
  await app.pass(5000);
  await emptyDatabase(app);
  const isToldTo = async (driver: 'maria' | 'tom') => {
    await app.signIn(driver);
    const isTold = findNotice(app) !== undefined;
    await app.signOut();
    return [driver, isTold, findNotice(app)];
  };
  expect([await isToldTo('maria'), await isToldTo('tom'), await isToldTo('maria')]).toEqual([
    ['maria', false, undefined],
    ['tom', true, undefined],
    ['maria', false, undefined],
  ]);
  await app.signIn('tom');
  app.dispatch(globalRemoveToastMessage('globalChangesLost'));
  await app.restart();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(findNotice(app)).toBeUndefined();
});

test('a driver who loses a change that a weak network has never let through is told too', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  const { delayMs } = app.line;
  app.line.delayMs = MILLISECONDS_IN_HOUR;
  app.line.closeSockets();
  goOnDuty(app);
  await app.pass(5000);
  app.line.delayMs = delayMs;
  await emptyDatabase(app);
  await app.signIn('tom');
  expect(findNotice(app)).toBeDefined();
});

test('nobody is told of a loss where all changes had just arrived', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  app.goOffline();
  goOnDuty(app);
  await app.restart();
  app.goOnline();
  await app.untilSent(5 * MILLISECONDS_IN_MINUTE);
  await emptyDatabase(app);
  await app.signIn('tom');
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(findNotice(app)).toBeUndefined();
});
