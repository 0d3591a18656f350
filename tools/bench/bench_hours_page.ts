// The hours page opens without a stutter on a cheap phone, and then lies still until a clock turns its minute.
import type { Browser, Page } from 'playwright-core';
import { withBenchedProgram, withSlowDriverPhone } from './benched_page.ts';
import { countLongTasks } from './page_tasks.ts';
import { median } from './timing.ts';

export const name = 'hours page';

const RUNS = 5;
const OPENING_MS = 2500;
/** Holds a periodic calculation, and a new minute of every clock that runs. */
const WATCHED_MS = 62_000;

export async function run() {
  return withBenchedProgram(async (browser, url) => {
    const runs: { resting: number; opening: number }[] = [];
    for (let i = 0; i < RUNS; i += 1)
      runs.push(await withSlowDriverPhone(browser, url, (page) => countTasks(browser, page)));
    const changes = await withSlowDriverPhone(browser, url, watchChanges);
    if (process.env.DEBUG) console.log(runs, changes);
    if (changes.ofValues === 0) throw new Error('No clock has run');
    return [
      {
        figure:
          'tasks over 50 ms while the hours page opens on a processor slowed 4 times, beyond those of a page at rest',
        value: Math.max(0, median(runs.map(({ opening }) => opening)) - median(runs.map(({ resting }) => resting))),
        limit: 0,
      },
      { figure: 'changes of the hours page within a minute that show no other value', value: changes.others, limit: 0 },
    ];
  });
}

async function countTasks(browser: Browser, page: Page) {
  // By its place: looking for an element is a task of the page too.
  const tile = await page.getByTestId('driver-home-tile-hos').boundingBox();
  if (!tile) throw new Error('The home page has no tile for the hours');
  const resting = await countLongTasks(browser, page, () => page.waitForTimeout(OPENING_MS));
  const opening = await countLongTasks(browser, page, async () => {
    await page.touchscreen.tap(tile.x + tile.width / 2, tile.y + tile.height / 2);
    await page.waitForTimeout(OPENING_MS);
  });
  if (!(await page.getByTestId('driver-hos-chart-row-7').isVisible())) throw new Error('The hours page has not opened');
  return { resting, opening };
}

/** A value is a text, or the length of an arc. */
async function watchChanges(page: Page) {
  await page.getByTestId('driver-home-tile-hos').tap();
  await page.getByTestId('driver-hos-chart-row-7').waitFor();
  await page.waitForTimeout(OPENING_MS);
  return page.evaluate(async (watchedMs) => {
    const changes = { ofValues: 0, others: 0 };
    const isOfValue = ({ type, target, oldValue, attributeName }: MutationRecord) =>
      type === 'characterData' ? oldValue !== target.nodeValue : attributeName === 'stroke-dashoffset';
    new MutationObserver((records) => {
      for (const record of records) changes[isOfValue(record) ? 'ofValues' : 'others'] += 1;
    }).observe(document.body, { attributes: true, characterDataOldValue: true, childList: true, subtree: true });
    await new Promise((resolve) => setTimeout(resolve, watchedMs));
    return changes;
  }, WATCHED_MS);
}
