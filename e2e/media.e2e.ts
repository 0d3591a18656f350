/*
 * Shows the scanner, the video player, the photo picker and the lightbox in a browser page that is
 * built once for all four tests. Each test opens that page and calls a method of its global
 * `mediaPage` to show a component. The outcome is read back from the page's elements, or for a
 * video from `mediaPage.video`. Functions given to `evaluate` run in the page and can't see this
 * module's variables, so values go in as arguments.
 */
import { readFileSync } from 'node:fs';
import { beforeAll, expect } from 'vitest';
import type { BuiltPage } from './built_page.ts';
import { buildPage, openBuiltPage } from './built_page.ts';
import { pointCameraAtBarcode } from './fake_camera.ts';
import type { MediaPage } from './media_page.tsx';
import { phoneTest } from './phone.ts';

/** What the page defines. */
declare const mediaPage: MediaPage;

let built: BuiltPage;
beforeAll(async () => {
  built = await buildPage('media_page.tsx');
});

phoneTest('the camera reads a barcode', async ({ phone: { page } }) => {
  await pointCameraAtBarcode(page);
  await openBuiltPage(page, built);
  await page.evaluate(() => mediaPage.scanBarcodes());
  await page.getByRole('alertdialog').getByText('allow').click();
  await page.getByText('CODE_39: A12').waitFor();
});

phoneTest('a video plays, as a file and as a stream', async ({ phone: { page } }) => {
  const clip = readFileSync('src/design_system/video/sample_clip.mp4');
  // The four bytes before a box's name hold its size, so a name found at 1004 means a box that
  // begins at 1000.
  const startOf = (box: string) => clip.indexOf(box) - 4;
  const [fragment, end] = [startOf('moof'), startOf('mfra')];
  // What lies before the first `moof` sets up the player, and the rest up to `mfra` is the one
  // segment. A byte range is length@offset: with `moof` at 1000 and `mfra` at 9000 these are
  // 1000@0 and 8000@1000.
  const playlist = `#EXTM3U
#EXT-X-VERSION:7
#EXT-X-TARGETDURATION:5
#EXT-X-MAP:URI="clip.mp4",BYTERANGE="${fragment}@0"
#EXTINF:4.9,
#EXT-X-BYTERANGE:${end - fragment}@${fragment}
clip.mp4
#EXT-X-ENDLIST`;
  await openBuiltPage(page, built);
  await page.route('**/stream.m3u8?*', (route) => route.fulfill({ body: playlist }));
  await page.route('**/clip.mp4', (route) => {
    // The end of a range is inclusive, that of `subarray` is not: `bytes=1000-8999` becomes
    // subarray(1000, 9000). Without a range the whole clip goes out.
    const [, first = 0, last = clip.length] = /(\d+)-(\d+)/.exec(route.request().headers().range ?? '') ?? [];
    return route.fulfill({ body: clip.subarray(Number(first), Number(last) + 1), contentType: 'video/mp4' });
  });
  for (const source of ['/clip.mp4', '/stream.m3u8?res=low']) {
    await page.evaluate((url) => mediaPage.playVideo(url), source);
    const readTime = () => page.evaluate(() => mediaPage.video.currentTime);
    await expect.poll(readTime).toBeGreaterThan(0.3);
  }
  // `playVideo` leaves an earlier error in place, so one look covers both sources.
  expect(await page.evaluate(() => mediaPage.video.error)).toBeUndefined();
});

phoneTest('a chosen photo is scaled down, kept on the phone and shown', async ({ phone: { page } }) => {
  await openBuiltPage(page, built);
  await page.evaluate(() => mediaPage.pickPhoto());
  await page.getByTestId('tile').click();
  // Listening begins before the click, or the event could pass unheard.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('alertdialog', { name: 'Select Photo' }).getByText('Choose from Library...').click();
  // On a slow phone the page waits with its user until the photo is ready.
  const finishScaling = await page.evaluateHandle(() => {
    const scale = window.createImageBitmap;
    let finish = () => {};
    const isTime = new Promise<void>((resolve) => {
      finish = resolve;
    });
    // Holds back the scaling until `finish` is called, so it must be in place before the file is
    // set.
    window.createImageBitmap = async (picture: ImageBitmapSource) => isTime.then(() => scale(picture));
    return finish;
  });
  await (await chooser).setFiles('src/design_system/images/road_by_day.webp');
  await page.getByRole('progressbar').waitFor();
  // A trial click only waits until the tile could be clicked. Its timeout shows that the tile is
  // blocked meanwhile.
  await expect(page.getByTestId('tile').click({ trial: true, timeout: 500 })).rejects.toThrow('Timeout');
  await finishScaling.evaluate((finish) => finish());
  const picture = page.getByTestId('tile').locator('img');
  await picture.waitFor({ state: 'attached' });
  await page.getByRole('progressbar').waitFor({ state: 'detached' });
  // The natural width is that of the image data, so 100 proves that the picture itself was scaled
  // to the tile's `maxWidth`, not just its display.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(100);
});

phoneTest('pictures are zoomed and paged through, also after the phone was turned', async ({ phone: { page } }) => {
  await openBuiltPage(page, built);
  const picture = readFileSync('src/design_system/images/road_by_day.webp', 'base64');
  // The same picture twice is two pages.
  await page.evaluate((uri) => mediaPage.showPictures([uri, uri]), `data:image/webp;base64,${picture}`);
  const carousel = page.getByTestId('global-lightbox-carousel');
  const zoomed = page.getByTestId('global-image-viewer').first().locator('> div');
  const transformOf = (view: typeof carousel) => view.evaluate((element) => element.style.transform);
  const still = 'scale(1) translate(0px, 0px)';
  const drag = async (fromX: number, toX: number) => {
    await page.mouse.move(fromX, 250);
    await page.mouse.down();
    for (let i = 1; i <= 5; i += 1) await page.mouse.move(fromX + ((toX - fromX) * i) / 5, 250);
    await page.mouse.up();
  };

  await expect.poll(() => zoomed.evaluate((view) => view.parentElement?.style.touchAction)).toBe('none');
  await page.mouse.dblclick(200, 250);
  await expect.poll(() => transformOf(zoomed)).toBe('scale(2) translate(0px, 0px)');
  await drag(250, 200);
  await expect.poll(() => transformOf(zoomed)).toContain('scale(2) translate(-');
  // While zoomed, a drag moves the picture and must not turn the page.
  expect(await transformOf(carousel)).toBe(still);

  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => transformOf(zoomed)).toBe(still);
  await expect.poll(() => carousel.evaluate((row) => row.clientWidth)).toBe(2 * 844);
  // Only after the zoom is reset does a drag turn the page. The row then moves by one page of the
  // new width, 844.
  await drag(700, 100);
  await expect.poll(() => transformOf(carousel)).toBe('scale(1) translate(-844px, 0px)');
});
