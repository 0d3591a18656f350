// The replay costs in proportion to the vehicles in view, and a big fleet opens nearly as fast as a small one.

import type { Browser, Page } from 'playwright-core';
import { App } from '#core/build/app_identity.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { signIn } from '../../e2e/web_users.ts';
import { phone, withBenchedPage, withBenchedProgram } from './benched_page.ts';
import { median } from './timing.ts';

export const name = 'fleet map';

const RUNS = 5;
/** Long enough for the app to save, and for every vehicle to report anew: the cloud can't answer from before. */
const PAUSE_MS = 5000;
const APP_PATH = `/app/${App.admin}?os=android`;
/**
 * Matches a cluster as well as a single device, whichever is drawn first. Only double quotes may
 * be used inside, since the text is pasted between single quotes in the script of
 * `makeSignedInPhone`.
 */
const MARKERS = '[data-testid="cluster-marker"], [data-testid^="device-marker-"]';

interface Bench {
  measureReplaySecond(count: number): Promise<number>;
}

export async function run() {
  // One after the other, so that the replay and the openings don't compete for the processor.
  return [await compareReplays(), await compareOpenings()];
}

function compareReplays() {
  return withBenchedPage('fleet_map', async (browser, url) => {
    const page = await (await browser.newContext(phone)).newPage();
    await page.goto(url);
    await page.waitForFunction(() => 'measureReplaySecond' in window);
    const measure = (count: number) => page.evaluate((n) => (window as unknown as Bench).measureReplaySecond(n), count);
    const times = { few: [] as number[], many: [] as number[] };
    for (let i = 0; i < RUNS; i += 1) {
      times.few.push(await measure(200));
      // Ten times the vehicles: a cost in exact proportion gives a ratio of 10, and the limit of
      // 15 leaves room for half as much again.
      times.many.push(await measure(2000));
    }
    if (process.env.DEBUG) console.log(times);
    return {
      figure: 'one second of replay (selectors, labels, markers) with 2,000 single vehicles, against 200',
      value: median(times.many) / median(times.few),
      limit: 15,
    };
  });
}

function compareOpenings() {
  return withBenchedProgram(async (browser, url) => {
    // Both phones are signed in before the first sample, and each keeps its own context, so
    // neither sees what the other has stored.
    const [demo, large] = [
      await makeSignedInPhone(browser, url, 'ines'),
      await makeSignedInPhone(browser, url, 'lena'),
    ];
    const times = { demo: [] as number[], large: [] as number[] };
    for (let i = 0; i < RUNS; i += 1) {
      times.demo.push(await timeOpening(demo));
      times.large.push(await timeOpening(large));
    }
    if (process.env.DEBUG) console.log(times);
    return {
      figure: "from opening the app, signed in, to its first markers: the organization of 5,000 against the demo's",
      value: median(times.large) / median(times.demo),
      limit: 2,
    };
  });
}

/** A phone on which the user is signed in, with the app closed. */
async function makeSignedInPhone(browser: Browser, baseURL: string, user: DemoUser): Promise<Page> {
  const context = await browser.newContext({ ...phone, baseURL, permissions: ['geolocation'] });
  const page = await context.newPage();
  // An init script runs anew in every document, so each opening gets a fresh promise, with a time
  // counted from the start of its own navigation.
  await page.addInitScript(`window.firstMarkerMs = new Promise((resolve) => {
    const look = () => document.querySelector('${MARKERS}') ? resolve(performance.now()) : requestAnimationFrame(look);
    look();
  })`);
  await page.goto(APP_PATH);
  await signIn(page, users.get(demoUsers[user]));
  await page.locator(MARKERS).first().waitFor();
  // Without this pause the page could be left before the app has saved, and the first opening
  // would differ from the later ones.
  await page.waitForTimeout(PAUSE_MS);
  // Leaving the page ends the app but keeps the storage of the context, and with it the sign-in.
  await page.goto('about:blank');
  return page;
}

async function timeOpening(page: Page): Promise<number> {
  // Lies before the navigation and so outside the measured time.
  await page.waitForTimeout(PAUSE_MS);
  await page.goto(APP_PATH, { waitUntil: 'commit' });
  // Only makes sure that there is a marker, and fails by Playwright's time limit if none comes.
  // The figure itself is the one the page noted, free of the delay of this polling.
  await page.locator(MARKERS).first().waitFor();
  const ms = await page.evaluate<number>('window.firstMarkerMs');
  await page.goto('about:blank');
  return ms;
}
