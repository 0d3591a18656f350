/*
 * Exercises the player with the horizontal time line: dragging, jumping, picking a date, crossing
 * a gap and zooming. The tests mostly pause first, so that a time read from the screen stays put,
 * and then compare it with the time carried in the picture itself. A drag holds the finger down
 * until lift(), and what is read in between belongs to the preview, not yet to the video.
 */
import { expect } from 'vitest';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import { phoneTest } from '../phone.ts';
import { expectWholePictures, tablets } from '../video_shape.ts';
import { worldTest } from '../world.ts';
import { waitForPicture } from './site_picture.ts';
import { openStream } from './stream_screen.ts';

const { loadingDock, backDoor } = demoCameras;

phoneTest('a drag previews and seeks; jumps go both ways, and the same instant starts again', async ({ phone }) => {
  const { sites, stream } = await openStream(phone, loadingDock);
  await stream.press('pause');
  // At 390 points an hour, 150 points are about 23 minutes, inside the 18 to 25 accepted below.
  await sites.drag(stream.scrubber, { x: 150 });
  // Read while the finger is still down; after the lift the video has to arrive at this same time.
  const chosenMs = await stream.readTime();
  const preview = await waitForPicture(
    sites.control('stream-preview').getByTestId('still').locator('img'),
    ({ timeMs }) => Math.abs(timeMs - chosenMs) < MILLISECONDS_IN_MINUTE,
  );
  // A screen of 390 points is an hour.
  expect((Date.now() - chosenMs) / MILLISECONDS_IN_MINUTE).toSatisfy((minutes: number) => minutes > 18 && minutes < 25);
  expect(preview.streamId).toBe(loadingDock);
  await sites.lift();
  await stream.waitForTime(chosenMs);
  await sites.control('stream-preview').waitFor({ state: 'detached' });

  await stream.press('jump-back');
  await stream.waitForTime(chosenMs - 15_000);
  await stream.press('jump-forward');
  await stream.waitForTime(chosenMs);

  // The instant at which the video began has the same address, and starts it again all the same.
  await stream.press('play');
  // The video has to move away from the chosen time first. Otherwise the last wait would also pass
  // if picking the date did nothing.
  await waitForPicture(stream.video, ({ timeMs }) => timeMs > chosenMs + 3000);
  await stream.press('pause');
  await stream.pickDate(chosenMs);
  await stream.waitForTime(chosenMs);
});

phoneTest('a picked day plays at the same time of day, and one in the future is live', async ({ phone }) => {
  const { stream } = await openStream(phone, loadingDock);
  await stream.pickDate(Date.now() - MILLISECONDS_IN_DAY);
  // Yesterday's picture should be about 24 hours old, and 22 leaves room. The time found here is
  // the base for the next wait, which wants a later picture within a minute of it and so shows
  // that the video plays on from there.
  const { timeMs } = await waitForPicture(
    stream.video,
    (picture) => picture.timeMs < Date.now() - 22 * MILLISECONDS_IN_HOUR,
  );
  await waitForPicture(
    stream.video,
    (picture) => picture.timeMs > timeMs && picture.timeMs < timeMs + MILLISECONDS_IN_MINUTE,
  );
  await stream.pickDate(Date.now() + 2 * MILLISECONDS_IN_DAY);
  await stream.waitForLive();
  // There is nothing ahead of the present, so a jump forward has to leave the video live.
  await stream.press('jump-forward');
  await stream.waitForLive();
  await stream.spinner.waitFor({ state: 'detached' });
});

worldTest('the wheel leads into a gap and the mouse out of it; "Live" returns to the present', async ({ phone }) => {
  // The playlist of a time in a gap is asked for where the gap isn't known yet.
  phone.expectComplaints('404');
  const { sites, stream } = await openStream(phone, backDoor);
  await sites.control('scrubber-gap').waitFor();
  await stream.press('pause');
  // The gap lies from 40 to 20 minutes back: half a screen, which the wheel counts in the phone's pixels.
  await stream.scrubber.hover();
  // Half of 390 points is 195, or 30 minutes, which lands in the middle of the gap. The factor 2
  // turns points into the phone's pixels.
  await sites.page.mouse.wheel(-195 * 2, 0);
  await sites.text('No footage available').waitFor();
  // count() doesn't wait, so this comes after the message, once the gap has been recognized.
  expect(await stream.spinner.count()).toBe(0);

  await stream.scrubber.hover();
  await sites.page.mouse.down();
  // From the middle of the screen to 380 is about 185 points, or 28 minutes. Added to the 30 of
  // the wheel, that passes the gap's far edge at 40 minutes.
  await sites.page.mouse.move(380, 500, { steps: 20 });
  await sites.page.mouse.up();
  await waitForPicture(stream.video, ({ timeMs }) => timeMs < Date.now() - 40 * MILLISECONDS_IN_MINUTE);
  await stream.waitForTime(await stream.readTime());

  await stream.press('play');
  await stream.press('go-live');
  await stream.waitForLive();
});

phoneTest(
  'the picture and the time line zoom, and a turned phone has its controls over the video',
  async ({ phone }) => {
    const { sites, stream } = await openStream(phone, loadingDock);
    const videoWidth = async () => (await stream.video.boundingBox())?.width;
    // Three times 390 is 1170, and a precision of -1 accepts less than 5 points of difference.
    await sites.pinch(sites.control('stream-video'), 3);
    await expect.poll(videoWidth).toBeCloseTo(3 * 390, -1);
    // A quarter of the threefold zoom would be 0.75 of the screen's width, yet 390 is expected:
    // the picture doesn't shrink below its full width.
    await sites.pinch(sites.control('stream-video'), 0.25);
    await expect.poll(videoWidth).toBe(390);

    await stream.press('pause');
    await stream.press('range-ONE_MINUTE');
    await stream.press('jump-back');
    // Shows that the jump has left the present, so the time read next no longer runs along with
    // the clock.
    await sites.control('stream-go-live').waitFor();
    const jumpedToMs = await stream.readTime();
    await stream.waitForTime(jumpedToMs);

    await sites.turn();
    // The select button is gone once the turned layout is in place, so the touch and the drag that
    // follow meet the new controls.
    await sites.control('stream-select').waitFor({ state: 'detached' });
    await stream.press('video-touch');
    // Half a screen is half a minute now.
    await sites.drag(stream.scrubber, { x: 400 });
    const chosenMs = await stream.readTime();
    expect(jumpedToMs - chosenMs).toSatisfy((backMs: number) => backMs > 22_000 && backMs < 32_000);
    await sites.lift();
    await stream.waitForTime(chosenMs);
    await stream.press('jump-back');
    await stream.waitForTime(chosenMs - 15_000);

    await sites.turn();
    await sites.control('stream-select').waitFor();
    // Turning back must keep the time reached while the phone lay on its side.
    await stream.waitForTime(chosenMs - 15_000);
    for (const tablet of tablets) {
      await sites.page.setViewportSize(tablet);
      await expectWholePictures(stream.video, 250);
    }
  },
);
