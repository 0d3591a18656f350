import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { httpAnswerHeader, phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { demoDrivers, drivers } from '../../local/cloud/demo/drivers.ts';
import { savePicture } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';
import { BETWEEN_PRESSES_MS, Paperwork } from './paperwork.ts';

const arrives = { timeout: 30_000, interval: 20 };

async function openDevtools(driver: DriverPhone): Promise<void> {
  await driver.control('driver-home-settings').tap();
  await driver.control('driver-settings-version').click({ delay: 900 });
  await driver.pageNamed('DevtoolsPage').waitFor();
}

async function goBack(driver: DriverPhone, to: Locator): Promise<void> {
  await driver.control('nav-bar-left-button-content').last().tap();
  await to.waitFor();
}

/** The log goes up after 50 heartbeats: each look brings the next one forward. */
function pollInTime<T>(world: TestWorld, read: () => Promise<T>) {
  return expect.poll(() => world.passTime(2000).then(read), arrives);
}

async function runRemoteCommand(world: TestWorld, commandType: string, queueName?: string) {
  const id = await world.pull('issueRemoteCommand', { commandType, ...(queueName && { queueName }) });
  const read = () => world.pull('readRemoteCommand', { id });
  await expect.poll(async () => (await read()).completedAt, arrives).toBeDefined();
  return (await read()).result;
}

/** Every session cookie and token that the cloud hands to this phone, from now on. */
function collectSecrets(page: Page): ReadonlySet<string> {
  const secrets = new Set<string>();
  page.on('response', async (answer) => {
    if (!answer.url().includes(phoneHostPaths.http)) return;
    // An answer that the page didn't wait for has no body.
    const text = decodeURIComponent(answer.headers()[httpAnswerHeader] ?? '') + (await answer.text().catch(() => ''));
    for (const [, secret = ''] of text.matchAll(/(?:session=|signature=|token":")([\w-]{32}|[0-9a-f]{64})(?![\w-])/gi))
      secrets.add(secret);
  });
  return secrets;
}

worldTest(
  'a session leaves its logs, events and latencies in the cloud, obeys remote commands, and gives no secret away',
  async ({ phone, world }) => {
    const secrets = collectSecrets(phone.page);
    const driver = await openDriverApp(phone);
    await driver.signIn('tom');
    await driver.control('driver-home-tile-teamDriving').tap();
    await driver.control('driver-team-driving-add-passenger').tap();
    await driver.control('driver-team-driving-signin-page-username-input').fill('eli');
    await driver.control('driver-team-driving-signin-page-password-input').fill(drivers.get(demoDrivers.eli).password);
    await driver.control('driver-team-driving-signin-page-signing-button').tap();
    await driver.control(`driver-team-member-${demoDrivers.eli}`).waitFor();
    await goBack(driver, driver.home);

    await driver.goOffline();
    const paperwork = new Paperwork(driver);
    await paperwork.openList();
    await paperwork.begin('Proof of delivery');
    await paperwork.openField(6);
    await paperwork.addPhoto('damaged_carton.jpg');
    const offlineEvents = async () =>
      (await world.pull('readLogEvents', { eventType: 'GLOBAL_NAVIGATE' })).filter(({ jsonParams }) =>
        jsonParams.includes('"/driver/documents"'),
      );
    await world.passTime(61_000);
    expect(await offlineEvents()).toEqual([]);
    await driver.goOnline();
    await pollInTime(world, offlineEvents).toMatchObject([{ appInfo: '{"driverIds":[1002,1005]}' }]);
    await pollInTime(world, async () => (await world.pull('readLatencyHistograms')).map(({ key }) => key)).toEqual(
      expect.arrayContaining(['driverSignIn', 'DRIVER_AUTH', 'driverNavigateToDocuments']),
    );
    const tracked = await world.pull('readAnalyticsEvents');
    expect(tracked).toContainEqual({
      event: 'brix.driver.global_navigate',
      properties: expect.objectContaining({ destination: KorvaneDriverPaths.teamDriving, distinct_id: 'driver:1002' }),
    });

    expect(await runRemoteCommand(world, 'ping')).toEqual({ status: 'success' });
    const state = await runRemoteCommand(world, 'snapshot_redux_state');
    expect(state).toMatchObject({ message: { connection: { csrfToken: '', graphqlToken: '' } } });
    const storage = await runRemoteCommand(world, 'snapshot_async_storage');
    expect(storage?.message).toContainEqual(['STATE_connection', expect.stringContaining('"csrfToken":""')]);

    const told = JSON.stringify([
      state,
      storage,
      tracked,
      await world.pull('readLogEvents', {}),
      await world.pull('readCrashReports'),
    ]);
    expect(secrets.size).toBeGreaterThanOrEqual(3);
    expect([...secrets].filter((secret) => told.includes(secret))).toEqual([]);
    expect(told).not.toMatch(new RegExp(`"${drivers.get(demoDrivers.tom).password}\\\\*"`));

    await runRemoteCommand(world, 'clear_async_storage');
    await driver.signInPage.waitFor();
    expect(await driver.control('driver-signin-page-username-input').inputValue()).toBe('');
  },
);

worldTest(
  'every tab of the devtools works, and a page that throws is reported with its route',
  async ({ phone, world }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    const text = (shown: string | RegExp) => page.getByText(shown).filter({ visible: true }).first();
    const devtools = driver.pageNamed('DevtoolsPage');
    const openTab = (title: string) => page.getByRole('tab', { name: title }).tap();
    const flip = (testID: string) => driver.control(testID).getByRole('switch').click();
    const look = (name: string) => savePicture(page, `devtools_${name}`, { animations: 'disabled' });
    // The histograms get no answer, and so their queue is stuck.
    await page.route(`**${phoneHostPaths.http}?POST*`, (route) =>
      route.request().postData()?.includes('ReportHistograms') ? route.fulfill({ body: '' }) : route.continue(),
    );
    await page.setViewportSize({ width: 360, height: 780 });
    await driver.signIn('maria');
    await driver.goHome();
    await openDevtools(driver);

    await driver.control('devtools-perf-tagged-session').tap();
    await driver
      .control('lag-sampler-figures')
      .getByText(/tag:[0-9a-f]{8}/)
      .waitFor();
    await flip('devtools-toggle-isDebuggingPerf');
    await text('Start recording perf').tap();
    await text('Stop recording').waitFor();
    await look('perf');
    await page.waitForTimeout(BETWEEN_PRESSES_MS);
    await text('Stop recording').tap();
    await page.getByRole('alertdialog').getByText('OK').click();
    expect((await world.pull('readPerfServer')).dumps).toHaveLength(1);
    await flip('devtools-toggle-isDebuggingPerf');
    await text('End Tagged Perf Session').tap();
    await driver.control('dev-tools-latency-metrics').tap();
    await text('driverSignIn').waitFor();
    await flip('devtools-toggle-isShowingInteractionLatencyHistory');
    await driver.control('interaction-latency-history').waitFor();
    await look('latency');
    await flip('devtools-toggle-isShowingInteractionLatencyHistory');
    await goBack(driver, devtools);

    await openTab('Toggles');
    await page.getByPlaceholder('Search features').fill('HOS');
    const flags = page.getByTestId(/^devtools-flag-(?!search|reset)/);
    await expect.poll(async () => (await flags.allInnerTexts()).every((name) => /hos/i.test(name))).toBe(true);
    const flag = flags.first().getByRole('switch');
    const wasOn = await flag.isChecked();
    await flag.click();
    await expect.poll(() => flag.isChecked()).toBe(!wasOn);
    await look('toggles');
    await driver.control('devtools-flag-reset').tap();
    await expect.poll(() => flag.isChecked()).toBe(wasOn);

    await page.emulateMedia({ colorScheme: 'dark' });
    await openTab('VG');
    await text('press to show').tap();
    await text('press to hide').waitFor();
    await look('gateway');

    await openTab('Livestream');
    await text('Traceroute').tap();
    await text('NAT Behavior').tap();
    await driver.control('devtools-nat-run').tap();
    await text(/"public"/).waitFor();
    await look('network');
    await page.emulateMedia({ colorScheme: 'light' });

    await openTab('Info');
    await text('General').tap();
    await text(/^deviceUUID: [0-9a-f-]{36}$/).waitFor();
    await look('info');
    await text('Pending Action Queues').tap();
    await driver.control('devtools-queue-test').tap();
    await world.passTime(61_000);
    await text('globalInteractionLatencyReporting (1)').tap();
    await text('(Press to remove)').waitFor();
    await look('queues');
    expect(await runRemoteCommand(world, 'drop_queue_head', 'globalInteractionLatencyReporting')).toMatchObject({
      status: 'success',
      message: { mutation: { variables: { appId: 'driver' } } },
    });
    await text('globalInteractionLatencyReporting (0)').waitFor();
    await goBack(driver, devtools);

    await openTab('Misc');
    await driver.control('devtools-media-uploads').tap();
    await driver.pageNamed('InternalDriverMediaUploadDebugPage').waitFor();
    await goBack(driver, devtools);
    await driver.control('devtools-rambundle').tap();
    await text('must run dev server').waitFor();
    await goBack(driver, devtools);
    await driver.control('devtools-log-something').tap();
    await look('misc');

    const message = 'intentional error in render to test error behavior';
    phone.expectComplaints(message);
    await driver.control('driver-devtools-crashNow-button').tap();
    await text('Something went wrong').waitFor();
    await expect
      .poll(() => world.pull('readCrashReports'), arrives)
      .toMatchObject([{ message, tags: { route: KorvaneDriverPaths.devtools, driverId: '1001' } }]);
    await driver.control('globalBaseAlert_confirm_button').tap();
    await goBack(driver, driver.pageNamed('DriverSettingsPage'));
  },
);
