/*
 * Plays dashcam livestreams in two ways: two tests go through the app's devtools, and the third
 * calls the client on a page without the app. Growing frame counts prove that a picture moves, a
 * single pixel tells the road from the cab, and the world's record tells how a stream ended. The
 * devtools tests begin with openSectionFromMap, because the devtools list only what the map shows
 * singly. Streams are started one after the other, as the record is compared in order.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import type { LivestreamTrack } from '#fleet/livestream/livestream_types.ts';
import { dashcamIdOf } from '#local/cloud/demo/dashcams.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';
import type { LivestreamPage } from './livestream_page.tsx';
import { allowPeerConnections, openLivestreamPage } from './livestream_steps.ts';
import { MapScreen } from './map_screen.ts';

/**
 * Exists only inside the browser page. Use it in callbacks given to evaluate, which run there, and
 * hand them their values as the argument, since they can't see this module's variables.
 */
declare const livestream: LivestreamPage;

const { truck17, truck18, truck21, truck22, van3 } = demoVehicles;

async function openSection(fleet: FleetPhone): Promise<void> {
  await fleet.tab('more').tap();
  for (let tap = 0; tap < 6; tap += 1) await fleet.control('fleet-version-label').tap();
  await fleet.page.getByRole('tab', { name: 'Livestream' }).tap();
  // The tab just tapped bears the same text, so the last match is taken to reach the entry below
  // it.
  await fleet.page.getByText('Livestream', { exact: true }).last().tap();
}

async function start(fleet: FleetPhone, vehicleId: number): Promise<void> {
  await fleet.control(`devtools-livestream-vehicle-${vehicleId}`).tap();
  // Finds the toggle by its label, so a stream that still runs, with "Stop" on the toggle, makes
  // this wait.
  await fleet.control('devtools-livestream-toggle').getByText('Start').tap();
}

/** Tells the two cameras apart by the upper half of the picture: the road has the sky there, the cab its roof. */
function readScene(video: Locator): Promise<'road' | 'cab'> {
  return video.evaluate((player: HTMLVideoElement) => {
    const pen = new OffscreenCanvas(player.videoWidth, player.videoHeight).getContext('2d');
    pen?.drawImage(player, 0, 0);
    // Reads the blue value of one pixel, at half the width and 20 rows down. A value of 200 gives
    // "road" and 90 gives "cab"; a missing context counts as 0, hence "cab".
    return (pen?.getImageData(player.videoWidth / 2, 20, 1, 1).data[2] ?? 0) > 150 ? 'road' : 'cab';
  });
}

async function expectMoving(fleet: FleetPhone, title: string, scene: 'road' | 'cab'): Promise<void> {
  const video = fleet.control('devtools-livestream-camera').filter({ hasText: title }).locator('video');
  await video.scrollIntoViewIfNeeded();
  // Must come before readScene: with no frame drawn yet, the pixel would read 0 and pass for the
  // cab.
  await expect
    .poll(() => video.evaluate((player: HTMLVideoElement) => player.getVideoPlaybackQuality().totalVideoFrames))
    .toBeGreaterThan(10);
  expect(await readScene(video)).toBe(scene);
}

async function openSectionFromMap(phone: TestPhone, world: TestWorld): Promise<FleetPhone> {
  await allowPeerConnections(phone.page);
  const fleet = await openFleetApp(phone);
  // The devtools list the vehicles that the map shows singly. So the phone is in the truck's yard, and the map goes
  // there.
  const { latitude, longitude } = await world.pull('readTruck', { vehicleId: truck17 });
  // The centering button below goes to the phone's position, so this is set before it is tapped.
  await phone.page.context().setGeolocation({ latitude, longitude });
  await fleet.signIn('ines');
  const map = new MapScreen(fleet);
  await map.untilWholeFleet();
  await fleet.control('fleet-map-centering-button').tap();
  await map.marker(truck17).waitFor({ state: 'attached' });
  await openSection(fleet);
  return fleet;
}

/**
 * toMatchObject compares arrays by length and order, so the list must hold exactly these
 * livestreams, oldest first. A caller names the earlier ones again, as the first test does with
 * its second stream.
 */
function expectLivestreams(world: TestWorld, ...expected: object[]): Promise<void> {
  return expect.poll(() => world.pull('readLivestreams')).toMatchObject(expected);
}

worldTest('an engineer watches two dashcams, and each hears his goodbye', async ({ phone, world }) => {
  const fleet = await openSectionFromMap(phone, world);
  const toggle = fleet.control('devtools-livestream-toggle');
  // This truck's dashcam is switched off. Force skips Playwright's wait for an enabled control, so
  // the taps do happen, and they must select nothing.
  await fleet.control(`devtools-livestream-vehicle-${truck21}`).tap({ force: true });
  await toggle.tap({ force: true });
  expect(await fleet.control('global-selectable-row-selected-icon').count()).toBe(0);

  await start(fleet, truck17);
  await fleet.page.getByText('ICE state: connected').waitFor();
  await expectMoving(fleet, 'Inward camera', 'cab');
  await expectMoving(fleet, 'Outward camera', 'road');
  await fleet.page.getByText('Receiving audio from camera').waitFor();
  await toggle.getByText('Stop').tap();
  const first = { vehicleId: truck17, tracks: ['MICROPHONE', 'DRIVER_CAMERA', 'FORWARD_CAMERA'], endedBy: 'goodbye' };
  await expectLivestreams(world, first);

  await start(fleet, truck18);
  await expectMoving(fleet, 'Outward camera', 'road');
  expect(await fleet.page.getByText(/Inward camera|Receiving audio/).count()).toBe(0);
  // The first stream ended with the Stop button, this one by leaving the page; both must reach the
  // dashcam as a goodbye.
  await fleet.page.keyboard.press('Escape');
  const second = { vehicleId: truck18, tracks: ['FORWARD_CAMERA'], endedBy: 'goodbye' };
  await expectLivestreams(world, first, second);
});

worldTest(
  "after a dashcam that doesn't answer, and after a lost network, a livestream can be started again",
  async ({ phone, world }) => {
    const fleet = await openSectionFromMap(phone, world);
    const toggle = fleet.control('devtools-livestream-toggle');
    await start(fleet, truck22);
    // Nobody taps "Stop" here: the toggle has to offer "Start" again by itself once the dashcam
    // has failed to answer.
    await toggle.getByText('Start').waitFor();

    await start(fleet, truck18);
    await expectMoving(fleet, 'Outward camera', 'road');
    await fleet.goOffline();
    // Without a network a goodbye can't be counted on, so any reason will do. The single entry
    // also means that the attempt on truck 22 left no record.
    await expectLivestreams(world, { endedBy: expect.any(String) });
    await toggle.waitFor({ state: 'detached' });
    await fleet.goOnline();
    await fleet.page.getByText('Livestream', { exact: true }).last().tap();
    await start(fleet, truck18);
    await expectMoving(fleet, 'Outward camera', 'road');
  },
);

worldTest(
  'one camera pauses and resumes while the other goes on, and every track has its statistics',
  async ({ phone: { page }, world }) => {
    await openLivestreamPage(page);
    // Evaluate passes one argument, so the id and the tracks travel as a pair. The page's promise
    // rejects here too, which the refusals below rely on.
    const start = (vehicleId: number, ...tracks: LivestreamTrack[]) =>
      page.evaluate(([id, wanted]) => livestream.start(id, wanted), [dashcamIdOf(vehicleId), tracks] as const);
    const framesOf = (track: LivestreamTrack) => page.evaluate((name) => livestream.framesOf(name), track);
    const setPaused = (track: LivestreamTrack, paused: boolean) =>
      page.evaluate(([name, is]) => livestream.setPaused(name, is), [track, paused] as const);
    // Measures from the present count: at 40 frames it waits for at least 56.
    const untilMoreFrames = async (track: LivestreamTrack) => {
      const before = await framesOf(track);
      await expect.poll(() => framesOf(track)).toBeGreaterThan(before + 15);
    };
    await expect(start(truck21, 'FORWARD_CAMERA')).rejects.toThrow('switched off');
    await expect(start(truck18, 'FORWARD_CAMERA', 'MICROPHONE')).rejects.toThrow('may not send track 5');

    await start(truck17, 'MICROPHONE', 'DRIVER_CAMERA', 'FORWARD_CAMERA', 'METADATA');
    // Polled because the first picture doesn't promise that the dashcam already takes requests;
    // until it does, the reason comes back instead of "ok".
    await expect.poll(() => setPaused('DRIVER_CAMERA', true)).toBe('ok');
    await world.pull('sendLivestreamRubbish');
    // This track was not among those started. After the rubbish, the request must still get its
    // proper answer.
    expect(await setPaused('SPEAKER', true)).toBe('Device failed to execute request.');
    // By the time that new frames of the road have come, those of the cab that were on their way have been shown.
    await untilMoreFrames('FORWARD_CAMERA');
    const framesAtPause = await framesOf('DRIVER_CAMERA');
    // The road camera serves as the clock: while it gains these frames, the cab's count must not
    // grow by even one.
    await untilMoreFrames('FORWARD_CAMERA');
    expect(await framesOf('DRIVER_CAMERA')).toBe(framesAtPause);
    expect(await setPaused('DRIVER_CAMERA', false)).toBe('ok');
    await untilMoreFrames('DRIVER_CAMERA');

    const arrived = { packetsReceived: expect.toSatisfy((count: number) => count > 0) };
    await expect
      .poll(() => page.evaluate(() => livestream.stats))
      .toMatchObject({ 1: arrived, 2: arrived, 5: arrived });
    expect(await page.evaluate(() => livestream.viewerCounts.at(-1))).toBe(1);

    // Requests made through the page share its cookies, so the next start runs as the viewer
    // without a reload.
    await page.request.post('/signin', { form: { email: 'vera@demo.example', password: 'dispatch' } });
    await expect(start(van3, 'FORWARD_CAMERA')).rejects.toThrow('This needs the right');
  },
);
