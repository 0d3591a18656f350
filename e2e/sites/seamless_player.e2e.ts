/*
 * Exercises the player whose time line is a vertical list, where older footage lies further down:
 * dragging up goes back in time and dragging down towards the present. Most tests leave the
 * present through pauseBehindLive, because a live video can't be paused, and reckon from the time
 * at which it stands. The last two disturb a live video, by cutting the network and by setting it
 * back, and wait for it to return to the present.
 */
import { expect } from 'vitest';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import { phoneTest } from '../phone.ts';
import { expectWholePictures, tablets } from '../video_shape.ts';
import { worldTest } from '../world.ts';
import { openSeamlessStream } from './seamless_screen.ts';
import { waitForPicture } from './site_picture.ts';

const { bottlingLine, coldStore } = demoCameras;

/** How far the list is dragged for a minute. */
const MINUTE_PX = 250 / 60;

phoneTest('a drag previews and seeks; jumps both ways, and a seek to where the video began', async ({ phone }) => {
  const { sites, stream } = await openSeamlessStream(phone, bottlingLine);
  await stream.pauseBehindLive();
  // Thirty minutes are 125 points, since an hour takes 250. The finger stays down until lift(),
  // and the preview is there only until then.
  await sites.drag(stream.list, { y: -30 * MINUTE_PX });
  const chosenMs = await stream.readTime();
  expect((Date.now() - chosenMs) / MILLISECONDS_IN_MINUTE).toSatisfy((minutes: number) => minutes > 26 && minutes < 32);
  // A preview has a still for each minute.
  await waitForPicture(
    stream.preview,
    ({ streamId, timeMs }) => streamId === bottlingLine && Math.abs(timeMs - chosenMs) <= MILLISECONDS_IN_MINUTE + 1000,
  );
  await sites.lift();
  await stream.waitForTime(chosenMs);
  await stream.preview.waitFor({ state: 'detached' });

  await stream.press('video-touch');
  await stream.press('jump-forward');
  await stream.waitForTime(chosenMs + 15_000);
  await stream.press('jump-backward');
  await stream.waitForTime(chosenMs);
  // The time has the same address, and the video starts again all the same.
  await stream.pickDate(chosenMs);
  await stream.waitForTime(chosenMs);
  await stream.press('play');
  // waitForTime accepts a picture up to 2 s off, so only one further on than that proves that the
  // video has left the chosen time.
  await waitForPicture(stream.video, ({ timeMs }) => timeMs > chosenMs + 2000);
});

phoneTest(
  'yesterday plays at the same time of day, a still leads to its person, the future is live',
  async ({ phone }) => {
    const { sites, stream } = await openSeamlessStream(phone, bottlingLine);
    await stream.pickDate(Date.now() - MILLISECONDS_IN_DAY);
    const yesterday = await waitForPicture(
      stream.video,
      ({ timeMs }) => timeMs < Date.now() - 22 * MILLISECONDS_IN_HOUR,
    );
    // The click is sent straight to the fourth still, without the checks of position and
    // visibility that a tap would make.
    await sites.control('seamless-still').nth(3).dispatchEvent('click');
    // The still's own time isn't known here, so a picture with a person in it, within four hours
    // of the one before, is enough.
    await waitForPicture(
      stream.video,
      ({ timeMs, showsPerson }) => showsPerson && Math.abs(timeMs - yesterday.timeMs) < 4 * MILLISECONDS_IN_HOUR,
    );

    await sites.control('stream-go-live').tap();
    await stream.waitForLive();
    await stream.pauseBehindLive();
    // The video stands only some 15 s behind the present, so a pull of 20 minutes towards the
    // future runs past it and must end live.
    await sites.drag(stream.list, { y: 20 * MINUTE_PX });
    await sites.lift();
    const live = await stream.waitForLive();
    // Later than the live picture just seen, so the video runs and doesn't merely show a recent
    // frame.
    await waitForPicture(stream.video, ({ timeMs }) => timeMs > live.timeMs);
  },
);

worldTest('the wheel leads into a gap and the mouse out of it', async ({ phone }) => {
  // The playlist of a time in a gap is asked for where the gap isn't known yet.
  phone.expectComplaints('404');
  const { sites, stream } = await openSeamlessStream(phone, coldStore);
  const pausedMs = await stream.pauseBehindLive();
  // The gap lies from 40 to 20 minutes back.
  await stream.list.hover();
  // Thirty minutes down the list is the middle of the gap. The wheel counts in the phone's pixels,
  // hence the pixel ratio.
  await sites.page.mouse.wheel(0, 30 * MINUTE_PX * (await sites.page.evaluate(() => window.devicePixelRatio)));
  await sites.text('No footage available').waitFor();
  expect([await stream.spinner.count(), await stream.preview.count()]).toEqual([0, 0]);
  // The wheel's list glides on for a while, and a hand on it would lead it astray.
  await expect
    .poll(async () => Math.abs(pausedMs - 30 * MILLISECONDS_IN_MINUTE - (await stream.readTime())))
    .toBeLessThan(MILLISECONDS_IN_MINUTE);

  await sites.page.mouse.move(20, 700);
  await sites.page.mouse.down();
  // Another 30 minutes back, to about an hour ago, which is beyond the gap's far edge at 40
  // minutes.
  await sites.page.mouse.move(20, 700 - 30 * MINUTE_PX, { steps: 20 });
  await sites.page.mouse.up();
  await waitForPicture(stream.video, ({ timeMs }) => timeMs < Date.now() - 40 * MILLISECONDS_IN_MINUTE);
  await stream.waitForTime(await stream.readTime());
});

phoneTest('the picture zooms, and a turned phone shows the video alone', async ({ phone }) => {
  const { sites, stream } = await openSeamlessStream(phone, bottlingLine);
  const videoWidth = async () => (await stream.video.boundingBox())?.width;
  await sites.pinch(sites.control('seamless-video'), 3);
  await expect.poll(videoWidth).toBeCloseTo(3 * 390, -1);
  // Would make 0.75 of the screen's width if nothing held it; the picture stops at the full 390.
  await sites.pinch(sites.control('seamless-video'), 0.25);
  await expect.poll(videoWidth).toBe(390);

  const pausedMs = await stream.pauseBehindLive();
  await sites.turn();
  await stream.list.waitFor({ state: 'detached' });
  // The turned screen is 390 points high, and a 16:9 picture of that height is about 693 wide.
  await expect.poll(videoWidth).toBeCloseTo((390 * 16) / 9, -1);
  await stream.press('jump-backward');
  // Only the picture is checked while the phone is turned, with the same 2 s of tolerance as
  // waitForTime, which would also read the playhead.
  await waitForPicture(stream.video, ({ timeMs }) => Math.abs(timeMs - (pausedMs - 15_000)) <= 2000);
  await sites.turn();
  await stream.waitForTime(pausedMs - 15_000);
  for (const tablet of tablets) {
    await sites.page.setViewportSize(tablet);
    await expectWholePictures(stream.video, 250);
  }
});

worldTest('without a network the live picture gets a cover, and goes on by itself', async ({ phone }) => {
  const { sites, stream } = await openSeamlessStream(phone, bottlingLine);
  // The spinner of the start has to be gone first, or the wait after going offline could take it
  // for the new one.
  await stream.spinner.waitFor({ state: 'detached' });
  await sites.goOffline();
  await stream.spinner.waitFor();
  await sites.goOnline();
  await stream.spinner.waitFor({ state: 'detached' });
  // By itself the video would go on where it stopped, and stay that late.
  await stream.waitForLive();
});

phoneTest('a live picture that has fallen behind catches up with the present', async ({ phone }) => {
  const { stream } = await openSeamlessStream(phone, bottlingLine);
  await stream.waitForLive();
  // The video is set back by as much as a short loss of the network would leave it behind, still within the playlist.
  const playedSeconds = () =>
    stream.video.evaluate(({ currentTime, buffered }: HTMLVideoElement) => currentTime - buffered.start(0));
  // More than 8 s must lie buffered behind the playing position, so that a step back of 7 s stays
  // within the buffer.
  await expect.poll(playedSeconds).toBeGreaterThan(8);
  await stream.video.evaluate((player: HTMLVideoElement) => {
    player.currentTime -= 7;
  });
  // waitForLive accepts a lag of up to 10 s. Seeing more than 11 s first makes sure that the wait
  // after it can't pass before the video has caught up.
  await waitForPicture(stream.video, ({ timeMs }) => Date.now() - timeMs > 11_000);
  await stream.waitForLive();
});
