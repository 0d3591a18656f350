// Pages slide and drawers rise without a stutter on a cheap phone, the first time too.
import type { Browser } from 'playwright-core';
import { withBenchedPage, withSlowPhone } from './benched_page.ts';
import { countLongTasks } from './page_tasks.ts';
import { median } from './timing.ts';

export const name = 'navigation';

const RUNS = 5;
/** To the second page, to its drawer, and back twice. */
const STEPS = 4;

interface BenchWindow {
  goOn(step: number): void;
}

export async function run() {
  return withBenchedPage('navigation', async (browser, url) => {
    const longTasks = { pages: [] as number[], blank: [] as number[] };
    for (let i = 0; i < RUNS; i += 1) {
      // Both kinds are counted in each round, so a machine that grows busier during the bench
      // weighs on both medians.
      for (const which of ['pages', 'blank'] as const) {
        longTasks[which].push(await countWhileMoving(browser, `${url}#${which}`));
      }
    }
    if (process.env.DEBUG) console.log(longTasks);
    // A median of 3 long tasks on the pages against 2 on the blank page gives 1, over the limit of
    // 0. With 1 against 2, the difference is raised from -1 to 0.
    return [
      {
        figure:
          'tasks over 50 ms while two pages slide and a drawer rises on a processor slowed 4 times, beyond those of a blank page',
        value: Math.max(0, median(longTasks.pages) - median(longTasks.blank)),
        limit: 0,
      },
    ];
  });
}

function countWhileMoving(browser: Browser, url: string): Promise<number> {
  return withSlowPhone(browser, url, (page) =>
    countLongTasks(browser, page, async () => {
      for (let step = 0; step < STEPS; step += 1) {
        // The step goes in as an argument because the function runs in the page, where the loop's
        // variable doesn't exist.
        await page.evaluate((next) => (window as unknown as BenchWindow).goOn(next), step);
        // `goOn` gives back nothing to wait for, so the pause keeps what a step sets off within
        // the counted span.
        await page.waitForTimeout(600);
      }
    }),
  );
}
