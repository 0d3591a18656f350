/**
 * Records the footage of the local cloud's safety events and retrievals: npx tsx tools/generate/build_dashcam_clips.ts. Chromium draws
 * and encodes it; the files are committed, since two runs need not give the same bytes.
 */
import { writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { buildPage, openBuiltPage } from '../../e2e/built_page.ts';
import { findChromium } from '../install.mjs';
import type { RecordClips } from './dashcam_clips/clips_page.ts';

declare const recordClips: RecordClips;

const browser = await chromium.launch({ executablePath: findChromium() ?? '' });
// Nothing answers there, but only a page of this machine gets the encoders.
const page = await browser.newPage({ baseURL: 'http://localhost' });
await openBuiltPage(page, await buildPage('../tools/generate/dashcam_clips/clips_page.ts'));
for (const [name, bytes] of Object.entries(await page.evaluate(() => recordClips()))) {
  writeFileSync(new URL(`../../local/cloud/footage/clips/${name}`, import.meta.url), Buffer.from(bytes));
}
await browser.close();
