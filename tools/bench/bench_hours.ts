// What half a year of logs adds to a second on the hours page, and what the app adds to the engine's own work, in Chromium.

import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

export const name = 'hours';

const RUNS = 25;

interface Bench {
  measureHeartbeats(): Promise<number>;
  measureStatusChange(): Promise<{ changeMs: number; engineMs: number }>;
}

export async function run() {
  return withBenchedPage('hours', async (browser, url) => {
    async function open(hash: string) {
      const page = await (await browser.newContext(phone)).newPage();
      page.on('pageerror', console.error);
      await page.goto(`${url}#${hash}`);
      return page;
    }
    const pages = { halfAYear: await open('184-page'), day: await open('1-page') };
    for (const page of Object.values(pages)) await page.getByText('Today').first().waitFor();
    const store = await open('184');

    const times = { halfAYear: [] as number[], day: [] as number[], change: [] as number[], engine: [] as number[] };
    // In turns, so that the warm-up and a busy moment of the machine hit all alike.
    for (let i = 0; i < RUNS; i += 1) {
      for (const which of ['halfAYear', 'day'] as const) {
        times[which].push(await pages[which].evaluate(() => (window as unknown as Bench).measureHeartbeats()));
      }
      const { changeMs, engineMs } = await store.evaluate(() => (window as unknown as Bench).measureStatusChange());
      times.change.push(changeMs);
      times.engine.push(engineMs);
    }
    if (process.env.DEBUG) console.log(Object.entries(times).map(([what, ms]) => `${what}: ${median(ms)} ms`));
    return [
      {
        figure: 'a heartbeat on the hours page with six months of logs, against one with a single day',
        value: median(times.halfAYear) / median(times.day),
        limit: 1.5,
      },
      {
        figure: "a change of status offline, up to new clocks, against the engine's run with its JSON round trip",
        value: median(times.change) / median(times.engine),
        limit: 3,
      },
    ];
  });
}
