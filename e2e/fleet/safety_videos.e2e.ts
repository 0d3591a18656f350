/*
 * Plays, scrubs and downloads the videos of demo safety events in the browser, and checks which
 * clips the app asks the cloud for. Each test signs in through signIn, opens events by the name of
 * their demo case, and waits for a number of playing videos before it looks at the layout. The
 * list requestedClips grows through a whole test, so a check on one event has to allow for what
 * earlier events added. Positions are in seconds of a clip ten seconds long.
 */
import { expect } from 'vitest';
import { couriers } from '#local/cloud/demo/organizations.ts';
import type { TestPhone } from '../phone.ts';
import { expectWholePictures } from '../video_shape.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';
import { VideoScreen } from './video_screen.ts';

/**
 * Both results drive the same phone: fleet for single controls, screen for the player.
 */
async function signIn(phone: TestPhone, operatingSystem: 'android' | 'ios' = 'android') {
  const fleet = await openFleetApp(phone, { operatingSystem });
  await fleet.signIn('ines');
  return { fleet, screen: new VideoScreen(fleet) };
}

worldTest(
  'both videos play together, replay, pause, and are scrubbed when the finger lifts',
  async ({ phone, world }) => {
    const { fleet, screen } = await signIn(phone);
    await screen.openEvent(world, 'plain');
    await screen.untilPlaying(2);
    // On Android the graph is missing while two videos share the page. It appears with the
    // single-video layout, as a later test shows.
    expect(await fleet.control('fleet-safety-event-graph').count()).toBe(0);
    // Landscape first, then portrait, so the rest of the test runs upright again.
    for (const turned of [
      { width: 844, height: 390 },
      { width: 390, height: 844 },
    ]) {
      await fleet.page.setViewportSize(turned);
      await expectWholePictures(screen.videos, 80);
    }
    await screen.replayAndPause();
    const [cab = 0, road = 0] = await screen.positions();
    // The two players run on their own, so a gap of under half a second counts as together.
    expect(Math.abs(cab - road)).toBeLessThan(0.5);

    await screen.dragKnobTo(0.75);
    // While the finger holds the knob, both videos must stay exactly where they paused; only
    // lifting it seeks.
    expect(await screen.positions()).toEqual([cab, road]);
    await fleet.page.mouse.up();
    // 0.75 of ten seconds is 7.5, which the label rounds down to 0:07.
    await screen.untilAt(7.5);
    expect(await fleet.control('fleet-safety-video-elapsed').innerText()).toBe('0:07 / 0:10');
    await screen.tapVideo();
    // The truck has braked from 58 mph.
    await expect.poll(() => fleet.control('fleet-safety-speed-overlay').innerText()).toMatch(/^[23]\d\smph\sLIMIT 65$/);
  },
);

worldTest('on iOS a missing rendition falls back, and the graph scrubs', async ({ phone, world }) => {
  const { fleet, screen } = await signIn(phone, 'ios');
  await screen.openEvent(world, 'missingRendition');
  await screen.untilPlaying(2);
  // Sorted, because two players ask side by side in no fixed order. Each camera has one lost clip
  // and one that stands in for it.
  expect(screen.requestedClips.toSorted()).toEqual([
    'cab_overlaid',
    'lost_cab_overlaid_sound',
    'lost_road_overlaid_sound',
    'road_overlaid',
  ]);

  // At the end the moving line stands still, on the right.
  await fleet.control('fleet-safety-video-refresh').waitFor();
  const graph = fleet.control('fleet-safety-event-graph');
  // boundingBox gives null for an element that isn't visible; the zeros only satisfy the types.
  const { x = 0, y = 0, width = 0 } = (await graph.boundingBox()) ?? {};
  // The line rests near the right edge once the videos have ended, so the finger must go down
  // there to take hold of it.
  await graph.hover({ position: { x: width - 14, y: 40 } });
  await fleet.page.mouse.down();
  // hover took a place within the graph, but mouse.move counts from the corner of the page, hence
  // x and y are added. Two thirds of ten seconds is about 6.7.
  await fleet.page.mouse.move(x + (2 / 3) * width, y + 40, { steps: 10 });
  await screen.untilAt(6.7);
  await expect.poll(() => graph.textContent()).toMatch(/Brake.*\d+ mph/);
  // Once the line is let go, the videos play on to their end.
  await fleet.page.mouse.up();
  await screen.untilAt(10);
});

worldTest('a manager switches the layout and the cameras; some events show less', async ({ phone, world }) => {
  const { fleet, screen } = await signIn(phone);
  const thumbnails = fleet.page.getByTestId(/^fleet-safety-multicam-thumbnail-/);
  const toggle = fleet.control('fleet-safety-video-header-layout-toggle');
  // Applies the labels unchanged. The wait for the button to hide keeps the sheet from covering
  // the next step.
  const expectWayToLabels = async () => {
    await fleet.control('fleet-safety-event-review-labels-button').tap();
    await fleet.control('fleet-safety-label-options-apply-button').tap();
    await fleet.control('fleet-safety-label-options-apply-button').waitFor({ state: 'hidden' });
  };
  await screen.openEvent(world, 'plain');
  await screen.untilPlaying(2);
  await toggle.tap();
  await screen.untilPlaying(1);
  expect(await thumbnails.count()).toBe(2);
  await fleet.control('fleet-safety-event-graph').waitFor();

  await screen.openEvent(world, 'recorded');
  await fleet.control('fleet-safety-multicam-thumbnail-3').tap();
  // Polled, since the request follows the tap with a delay; the newest clip is the last in the
  // list.
  await expect.poll(() => screen.requestedClips.at(-1)).toBe('camera_3');
  await screen.untilPlaying(1);
  expect([await thumbnails.count(), await toggle.count()]).toEqual([6, 0]);
  await expectWayToLabels();

  // Remembers the length, so that slice(seen) holds only what the next event asks for.
  const seen = screen.requestedClips.length;
  await screen.openEvent(world, 'driverOnly');
  // The thumbnail belongs to the event before. Until it has gone, the checks below could read the
  // old page.
  await fleet.control('fleet-safety-multicam-thumbnail-3').waitFor({ state: 'hidden' });
  await screen.untilPlaying(1);
  expect([screen.requestedClips.slice(seen), await thumbnails.count()]).toEqual([['cab'], 0]);
  await expectWayToLabels();

  // An event without a video yet must still open its details.
  await screen.openEvent(world, 'uploading');
  await fleet.page.getByText('please check back later').waitFor();
  await fleet.control('fleet-safety-event-review-details-button').tap();
  expect(await fleet.control('fleet-safety-event-details-modal-device-name').innerText()).toBe('Unit 105');
});

worldTest('a link into the organization that blurs never asks for an unblurred video', async ({ phone, world }) => {
  const { fleet, screen } = await signIn(phone);
  await screen.openEvent(world, 'blurred', couriers);
  await screen.untilPlaying(2);
  await fleet.control('fleet-safety-video-header-layout-toggle').tap();
  await fleet.control('fleet-safety-multicam-thumbnail-9998').tap();
  await screen.untilPlaying(1);
  await screen.openDownloads();
  await fleet.control('dashcam-driver').waitFor();
  // The driver's entry has been awaited, so the list is open and a count of 0 means something.
  expect(await fleet.page.getByTestId(/^dashcam-unblurred/).count()).toBe(0);
  await screen.expectDownload(fleet.control('dashcam-forward'), 'road_blurred');
  await screen.closeDownloads();

  await screen.openEvent(world, 'withoutBlurredVideo', couriers);
  await expect.poll(() => screen.requestedClips).toContain('lost_road_blurred');
  await screen.openDownloads();
  await fleet.control('dashcam-driver').tap();
  // With the blurred clip missing, the download must fail rather than turn to an unblurred one.
  await fleet.control('fleet-safety-download-failed').waitFor();
  // Looks at the requests of both events, downloads included: a name without the ending _blurred
  // fails the test.
  expect(screen.requestedClips.filter((clip) => !clip.endsWith('_blurred'))).toEqual([]);
});

worldTest(
  'a download saves the next rendition where the best is missing, and says when it breaks',
  async ({ phone, world }) => {
    const { fleet, screen } = await signIn(phone);
    await screen.openEvent(world, 'missingRendition');
    await screen.untilPlaying(2);
    await screen.openDownloads();
    await screen.expectDownload(fleet.control('dashcam-forward'), 'road_overlaid');
    await screen.closeDownloads();

    await screen.openDownloads();
    // Announced before the route breaks, because the browser complains as soon as the request is
    // aborted.
    phone.expectComplaints('cab.mp4');
    // Set up only after the videos have played, so that it breaks the download and not the
    // playback.
    await fleet.page.route(/cab\.mp4/, (route) => route.abort());
    await fleet.control('dashcam-driver').tap();
    await fleet.control('fleet-safety-download-failed').waitFor();
    await fleet.page.getByText('Video Download Failed').waitFor();
  },
);
