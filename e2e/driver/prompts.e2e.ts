/** What the app says by itself: warnings before a violation, and its questions about driving. */

import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_PENDING,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { DriverPhone, openDriverApp } from './driver_phone.ts';

/** A Monday, at eight in the morning in Chicago. */
const NOW_MS = Date.UTC(2024, 5, 3, 13);
const MINUTE = MILLISECONDS_IN_MINUTE;
const { Driving, OffDuty, OnDuty } = DutyStatusId;

/**
 * Each test calls this before the app opens, so that the app starts at NOW_MS, the moment against
 * which the helpers below tell new sessions and logs from older ones.
 */
async function beginWorld(phone: TestPhone, world: TestWorld, driverId: number): Promise<void> {
  // A request that one leap of the clock starts is given up at the next.
  phone.expectComplaints(NETWORK_REQUEST_FAILED);
  await world.pull('beginAt', { atMs: NOW_MS });
  const settings = { enabledRestModeAutoPopup: false, enabledInMotionScreenAutoPopup: false };
  await world.pull('setDriverSettings', { driverId, settings });
}

async function takeTruck(driver: DriverPhone, world: TestWorld, username: 'maria' | 'luc', vehicleId: number) {
  await driver.signIn(username);
  await driver.chooseVehicle(vehicleId);
  // Waits until the cloud's last session began at or after NOW_MS. An older session, or none at
  // all, keeps the poll going, so a truck that is driven afterwards already has its driver.
  const readSession = async () =>
    (await world.pull('readHours', { driverId: demoDrivers[username] })).sessions.at(-1)?.startMs;
  await expect.poll(readSession).toBeGreaterThanOrEqual(NOW_MS);
}

/**
 * Lists the duty statuses logged after NOW_MS, with repeats in a row reduced to one: OffDuty,
 * Driving, Driving, OnDuty becomes OffDuty, Driving, OnDuty. A log at exactly NOW_MS is left out.
 */
async function readStatuses(world: TestWorld, driverId: number) {
  const { hosLogs } = await world.pull('readHours', { driverId });
  return hosLogs
    .filter(({ logAtMs }) => logAtMs > NOW_MS)
    .map(({ dutyStatus }) => dutyStatus)
    .filter((status, i, statuses) => status !== statuses[i - 1]);
}

/**
 * The filter drops matches that are in the page but not visible. A tap or a wait would otherwise
 * fail on several matches. The exact option has no effect on a regular expression.
 */
const shownText = ({ page }: TestPhone, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true });

worldTest(
  'a driver is warned before her break is due and at the violation, but not off duty or signed out',
  async ({ phone, world }) => {
    const truck = { vehicleId: demoVehicles.truck17 };
    await beginWorld(phone, world, demoDrivers.maria);
    // On Android the app would pause for a second before each warning that it sets.
    await phone.open(App.driver, 'ios');
    const driver = new DriverPhone(phone);
    const tray = phone.page.getByRole('log', { name: 'Notifications' });
    // Gives the stored warnings as JSON text: '[]' once they are cleared, null if none were ever
    // stored. The key is passed in because the function runs in the page and can't see this
    // module's values.
    const readWaiting = () =>
      phone.page.evaluate((key) => localStorage.getItem(key), `scheduled_notifications/${App.driver}`);
    await takeTruck(driver, world, 'maria', truck.vehicleId);
    await driver.goHome();
    await world.pull('driveTruck', truck);
    await world.passTime(10_000);
    // The warnings must be set before the clock leaps, or the leap could pass the moment at which
    // they are due.
    await expect.poll(readWaiting).toContain('Cycle');

    // After 7 hours and 28 minutes the tray must still be empty. Two more minutes bring the
    // warning at 7:30, and another 30 reach the eight hours at which the break is required. From a
    // start at 8 AM that is shortly after 4 PM, as the text says.
    await world.passTime((7 * 60 + 28) * MINUTE);
    await driver.page.getByText(/Driving \(07:2/).waitFor();
    expect(await tray.textContent()).toBe('');
    // The warning's card lies on the screen for seconds only: a look after the time has passed may be too late.
    const warning = tray.getByText(/You must take a rest break before 4:0\d PM CDT \(in 30 min\)/);
    await Promise.all([warning.waitFor(), world.passTime(2 * MINUTE)]);
    await Promise.all([tray.getByText('[Rest Break] REQUIRED').first().waitFor(), world.passTime(30 * MINUTE)]);

    await world.pull('standFiveMinutes', truck);
    await shownText(phone, 'Go Off Duty').tap();
    await expect.poll(readWaiting).toBe('[]');
    await expect.poll(() => readStatuses(world, demoDrivers.maria)).toEqual([OffDuty, Driving, OnDuty, OffDuty]);

    await world.pull('driveTruck', truck);
    await world.passTime(10_000);
    // Proves that warnings are waiting again. Without this, the empty list after the sign-out
    // could be the one left from going off duty.
    await expect.poll(readWaiting).toContain('Total Shift Hours');
    await world.pull('standFiveMinutes', truck);
    await shownText(phone, 'Go On Duty').tap();
    await driver.signOut();
    await world.passTime(10 * 60 * MINUTE);
    expect([await readWaiting(), await tray.textContent()]).toEqual(['[]', '']);
  },
);

worldTest(
  'when the truck stands, its driver is asked, and his answer or his silence makes the log',
  async ({ phone, world }) => {
    const truck = { vehicleId: demoVehicles.truck18 };
    // Compares the whole log since the start, so each call repeats the statuses of the rounds
    // before it.
    const expectLog = (...statuses: DutyStatusId[]) =>
      expect.poll(() => readStatuses(world, demoDrivers.tom)).toEqual(statuses);
    const question = shownText(phone, 'Stay in Driving');
    // Ends with the question on the screen, and each round below then answers it in its own way or
    // lets it run out.
    const driveAndStand = async () => {
      await world.pull('driveTruck', truck);
      await world.passTime(3 * MINUTE);
      await world.pull('standFiveMinutes', truck);
      await question.waitFor();
    };
    await beginWorld(phone, world, demoDrivers.tom);
    const driver = await openDriverApp(phone, { skipsReminder: false });
    await driver.signIn('tom');
    await driver.control('hos-certify-on-sign-in-review').tap();
    await driver.control('driver-hos-certify-log-cancel-button').tap();

    await driveAndStand();
    // Matches a countdown between 10 and 59 seconds, so the question has to be caught before the
    // last ten seconds.
    await shownText(phone, /On Duty in [1-5]\d seconds/).waitFor();
    await question.tap();
    // Staying in Driving adds no new status to the log.
    await expectLog(Driving);

    await driveAndStand();
    // The minute outlasts the countdown: the question goes away unanswered and On Duty is logged
    // by itself.
    await world.passTime(MINUTE);
    await question.waitFor({ state: 'hidden' });
    await expectLog(Driving, OnDuty);

    await driveAndStand();
    await shownText(phone, 'Go Off Duty').tap();
    // Even when the driver answers with Off Duty, an On Duty stretch stands between the driving
    // and the rest.
    await expectLog(Driving, OnDuty, Driving, OnDuty, OffDuty);
  },
);

worldTest(
  'a driver claims some of a truck’s unassigned driving offline, and ignores the rest',
  async ({ phone, world }) => {
    const truck = { vehicleId: demoVehicles.truck23 };
    await beginWorld(phone, world, demoDrivers.maria);
    // The truck drives before anyone has signed in, so the time belongs to nobody. The stops of 20
    // minutes keep the three drives apart, and their different lengths let the test find each by
    // its text.
    for (const minutes of [12, 75, 30]) {
      await world.pull('driveTruck', truck);
      await world.passTime(minutes * MINUTE);
      await world.pull('stopTruck', truck);
      await world.passTime(20 * MINUTE);
    }
    const driver = await openDriverApp(phone);
    await takeTruck(driver, world, 'maria', truck.vehicleId);
    await driver.control('hos-unassigned-driving-time-prompt-review').tap();
    await driver.goOffline();
    await shownText(phone, '12m').tap();
    await shownText(phone, '30m').tap();
    await shownText(phone, 'Claim (2)').tap();
    await driver.control('globalBaseAlert_confirm_button').tap();
    await shownText(phone, 'Claimed').waitFor();
    // With two segments claimed, this selects just the one of 75 minutes, as the title with 1
    // segment confirms.
    await shownText(phone, 'Select All').tap();
    await driver.control('DriverBulkAssignDrivingSegmentsIgnore').tap();
    await shownText(phone, 'Annotate 1 Segment').waitFor();
    await driver.control('globalBaseAlert_confirm_button').tap();
    await driver.control('DriverBulkDrivingAssignSegmentsDone').tap();

    // Claims and the ignored segment were made offline, so the cloud can learn of them only from
    // here on.
    await driver.goOnline();
    const readHours = () => world.pull('readHours', { driverId: demoDrivers.maria });
    const minutesOf = (ms: number) => Math.round(ms / MINUTE);
    const readIgnored = async () => (await readHours()).ignoredHosTimeRanges.map(timeRangeDuration).map(minutesOf);
    await expect.poll(readIgnored).toEqual([75]);
    // A drive lasts until the next log: Driving at 8:00 followed by a log at 8:12 gives 12. If no
    // log followed, the result would be a large negative number and the comparison would fail.
    const driven = (await readHours()).hosLogs.flatMap(({ logAtMs, dutyStatus }, i, logs) =>
      logAtMs >= NOW_MS && dutyStatus === Driving ? [minutesOf((logs[i + 1]?.logAtMs ?? 0) - logAtMs)] : [],
    );
    expect(driven).toEqual([12, 30]);
  },
);

worldTest(
  'a Canadian is told what the office has changed, and asked once when he crosses 60° north',
  async ({ phone, world }) => {
    const truck = { vehicleId: demoVehicles.unit302 };
    const driverId = demoDrivers.luc;
    await beginWorld(phone, world, driverId);
    // Dates the office's changes at the start of the test, so that they are news to the driver
    // when he signs in.
    await world.pull('setHoursSettings', {
      driverId,
      settings: { hasDutyStatusPc: false, eldPcUpdatedAtMs: NOW_MS, eldYmUpdatedAtMs: NOW_MS },
    });
    const driver = await openDriverApp(phone);
    // The sign-in is only started here, because the page with the changed configuration comes
    // before the choice of a vehicle.
    await driver.startSignIn('luc');
    await driver.control('driver-configuration').tap();
    await driver.chooseVehicle(truck.vehicleId);
    await driver.goHome();
    const readPrompts = async () => (await world.pull('readHours', { driverId })).operatingZoneChangedPromptEvents;

    await world.pull('crossInto', { ...truck, region: 'northOf60' });
    await world.passTime(10 * MINUTE);
    // While the driver drives, the question waits behind the dials.
    await expect.poll(readPrompts).toMatchObject([{ driverAction: OPERATING_ZONE_CHANGE_PENDING }]);
    await world.pull('standFiveMinutes', truck);
    await shownText(phone, 'Go On Duty').tap();
    const confirm = driver.control('hos-operatingZoneChangedPrompt-confirm');
    // Read before the tap, since confirming closes the question and its text with it.
    expect(await driver.control('operating-zone-to-cycle-text').textContent()).toContain('North');
    await confirm.tap();

    await world.pull('driveTruck', truck);
    await world.passTime(10 * MINUTE);
    await world.pull('standFiveMinutes', truck);
    await shownText(phone, 'Go Off Duty').tap();
    // Once the last status is in the cloud, the second stop is over. The list must then still hold
    // one event, now accepted, and no new question may be on the screen, although the truck drove
    // on for ten minutes.
    await expect.poll(async () => (await readStatuses(world, driverId)).at(-1)).toBe(OffDuty);
    expect(await readPrompts()).toMatchObject([{ newGeolocation: 'YT', driverAction: OPERATING_ZONE_CHANGE_ACCEPTED }]);
    expect(await confirm.count()).toBe(0);
  },
);
