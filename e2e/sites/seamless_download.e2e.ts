/*
 * Selects a stretch on the vertical time line, then shares it, saves it or fails to save it.
 * openSelection hands over the open selection together with readLength, which the tests poll after
 * moving an edge, because the labels follow the drag with some delay. The start and length read
 * once they have settled are what the link and the saved file are measured against.
 */
import { expect } from 'vitest';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import type { TestPhone } from '../phone.ts';
import { phoneTest } from '../phone.ts';
import { worldTest } from '../world.ts';
import { openSeamlessStream } from './seamless_screen.ts';
import { readVideoFile, waitForPicture } from './site_picture.ts';

const { bottlingLine } = demoCameras;

async function openSelection(phone: TestPhone) {
  const { sites, stream } = await openSeamlessStream(phone, bottlingLine);
  await stream.press('select');
  // The present can't be paused.
  await sites.control('stream-go-live').waitFor();
  const readLength = async () => (await stream.readTime('selection-End')) - (await stream.readTime('selection-Start'));
  // A new selection is five minutes long, and the drags below are reckoned from that length.
  await expect.poll(readLength).toBe(5 * MILLISECONDS_IN_MINUTE);
  return { sites, stream, readLength };
}

phoneTest('a selected stretch is shared as a link, and saved as a file that plays it', async ({ phone }) => {
  const { sites, stream, readLength } = await openSelection(phone);
  // A point is 14.4 s.
  await sites.drag(sites.control('range-selection-end'), { y: 110 });
  await sites.lift();
  // The end moves by 110 × 14.4 s, or 26.4 minutes, which makes the selection 31.4 minutes long.
  // At that length the download button is disabled.
  await expect.poll(readLength).toBeGreaterThan(30 * MILLISECONDS_IN_MINUTE);
  expect(await sites.control('seamless-download').getAttribute('aria-disabled')).toBe('true');
  // The start moves by 129 × 14.4 s, about 31 minutes, and leaves some 26 s. The file is saved
  // from this short stretch.
  await sites.drag(sites.control('range-selection-start'), { y: 129 });
  await sites.lift();
  await expect.poll(readLength).toBeLessThan(30_000);
  const [startMs, lengthMs] = [await stream.readTime('selection-Start'), await readLength()];

  await stream.press('share');
  const link = new URL(await sites.copyLink());
  expect(link.pathname).toMatch(new RegExp(`/workforce/streams/${bottlingLine}$`));
  // The label shows whole seconds, so the link's time is cut down to a whole second before the two
  // are compared.
  expect(floorSeconds(Number(link.searchParams.get('t')))).toBe(startMs);
  await sites.text('Link copied!').waitFor();
  // The press goes beside the banner, which covers the middle.
  await sites.control('global-blocking-alert-close').tap({ position: { x: 12, y: 12 } });

  const file = await sites.saveDownload(() => stream.press('download'));
  await sites.text('Download complete!').waitFor();
  const video = await readVideoFile(sites.page, file.content);
  expect(video).toMatchObject({ streamId: bottlingLine, timeMs: startMs });
  // The length is the difference of two labels in whole seconds and can be off by nearly a second,
  // hence the margin.
  expect(Math.abs(video.durationMs - lengthMs)).toBeLessThan(1500);
});

worldTest(
  'a download that is refused, or breaks off, says so and saves nothing; "Done" plays on',
  async ({ phone, world }) => {
    phone.expectComplaints('Failed to load resource');
    const { sites, stream } = await openSelection(phone);
    // Moves the end back by 18 × 14.4 s, about 4.3 minutes, and leaves a stretch of some 41 s.
    await sites.drag(sites.control('range-selection-end'), { y: -18 });
    await sites.lift();
    const saved: unknown[] = [];
    sites.page.on('download', (download) => saved.push(download));
    for (const fault of ['refused', 'breaks off'] as const) {
      await world.pull('setSiteDownloadFault', { fault });
      await stream.press('download');
      await sites.text('Oops! Something went wrong.').waitFor();
      await sites.control('global-blocking-alert-manager').tap({ position: { x: 10, y: 10 } });
      await sites.control('segment-download').waitFor({ state: 'detached' });
    }
    expect(saved).toEqual([]);

    // Read before "Done", so that a picture more than a second later can come only from a video
    // that plays again.
    const pausedMs = await stream.readTime();
    await stream.press('done');
    await waitForPicture(stream.video, ({ timeMs }) => timeMs > pausedMs + 1000);
  },
);
