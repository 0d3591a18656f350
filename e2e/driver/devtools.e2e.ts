/*
 * Drives the devtools page of the driver app and compares what it shows with what the local world
 * received. Each test begins with openDevtools, which signs in, goes to the page and returns
 * helpers bound to that phone. The tests then work through the tabs, and some read the outcome
 * from the world: perf dumps, a remote command's answer or crash reports. What has to be in place
 * before something happens, such as a blocked request or an expected complaint, is set up ahead of
 * the step that causes it.
 */
import { expect } from 'vitest';
import { phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { TestPhone } from '../phone.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';
import { runRemoteCommand } from './remote_commands.ts';

/**
 * The helpers are closures over one phone, so a test can take just those it needs. It ends only
 * when the devtools page is visible.
 */
async function openDevtools(phone: TestPhone) {
  const driver = await openDriverApp(phone);
  const { page } = driver;
  const devtools = driver.pageNamed('DevtoolsPage');
  await driver.signIn('maria');
  await driver.goHome();
  await driver.control('driver-home-settings').tap();
  // Holding the version for 900 milliseconds makes this a long press, which is what opens the
  // devtools.
  await driver.control('driver-settings-version').click({ delay: 900 });
  await devtools.waitFor();
  // While one page slides over another, both have a back button; the last one belongs to the page
  // on top.
  const goBack = () => driver.control('nav-bar-left-button-content').last().tap();
  return {
    driver,
    page,
    goBack,
    // Waits for the page to be back, or the next step could still hit the one that is leaving.
    backToDevtools: () => goBack().then(() => devtools.waitFor()),
    // A string matches any part of a text, in upper or lower case. The first match is taken, since
    // Playwright refuses to act on several.
    text: (shown: string | RegExp) => page.getByText(shown).filter({ visible: true }).first(),
    openTab: (title: string) => page.getByRole('tab', { name: title }).tap(),
    flip: (testID: string) => driver.control(testID).getByRole('switch').click(),
  };
}

worldTest('a perf session is tagged and recorded, and the latencies show', async ({ phone, world }) => {
  const { driver, page, text, flip, backToDevtools } = await openDevtools(phone);
  await driver.control('devtools-perf-tagged-session').tap();
  await driver
    .control('lag-sampler-figures')
    .getByText(/tag:[0-9a-f]{8}/)
    .waitFor();
  await flip('devtools-toggle-isDebuggingPerf');
  await text('Start recording perf').tap();
  await text('Stop recording').waitFor();
  await text('Stop recording').tap();
  await page.getByRole('alertdialog').getByText('OK').click();
  // Read once and without polling: by the time the alert shows, the dump must have arrived.
  expect((await world.pull('readPerfServer')).dumps).toHaveLength(1);
  await flip('devtools-toggle-isDebuggingPerf');
  await text('End Tagged Perf Session').tap();
  await driver.control('dev-tools-latency-metrics').tap();
  // openDevtools has signed in, so this latency has already been measured.
  await text('driverSignIn').waitFor();
  await flip('devtools-toggle-isShowingInteractionLatencyHistory');
  await driver.control('interaction-latency-history').waitFor();
  await flip('devtools-toggle-isShowingInteractionLatencyHistory');
  await backToDevtools();
});

worldTest('a flag is overridden and reset, and the gateway and the network are looked into', async ({ phone }) => {
  const { driver, page, text, openTab } = await openDevtools(phone);
  await openTab('Toggles');
  await page.getByPlaceholder('Search features').fill('HOS');
  // The search field and the reset button have test ids with the same beginning, and the pattern
  // leaves them out.
  const flags = page.getByTestId(/^devtools-flag-(?!search|reset)/);
  await expect.poll(async () => (await flags.allInnerTexts()).every((name) => /hos/i.test(name))).toBe(true);
  const flag = flags.first().getByRole('switch');
  // The test goes by the value it finds, so it holds whether the flag is on or off by default.
  const wasOn = await flag.isChecked();
  await flag.click();
  await expect.poll(() => flag.isChecked()).toBe(!wasOn);
  await driver.control('devtools-flag-reset').tap();
  await expect.poll(() => flag.isChecked()).toBe(wasOn);

  await openTab('VG');
  await text('press to show').tap();
  await text('press to hide').waitFor();

  await openTab('Livestream');
  await text('Traceroute').tap();
  await text('NAT Behavior').tap();
  await driver.control('devtools-nat-run').tap();
  await text(/"public"/).waitFor();
});

worldTest('a queue that is stuck shows, and a remote command drops its head', async ({ phone, world }) => {
  // The histograms get no answer, and so their queue is stuck.
  await phone.page.route(`**${phoneHostPaths.http}?POST*`, (route) =>
    route.request().postData()?.includes('ReportHistograms') ? route.fulfill({ body: '' }) : route.continue(),
  );
  // The app starts in here, so the route above has to be in place by now to catch its first report
  // too.
  const { driver, text, openTab, backToDevtools } = await openDevtools(phone);
  await openTab('Info');
  await text('General').tap();
  await text(/^deviceUUID: [0-9a-f-]{36}$/).waitFor();
  await text('Pending Action Queues').tap();
  await driver.control('devtools-queue-test').tap();
  // Lets a minute and a second go by in the world without really waiting, so that a report falls
  // due and gets stuck.
  await world.passTime(61_000);
  await text('globalInteractionLatencyReporting (1)').tap();
  await text('(Press to remove)').waitFor();
  // The command answers with the entry that it dropped, which shows that the right one went. The
  // count on the page then falls from 1 to 0 without a reload.
  expect(await runRemoteCommand(world, 'drop_queue_head', 'globalInteractionLatencyReporting')).toMatchObject({
    status: 'success',
    message: { mutation: { variables: { appId: 'driver' } } },
  });
  await text('globalInteractionLatencyReporting (0)').waitFor();
  await backToDevtools();
});

worldTest('the further pages open, and one that throws is reported with its route', async ({ phone, world }) => {
  const { driver, text, openTab, goBack, backToDevtools } = await openDevtools(phone);
  await openTab('Misc');
  await driver.control('devtools-media-uploads').tap();
  await driver.pageNamed('InternalDriverMediaUploadDebugPage').waitFor();
  await backToDevtools();
  await driver.control('devtools-rambundle').tap();
  await text('must run dev server').waitFor();
  await backToDevtools();
  await driver.control('devtools-log-something').tap();

  const message = 'intentional error in render to test error behavior';
  // Announced before the press, since the error is reported as soon as the page renders.
  phone.expectComplaints(message);
  await driver.control('driver-devtools-crashNow-button').tap();
  await text('Something went wrong').waitFor();
  // toMatchObject also compares the length of a list, so the crash must be reported exactly once.
  await expect
    .poll(() => world.pull('readCrashReports'))
    .toMatchObject([{ message, tags: { route: KorvaneDriverPaths.devtools, driverId: '1001' } }]);
  await driver.control('globalBaseAlert_confirm_button').tap();
  // The page that threw was the devtools page itself, so going back leads to the settings, and
  // backToDevtools would wait in vain.
  await goBack();
  await driver.pageNamed('DriverSettingsPage').waitFor();
});
