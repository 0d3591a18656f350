/*
 * Cuts a stretch out of a paused recording and checks what reaches the disk. Both tests begin with
 * openSelection, which leaves the player paused with a selection open. The first test then
 * compares the saved file with the times read from the screen; the second makes the download fail
 * in two ways and checks that the browser saved nothing.
 */
import { expect } from 'vitest';
import { demoCameras, getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import type { TestPhone } from '../phone.ts';
import { phoneTest } from '../phone.ts';
import { worldTest } from '../world.ts';
import { readVideoFile, waitForPicture } from './site_picture.ts';
import { openStream } from './stream_screen.ts';

const { loadingDock } = demoCameras;

/** Paused about half a minute ago, at the closest zoom, with the selection window shown. */
async function openSelection(phone: TestPhone, operatingSystem: 'android' | 'ios') {
  const { sites, stream } = await openStream(phone, loadingDock, operatingSystem);
  await stream.press('pause');
  await stream.press('range-ONE_MINUTE');
  // Each jump goes back 15 s, so two of them make the half minute.
  await stream.press('jump-back');
  await stream.press('jump-back');
  // Waits for the time that is already shown, so that the selection opens on a player that has
  // come to rest.
  await stream.waitForTime(await stream.readTime());
  await stream.press('select');
  await expect.poll(() => stream.readTimes()).toHaveLength(2);
  return { sites, stream };
}

phoneTest.for(['android', 'ios'] as const)(
  'on %s a selected stretch is saved as a file that plays it',
  async (system, { phone }) => {
    const { sites, stream } = await openSelection(phone, system);
    // The window spans 60 points, and a screen of 390 is a minute.
    await sites.drag(sites.control('stream-selection-left'), { x: -70 });
    await sites.lift();
    const readLength = async () => (await stream.readTimes()).reduce((startMs, endMs) => endMs - startMs);
    // The window's 60 points and the 70 dragged make 130, and at 390 points a minute that is 20 s.
    await expect.poll(readLength).toBe(20_000);
    const startMs = await stream.readTime();

    const file = await sites.saveDownload(() => stream.press('download'));
    // The name holds the start in milliseconds, but the screen shows whole seconds, so the last
    // three digits are left open. A start of 5000 gives "5" and then three digits of whatever
    // value.
    expect(file.name).toMatch(
      new RegExp(`^${getStandInCamera(loadingDock).name.replaceAll(' ', '-')}-${startMs / 1000}\\d{3}\\.mp4$`),
    );
    await sites.text('Download complete!').waitFor();
    await sites.text(file.name).waitFor();
    const video = await readVideoFile(sites.page, file.content);
    expect(video).toMatchObject({ streamId: loadingDock, timeMs: startMs });
    // A precision of -3 allows a difference of less than 500 ms.
    expect(video.durationMs).toBeCloseTo(20_000, -3);

    // The wait for the new page has to begin before the tap, or a page that opens quickly would be
    // missed.
    const [player] = await Promise.all([
      sites.page.context().waitForEvent('page'),
      sites.control('segment-download-open').tap(),
    ]);
    await waitForPicture(player.locator('video'), ({ timeMs }) => timeMs >= startMs && timeMs <= startMs + 20_000);
  },
);

worldTest('a download that is refused, or breaks off, says so and saves nothing', async ({ phone, world }) => {
  phone.expectComplaints('Failed to load resource');
  const { sites, stream } = await openSelection(phone, 'android');
  // Filled by a listener that is set before the first press and stays for both faults, so the
  // check at the end covers the two rounds together.
  const saved: unknown[] = [];
  sites.page.on('download', (download) => saved.push(download));
  for (const fault of ['refused', 'breaks off'] as const) {
    await world.pull('setSiteDownloadFault', { fault });
    await stream.press('download');
    await sites.text('Oops! Something went wrong.').waitFor();
    // A tap goes to the middle of an element unless told otherwise; this one goes to the corner,
    // beside the message. The wait after it lets the next round begin with the old download gone.
    await sites.control('global-blocking-alert-manager').tap({ position: { x: 10, y: 10 } });
    await sites.control('segment-download').waitFor({ state: 'detached' });
  }
  expect(saved).toEqual([]);
});
