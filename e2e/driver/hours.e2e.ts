/** The hours page: a driver's clocks, his changes of duty status, his older logs, and their way to an inspector. */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

/** A Monday, at one in the afternoon in Chicago. */
const NOW_MS = Date.UTC(2024, 5, 3, 18);

/**
 * Ends on the home page, where openHours expects to find its tile.
 */
async function signIn(phone: TestPhone, username: DemoDriver): Promise<DriverPhone> {
  const driver = await openDriverApp(phone);
  await driver.signIn(username);
  await driver.goHome();
  return driver;
}

async function openHours(driver: DriverPhone): Promise<void> {
  await driver.control('driver-home-tile-hos').tap();
  await driver.control('gauge-shift').waitFor();
}

/**
 * Starts from a page that shows the duty status. It ends with the tap on save: a question that
 * follows, such as the one about a missing location, is left to the caller.
 */
async function changeStatus(driver: DriverPhone, letters: string, remark?: string): Promise<void> {
  await dutyStatusOf(driver).tap();
  await driver.control(`hosDutyStatusEmblem_status${letters}_button`).tap();
  if (remark) {
    await driver.control('dutyStatusChangePage_remark_button').tap();
    await driver.control('globalInputTextPage-text-input').fill(remark);
    await driver.control('globalInputTextPage-confirm-button').tap();
  }
  // After the remark the app has to come back from the text page. Waiting for the chosen status
  // makes sure that the save button belongs to the right page and status.
  await driver.control(`driverHosDutyStatus_${letters}_selected`).waitFor();
  await driver.control('dutyStatusChangePage_save_button').tap();
}

/** The home page has such a row too, and is seen while another page slides over it. */
const dutyStatusOf = (driver: DriverPhone) => driver.control('driver-hos-duty-status-row-value').last();
const read = (control: Locator) => expect.poll(() => control.textContent());
/**
 * Reads the visible dials in the order of the page, so a test can check their number and order
 * along with their texts. Hidden pages with dials of their own do not count.
 */
const readDials = (driver: DriverPhone) =>
  expect.poll(() =>
    driver.page
      .getByTestId(/^gauge-/)
      .filter({ visible: true })
      .allTextContents(),
  );
/**
 * The last log is taken for the current one. With no logs at all the result is undefined.
 */
const lastLogOf = async (world: TestWorld, username: DemoDriver) =>
  (await world.pull('readHours', { driverId: demoDrivers[username] })).hosLogs.at(-1);

worldTest('a driver goes on duty, and her clocks run until they warn her', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: NOW_MS });
  const driver = await signIn(phone, 'maria');
  await openHours(driver);
  // Off duty with full clocks. Only the caption of the cycle is checked, since its hours depend on
  // the demo logs.
  await readDials(driver).toEqual(['8:00Until break', '11:00Drive', '14:00Shift', expect.stringMatching(/Cycle$/)]);

  await changeStatus(driver, 'ON', 'Loading');
  await driver.page.getByText('My log will not have a location').tap();
  await read(dutyStatusOf(driver)).toMatch(/^On Duty \(00:0\d\)$/);
  await expect
    .poll(() => lastLogOf(world, 'maria'))
    .toMatchObject({ dutyStatus: DutyStatusId.OnDuty, annotation: 'Loading' });

  // A request that is under way when the clock jumps runs into its time limit.
  phone.expectComplaints('Network request failed');
  await world.passTime(2 * MILLISECONDS_IN_HOUR);
  // Fourteen hours less two, and less the moments that the steps above took, leave just under
  // 12:00.
  await read(driver.control('shift')).toMatch(/^11:5\d$/);
  await read(dutyStatusOf(driver)).toMatch(/^On Duty \(02:0\d\)$/);
  await world.passTime(11.5 * MILLISECONDS_IN_HOUR);
  // By now 13.5 of the 14 hours are used up, so slightly less than 0:30 remains and the dial
  // warns.
  await read(driver.control('gauge-shift')).toMatch(/^0:2\dWARNINGShift$/);
  await world.passTime(MILLISECONDS_IN_HOUR);
  // Another hour takes the shift past its end. The dial stops at 0:00 and does not turn negative.
  await read(driver.control('gauge-shift')).toBe('0:00VIOLATIONShift');
});

worldTest(
  'a change without a network outlives the app, and reaches the cloud later, at its own time',
  async ({ phone, world }) => {
    await world.pull('beginAt', { atMs: NOW_MS });
    await world.pull('setDriverSettings', { driverId: demoDrivers.tom, settings: { enabledRestModeAutoPopup: false } });
    const driver = await signIn(phone, 'tom');
    await openHours(driver);
    // The cloud's last log from before the change, kept to show later that nothing reached the
    // cloud while the phone was offline.
    const before = await lastLogOf(world, 'tom');
    await driver.goOffline();
    await changeStatus(driver, 'SB');
    // Without a network the phone hears neither the cloud nor the gateway, and knows no place.
    await driver.page.getByText('My log will not have a location').tap();
    await read(dutyStatusOf(driver)).toMatch(/^Sleeper Berth/);

    await driver.close();
    // Ten hours in the berth give back a full shift of 14:00. The extra minute puts the rest
    // clearly beyond that limit.
    await world.passTime(10 * MILLISECONDS_IN_HOUR + MILLISECONDS_IN_MINUTE);
    // The app is opened directly and not through signIn: the driver must still be signed in after
    // the app was closed, without a network.
    await phone.open(App.driver);
    await openHours(driver);
    await read(dutyStatusOf(driver)).toMatch(/^Sleeper Berth \(10:0\d\)$/);
    await read(driver.control('shift')).toBe('14:00');
    expect(await lastLogOf(world, 'tom')).toEqual(before);

    await driver.goOnline();
    await expect.poll(() => lastLogOf(world, 'tom')).toMatchObject({ dutyStatus: DutyStatusId.SleeperBerth });
    // The log must bear the time of the tap, within five minutes of the start. A log stamped on
    // arrival would lie ten hours later.
    expect((await lastLogOf(world, 'tom'))?.logAtMs).toBeLessThan(NOW_MS + 5 * MILLISECONDS_IN_MINUTE);
  },
);

worldTest("a driver reads a log of four months ago, and comes home to today's clocks", async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: NOW_MS });
  // The driver is offered older days only while something waits there for him.
  const startMs = NOW_MS - 122 * MILLISECONDS_IN_DAY;
  // 122 days before 3 June 2024 is 2 February, a Friday, since that year's February has 29 days.
  // The proposed hour starts at noon in Chicago.
  const edit = {
    startMs,
    endMs: startMs + MILLISECONDS_IN_HOUR,
    dutyStatus: DutyStatusId.SleeperBerth,
    notes: 'In the bunk',
  };
  await world.pull('proposeCarrierEdit', { driverId: demoDrivers.maria, ...edit });
  const driver = await signIn(phone, 'maria');
  await openHours(driver);
  const cycle = await driver.control('cycle').textContent();
  const status = await dutyStatusOf(driver).textContent();

  await driver.control('DriverHosChartListViewOlderLogs').tap();
  const newestDay = driver.pageNamed('DriverHosOldLogsPage').getByTestId('driver-hos-chart-row-0');
  // The arrow goes back thirty days at a time: May 26, Apr 26, Mar 27, Feb 26. Reading the newest
  // day before each tap makes sure that the previous step has finished, so no tap is spent on a
  // page that is still changing.
  for (const day of ['May 26', 'Apr 26', 'Mar 27']) {
    await read(newestDay).toContain(day);
    await driver.control('globalArrowNavBar_left_button').tap();
  }
  await read(newestDay).toContain('Feb 26');
  // The text filter finds parts of words, so "Fri, Feb 2" also fits "Fri, Feb 23", another Friday
  // of this month. The rows run from new to old, which makes the last match the right one.
  const day = driver.page
    .getByTestId(/^driver-hos-chart-row-/)
    .filter({ hasText: 'Fri, Feb 2', visible: true })
    .last();
  // Right after "Feb 2" must come the hours, such as "24:00 hours". The row of Feb 23 has one
  // digit more there and would not fit.
  await read(day).toMatch(/^Fri, Feb 2\d\d:\d\d hours.*Pending edits$/);
  await day.tap();
  await driver.control('driver-hos-daily-log-list').waitFor();

  // One step back is taken with the browser's history and the next with the button in the bar, so
  // both ways out are tried.
  await driver.page.goBack();
  await newestDay.waitFor();
  await driver.pageNamed('DriverHosOldLogsPage').getByTestId('nav-bar-left-button-content').tap();
  await read(driver.control('driver-hos-chart-row-0').last()).toMatch(/^Today/);
  await read(driver.control('cycle')).toBe(cycle);
  // Compares as many characters as "Off Duty (00" has, that is the status and its hours. The
  // minutes may have moved on meanwhile.
  await read(dutyStatusOf(driver)).toContain(status?.slice(0, 'Off Duty (00'.length));
});

worldTest(
  'a driver transfers his logs to the authority, and learns what keeps them from going',
  async ({ phone, world }) => {
    const driver = await signIn(phone, 'sam');
    await openHours(driver);
    // Used twice: first the check of the data fails for want of a DOT number, then it passes once
    // the office has entered one.
    const chooseWebServices = async () => {
      await driver.control('hosActionShortcutRow_transferLogs_button').tap();
      // The button has its text once the backend has checked the data.
      await driver.control('reusable-noun-wirelessWebServices-2').getByText('Wireless Web Services').tap();
    };
    await chooseWebServices();
    await driver.page.getByText('The DOT number for the carrier must be entered.').waitFor();
    await driver.control('driver-hos-transfer-logs-errors-okButton').tap();

    await world.pull('setHoursSettings', { driverId: demoDrivers.sam, settings: { carrierUsDotNumber: 123_456 } });
    await chooseWebServices();
    await driver.control('hosTransferPage-input-commentsOptional').fill('Officer 4711');

    await driver.goOffline();
    await driver.control('DriverHosTransferLogsSend').tap();
    await read(driver.control('globalBaseAlert_title_label')).toBe('Failed to transfer HOS logs');
    await driver.control('globalBaseAlert_confirm_button').tap();
    // A transfer that failed is not kept for later: nothing may go out before the driver sends it
    // again himself.
    expect(await world.pull('readLogOutbox')).toEqual([]);

    await driver.goOnline();
    // Sent from the same form without typing anew, so the comment that arrives shows that the
    // failure did not clear the input.
    await driver.control('DriverHosTransferLogsSend').tap();
    await driver.page.getByText('Success: sent HOS logs.').waitFor();
    // The rest of the outbox has to be empty, which proves that the failed try and the second one
    // together made a single transfer.
    const [transfer, ...others] = await world.pull('readLogOutbox');
    expect([transfer, others]).toMatchObject([
      { driverId: demoDrivers.sam, recipient: 'WEBSERVICE', comment: 'Officer 4711' },
      [],
    ]);
    expect(transfer?.logs.length).toBeGreaterThan(20);
    await driver.control('gauge-drive').waitFor();
  },
);

worldTest(
  'a Canadian sees five dials, and a day of rest is no violation, late as it may be',
  async ({ phone, world }) => {
    // Nine in the evening in Toronto.
    await world.pull('beginAt', { atMs: Date.UTC(2024, 5, 4, 1) });
    const driver = await signIn(phone, 'claire');
    await openHours(driver);
    // At nine in the evening the day is 21 hours old, and she has been off duty for all of it,
    // hence 21:0x on the last dial. The exact texts also rule out a warning or violation on the
    // first three.
    await readDials(driver).toEqual([
      '13:00Driving',
      '14:00On Duty',
      '16:00Shift',
      expect.stringMatching(/^\d+:\d\dOff Duty \(2hr\)$/),
      expect.stringMatching(/^21:0\dOff Duty \(10hr\)$/),
    ]);
    await read(driver.control('hos-cycle-summary-row-active-cycle-description')).toContain('Canada South Cycle 1');
    await driver.control('DriverHosHomePageRestModePopup').tap();
    await driver.page.getByText('Cycle reset').waitFor();
  },
);

worldTest('at the wheel the dials fill the screen, or only the one that ends first', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: NOW_MS });
  // With the automatic popup off, the driving page opens when the test taps for it and not at a
  // moment of its own.
  const settings = { enabledInMotionScreenAutoPopup: false };
  await world.pull('setDriverSettings', { driverId: demoDrivers.tom, settings });
  const driver = await signIn(phone, 'tom');
  await openHours(driver);
  await changeStatus(driver, 'D');
  await driver.control('DriverHosHomePageRestModePopup').tap();
  const popup = driver.pageNamed('DriverDrivingRestModePopupPage');
  await popup.getByTestId('nav-bar-right-button-content').tap();
  // One entry in the list means that no other dial is visible. It is the drive dial that is left,
  // with about an hour to go, since it ends before the others.
  await readDials(driver).toEqual([expect.stringMatching(/^1:0\dDrive$/)]);

  await popup.getByTestId('nav-bar-left-button-content').tap();
  // The left button brings back the view with all four dials.
  await readDials(driver).toHaveLength(4);
});
