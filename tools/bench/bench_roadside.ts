/*
 * Times work inside the bench page 'roadside' and returns two ratios of medians instead of bare
 * milliseconds, so that the speed of the machine largely cancels out. All nine rounds share one
 * page, and each takes its measurements one after the other. The measuring functions live on the
 * page's `window`, so nothing can be measured until they have appeared there.
 */
import { withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

// The Canadian report's events cost in proportion to their number, and an open US report redraws only its last row.

export const name = 'roadside inspection';

const RUNS = 9;

interface Bench {
  measureReport(): Promise<{ openingMs: number; heartbeatMs: number }>;
  measureCanadianEvents(count: number): Promise<number>;
}

export async function run() {
  return withBenchedPage('roadside', async (browser, url) => {
    const page = await browser.newPage();
    await page.goto(url);
    await page.waitForFunction(() => 'measureReport' in window);
    const measureEvents = (count: number) =>
      page.evaluate((events) => (window as unknown as Bench).measureCanadianEvents(events), count);
    const runs = [];
    for (let i = 0; i < RUNS; i += 1) {
      const report = await page.evaluate(() => (window as unknown as Bench).measureReport());
      // The awaits run in the order in which they are written, so the two event counts never
      // compete for the processor.
      runs.push({ ...report, fewMs: await measureEvents(500), manyMs: await measureEvents(2000) });
    }
    if (process.env.DEBUG) console.log(runs);
    // There are four times as many events, so a proportional cost gives about 4 and a quadratic
    // one about 16; the limit of 6 lies between them. For the report, an opening of 50 ms allows a
    // heartbeat of 10 ms.
    return [
      {
        figure: 'building and numbering the Canadian events of 2,000 logs and engine events, against 500',
        value: median(runs.map(({ manyMs }) => manyMs)) / median(runs.map(({ fewMs }) => fewMs)),
        limit: 6,
      },
      {
        figure: "a heartbeat with today's US report of 100 rows open, against opening it",
        value: median(runs.map(({ heartbeatMs }) => heartbeatMs)) / median(runs.map(({ openingMs }) => openingMs)),
        limit: 0.2,
      },
    ];
  });
}
