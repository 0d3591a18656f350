/** The reports that an officer reads at a check, and the lock that keeps him in them. */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

/** A Monday, at one in the afternoon in Chicago. */
const NOW_MS = Date.UTC(2024, 5, 3, 18);
/**
 * Retries until the texts of the matched elements equal the expected list, so both their number
 * and their order count.
 */
const read = (control: Locator) => expect.poll(() => control.allTextContents());
/**
 * Joins the texts with a bar, for patterns that span several elements. No match at all gives an
 * empty text, which a negated check would accept, so put a positive check before it.
 */
const readAll = (control: Locator) => expect.poll(async () => (await control.allTextContents()).join('|'));

/**
 * The clock and the driver's settings are set in the world before the app opens, so that the app
 * starts with both.
 */
async function signIn(phone: TestPhone, world: TestWorld, username: DemoDriver): Promise<DriverPhone> {
  await world.pull('beginAt', { atMs: NOW_MS });
  const settings = { enabledRestModeAutoPopup: false };
  await world.pull('setDriverSettings', { driverId: demoDrivers[username], settings });
  const driver = await openDriverApp(phone);
  await driver.signIn(username);
  return driver;
}

/**
 * Must start on the home page, where the tile is. It doesn't wait for the page that follows; the
 * caller's next step does.
 */
async function pressRoadside(driver: DriverPhone): Promise<void> {
  await driver.control('driver-home-tile-hos').tap();
  await driver.control('hosActionShortcutRow_inspection_button').tap();
}

/**
 * Takes the page to look in, because pages of the app can share these test IDs.
 */
const pressInBar = (page: Locator, side: 'left' | 'right') => page.getByTestId(`nav-bar-${side}-button-content`).tap();
/**
 * Gives the control and doesn't tap it, since a test also reads from it whether an earlier day can
 * be reached.
 */
const dayBefore = (driver: DriverPhone) => driver.control('globalArrowNavBar_left_button');

worldTest(
  'the US report shows a change made offline, exempt days as the law asks, and a signature on the oldest day',
  async ({ phone, world }) => {
    const driver = await signIn(phone, world, 'irene');
    await driver.goHome();
    await driver.control('driver-home-tile-hos').tap();
    await driver.control('hosActionShortcutRow_inspection_button').tap();
    await driver.control('roadside-continue-without-lock').tap();
    const report = driver.pageNamed('DriverHosDotInspectionPage');
    const table = (title: string) => driver.control(`roadside-table-${title}`);
    const logs = table('reusable-noun-logs').getByTestId('roadside-table-row');
    // The texts of a row's cells run together without spaces, hence the 1 right after PM.
    await readAll(table('hos-label-eldMalfunctions')).toContain('12:30 PM1Malfunction: Power');
    // Goes all the way back home, so that the report is opened afresh after the change made
    // offline.
    await pressInBar(report, 'left');
    await driver.control('hosActionShortcutRow_inspection_button').waitFor();
    await driver.page.keyboard.press('Escape');
    await driver.home.waitFor();

    await driver.goOffline();
    await driver.changeStatus('SB', 'Nap at the scales');
    await driver.page.getByText('My log will not have a location').tap();
    await driver.home.waitFor();
    await world.passTime(5 * MILLISECONDS_IN_MINUTE);
    await pressRoadside(driver);
    await driver.control('roadside-continue-without-lock').tap();
    // The clock began at 18:00 UTC, which is 13:00 in Chicago, so the time off duty since midnight
    // is 13 hours and a little. The nap has lasted the five minutes that were passed, give or take
    // the seconds that the steps take, hence 0:04 or 0:05.
    await read(logs).toEqual([
      expect.stringMatching(/^12:00 AM.*Off Duty13:0/),
      expect.stringMatching(/Sleeper Berth0:0[45]:\d\d.*Remark: Nap at the scales$/),
    ]);
    await readAll(report.getByTestId('driver-hos-chart')).toMatch(/0:0[45]/);
    // Today's log has no signature yet. The count doesn't wait, so it comes after the reads that
    // have seen the report filled.
    expect(await driver.control('roadside-signature').count()).toBe(0);

    await dayBefore(driver).tap();
    await readAll(table('reusable-noun-odometer')).toMatch(/Truck 31.*Truck 23/);
    await dayBefore(driver).tap();
    // This read must come before the negated one below, which would also pass on a table without
    // rows.
    await readAll(logs).toContain('Remark: Short-Haul, Pre-Trip Inspection');
    await readAll(logs).not.toContain('Driving');
    await dayBefore(driver).tap();
    // A day without any change has a single row, which ends one second short of 24 hours.
    await read(logs).toEqual([expect.stringContaining('Off Duty23:59:59')]);
    // Three taps have been made above, so days 4 to 7 add four more. Seven days before June 3rd is
    // May 27th, the oldest day of the report, where the arrow is disabled.
    for (let day = 4; day <= 7; day += 1) await dayBefore(driver).tap();
    await report.getByText('Monday, May 27th, 2024').waitFor();
    expect(await dayBefore(driver).getAttribute('aria-disabled')).toBe('true');
    await read(driver.control('roadside-signature')).toEqual(['Irene Novak']);
  },
);

worldTest(
  'an officer who comes just as the network returns gets the four statuses from the time without it',
  async ({ phone, world }) => {
    const driver = await signIn(phone, world, 'irene');
    await driver.goHome();
    await driver.goOffline();
    // Gives the pairs ON with Stop 1, SB with Stop 2, ON with Stop 3 and SB with Stop 4. The
    // statuses repeat, so it is the numbered remarks that tell the entries apart.
    const statuses = ['ON', 'SB', 'ON', 'SB'].map((letters, i) => [letters, `Stop ${i + 1}`] as const);
    for (const [letters, remark] of statuses) {
      await driver.changeStatus(letters, remark);
      await driver.page.getByText('My log will not have a location').tap();
      await driver.home.waitFor();
      // Sets the four changes ten minutes apart, all of them made while the phone is offline.
      await world.passTime(10 * MILLISECONDS_IN_MINUTE);
    }
    await pressRoadside(driver);
    await driver.control('roadside-continue-without-lock').tap();
    // The network returns only once the report is open, and the transfer follows at once. The four
    // changes therefore have to reach the cloud before, or together with, the request to send the
    // logs.
    await driver.goOnline();
    await pressInBar(driver.pageNamed('DriverHosDotInspectionPage'), 'right');
    await driver.control('reusable-noun-wirelessWebServices-2').tap();
    await driver.control('DriverHosTransferLogsSend').tap();
    await driver.page.getByText('Success: sent HOS logs.').waitFor();
    const [file] = await world.pull('readLogOutbox');
    // Compares the last four entries in order, so one that is lost, doubled or out of place fails
    // the test. Without any file the left side is undefined, which fails too.
    expect(file?.logs.slice(-4).map(({ annotation }) => annotation)).toEqual(statuses.map(([, remark]) => remark));
  },
);

/** The cells of one field of the Canadian report, in the tables that the pattern names. */
const column = ({ page }: DriverPhone, table: string, field: string) =>
  page.getByTestId(new RegExp(`^${table}-table-row-.*-${field}$`)).filter({ visible: true });
/**
 * What the duty status table shows after beginYardMove, in the order of its rows. The tests
 * compare the whole list, so a change to the steps there has to be made here as well.
 */
const yardMoveRows = ['OFF', 'ON', 'YM start'];

/** Marc signs in to his truck, starts its engine and moves it in the yard. Ends on the home page. */
async function beginYardMove(phone: TestPhone, world: TestWorld): Promise<DriverPhone> {
  const driver = await signIn(phone, world, 'marc');
  const vehicleId = demoVehicles.unit303;
  await driver.chooseVehicle(vehicleId);
  await driver.goHome();
  // The sign-in reaches the cloud in its own time. The engine is switched on after the cloud's
  // last session for the driver reads as not ended.
  await expect
    .poll(async () => (await world.pull('readHours', { driverId: demoDrivers.marc })).sessions.at(-1)?.endMs)
    .toBeFalsy();
  await world.pull('switchEngine', { vehicleId, isOn: true });
  // Puts a minute between the start of the engine and the yard move.
  await world.passTime(MILLISECONDS_IN_MINUTE);
  await driver.changeStatus('YM', 'To dock four');
  await driver.home.waitFor();
  return driver;
}

worldTest(
  'the Canadian report shows what the driver has just done, with sequence numbers',
  async ({ phone, world }) => {
    const driver = await beginYardMove(phone, world);
    await pressRoadside(driver);
    await read(column(driver, 'login', 'eventType')).toEqual(['Login']);
    await read(column(driver, 'engine-events', 'eventType')).toEqual(['Power Up']);
    await read(column(driver, 'duty-status', 'eventType')).toEqual(yardMoveRows);
    // One login, one engine event and three duty statuses give five cells, in the order in which
    // they stand in the document.
    const numbers = await column(driver, '(login|engine-events|duty-status)', 'sequenceNumber').allTextContents();
    // Keeps the texts of four lowercase hexadecimal digits and counts the different ones. A size
    // of 5 means that each of the five rows has a well-formed number and that no two rows share
    // one.
    expect(new Set(numbers.filter((number) => /^[\da-f]{4}$/.test(number))).size).toBe(5);
    // The remark belongs to one of the events above, so its row repeats that event's number, here
    // the third in the document.
    await read(column(driver, 'comments-remarks', 'sequenceNumber')).toEqual([numbers[2]]);
    await driver.page.getByText('To dock four').waitFor();
    await driver.page.getByText('06-03-24', { exact: true }).waitFor();
    // Two in the afternoon in Toronto.
    await driver.page.getByText(/^06\/03\/24 14:0\d:00$/).waitFor();
    await dayBefore(driver).tap();
    await dayBefore(driver).tap();
    await read(column(driver, 'unassigned-driver-duty-status', 'eventType')).toEqual(['DR', 'INT', 'ON']);
  },
);

// Registers one test for each kind of trouble. In the first case requests fail, in the second an
// answer takes a minute, so the app can't simply wait for an error.
for (const [trouble, faults] of [
  ['without a network', { noNetwork: true }],
  ['with a cloud that hangs', { slowMs: MILLISECONDS_IN_MINUTE }],
] as const) {
  worldTest(
    `after a restart ${trouble} the Canadian report has the driver’s duty statuses all the same`,
    async ({ phone, world }) => {
      const driver = await beginYardMove(phone, world);
      phone.expectComplaints(NETWORK_REQUEST_FAILED);
      // The faults come after the yard move and before the restart. The move is thus recorded
      // normally, and the restarted app has to build the report from what the phone has kept.
      await phone.setFaults(App.driver, faults);
      await driver.reopen();
      await pressRoadside(driver);
      await read(column(driver, 'duty-status', 'eventType')).toEqual(yardMoveRows);
      await read(column(driver, 'login', 'eventType')).toEqual(['Login']);
      // Only the cloud knows the engine's events.
      expect(await column(driver, 'engine-events', 'eventType').count()).toBe(0);
    },
  );
}

worldTest(
  'a driver’s report is hidden from his co-driver, also where her own can’t be fetched',
  async ({ phone, world }) => {
    const { marc, claire } = demoDrivers;
    const driver = await beginYardMove(phone, world);
    const report = driver.pageNamed('DriverHosDotInspectionCanadaPage');
    // The helper that signs in has done this for marc alone, so his co-driver needs the same
    // setting before she joins.
    await world.pull('setDriverSettings', { driverId: claire, settings: { enabledRestModeAutoPopup: false } });
    // His report is opened once first, so that the app has held his data by the time the co-driver
    // asks for hers.
    await pressRoadside(driver);
    await read(column(driver, 'login', 'eventType')).toEqual(['Login']);
    await pressInBar(report, 'left');
    await driver.control('hosActionShortcutRow_inspection_button').waitFor();
    await driver.page.keyboard.press('Escape');

    await driver.control('driver-home-tile-teamDriving').tap();
    await driver.control('driver-team-driving-add-passenger').tap();
    await driver.control('driver-team-driving-signin-page-username-input').fill('claire');
    await driver.control('driver-team-driving-signin-page-password-input').fill(drivers.get(claire).password);
    await driver.control('driver-team-driving-signin-page-signing-button').tap();
    await driver.control(`driver-team-view-account-${claire}`).tap();
    // His account in the list shows that the switch to her account is done.
    await driver.control(`driver-team-view-account-${marc}`).waitFor();
    await driver.page.keyboard.press('Escape');
    await driver.control('driver-home-tile-hos').tap();
    // The co-driver's logs have come.
    await driver.control('driver-hos-chart-row-1').waitFor();
    // Her logs are on the phone by now but her report hasn't been opened, so it has to be made
    // without the cloud.
    await driver.goOffline();
    await driver.control('hosActionShortcutRow_inspection_button').tap();
    await report.getByText(`Driver's Daily Log - ${drivers.get(claire).name}`).waitFor();
    // Waits for a row of her own. On a page still empty, the negative checks that follow would
    // prove nothing.
    await read(column(driver, 'duty-status', 'eventType')).toContain('OFF');
    expect(await column(driver, 'engine-events', 'eventType').count()).toBe(0);
    expect(await report.textContent()).not.toMatch(/YM start|To dock four/);
  },
);

// The officer's steps run while an observer in the page notes which pages become visible. Its
// notes are read before the right PIN unlocks the report, since other pages may rightly show after
// that.
worldTest('an officer who tries every way out of the locked report meets only the PIN', async ({ phone, world }) => {
  const driver = await signIn(phone, world, 'tom');
  const { page } = driver;
  const report = driver.pageNamed('DriverHosDotInspectionPage');
  const pinPage = driver.pageNamed('DriverHosDotInspectionLockScreenOpenPage');
  const type = (keys: string) => page.getByTestId('roadside-pin-input').last().pressSequentially(keys);
  await driver.goHome();
  await pressRoadside(driver);
  // The stray letter must be dropped: the PIN that unlocks the report at the end is 4711.
  await type('47a11');
  await driver.control('roadside-lock-and-continue').tap();
  await driver.control('roadside-ready-ok').tap();
  await report.waitFor();
  // The handle keeps the set alive inside the page, so the observer can go on filling it until it
  // is read near the end. It looks after each batch of changes to the document, so a page that
  // shows only briefly between two steps is noted too. A reload would lose the set.
  const pagesSeen = await page.evaluateHandle(() => {
    const seen = new Set<string | null>();
    new MutationObserver(() => {
      for (const shown of document.querySelectorAll('[aria-label^="Driver"][aria-label*="Page"]')) {
        if (shown.checkVisibility()) seen.add(shown.getAttribute('aria-label'));
      }
    }).observe(document.body, { attributes: true, childList: true, subtree: true });
    return seen;
  });
  const message = { driverId: demoDrivers.tom, title: 'Dispatch', body: 'Skip the scales' };
  await expect.poll(() => world.pull('pushToDriver', message)).toBe(true);

  // Tries the Escape key and then the browser's history. Each step back must switch between the
  // PIN page and the report, so after four steps the report shows again, ready for the second way.
  for (const goBack of [() => page.keyboard.press('Escape'), () => page.evaluate(() => history.back())]) {
    for (const shown of [pinPage, report, pinPage, report]) {
      await goBack();
      await shown.waitFor();
    }
  }
  await pressInBar(report, 'left');
  await pinPage.waitFor();
  await type('x0-0000');
  await driver.control('roadside-unlock').tap();
  await page.getByRole('alertdialog', { name: 'Incorrect PIN' }).getByRole('button').tap();
  // The PIN can be typed without a tap on one of its boxes.
  await page.keyboard.type('1');
  await pinPage.getByText('⬤').waitFor();
  await pressInBar(pinPage, 'left');

  // A second's delay keeps the sending under way while Escape is pressed. The logs must still
  // arrive exactly once, and the delay is lifted only after that.
  await phone.setFaults(App.driver, { slowMs: 1000 });
  await pressInBar(report, 'right');
  await driver.control('hos-prompt-emailToSelf').tap();
  await driver.control('hosTransferPage-input-emailLogsTo').fill('officer@police.example');
  await driver.control('DriverHosTransferLogsSend').tap();
  await page.keyboard.press('Escape');
  await expect.poll(async () => (await world.pull('readLogOutbox')).length).toBe(1);
  await phone.setFaults(App.driver, { slowMs: 0 });

  await pressInBar(report, 'left');
  await driver.control('roadside-forgot-pin').tap();
  await driver.control('roadside-sign-out').tap();
  // Either of two controls may come up on the way to signing out, and the tap takes the one that
  // does.
  await driver
    .control('driver-pending-carrier-alert-review')
    .or(driver.control('hos-alerts-uncertified-logs-primary'))
    .tap();
  await driver.control('roadside-back-to-inspection').tap();

  // The dials want to open as the truck moves. When it has stood for a while, the driver is asked whether he still
  // drives.
  const vehicleId = demoVehicles.truck18;
  await world.pull('driveTruck', { vehicleId });
  await world.passTime(10 * MILLISECONDS_IN_SECOND);
  await pinPage.waitFor();
  await driver.control('roadside-back-to-inspection').tap();
  await world.pull('stopTruck', { vehicleId });
  // Just over five minutes of standing. The poll below then waits until the cloud has an automatic
  // duty event, so that the later check for no dialog is made after the standstill was noticed.
  await world.passTime(5 * MILLISECONDS_IN_MINUTE + 15 * MILLISECONDS_IN_SECOND);
  await expect
    .poll(async () => (await world.pull('readHours', { driverId: demoDrivers.tom })).autoDutyEvents)
    .not.toEqual([]);
  await pressInBar(report, 'left');
  await type('4711');
  const strangers = await pagesSeen.evaluate((seen) =>
    [...seen].filter((name) => !/DotInspection|TransferLogs/.test(name ?? '')),
  );
  // Compared as one value, so that a failure shows both the strange pages and the number of
  // dialogs.
  expect([strangers, await page.getByRole('alertdialog').count()]).toEqual([[], 0]);

  await driver.control('roadside-unlock').tap();
  // The message fades after a few seconds: had it come while the phone was locked, it would be gone.
  await page.getByText(message.body).waitFor();
  await driver.control('hosActionShortcutRow_inspection_button').waitFor();
  // The dialog that was held back during the lock appears once the report is unlocked.
  await page.getByRole('alertdialog').waitFor();
});
