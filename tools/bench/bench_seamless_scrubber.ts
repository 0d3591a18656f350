/*
 * Times scroll steps on a page opened in a phone's context, once with few events and once with
 * many in each of seven rounds. The work is done by a function that the page puts on its `window`,
 * and the bench waits for it before measuring.
 */
import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

// A camera at a busy gate detects something every few seconds, and its day must scroll like any other.

export const name = 'seamless scrubber';

const RUNS = 7;

interface Bench {
  measureSteps(eventCount: number): Promise<number>;
}

export function run() {
  return withBenchedPage('seamless_scrubber', async (browser, url) => {
    const page = await (await browser.newContext(phone)).newPage();
    await page.goto(url);
    await page.waitForFunction(() => 'measureSteps' in window);
    const measure = (eventCount: number) =>
      page.evaluate((count) => (window as unknown as Bench).measureSteps(count), eventCount);
    const quiet: number[] = [];
    const busy: number[] = [];
    for (let i = 0; i < RUNS; i += 1) {
      quiet.push(await measure(100));
      busy.push(await measure(5000));
    }
    if (process.env.DEBUG) console.log(quiet, busy);
    // The busy day has 50 times the events. If a quiet step takes 2 ms, the busy one may take 6
    // ms, where a cost in proportion to the events would take 100 ms.
    return [
      {
        figure: 'a scroll step over a day of 5,000 events, against one of 100',
        value: median(busy) / median(quiet),
        limit: 3,
      },
    ];
  });
}
