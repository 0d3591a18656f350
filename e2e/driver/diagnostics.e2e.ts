/*
 * Drives the driver app through Playwright and then reads, through `world.pull`, what has reached
 * the cloud. The first story compares what arrives while the phone is offline with what arrives
 * once it is online again. The second gathers the session values that pass through the phone's
 * network and searches every snapshot, event, log and crash report it pulls for them. The last
 * clears the storage by remote command and expects an empty sign-in page. Logs and latencies are
 * polled by moving the world's clock, not by waiting.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { httpAnswerHeader, phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';
import { Paperwork } from './paperwork.ts';
import { runRemoteCommand } from './remote_commands.ts';

/** Every session cookie and token that the cloud hands to this phone, from now on. */
function collectSecrets(page: Page): ReadonlySet<string> {
  const secrets = new Set<string>();
  // The handler runs on after this function has returned, so the set keeps growing. Read it at the
  // end of a story, not right after the call.
  page.on('response', async (answer) => {
    if (!answer.url().includes(phoneHostPaths.http)) return;
    // An answer that the page didn't wait for has no body.
    const text = decodeURIComponent(answer.headers()[httpAnswerHeader] ?? '') + (await answer.text().catch(() => ''));
    // A value counts if it is exactly 32 word characters or 64 hex digits. The lookahead refuses a
    // longer run: a 40-character value after `session=` is skipped, not cut to its first 32.
    for (const [, secret = ''] of text.matchAll(/(?:session=|signature=|token":")([\w-]{32}|[0-9a-f]{64})(?![\w-])/gi))
      secrets.add(secret);
  });
  return secrets;
}

/** The log goes up after 50 heartbeats: each look brings the next one forward. */
function pollInTime<T>(world: TestWorld, read: () => Promise<T>) {
  return expect.poll(() => world.passTime(2000).then(read), { interval: 20 });
}

worldTest('logs, events and latencies reach the cloud, those made offline later', async ({ phone, world }) => {
  const driver = await openDriverApp(phone);
  await driver.signIn('tom');
  await driver.control('driver-home-tile-teamDriving').tap();
  await driver.control('nav-bar-left-button-content').last().tap();
  await expect
    .poll(() => world.pull('readAnalyticsEvents'))
    .toContainEqual({
      event: 'brix.driver.global_navigate',
      properties: expect.objectContaining({ destination: KorvaneDriverPaths.teamDriving, distinct_id: 'driver:1002' }),
    });

  // The network goes before the documents page opens, so that this navigation is recorded offline.
  await driver.goOffline();
  await new Paperwork(driver).openList();
  await driver.control('driver-documents-create').waitFor();
  const offlineEvents = async () =>
    (await world.pull('readLogEvents', { eventType: 'GLOBAL_NAVIGATE' })).filter(({ jsonParams }) =>
      jsonParams.includes('"/driver/documents"'),
    );
  await world.passTime(61_000);
  // Without this check the poll below could be met by an event that had gone up before the phone
  // came online.
  expect(await offlineEvents()).toEqual([]);
  await driver.goOnline();
  // An array in `toMatchObject` has to match in length too, so the navigation must arrive exactly
  // once.
  await pollInTime(world, offlineEvents).toMatchObject([{ appInfo: '{"driverIds":[1002]}' }]);
  await pollInTime(world, async () => (await world.pull('readLatencyHistograms')).map(({ key }) => key)).toEqual(
    expect.arrayContaining(['driverSignIn', 'DRIVER_AUTH', 'driverNavigateToDocuments']),
  );
});

worldTest(
  'remote commands are obeyed, and nothing that a session tells gives a secret away',
  async ({ phone, world }) => {
    // Has to listen before the app opens, or the answers to the sign-in would be missed.
    const secrets = collectSecrets(phone.page);
    const driver = await openDriverApp(phone);
    await driver.signIn('tom');
    await driver.control('driver-home-tile-teamDriving').tap();
    await driver.control('driver-team-driving-add-passenger').tap();
    await driver.control('driver-team-driving-signin-page-username-input').fill('eli');
    await driver.control('driver-team-driving-signin-page-password-input').fill(drivers.get(demoDrivers.eli).password);
    await driver.control('driver-team-driving-signin-page-signing-button').tap();
    await driver.control(`driver-team-member-${demoDrivers.eli}`).waitFor();
    await driver.control('nav-bar-left-button-content').last().tap();
    await driver.home.waitFor();

    const paperwork = new Paperwork(driver);
    await paperwork.openList();
    await paperwork.begin('Proof of delivery');
    await paperwork.openField(6);
    await paperwork.addPhoto('damaged_carton.jpg');

    expect(await runRemoteCommand(world, 'ping')).toEqual({ status: 'success' });
    const state = await runRemoteCommand(world, 'snapshot_redux_state');
    expect(state).toMatchObject({ message: { connection: { csrfToken: '', graphqlToken: '' } } });
    const storage = await runRemoteCommand(world, 'snapshot_async_storage');
    expect(storage?.message).toContainEqual(['STATE_connection', expect.stringContaining('"csrfToken":""')]);

    // What the log has not sent yet stands in the state.
    const told = JSON.stringify([
      state,
      storage,
      await world.pull('readAnalyticsEvents'),
      await world.pull('readLogEvents', {}),
      await world.pull('readCrashReports'),
    ]);
    // With an empty set the next check would pass without having compared anything.
    expect(secrets.size).toBeGreaterThanOrEqual(3);
    expect([...secrets].filter((secret) => told.includes(secret))).toEqual([]);
    // Storage values are JSON inside JSON, so a closing quote may have backslashes before it. The
    // pattern finds both `"word"` and `\"word\"`.
    expect(told).not.toMatch(new RegExp(`"${drivers.get(demoDrivers.tom).password}\\\\*"`));
  },
);

worldTest('the remote command that clears the storage leaves a phone as new', async ({ phone, world }) => {
  const driver = await openDriverApp(phone);
  await driver.signIn('tom');
  await runRemoteCommand(world, 'clear_async_storage');
  await driver.signInPage.waitFor();
  expect(await driver.control('driver-signin-page-username-input').inputValue()).toBe('');
});
