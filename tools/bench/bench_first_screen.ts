// Every app shows something soon on a cheap phone that has never opened it.
import type { Browser } from 'playwright-core';
import { App } from '#core/build/app_identity.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { phone, withBenchedPage, withBenchedProgram } from './benched_page.ts';
import { median } from './timing.ts';

export const name = 'first screen';

const RUNS = 9;
const PATIENCE_MS = 30_000;
/**
 * These are keys of `App`, not the names in the address; `as const` keeps them literal, so that
 * `App[app]` below is checked by type.
 */
const apps = ['driver', 'admin', 'workforceVideo', 'vision', 'igDiscovery', 'manualEntry', 'designSystem'] as const;

export async function run() {
  return withBenchedPage('one_text', (_, oneTextUrl) =>
    withBenchedProgram(async (browser, url) => {
      const rows = [];
      for (const app of apps) {
        const times = { app: [] as number[], oneText: [] as number[] };
        for (let i = 0; i < RUNS; i += 1) {
          // Taken in the same browser right before the app's own sample, so the ratio leaves out
          // most of what the machine and the browser cost by themselves.
          times.oneText.push(await timeFirstText(browser, oneTextUrl));
          times.app.push(await timeFirstText(browser, new URL(`/app/${App[app]}?os=android`, url).href));
        }
        if (process.env.DEBUG) console.log(app, times);
        rows.push({
          figure: `${app}: its first text on a processor slowed 4 times, to that of a page with one text`,
          value: median(times.app) / median(times.oneText),
          limit: 2.2,
        });
      }
      return rows;
    }),
  );
}

/** From the request for the page to the first frame that shows a text, with nothing cached. */
async function timeFirstText(browser: Browser, url: string): Promise<number> {
  // A new context shares neither cache nor storage with an earlier one. Reusing it would make the
  // later of the nine runs warm starts.
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  // Must precede the navigation, or the first scripts would run at full speed.
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // Runs before the page's own scripts and looks once a frame. `performance.now()` counts from the
  // start of the navigation, so its value is the whole wait. A frame of another origin has a null
  // `contentDocument`, which counts as having no text.
  await page.addInitScript(`window.firstTextMs = new Promise((resolve) => {
    // The sign-in of most apps is a web page in a frame.
    const hasText = (shown) => shown?.body?.innerText.trim() || [...(shown?.querySelectorAll('iframe') ?? [])].some((frame) => hasText(frame.contentDocument));
    const look = () => hasText(document) ? resolve(performance.now()) : requestAnimationFrame(look);
    look();
  })`);
  // Returns once the response has begun to arrive; the rest of the wait is left to the promise in
  // the page.
  await page.goto(url, { waitUntil: 'commit' });
  // The promise of a page that stays blank never settles, so the wait needs a limit of its own.
  const ms = await withTimeLimit(page.evaluate<number>('window.firstTextMs'), PATIENCE_MS, `${url} shows no text`);
  await context.close();
  return ms;
}
