/** What a player or a still really shows, read from the strip in a stand-in camera's picture. */
import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { StripReading } from '#local/sites/picture/picture_format.ts';
import { PICTURE_HEIGHT, PICTURE_WIDTH, readStrip, stripPoints } from '#local/sites/picture/picture_format.ts';

/** Reads the strip of a <video> or an <img>. Undefined while it shows no camera's picture. */
export async function readPicture(element: Locator): Promise<StripReading | undefined> {
  const greens = await element.evaluate(
    (source: HTMLVideoElement | HTMLImageElement, { points, width, height }) => {
      const pen = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true });
      const isBroken = source instanceof HTMLImageElement && source.naturalWidth === 0;
      if (!pen || isBroken) return [];
      pen.drawImage(source, 0, 0, width, height);
      const { data } = pen.getImageData(0, 0, width, height);
      return points.map(({ x, y }) => data[4 * (y * width + x) + 1] ?? 0);
    },
    { points: stripPoints(), width: PICTURE_WIDTH, height: PICTURE_HEIGHT },
  );
  return readStrip(greens);
}

/** Waits until there is a picture, and until it is one that is wanted. */
export async function waitForPicture(
  element: Locator,
  isWanted: (picture: StripReading) => boolean = () => true,
): Promise<StripReading> {
  let picture: StripReading | undefined;
  await expect
    .poll(async () => {
      picture = await readPicture(element);
      return picture;
    })
    .toSatisfy((seen: StripReading | undefined) => seen !== undefined && isWanted(seen));
  return picture as StripReading;
}

/** Opens a saved file in a player of its own: its first picture, and its length. */
export async function readVideoFile(page: Page, file: Uint8Array): Promise<StripReading & { durationMs: number }> {
  const durationMs = await page.evaluate(async (base64) => {
    const player = Object.assign(document.createElement('video'), { id: 'saved-video', muted: true });
    const bytes = Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0));
    player.src = URL.createObjectURL(new Blob([bytes], { type: 'video/mp4' }));
    document.body.append(player);
    await new Promise((resolve, reject) => Object.assign(player, { onloadeddata: resolve, onerror: reject }));
    // A player outside the screen has no picture to draw until it has been moved.
    player.currentTime = 0;
    return Math.round(player.duration * 1000);
  }, Buffer.from(file).toString('base64'));
  const player = page.locator('#saved-video');
  const picture = await waitForPicture(player);
  await player.evaluate((element) => element.remove());
  return { ...picture, durationMs };
}
