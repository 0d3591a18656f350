import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

// A live stream's time line grows for as long as its page is open, which on a guard's desk is the whole shift.

export const name = 'stream page';

const RUNS = 7;

interface Bench {
  measureSeconds(openForMs: number): Promise<number>;
}

export function run() {
  return withBenchedPage('stream_page', async (browser, url) => {
    const page = await (await browser.newContext(phone)).newPage();
    await page.goto(url);
    await page.waitForFunction(() => 'measureSeconds' in window);
    const measure = (openForMs: number) =>
      page.evaluate((ms) => (window as unknown as Bench).measureSeconds(ms), openForMs);
    const fresh: number[] = [];
    const old: number[] = [];
    for (let i = 0; i < RUNS; i += 1) {
      fresh.push(await measure(0));
      old.push(await measure(10 * MILLISECONDS_IN_HOUR));
    }
    if (process.env.DEBUG) console.log(fresh, old);
    return [
      {
        figure: 'a second of the stream page at "MINUTE": live for ten hours, against just opened',
        value: median(old) / median(fresh),
        limit: 2,
      },
    ];
  });
}
