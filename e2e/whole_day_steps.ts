/** What the driver of the whole day's story, and his manager, do with their hands. */

import type { Locator } from 'playwright-core';
import { expect, vi } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { WaitingNotification } from '#device/notifications/scheduled_notifications.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { DriverPhone } from './driver/driver_phone.ts';
import { signInspection } from './driver/inspection_steps.ts';
import { Paperwork } from './driver/paperwork.ts';
import type { FleetPhone } from './fleet/fleet_phone.ts';
import { openFleetApp } from './fleet/fleet_phone.ts';
import { MapScreen } from './fleet/map_screen.ts';
import type { TestPhone } from './phone.ts';
import type { TestWorld } from './world.ts';

export const noah = { driverId: demoDrivers.noah };
export const truck = { vehicleId: demoVehicles.truck22 };
/** A Monday, at one in the afternoon in Chicago. The days of the driver's log begin at noon. */
export const DAY_START_MS = Date.UTC(2024, 5, 3, 18);

/** All that is typed that day. */
export const words = {
  order: 'Unload at dock 4',
  orderNumber: 'PO-4711',
  receiver: 'Ruth Engel',
  weighed: 'Weighed at the scales',
  nap: 'Nap after the check',
  parked: 'Parked for the night',
} as const;

/** The bytes of the driver's pictures, in base64. */
export interface Delivery {
  readonly photo: string;
  readonly signature: string;
}

export async function beginDay(world: TestWorld): Promise<void> {
  await world.pull('beginAt', { atMs: DAY_START_MS });
  const driverSigninWizard = makeWizardChain([
    { name: 'selectVehicle' },
    { name: 'goOnDuty' },
    { name: 'performVehicleDvirV2', prerequisiteConditions: ['hasVehicle', 'isOnDutyOrEldExempt'] },
  ]);
  await world.pull('setWizards', { ...noah, text: JSON.stringify({ driverSigninWizard }) });
}

export const statusOf = (driver: DriverPhone) => driver.control('driver-hos-duty-status-row-value').last();
export const dialsOf = (driver: DriverPhone) => driver.pageNamed('DriverDrivingRestModePopupPage');

/** Presses the left button of a page's bar, until the page has slid away. */
export async function leave(page: Locator): Promise<void> {
  await page.getByTestId('nav-bar-left-button-content').tap();
  await page.waitFor({ state: 'hidden' });
}

async function leaveHours(driver: DriverPhone): Promise<void> {
  await driver.control('nav-bar-left-button-content').tap();
  await driver.home.waitFor();
}

/** Ends on the home page. */
export async function followWizard(driver: DriverPhone): Promise<void> {
  await driver.control(`driver-vehicle-list-select-vehicle-${truck.vehicleId}`).tap();
  await driver.control('driver-vehicle-confirm').tap();
  await driver.control('driverHosGoOnDutyPage_goOnDutyButton').tap();
  await signInspection(driver, 'safe');
  await driver.control('driver-wizard-entry').getByText('No tasks to complete').waitFor();
}

/** Ends on the dials, which open by themselves. */
export async function driveOff(driver: DriverPhone, world: TestWorld): Promise<void> {
  await world.pull('driveTruck', truck);
  await world.passTimeUntil(10 * MILLISECONDS_IN_SECOND, async () =>
    expect(
      await dialsOf(driver)
        .getByText(/^Driving/)
        .count(),
    ).toBeGreaterThan(0),
  );
}

/** Passes the time hour by hour, so that the phone is awake in between. */
export async function driveOn(world: TestWorld, minutes: number): Promise<void> {
  for (let left = minutes; left > 0; left -= 60) await world.passTime(Math.min(left, 60) * MILLISECONDS_IN_MINUTE);
}

/** Passes time until the driver is warned of his break, from the moment at which he drives again. */
export async function driveUntilWarned({ page }: DriverPhone, world: TestWorld): Promise<void> {
  const text = 'You must take a rest break before';
  const readDueMs = () =>
    page.evaluate(
      ([key, body]) => {
        const waiting: readonly WaitingNotification[] = JSON.parse(localStorage.getItem(key) ?? '[]');
        return waiting.find((notification) => notification.body.startsWith(body))?.dueMs ?? 0;
      },
      [`scheduled_notifications/${App.driver}`, text] as const,
    );
  const warning = page.getByRole('log', { name: 'Notifications' }).getByText(text).getByText('(in 30 min)');
  // The warning's card lies on the screen for seconds: no time may pass before it has been read. Until the driver's
  // hours are reckoned anew, the phone still holds the time from before this drive, which is earlier.
  for (const patienceMs of [5000, 10_000, 40_000]) {
    await expect.poll(readDueMs).toBeGreaterThan(0);
    const leftMs = (await readDueMs()) - (await world.pull('readClock'));
    await world.passTime(leftMs + 30 * MILLISECONDS_IN_SECOND);
    const isWarned = await warning.waitFor({ timeout: patienceMs }).then(
      () => true,
      () => false,
    );
    if (isWarned) return;
  }
  expect.unreachable('He was not warned');
}

/** Stops the truck, and ends on the home page. While the driver has a network, the app asks him what he does now. */
export async function pullOver(driver: DriverPhone, world: TestWorld, { isAsked = false } = {}): Promise<void> {
  await world.pull('standFiveMinutes', truck);
  if (isAsked) await driver.page.getByText('Go On Duty', { exact: true }).filter({ visible: true }).tap();
  await statusOf(driver).getByText('On Duty').waitFor();
  await driver.home.waitFor();
}

export async function findTruckOnMap(phone: TestPhone): Promise<FleetPhone> {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await new MapScreen(fleet).openVehicle('Truck 22');
  return fleet;
}

export async function expectToMove(fleet: FleetPhone): Promise<void> {
  const map = new MapScreen(fleet);
  const marker = map.marker(truck.vehicleId);
  await fleet.control('fleet-vehicle-show-header-device-speed').getByText('55 mph').waitFor();
  // The truck's place is read against the ground, since the camera moves too. The road leads west.
  const ground = fleet.page.locator('img[src*="/tiles/street/16/"]').first();
  const tile = fleet.page.locator(`img[src="${await ground.getAttribute('src')}"]`);
  const readEast = async () => (await map.spotOf(marker)).x - (await map.spotOf(tile)).x;
  const beforeX = await readEast();
  await expect.poll(readEast).toBeLessThan(beforeX - 10);
}

/**
 * Expects the same break, drive, shift and cycle on the driver's dials and on the manager's page about him. She opens
 * that page from the truck's details.
 */
export async function expectSameClocks(driver: DriverPhone, fleet: FleetPhone): Promise<void> {
  await fleet.control('fleet-vehicle-show-driver-widget').tap();
  const read = async (clocks: Locator) => (await clocks.allInnerTexts()).join(' ').match(/\d+:\d\d/g);
  await vi.waitFor(
    async () => {
      const own = await read(dialsOf(driver).getByTestId(/^gauge-/));
      expect(own).toEqual(
        [/^7:[23]\d$/, /^10:[23]\d$/, /^13:[012]\d$/, /^\d\d:\d\d$/].map((clock) => expect.stringMatching(clock)),
      );
      expect(await read(fleet.control('fleet-hos-details-hos-countdowns'))).toEqual(own);
    },
    { timeout: 40_000 },
  );
  await fleet.page.goBack();
}

/** The manager writes to the driver, from the truck's details and back. */
export async function writeToDriver(fleet: FleetPhone): Promise<void> {
  await fleet.control('fleet-vehicle-show-header-message-driver-button').tap();
  await fleet.control('fleet-message-compose-text-body').fill(words.order);
  await fleet.page.getByText('Send', { exact: true }).tap();
  await fleet.page.getByText('Message sent', { exact: true }).waitFor();
}

/** Dismisses the alert that offers, while the driver drives, to read a message aloud. */
export async function passOverMessage(driver: DriverPhone): Promise<void> {
  await driver.page.getByText('Dismiss', { exact: true }).filter({ visible: true }).tap();
}

/** From the home page and back. */
export async function readMessage(driver: DriverPhone): Promise<void> {
  await driver.control('driver-home-messages').tap();
  await driver.control('global-messageBubble').getByText(words.order).waitFor();
  await leave(driver.pageNamed('DriverMessagesPage'));
}

/** From the home page and back. */
export async function deliver(driver: DriverPhone): Promise<Delivery> {
  const paperwork = new Paperwork(driver);
  const input = driver.control('driver-document-input');
  await paperwork.openList();
  await paperwork.begin('Proof of delivery');
  await paperwork.openField(0);
  await input.fill(words.orderNumber);
  await paperwork.toSummary();
  await paperwork.openField(3);
  await driver.control('driver-document-option-0').tap();
  await paperwork.next('Photos of the load');
  await paperwork.addPhoto('pallets.jpg');
  const photo = await paperwork.readShownPicture('driver-document-picture-0');
  await paperwork.next('Received by');
  await input.fill(words.receiver);
  await paperwork.next('Clear');
  await paperwork.sign();
  await paperwork.next('Bill of lading');
  await paperwork.toSummary();
  await paperwork.openField(7);
  const signature = await paperwork.readShownPicture('driver-document-signature');
  await paperwork.toSummary();
  await paperwork.submit();
  await paperwork.rows.first().getByText('1 Upload Pending').waitFor();
  await leave(driver.pageNamed('DriverDocumentsListPage'));
  return { photo, signature };
}

/** From the home page and back. */
export async function changeStatus(driver: DriverPhone, letters: string, remark: string): Promise<void> {
  await driver.prepareStatus(letters, remark);
  // A driver who saves before the phone has found its place is asked for it.
  await driver
    .control('dutyStatusChangePage_locationRow')
    .getByText(/, [A-Z]{2}$/)
    .waitFor();
  const save = driver.control('dutyStatusChangePage_save_button');
  await save.tap();
  // The other answer would also sign the driver out.
  if (letters === 'OFF') await driver.page.getByText('Go Off Duty', { exact: true }).tap();
  await save.waitFor({ state: 'hidden' });
}

/** From the home page and back. Gives the rows of today's log, as the officer reads them. */
export async function showLogToOfficer(driver: DriverPhone): Promise<readonly string[]> {
  await driver.control('driver-home-tile-hos').tap();
  await driver.control('hosActionShortcutRow_inspection_button').tap();
  await driver.control('roadside-continue-without-lock').tap();
  const report = driver.pageNamed('DriverHosDotInspectionPage');
  await report.getByText('Noah Okafor').first().waitFor();
  const rows = driver.control('roadside-table-reusable-noun-logs').getByTestId('roadside-table-row');
  await rows.first().waitFor();
  const log = await rows.allTextContents();
  await leave(report);
  await leaveHours(driver);
  return log;
}

/** Finds the certified day, from the home page. */
export async function findCertifiedDay(driver: DriverPhone): Promise<void> {
  await driver.control('driver-home-tile-hos').tap();
  await driver.control('hosActionShortcutRow_log_button').tap();
  await driver.control('hosDailyLogPage_certifyAndSubmit_button').getByText('Certified').waitFor();
}

/** From the home page and back. */
export async function certifyToday(driver: DriverPhone): Promise<void> {
  const certify = driver.control('hosDailyLogPage_certifyAndSubmit_button');
  await driver.control('driver-home-tile-hos').tap();
  await driver.control('hosActionShortcutRow_log_button').tap();
  await certify.tap();
  await driver.control('driver-hos-certify-log-agree-button').tap();
  await certify.getByText('Certified').waitFor();
  await leave(driver.pageNamed('DriverHosDailyLogPage'));
  await leaveHours(driver);
}

/** What has arrived of the driver's paperwork, with the pictures' bytes. */
export async function readDeliveries(world: TestWorld) {
  const readFile = async (uuid: string | null | undefined) =>
    uuid ? (await world.pull('readMediaUpload', { uuid })).file?.base64 : undefined;
  const documents = await world.pull('readDocuments', noah);
  return Promise.all(
    documents.map(async ({ fieldInputs }) => {
      const signature = fieldInputs.find(({ signatureFieldInput }) => signatureFieldInput)?.signatureFieldInput;
      const photos = fieldInputs.flatMap(({ mediaUploadFieldInput }) => mediaUploadFieldInput?.values ?? []);
      return {
        order: fieldInputs[0]?.stringFieldInput?.value,
        receiver: signature?.name,
        photo: await readFile(photos[0]?.uuid),
        signature: await readFile(signature?.uuid),
      };
    }),
  );
}

/**
 * The cloud's record of the driver's day, from its first duty on. The marks that a device sets hourly are left out, and
 * answers that change nothing.
 */
export async function readDay(world: TestWorld) {
  const { hosLogs, hosCharts, sessions } = await world.pull('readHours', noah);
  const inspections = await world.pull('readInspections', truck);
  const log = hosLogs
    .filter((entry) => entry.logAtMs >= DAY_START_MS && isLogInForce(entry))
    .map(({ dutyStatus, annotation = '' }) => [dutyStatus, annotation] as const);
  return {
    log: log.filter(([status, remark], i) => remark || status !== (log[i - 1]?.[0] ?? DutyStatusId.OffDuty)),
    isCertified: hosCharts.at(-1)?.submitted,
    sessions: sessions.filter(({ startMs, endMs }) => startMs >= DAY_START_MS && (endMs ?? 0) > startMs).length,
    inspections: inspections.flatMap(({ createdAtMs, authorDriverId }) =>
      createdAtMs >= DAY_START_MS ? [authorDriverId] : [],
    ),
  };
}
