// Saved installs and their stills cost a heartbeat nothing, and choosing a vehicle costs no more in a big fleet.

import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

export const name = 'installer';

const RUNS = 7;

interface Bench {
  measureHeartbeat(size: 'small' | 'large'): Promise<number>;
  measureChoice(vehicleCount: number): Promise<number>;
}

export function run() {
  return withBenchedPage('installer', async (browser, url) => {
    const page = await (await browser.newContext(phone)).newPage();
    await page.goto(url);
    // Waits for the page's script, which may still be running after the load.
    await page.waitForFunction(() => 'measureChoice' in window);
    const heartbeat = (size: 'small' | 'large') =>
      page.evaluate((s) => (window as unknown as Bench).measureHeartbeat(s), size);
    const choice = (count: number) => page.evaluate((n) => (window as unknown as Bench).measureChoice(n), count);
    const ratios = { heartbeat: [] as number[], choice: [] as number[] };
    for (let i = 0; i < RUNS; i += 1) {
      // Unlike a ratio of two medians, this divides within each round, the large run by the small
      // one right after it, and takes the median of the seven quotients later. A slowdown that
      // lasts for a whole round touches both parts and mostly cancels out.
      ratios.heartbeat.push((await heartbeat('large')) / (await heartbeat('small')));
      ratios.choice.push((await choice(5000)) / (await choice(50)));
    }
    return [
      {
        figure: 'a heartbeat with 100 saved installs and two stills of 1 MB, against one with a single install',
        value: median(ratios.heartbeat),
        limit: 2,
      },
      {
        figure: 'choosing a vehicle until it is drawn: among 5,000, against 50',
        value: median(ratios.choice),
        limit: 3,
      },
    ];
  });
}
