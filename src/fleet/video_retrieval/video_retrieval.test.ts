/*
 * Drives the fleet app without a screen against the local demo cloud, from sign-in to the stored
 * retrievals. Most tests open the list, fill the form through actions, let time pass and then read
 * selectors, toasts and the cloud's retrievals. What is read before settle shows the state while
 * an answer is outstanding; what is read after it shows the outcome.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, onTestFinished, test, vi } from 'vitest';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetSafetyDownloadRequest } from '#fleet/safety/download/download_selectors.ts';
import { fleetSetVideoRetrievalSelectedCameras } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { selectFleetVideoPriorityOptions } from '#fleet/safety/review_page/video_settings_selectors.ts';
import { fleetSafetyVideoRetrievalCancelRequest } from '#fleet/video_retrieval/list/retrieval_cancel_actions.ts';
import { fleetSafetyVideoRetrievalRequest } from '#fleet/video_retrieval/request/retrieval_request_actions.ts';
import {
  selectFleetVideoRetrievalRequestDevice,
  selectFleetVideoRetrievalRequestErrorMessage,
} from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import {
  selectFleetVideoRetrievalDevices,
  selectFleetVideoRetrievalDevicesWithVideos,
  selectFleetVideoRetrievalDevicesWithVideosCompleted,
  selectFleetVideoRetrievalDevicesWithVideosPending,
  selectFleetVideoRetrievalDevicesWithWritePermissions,
} from '#fleet/video_retrieval/retrieval_devices_selectors.ts';
import { makeMockRetrievedVideo, mockRetrievalDevice } from '#fleet/video_retrieval/retrieval_mocks.ts';
import { selectFleetVideoRetrievalViewDeviceAndVideo } from '#fleet/video_retrieval/view/retrieved_video_selectors.ts';
import { globalChangeField, globalClearForm } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { couriers, organizations } from '#local/cloud/demo/organizations.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { readClipFile } from '#local/cloud/footage/clip_files.ts';
import { retrievals } from '#local/cloud/footage/retrievals.ts';
import { setFaults } from '#local/faults.ts';
import { KorvaneFleetPaths, SafetyTab } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToSafetyVideoRetrievalRequestPage,
  navigateToSafetyVideoRetrievalViewPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import { DASHCAM_CAMERA_ID } from '#safety_events/video/cameras.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';
import { toastTitlesOf } from '#test/fleet/fleet_vehicles.ts';

/**
 * Ten minutes before the app's clock, on a whole minute: a clock at 12:34:56 would give 12:24:00.
 */
const WHILE_DRIVING_MS = floorMinutes(DEFAULT_NOW_MS) - 10 * MILLISECONDS_IN_MINUTE;
const [withRecorder, withDashcam] = [fleetCases.driving, fleetCases.nearLimit];
/**
 * Moves the app on by 15 seconds, time enough here for answers to come and commands to finish.
 */
const settle = (app: FleetApp) => app.pass(15 * MILLISECONDS_IN_SECOND);

/**
 * Goes to the Video Retrieval tab because the list is subscribed to only while the safety inbox is
 * shown. It returns once the devices have come, so tests can read them at once.
 */
async function openList(user: DemoUser = 'ines'): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn(user);
  app.dispatch(globalNavigate(makePath(KorvaneFleetPaths.safety, { safetyTabIdx: SafetyTab.VideoRetrieval })));
  await app.until(selectFleetVideoRetrievalDevices);
  return app;
}

/**
 * Navigates first, since the route sets the tab and the validation query runs only while the modal
 * is shown. The duration is left untouched.
 */
function fillForm(app: FleetApp, tab: number, device: number, time = WHILE_DRIVING_MS): void {
  app.dispatch(navigateToSafetyVideoRetrievalRequestPage({ safetyVideoRetrievalRequestTabIdx: tab }));
  app.dispatch(globalChangeField({ field: 'videoRetrievalRequest.device', value: device }));
  app.dispatch(globalChangeField({ field: 'videoRetrievalRequest.time', value: time }));
}

/**
 * The name of the flag that is true, or 'idle' when none is, which is the case without a vehicle
 * or a time.
 */
const statusOf = (app: FleetApp) =>
  Object.entries(app.select(selectFleetVideoRetrievalRequestErrorMessage)).find(([, holds]) => holds)?.[0] ?? 'idle';

test('the week’s requests are listed newest first; all but the pending count as retrieved', async () => {
  const app = await openList();
  const items = app.select(selectFleetVideoRetrievalDevicesWithVideos);
  const starts = items.map(({ video }) => video.request?.startMs ?? 0);
  // Sorting a copy matters: sort works in place, and starts would otherwise be compared with
  // itself.
  expect(starts).toEqual([...starts].sort((a, b) => b - a));
  expect(items.every(({ video }) => video.request?.trip)).toBe(true);
  const lengths = Object.fromEntries(
    items.filter(({ stillUrl }) => stillUrl).map((item) => [item.deviceName, item.videoLength]),
  );
  // Keyed by vehicle name, in milliseconds, and only for items that have a still image.
  expect(lengths).toEqual({ 'Unit 103': 60_000, 'Unit 104': 60_000, 'Unit 105': 10_000 });
  expect(app.select(selectFleetVideoRetrievalDevicesWithVideosCompleted)).toHaveLength(6);

  const [pending] = app.select(selectFleetVideoRetrievalDevicesWithVideosPending);
  app.dispatch(fleetSafetyVideoRetrievalCancelRequest(pending?.video.eventId ?? 0));
  // Canceling moves the request from one list to the other: the six that weren't pending become
  // seven.
  await app.until((state) => selectFleetVideoRetrievalDevicesWithVideosCompleted(state).length === 7);
});

// The mock entry has no dashcam event and no camera asset, hence no video URL, which is what makes
// a completed request count as pending.
test('a request that is completed counts as pending until its video is there', async () => {
  const app = await openList();
  const historicalVideoRequests = [makeMockRetrievedVideo(1, 'videoRequestStateCompleted').video];
  // The group must carry the current id, or the group selector would drop the result as another
  // organization's.
  const group = {
    id: app.select(selectGlobalCurrentGroupId) ?? 0,
    devices: [{ ...mockRetrievalDevice, historicalVideoRequests }],
  };
  app.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixFleetSafetyVideoRetrieval, result: { group } }));
  expect(app.select(selectFleetVideoRetrievalDevicesWithVideosPending)).toHaveLength(1);
});

// Runs through pairs that differ in tab, vehicle or time. Footage that was already requested on
// the Video tab reads 'existing' there, while the same vehicle and time remain free for a
// hyperlapse.
test('a verdict counts only for its vehicle, time and tab; none is a refusal', async () => {
  const app = await openList();
  const steps = [
    [0, withDashcam, WHILE_DRIVING_MS, 'success'],
    [1, withDashcam, WHILE_DRIVING_MS, 'success'],
    [1, withDashcam, DEFAULT_NOW_MS + MILLISECONDS_IN_DAY, 'fail'],
    [1, withRecorder, DEFAULT_NOW_MS + MILLISECONDS_IN_DAY, 'fail'],
    [1, fleetCases.parked, WHILE_DRIVING_MS, 'fail'],
    [0, withDashcam, retrievals.get(2).startMs, 'existing'],
    [1, withDashcam, retrievals.get(2).startMs, 'success'],
  ] as const;
  for (const [tab, device, time, verdict] of steps) {
    fillForm(app, tab, device, time);
    // Read before any time passes. Each step differs from the one before in at least one part of
    // the question, so the verdict still in the store must not be shown for it.
    expect(statusOf(app)).toBe('checking');
    await settle(app);
    expect(statusOf(app)).toBe(verdict);
  }
  // Names the vehicle that the last step left in the form. With both other fields null, time and
  // tab are filled in from the question, the answer matches, and the missing reason makes it a
  // refusal.
  const device = { id: withDashcam, historicalVideoRequestAt: null, videoRetrievalRequestValidity: null };
  const query = queries.BrixFleetSafetyRetrievalRequestValidation;
  app.dispatch(globalUpdateWithSubscribedState({ query, result: { device } }));
  expect(statusOf(app)).toBe('fail');
  // The result just stored is still there; it is the missing question that makes the status idle.
  app.dispatch(globalClearForm('videoRetrievalRequest'));
  expect(statusOf(app)).toBe('idle');
});

test('the chosen vehicle does not follow the manager into another organization', async () => {
  const app = await openList();
  fillForm(app, 0, withDashcam);
  await app.switchTo(couriers);
  expect(app.select(selectFleetVideoRetrievalRequestDevice)).toBe(cleanFormValue);
});

// The columns are the name, tab, vehicle, chosen minutes, chosen cameras, and then the minutes and
// camera ids expected in the stored request. A duration that the tab doesn't offer for the vehicle
// ends up as 1 minute. The dashcam isn't listed among the stored camera ids, whereas the
// recorder's camera 3 is.
test.each([
  ['the Video tab’s 5 minutes', 0, withRecorder, 5, [DASHCAM_CAMERA_ID], 5, []],
  ['a recorder’s camera', 0, withRecorder, 1, [3], 1, [3]],
  ['40 minutes of hyperlapse', 1, withDashcam, 40, [], 40, []],
  ['a duration that the Video tab doesn’t offer', 0, withRecorder, 40, [], 1, []],
  ['a duration where the Video tab offers none', 0, withDashcam, 5, [], 1, []],
])('a request with %s', async (_, tab, vehicleId, chosenMinutes, cameras, minutes, cameraIds) => {
  const app = await openList();
  fillForm(app, tab, vehicleId);
  app.dispatch(
    globalChangeField({ field: 'videoRetrievalRequest.duration', value: chosenMinutes * MILLISECONDS_IN_MINUTE }),
  );
  // The choice is a record whose keys are the camera ids; [3] becomes { 3: null }. The selector
  // for the chosen ids reads the keys and ignores the values.
  app.dispatch(fleetSetVideoRetrievalSelectedCameras(Object.fromEntries(cameras.map((id) => [id, null]))));
  app.dispatch(fleetSafetyVideoRetrievalRequest());
  // Nothing has been answered yet, so there is no toast and the verdict is still open.
  expect([toastTitlesOf(app), statusOf(app)]).toEqual([[], 'checking']);
  await settle(app);
  // Idle rather than 'existing' shows that the form was cleared once the request had arrived.
  expect(statusOf(app)).toBe('idle');
  const endMs = WHILE_DRIVING_MS + minutes * MILLISECONDS_IN_MINUTE;
  // The new request is expected as the last one stored. For 5 minutes, endMs lies 300,000 ms after
  // the start.
  expect(retrievals.all().at(-1)).toMatchObject({
    vehicleId,
    startMs: WHILE_DRIVING_MS,
    endMs,
    isHyperlapse: tab === 1,
    cameraIds,
  });
  expect(toastTitlesOf(app)).toEqual(['fleet-safety-videoRetrievalVideoRequested']);
});

// Two ways to fail with different toasts: the viewer lacks the permission, or camera 3 is chosen
// for a vehicle that has only a dashcam.
test.each([
  ['of a viewer who may only read', 'vera', {}, 'fleet-safety-videoRetrievalRequestFailed'],
  ['for a recorder that the vehicle lacks', 'ines', { 3: null }, 'fleet-safety-videoRetrievalNoMulticamFound'],
] as const)('a request %s says that it failed', async (_, user, cameras, toast) => {
  const app = await openList(user);
  const before = retrievals.all();
  fillForm(app, 0, withDashcam);
  app.dispatch(fleetSetVideoRetrievalSelectedCameras(cameras));
  app.dispatch(fleetSafetyVideoRetrievalRequest());
  await settle(app);
  // Exactly one toast, and the stored requests are the same as before the attempt.
  expect([toastTitlesOf(app), retrievals.all()]).toEqual([[toast], before]);
});

test('a request that fails leaves the form as it was, for another try', async () => {
  const app = await openList();
  fillForm(app, 0, withDashcam);
  // Lets the verdict arrive while the server still answers, so that 'success' can be expected
  // after the failure.
  await settle(app);
  // Keeps the expected error out of the test output. The restore is registered at once, so it also
  // runs if an expectation below fails.
  const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
  onTestFinished(() => quiet.mockRestore());
  setFaults(app.line.id, { answers500: true });
  app.dispatch(fleetSafetyVideoRetrievalRequest());
  await settle(app);
  setFaults(app.line.id, { answers500: false });
  // The status would read 'checking' if sentQuestion had outlived the failure, so 'success' shows
  // that it was cleared.
  expect([toastTitlesOf(app), app.select(selectFleetVideoRetrievalRequestDevice), statusOf(app)]).toEqual([
    ['fleet-safety-videoRetrievalRequestFailed'],
    withDashcam,
    'success',
  ]);
  // The form isn't filled in again: the second attempt works with the entries the failed one left.
  app.dispatch(fleetSafetyVideoRetrievalRequest());
  await settle(app);
  expect(retrievals.all().at(-1)).toMatchObject({ vehicleId: withDashcam, startMs: WHILE_DRIVING_MS });
});

test('what a manager fills in while a request is on its way stays', async () => {
  const app = await openList();
  fillForm(app, 0, withDashcam);
  app.dispatch(fleetSafetyVideoRetrievalRequest());
  // Replaces the vehicle before the first request has been answered. The arrival of that request
  // must not clear entries that are no longer its own.
  fillForm(app, 0, withRecorder);
  await settle(app);
  // 'success' for the second vehicle also shows that the first request no longer holds the verdict
  // at 'checking'.
  expect([app.select(selectFleetVideoRetrievalRequestDevice), statusOf(app)]).toEqual([withRecorder, 'success']);
});

test('a manager who closes the page on the way of a hyperlapse’s request finds an empty form next time', async () => {
  const app = await openList();
  fillForm(app, 1, withDashcam);
  app.dispatch(fleetSafetyVideoRetrievalRequest());
  // Leaves the page while the request is still out, so the clearing of the form can't depend on
  // the page being open.
  app.dispatch(popNavigationCallback());
  await settle(app);
  expect(app.select(selectFleetVideoRetrievalRequestDevice)).toBe(cleanFormValue);
});

test('a viewer who may only read is offered no vehicle, and cancels nothing', async () => {
  const app = await openList('vera');
  // An empty list, not undefined: the devices have come, but none passes the filter for write
  // permission.
  expect(app.select(selectFleetVideoRetrievalDevicesWithWritePermissions)).toEqual([]);
  app.dispatch(fleetSafetyVideoRetrievalCancelRequest(5));
  await settle(app);
  // Retrieval 5 was pending in the demo data and has to be so still after the attempt.
  expect(retrievals.get(5).state).toBe('videoRequestStatePending');
});

// On the second pass the first video's result has already been loaded, so the undefined values
// right after navigating show that it isn't taken for the new route's.
test('a retrieved video counts only for the route that asked for it', async () => {
  const app = await openList();
  for (const [eventId, vehicleName, cameraNames] of [
    [1, 'Unit 102', []],
    [4, 'Unit 103', ['Rear']],
  ] as const) {
    const { vehicleId: deviceId, startMs } = retrievals.get(eventId);
    app.dispatch(navigateToSafetyVideoRetrievalViewPage({ deviceId, eventId, startMs }));
    expect([
      app.select(selectFleetVideoRetrievalViewDeviceAndVideo),
      app.select(selectFleetSafetyDownloadRequest),
    ]).toEqual([undefined, undefined]);
    await settle(app);
    expect(app.select(selectFleetVideoRetrievalViewDeviceAndVideo)?.vehicleName).toBe(vehicleName);
    // The first video has no recorder streams and gives an empty list; the other one has a single
    // camera.
    expect(app.select(selectFleetSafetyDownloadRequest)?.multicamStreams.map(({ cameraName }) => cameraName)).toEqual(
      cameraNames,
    );
  }
});

// The two organizations differ in hasPiiForwardBlurring, false before and true after, so a value
// carried over from the former one would be noticed.
test('after a link into another organization no video is chosen until its features have come', async () => {
  const app = await openList();
  expect(app.select(selectFleetVideoPriorityOptions)?.hasPiiForwardBlurring).toBe(false);
  app.dispatch(globalChangeSelectedOrgId({ org: couriers, group: organizations.get(couriers).groups[0]?.id ?? 0 }));
  // Read in the same moment as the change: neither the options nor the devices of the former
  // organization may show through until the new answers come.
  expect([app.select(selectFleetVideoPriorityOptions), app.select(selectFleetVideoRetrievalDevices)]).toEqual([
    undefined,
    undefined,
  ]);
  await settle(app);
  expect(app.select(selectFleetVideoPriorityOptions)?.hasPiiForwardBlurring).toBe(true);
});

test('a retrieved minute plays for a minute', async () => {
  const { BufferSource, Input, MP4 } = await import('mediabunny');
  // A clip that can't be found is replaced by empty bytes, so the test then fails on reading the
  // duration below.
  const source = new BufferSource((await readClipFile('cab.mp4', MILLISECONDS_IN_MINUTE)) ?? new Uint8Array());
  // The duration is in seconds. With its default precision, toBeCloseTo accepts a difference of
  // less than 0.005.
  expect(await new Input({ source, formats: [MP4] }).computeDuration()).toBeCloseTo(60);
});
