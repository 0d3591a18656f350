/**
 * Records what the stand-in dashcams send live: npx tsx tools/generate/build_dashcam_loops.ts. Chromium draws and encodes it; the files
 * are committed, since two runs need not give the same bytes.
 */
import { writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { buildPage, openBuiltPage } from '../../e2e/built_page.ts';
import { findChromium } from '../install.mjs';
import type { RecordLoops } from './dashcam_clips/loops_page.ts';

declare const recordLoops: RecordLoops;

const browser = await chromium.launch({ executablePath: findChromium() ?? '' });
// Nothing answers there, but only a page of this machine gets the encoders.
const page = await browser.newPage({ baseURL: 'http://localhost' });
await openBuiltPage(page, await buildPage('../tools/generate/dashcam_clips/loops_page.ts'));
for (const [name, frames] of Object.entries(await page.evaluate(() => recordLoops()))) {
  const parts = frames.flatMap((frame) => {
    const length = Buffer.alloc(4);
    length.writeUInt32BE(frame.length);
    return [length, Buffer.from(frame)];
  });
  writeFileSync(new URL(`../../local/dashcam/livestream/loops/${name}.frames`, import.meta.url), Buffer.concat(parts));
}
await browser.close();
