/*
 * Requests stored footage through the app's form and follows each request in the list and in the
 * cloud. openRequestPage leads to an empty form, the helpers fill in a vehicle and a time, and
 * requestAndClose sends it and returns to the list. The form has two tabs that stay mounted
 * together, so the helpers take a tab number: 0 for a plain video, 1 for a hyperlapse. The cloud
 * is asked for the stored request, because the screen alone can't show what was sent.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetCases, unitId } from '#local/cloud/demo/fleet_devices.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';
import { VideoScreen } from './video_screen.ts';

/** A vehicle that has been driving for the last half hour, and carries a recorder beside its dashcam. */
const vehicleId = fleetCases.driving;
/**
 * Worked out at each call, so it follows the clock. Fifteen minutes back leaves room on both
 * sides: even a ten-minute hyperlapse from there ends five minutes ago.
 */
const whileDriving = () => Date.now() - 15 * MILLISECONDS_IN_MINUTE;

async function openRequestPage(phone: TestPhone): Promise<FleetPhone> {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await fleet.tab('safety').tap();
  await fleet.page.getByText('Retrieved', { exact: true }).tap();
  // The count shows that the list has loaded its retrievals before the request button is pressed.
  await fleet.page.getByText('1 pending, 6 retrieved from the past week').waitFor();
  await fleet.control('fleet-safety-video-retrieval-floating-request-button').tap();
  return fleet;
}

/** The tab that isn't shown stays mounted beside the screen. */
const setting = (fleet: FleetPhone, name: string, tab = 0) =>
  fleet.page.getByTestId(`fleet-video-retrieval-${name}-setting`).nth(tab);

/**
 * pickTime alone can change the moment later, since the vehicle stays chosen.
 */
async function fillForm(fleet: FleetPhone, startMs: number, tab = 0): Promise<void> {
  await chooseVehicle(fleet, vehicleId, tab);
  await pickTime(fleet, startMs, tab);
}

async function chooseVehicle(fleet: FleetPhone, id: number, tab = 0): Promise<void> {
  await setting(fleet, 'vehicle', tab).tap();
  await fleet.control(`fleet-video-retrieval-vehicle-${id}`).tap();
}

/**
 * The picker splits the time into 12-hour parts: 15:07 becomes 3, 07 and PM. Seconds are dropped,
 * so the start falls on a full minute.
 */
async function pickTime(fleet: FleetPhone, ms: number, tab = 0): Promise<void> {
  const field = (label: string) => fleet.page.getByLabel(label, { exact: true });
  await setting(fleet, 'time', tab).tap();
  await field('Date').fill(formatDateTime(ms, 'YYYY-MM-DD'));
  await field('Hour').selectOption({ label: formatDateTime(ms, 'h') });
  await field('Minute').selectOption({ label: formatDateTime(ms, 'mm') });
  await field('AM or PM').selectOption({ label: formatDateTime(ms, 'A') });
  await fleet.control('global-modal-date-time-picker-confirm').tap();
}

/** The list's live query leaves ten seconds between two answers. */
function untilShown(world: TestWorld, news: Locator): Promise<void> {
  return world.passTimeUntil(10 * MILLISECONDS_IN_SECOND, async () => expect(await news.count()).toBe(1));
}

const requestButton = (fleet: FleetPhone) => fleet.control('fleet-video-retrieval-request-button');

/**
 * The wait for the label comes first because the button reads otherwise until the form holds
 * footage that can be requested.
 */
async function request(fleet: FleetPhone): Promise<void> {
  await requestButton(fleet).getByText('Request').waitFor();
  await requestButton(fleet).tap();
}

/** Requests what the form holds, and goes back to the list. Gives the request as the cloud has it, and its row. */
async function requestAndClose(fleet: FleetPhone, world: TestWorld) {
  await request(fleet);
  await fleet.page.getByText('Video Requested').waitFor();
  // Works only for a vehicle without earlier requests, as any other entry makes the next line
  // throw.
  const [made, ...others] = await world.pull('retrievalsOf', { vehicleId });
  if (!made || others.length > 0) throw new Error('The cloud should have exactly one request');
  await fleet.control('nav-bar-left-button-content').tap();
  return { made, row: fleet.control(`fleet-safety-video-retrieval-row-${made.id}`) };
}

worldTest('a manager requests a video of one camera, and cancels it', async ({ phone, world }) => {
  const fleet = await openRequestPage(phone);
  await fillForm(fleet, whileDriving());
  await setting(fleet, 'cameras').tap();
  await fleet.control('fleet-video-retrieval-camera-2').tap();
  await fleet.control('fleet-video-retrieval-cameras-apply').tap();
  const { made, row } = await requestAndClose(fleet, world);
  // No length was chosen, so the video runs for one minute, and only the ticked camera is in the
  // request.
  expect(made).toMatchObject({ isHyperlapse: false, endMs: made.startMs + MILLISECONDS_IN_MINUTE, cameraIds: [2] });

  // Cancelling is done from the list, and the row changes only with the next answer of the live
  // query.
  await fleet.control(`fleet-safety-video-retrieval-cancel-${made.id}`).tap();
  await untilShown(world, row.getByText('Retrieval was cancelled'));
});

worldTest('a manager requests a hyperlapse, and plays it', async ({ phone, world }) => {
  const fleet = await openRequestPage(phone);
  await fleet.page.getByText('Hyperlapse', { exact: true }).tap();
  // Tab 1, because the fields of the first tab are still in the page and would come first.
  await fillForm(fleet, whileDriving(), 1);
  await setting(fleet, 'duration', 1).tap();
  await fleet.control('fleet-video-retrieval-duration-10').tap();
  const { made, row } = await requestAndClose(fleet, world);
  // Ten minutes as chosen; no camera was picked, and the list of cameras is empty.
  expect(made).toMatchObject({ isHyperlapse: true, endMs: made.startMs + 10 * MILLISECONDS_IN_MINUTE, cameraIds: [] });

  // Nothing finishes a retrieval by itself here, so the test tells the cloud that it is done.
  await world.pull('finishRetrieval', { eventId: made.id });
  await untilShown(world, row.getByText('Video retrieved'));
  await row.tap();
  await new VideoScreen(fleet).untilPlaying(2);
  // A hyperlapse plays without the speed overlay, though its details still name the vehicle.
  expect(await fleet.control('fleet-safety-speed-overlay').count()).toBe(0);
  await fleet.control('fleet-video-retrieval-details-button').tap();
  expect(await fleet.control('fleet-safety-event-details-modal-device-name').innerText()).toBe('Unit 101');
});

worldTest('a time without footage and a request that fails never read "Video Requested"', async ({ phone, world }) => {
  const fleet = await openRequestPage(phone);
  // Tomorrow can't have footage yet.
  await fillForm(fleet, Date.now() + MILLISECONDS_IN_DAY);
  await fleet.page.getByText('No Video Found').waitFor();
  // A press that counted would empty the form. Without force, the finger would wait until the button is enabled.
  await requestButton(fleet).tap({ force: true });
  expect(await setting(fleet, 'vehicle').innerText()).toContain('Unit 101');

  // Only the time changes; the vehicle is still in the form from the first try.
  await pickTime(fleet, whileDriving());
  await requestButton(fleet).getByText('Request').waitFor();
  phone.expectComplaints('500');
  // The fault comes after the button is ready, so the lookup of footage has succeeded and the
  // request itself meets the 500.
  await phone.setFaults(App.admin, { answers500: true });
  await request(fleet);
  await fleet.page.getByText('Video Request Failed').waitFor();
  expect(await fleet.page.getByText('Video Requested').count()).toBe(0);
  // The cloud must not have kept a request that the app reported as failed.
  expect(await world.pull('retrievalsOf', { vehicleId })).toEqual([]);
});

worldTest(
  'footage that was requested already leads to the list, and can be requested again once canceled',
  async ({ phone, world }) => {
    const fleet = await openRequestPage(phone);
    const unit = { vehicleId: unitId(108) };
    // The demo already has a request for this unit, and its start is used again to ask for the
    // same footage.
    const [pending] = await world.pull('retrievalsOf', unit);
    const askAgain = async () => {
      await chooseVehicle(fleet, unit.vehicleId);
      await pickTime(fleet, pending?.startMs ?? 0);
    };
    await askAgain();
    await fleet.page.getByText('Video has already been requested').waitFor();

    // No step leads back here: choosing footage that was already requested has brought up the
    // list, where the request can be cancelled.
    await fleet.control(`fleet-safety-video-retrieval-cancel-${pending?.id}`).tap();
    // Asking again has to wait for this, as the footage counts as requested until the cancellation
    // has arrived.
    await untilShown(world, fleet.page.getByText('0 pending'));
    await fleet.control('fleet-safety-video-retrieval-floating-request-button').tap();
    await askAgain();
    await request(fleet);
    // The cancelled request stays in the cloud, so the new one makes two.
    await expect.poll(async () => (await world.pull('retrievalsOf', unit)).length).toBe(2);
  },
);
