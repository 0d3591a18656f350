/*
 * Compares a download over a short inbox with one over a long inbox, both on one page in a context
 * set up as a phone. The page measures itself through a function on its `window`, which has to be
 * there before the first call. The two sizes alternate, and only the long one is judged for
 * redrawn rows.
 */
import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

// The inbox's queries answer again with every change at the backend, however far the manager has paged.

export const name = 'safety inbox';

const RUNS = 5;

interface Measurement {
  readonly ms: number;
  readonly redrawnRows: number;
}

interface Bench {
  measureDownloads(eventCount: number): Promise<Measurement>;
}

export function run() {
  return withBenchedPage('safety_inbox', async (browser, url) => {
    const page = await (await browser.newContext(phone)).newPage();
    await page.goto(url);
    await page.waitForFunction(() => 'measureDownloads' in window);
    const measure = (count: number) => page.evaluate((n) => (window as unknown as Bench).measureDownloads(n), count);
    const few: Measurement[] = [];
    const many: Measurement[] = [];
    for (let i = 0; i < RUNS; i += 1) {
      few.push(await measure(40));
      many.push(await measure(1000));
    }
    // The tab holds 25 times as many events, so a cost in proportion to them would come near 25,
    // far over 3. The redrawn rows take the maximum, not the median: a single row in one of the
    // five runs is enough to exceed 0.
    return [
      {
        figure: 'a download that changes nothing: with 1,000 events in the tab, against 40',
        value: median(many.map(({ ms }) => ms)) / median(few.map(({ ms }) => ms)),
        limit: 3,
      },
      {
        figure: 'rows that such downloads redraw',
        value: Math.max(...many.map(({ redrawnRows }) => redrawnRows)),
        limit: 0,
      },
    ];
  });
}
