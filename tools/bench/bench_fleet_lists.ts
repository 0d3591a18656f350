/*
 * Opens one page the size of a phone, which offers two measuring functions on its `window`, and
 * compares their times for a large and a small fleet. `run` wraps each call in a closure for
 * `ratioOf`, which takes the samples in turns. The heartbeats are done before the first tick,
 * since the two ratios are awaited in order.
 */
import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

// Neither the heartbeat nor a tick in the list of recipients costs more in a big fleet.

export const name = 'fleet lists';

const RUNS = 7;

interface Bench {
  measureHeartbeat(size: 'small' | 'large'): Promise<number>;
  measureTick(driverCount: number): Promise<number>;
}

export function run() {
  return withBenchedPage('fleet_lists', async (browser, url) => {
    const page = await (await browser.newContext(phone)).newPage();
    await page.goto(url);
    // The page may have loaded before its script has set the functions, and calling them earlier
    // would fail.
    await page.waitForFunction(() => 'measureTick' in window);
    const heartbeat = (size: 'small' | 'large') =>
      page.evaluate((s) => (window as unknown as Bench).measureHeartbeat(s), size);
    // The count travels as an argument, because a function sent to the page can't see the
    // variables around it here.
    const tick = (count: number) => page.evaluate((n) => (window as unknown as Bench).measureTick(n), count);
    return [
      {
        figure: 'a heartbeat with 5,000 drivers, 500 tags and 1,000 loaded alerts, against ten of each',
        value: await ratioOf(
          () => heartbeat('large'),
          () => heartbeat('small'),
        ),
        limit: 1.5,
      },
      {
        figure: 'ticking a recipient until it is drawn: among 5,000 drivers, against 50',
        value: await ratioOf(
          () => tick(5000),
          () => tick(50),
        ),
        limit: 3,
      },
    ];
  });
}

async function ratioOf(measureMany: () => Promise<number>, measureFew: () => Promise<number>): Promise<number> {
  const times = { few: [] as number[], many: [] as number[] };
  for (let i = 0; i < RUNS; i += 1) {
    times.few.push(await measureFew());
    times.many.push(await measureMany());
  }
  if (process.env.DEBUG) console.log(times);
  return median(times.many) / median(times.few);
}
