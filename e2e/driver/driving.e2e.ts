/** Driving records itself: on the phone from the gateway in the cab, and in the cloud from the same samples. */

import type { Locator, WebSocket } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestPhone } from '../phone.ts';
import { savePicture } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

/** A Monday, at one in the afternoon in Chicago. */
const NOW_MS = Date.UTC(2024, 5, 3, 18);
/**
 * Given to the polls that wait for the phone, the gateway and the cloud to catch up with one
 * another, which may take many seconds of real time.
 */
const patiently = { timeout: 40_000 };
const tomsTruck = { vehicleId: demoVehicles.truck18 };
const { Driving, OffDuty, OnDuty } = DutyStatusId;

/**
 * Call this before the app opens, so that the phone starts at the world's hour and the settings
 * are there at sign-in. With both automatic popups off, the hours page stays in front while the
 * truck drives and stands.
 */
async function beginWorld(world: TestWorld): Promise<void> {
  await world.pull('beginAt', { atMs: NOW_MS });
  await world.pull('setDriverSettings', {
    driverId: demoDrivers.tom,
    settings: { enabledRestModeAutoPopup: false, enabledInMotionScreenAutoPopup: false },
  });
}

/** Tom, on duty in his truck, with the link to its gateway up and his hours on the screen. */
async function sitInTruck(phone: TestPhone, world: TestWorld): Promise<DriverPhone> {
  await beginWorld(world);
  const driver = await openDriverApp(phone);
  await driver.signIn('tom');
  // The link must be up before a test cuts the internet or moves the truck, because from then on
  // the phone depends on the gateway.
  await untilLinked(world);
  await driver.control('driver-home-tile-hos').tap();
  await expectStatus(driver, 'On Duty');
  return driver;
}

/** The phone tells a gateway that it has reached whether a driver is signed in. */
function untilLinked(world: TestWorld): Promise<void> {
  // The question goes to the simulated truck and not to the screen, so it proves that the sign-in
  // has reached the far end of the link.
  const isLinked = async () => (await world.pull('readTruck', tomsTruck)).gateway.isDriverSignedIn;
  return expect.poll(isLinked, patiently).toBe(true);
}

const statusOf = (driver: DriverPhone) => driver.control('driver-hos-duty-status-row-value');
/**
 * A string need only occur somewhere in the text, so 'On Duty' also accepts "On Duty (00:05)". A
 * regular expression can pin the duration as well.
 */
const expectStatus = (driver: DriverPhone, status: string | RegExp) =>
  expect.poll(() => statusOf(driver).textContent(), patiently).toMatch(status);

async function readCloudLog(world: TestWorld) {
  const { hosLogs } = await world.pull('readHours', { driverId: demoDrivers.tom });
  // Logs from NOW_MS or earlier belong to the demo data and are dropped. What stays is one pair
  // for each later log, such as [Driving, 'Joliet'], in the order in which the cloud returns them.
  return hosLogs.filter(({ logAtMs }) => logAtMs > NOW_MS).map(({ dutyStatus, locCity }) => [dutyStatus, locCity]);
}

/** The list draws only the rows near the screen. */
function scrollTo(list: Locator, row: Locator): Promise<void> {
  // Each try of the poll scrolls 600 pixels further and then counts, so the scrolling stops at the
  // first try that finds the row drawn.
  const scrollOn = async () => {
    await list.evaluate((element) => element.scrollBy(0, 600));
    return row.count();
  };
  return expect.poll(scrollOn, patiently).toBe(1);
}

/** From now on notes each text that the element shows, however briefly. */
async function watchTexts(element: Locator): Promise<() => Promise<readonly string[]>> {
  // The set and its observer live in the page, and the test holds just a handle to them. The text
  // of this moment is the first entry. An element that the app later replaces is not followed, so
  // start watching once the page has settled.
  const seen = await element.evaluateHandle((watched) => {
    const texts = new Set([watched.textContent]);
    new MutationObserver(() => texts.add(watched.textContent)).observe(watched, {
      subtree: true,
      childList: true,
      characterData: true,
    });
    return texts;
  });
  // Each call reads the set as it stands by then. It is spread into an array because the result is
  // serialised on its way out of the page.
  return () => seen.evaluate((texts) => [...texts]);
}

/** The log's rows since the world began, without the duration of the last one, which grows. */
function tripIn(logText: string | null): string {
  // Takes what lies between the two captions, and gives an empty string if either is missing. Two
  // failed extractions would therefore look equal, so the caller has to check one result against a
  // real pattern.
  const rows = /Post-Trip InspectionEdit(.*)Remarks/.exec(logText ?? '')?.[1] ?? '';
  // The last row's duration stands right before its letters: "5mON" becomes "ON", while the "20m"
  // before a "D" stays. Then whatever is not printable ASCII goes, icons and odd spaces included.
  return rows.replace(/\d+m(?=ON)/, '').replace(/[^ -~]/g, '');
}

worldTest(
  'with the cloud out of reach a trip records itself, and the download changes nothing of it',
  async ({ phone, world }) => {
    const driver = await sitInTruck(phone, world);
    // This cuts off the cloud but not the gateway, so the phone has to make the log from what the
    // truck tells it.
    await phone.setFaults(App.driver, { noInternet: true });
    await world.pull('driveTruck', tomsTruck);
    await world.passTime(10_000);
    await expectStatus(driver, 'Driving');
    await world.passTime(20 * MILLISECONDS_IN_MINUTE);
    await world.pull('standFiveMinutes', tomsTruck);
    await expectStatus(driver, 'On Duty');

    await driver.control('hosActionShortcutRow_log_button').tap();
    const log = driver.control('driver-hos-daily-log-list');
    const exemptions = log.getByTestId(/^driver-hos-daily-log-exemption-row/);
    // The exemption rows have to be drawn before the office's change, or their absence later would
    // prove nothing about the download.
    await scrollTo(log, exemptions.first());
    const offline = tripIn(await log.textContent());
    // Ten seconds and twenty minutes of driving give a duration of 20 to 29 minutes, followed by
    // the letter and the name of the status. The match also proves that tripIn found the rows and
    // did not return an empty text.
    expect(offline).toMatch(/2\dmDDriving.*mi S Joliet, IL.*On Duty.*Morris, IL/);
    await savePicture(phone.page, 'driving_recorded_offline');

    const readSeen = await watchTexts(log);
    // A change by the office tells when the download has come.
    const settings = {
      eldAdverseWeatherExemptionEnabled: false,
      eldBigDayExemptionEnabled: false,
      eldUtilityExemptionEnabled: false,
    };
    // Changed while the phone is still cut off, so the rows can vanish only after the internet is
    // back.
    await world.pull('setHoursSettings', { driverId: demoDrivers.tom, settings });
    await phone.setFaults(App.driver, { noInternet: false });
    await expect.poll(() => exemptions.count(), patiently).toBe(0);
    // Every text that the log showed during the download must come down to the same trip. A row
    // that was missing, doubled or renamed for a moment would add a second entry to the set.
    expect(new Set((await readSeen()).map(tripIn))).toEqual(new Set([offline]));
    expect(await readCloudLog(world)).toEqual([
      [Driving, 'Joliet'],
      [OnDuty, 'Morris'],
    ]);
  },
);

worldTest('a driver who parks and goes off duty at once stays off duty', async ({ phone, world }) => {
  const driver = await sitInTruck(phone, world);
  await phone.setFaults(App.driver, { noInternet: true });
  await world.pull('driveTruck', tomsTruck);
  await world.passTime(20 * MILLISECONDS_IN_MINUTE);
  await expectStatus(driver, 'Driving');

  await world.pull('stopTruck', tomsTruck);
  await world.passTime(10_000);
  await driver.control('driver-hos-duty-status-row').tap();
  await driver.control('hosDutyStatusEmblem_statusOFF_button').tap();
  // Saving has to wait for the place, since the cloud's log is later expected to name Morris.
  await expect
    .poll(() => driver.control('dutyStatusChangePage_locationRow').textContent(), patiently)
    .toContain('Morris, IL');
  await driver.control('dutyStatusChangePage_save_button').tap();
  await phone.page.getByText('Go Off Duty', { exact: true }).tap();
  await expectStatus(driver, 'Off Duty');
  // Watching begins once "Off Duty" is on the screen, so any later text without these words means
  // that the status was changed behind the driver's back.
  const readSeen = await watchTexts(statusOf(driver));

  // For five minutes more the truck counts as moving, on the phone and in the cloud.
  await world.passTime(2 * MILLISECONDS_IN_MINUTE);
  await phone.setFaults(App.driver, { noInternet: false });
  await expect
    .poll(() => readCloudLog(world), patiently)
    .toEqual([
      [Driving, 'Joliet'],
      [OffDuty, 'Morris'],
    ]);
  // Two minutes and then five make seven since he went off duty, hence a duration from 00:07 on. A
  // status that was set anew in between would show less.
  await world.passTime(5 * MILLISECONDS_IN_MINUTE);
  await expectStatus(driver, /Off Duty \(00:0[7-9]/);
  // Once the stop counts, an On Duty log appears between the two. It must come before the driver's
  // own entry, so that Off Duty remains the last and thus the current status.
  expect(await readCloudLog(world)).toEqual([
    [Driving, 'Joliet'],
    [OnDuty, 'Morris'],
    [OffDuty, 'Morris'],
  ]);
  expect((await readSeen()).filter((text) => !text.includes('Off Duty'))).toEqual([]);
});

worldTest(
  'a gateway that sends rubbish changes nothing, and is heard again once it is well',
  async ({ phone, world }) => {
    const gatewaySockets: WebSocket[] = [];
    // Listen before the app opens: the page reports a socket when it is made, and the link to the
    // gateway comes up within sitInTruck.
    phone.page.on('websocket', (socket) => socket.url().includes('eld_vehicle_data') && gatewaySockets.push(socket));
    const driver = await sitInTruck(phone, world);
    await phone.setFaults(App.driver, { noInternet: true });
    const readSeen = await watchTexts(statusOf(driver));
    // Picked before the rubbish starts, so that the poll below looks at this link and not at a
    // later one. If no socket was seen, the value is undefined and the poll fails.
    const linked = gatewaySockets.at(-1);
    await world.pull('setGateway', { ...tomsTruck, sendsRubbish: true });
    // The phone hangs up at the last of the messages.
    await expect.poll(() => linked?.isClosed(), patiently).toBe(true);
    await world.passTime(30 * MILLISECONDS_IN_MINUTE);
    // Thirty minutes pass here, so a status that had been started afresh by the rubbish could not
    // yet read forty. The duration shows that the old one simply ran on.
    await expectStatus(driver, 'On Duty (00:4');
    expect((await readSeen()).filter((text) => !/^On Duty \(00:\d\d\)$/.test(text))).toEqual([]);

    await world.pull('setGateway', { ...tomsTruck, sendsRubbish: false });
    await world.pull('driveTruck', tomsTruck);
    await world.passTime(15_000);
    await expectStatus(driver, 'Driving');
  },
);

// Here the app runs in a frame of a desktop page, beside the panel. The test therefore signs in by
// hand within the frame, where the other tests use openDriverApp.
worldTest('the panel beside the phone drives the driver’s truck', async ({ phone: { page }, world }) => {
  await beginWorld(world);
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(`/phone/${App.driver}`);
  const panel = page.getByRole('complementary', { name: 'The truck' });
  const screen = page.frameLocator('#screen');
  const press = (name: string) => panel.getByRole('button', { name, exact: true }).click();
  const status = screen.getByTestId('driver-hos-duty-status-row-value').filter({ visible: true });
  await panel.getByText('Choose one in the app').waitFor();

  await screen.getByTestId('driver-signin-page-fleet-id-input').fill('demo');
  await screen.getByTestId('driver-signin-page-username-input').fill('tom');
  await screen.getByTestId('driver-signin-page-password-input').fill(drivers.get(demoDrivers.tom).password);
  await screen.getByTestId('driver-signin-page-signin-button').click();
  await screen.getByTestId('hos-certify-on-sign-in-skip').click();
  await panel.getByRole('heading', { name: 'Truck 18' }).waitFor();
  // The panel names the truck as soon as it is chosen, but the gateway may hear of the driver
  // later, and driving has to wait for that.
  await untilLinked(world);

  await panel.getByLabel('Cloud out of reach').check();
  await press('Drive');
  await press('15 minutes');
  // Fifteen minutes at the wheel read as 00:15 or a little more, so the first digit of the minutes
  // is enough.
  await status.filter({ hasText: 'Driving (00:1' }).waitFor();
  await press('Canada');
  await panel.getByText('Sarnia, ON').waitFor();
  await savePicture(page, 'truck_panel');
  await press('Stand for five minutes');
  await status.filter({ hasText: /On Duty \(00:0[5-9]/ }).waitFor();
  // The phone is still cut off from the cloud, so these logs cannot have come from it: the cloud
  // has made them from the truck's own samples.
  expect(await readCloudLog(world)).toEqual([
    [Driving, 'Joliet'],
    [OnDuty, 'Sarnia'],
  ]);
});
