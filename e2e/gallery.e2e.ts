import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { buildPage } from './build_page.ts';
import type { GalleryPage } from './gallery_page.tsx';
import { phoneTest } from './phone.ts';

/** What the page defines. */
declare const galleryPage: GalleryPage;

let built: Awaited<ReturnType<typeof buildPage>>;
beforeAll(async () => {
  built = await buildPage(fileURLToPath(new URL('gallery_page.tsx', import.meta.url)));
});

const html = `<!doctype html>
<title>Gallery</title>
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/gallery.css">
<meta name="viewport" content="width=device-width">
<script>window.__phone = { bundleId: 'com.korvane.designsystem', operatingSystem: 'android' }</script>
<body style="margin: 0"><script type="module" src="/gallery.js"></script>`;

async function openGalleryPage(page: Page): Promise<void> {
  // The browser doesn't know that the page, which the test itself answers, comes from this machine.
  await page.context().grantPermissions(['local-network-access']);
  await page.route('**/gallery', (route) => route.fulfill({ contentType: 'text/html', body: html }));
  await page.route('**/gallery.css', (route) => route.fulfill({ contentType: 'text/css', body: built.styles }));
  await page.route('**/gallery.js', (route) => route.fulfill({ contentType: 'text/javascript', body: built.script }));
  await page.goto('/gallery');
  await page.getByTestId('style-guide-title').waitFor();
}

phoneTest('somebody looks for a component and changes its samples', async ({ phone }) => {
  const { page } = phone;
  await phone.open('com.korvane.designsystem');
  await page.getByText('HorizontalAlignment').first().waitFor();
  const menuIcon = { x: 358, y: 32 };
  await page.touchscreen.tap(menuIcon.x, menuIcon.y);
  await page.getByText('Toggle night mode').waitFor();
  await page.getByTestId('style-guide-search').fill('SCRUBBER');
  await page.getByText('Toggle night mode').waitFor({ state: 'detached' });
  await page.getByTestId('GlobalVideoScrubber').click();

  const value = page.getByTestId('sample-value-progressPercent');
  expect(await value.textContent()).toBe('0.3');
  await page.getByTestId('sample-←-progressPercent').click();
  await expect.poll(() => value.textContent()).toBe('undefined');
  await page.getByTestId('sample-→-progressPercent').click();
  await expect.poll(() => value.textContent()).toBe('0.3');

  // The knob goes with the finger, never beyond the end, and back when it is let go.
  const [bar, knob] = [page.getByTestId('global-video-scrubber-bar'), page.getByTestId('global-video-scrubber-knob')];
  const position = () => bar.evaluate((element) => element.style.width);
  const box = await knob.boundingBox();
  if (!box) throw new Error('The scrubber has no knob');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 1, y);
  expect(await position()).toBe('30%');
  await page.mouse.move(x + 1000, y);
  await expect.poll(position).toBe('100%');
  await page.mouse.up();
  await expect.poll(position).toBe('30%');
});

phoneTest('every item shows, by day and by night', async ({ phone: { page } }) => {
  await openGalleryPage(page);
  for (const theme of ['day', 'night']) {
    const { shown, failures } = await page.evaluate(() => galleryPage.showAll());
    expect(shown).toBeGreaterThan(100);
    expect(failures, theme).toEqual([]);
    await page.evaluate(() => galleryPage.changeTheme());
  }
});

phoneTest('the camera reads a barcode', async ({ phone: { page } }) => {
  await page.addInitScript(() => {
    // "A12" in Code 39: bars and spaces in turn, w for a wide one.
    const letters = ['nwnnwnwnn', 'wnnnnwnnw', 'wnnwnnnnw', 'nnwwnnnnw', 'nwnnwnwnn'];
    const canvas = document.createElement('canvas');
    canvas.width = 640;
    canvas.height = 360;
    const context = canvas.getContext('2d') as CanvasRenderingContext2D;
    const draw = () => {
      context.fillStyle = 'white';
      context.fillRect(0, 0, canvas.width, canvas.height);
      context.fillStyle = 'black';
      let x = 80;
      for (const letter of letters) {
        for (const [i, width] of [...letter].entries()) {
          const pixels = width === 'w' ? 12 : 4;
          if (i % 2 === 0) context.fillRect(x, 100, pixels, 160);
          x += pixels;
        }
        x += 4;
      }
    };
    setInterval(draw, 50);
    const { mediaDevices, permissions } = navigator;
    mediaDevices.enumerateDevices = async () => [{ kind: 'videoinput' } as MediaDeviceInfo];
    mediaDevices.getUserMedia = async () => canvas.captureStream(20);
    permissions.query = async () => ({ state: 'prompt' }) as PermissionStatus;
  });
  await openGalleryPage(page);
  await page.evaluate(() => galleryPage.scanBarcodes());
  await page.getByRole('alertdialog').getByText('allow').click();
  await page.getByText('CODE_39: A12').waitFor();
});

phoneTest('a video plays, as a file and as a stream', async ({ phone: { page } }) => {
  const clip = readFileSync('src/design_system/video/sample_clip.mp4');
  const startOf = (box: string) => clip.indexOf(box) - 4;
  const [fragment, end] = [startOf('moof'), startOf('mfra')];
  const playlist = `#EXTM3U
#EXT-X-VERSION:7
#EXT-X-TARGETDURATION:5
#EXT-X-MAP:URI="clip.mp4",BYTERANGE="${fragment}@0"
#EXTINF:4.9,
#EXT-X-BYTERANGE:${end - fragment}@${fragment}
clip.mp4
#EXT-X-ENDLIST`;
  await openGalleryPage(page);
  await page.route('**/stream.m3u8?*', (route) => route.fulfill({ body: playlist }));
  await page.route('**/clip.mp4', (route) => {
    const [, first = 0, last = clip.length] = /(\d+)-(\d+)/.exec(route.request().headers().range ?? '') ?? [];
    return route.fulfill({ body: clip.subarray(Number(first), Number(last) + 1), contentType: 'video/mp4' });
  });
  for (const source of ['/clip.mp4', '/stream.m3u8?res=low']) {
    await page.evaluate((url) => galleryPage.playVideo(url), source);
    const readProgress = () =>
      page.evaluate(() => (galleryPage.videoReports.progress as { currentTime: number } | undefined)?.currentTime ?? 0);
    await expect.poll(readProgress, { timeout: 10_000 }).toBeGreaterThan(0.3);
    expect(await page.evaluate(() => galleryPage.videoReports.error)).toBeUndefined();
    await page.evaluate(() => galleryPage.stopVideo());
  }
});

phoneTest('a picture is zoomed by a double tap, and moves under the finger', async ({ phone: { page } }) => {
  await openGalleryPage(page);
  await page.evaluate(() => galleryPage.show('GlobalLightboxPage'));
  const carousel = page.getByTestId('global-lightbox-carousel');
  const picture = page.getByTestId('global-image-viewer').first().locator('> div');
  const transformOf = (target: typeof picture) => target.evaluate((element) => element.style.transform);
  await expect.poll(() => transformOf(carousel)).toBe('scale(1) translate(0px, 0px)');
  const drag = async (fromX: number, toX: number) => {
    await page.mouse.move(fromX, 250);
    await page.mouse.down();
    for (let i = 1; i <= 5; i += 1) await page.mouse.move(fromX + ((toX - fromX) * i) / 5, 250);
    await page.mouse.up();
  };

  await page.mouse.dblclick(200, 250);
  await expect.poll(() => transformOf(picture)).toBe('scale(2) translate(0px, 0px)');
  await drag(250, 200);
  await expect.poll(() => transformOf(picture)).toContain('scale(2) translate(-');
  expect(await transformOf(carousel)).toBe('scale(1) translate(0px, 0px)');

  await page.mouse.dblclick(200, 250);
  await expect.poll(() => transformOf(picture)).toBe('scale(1) translate(0px, 0px)');
  await drag(300, 60);
  await expect.poll(() => transformOf(carousel)).toBe('scale(1) translate(-320px, 0px)');
});
