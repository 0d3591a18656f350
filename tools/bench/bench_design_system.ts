// A page on which nothing changes must cost nothing, and a long list must scroll smoothly on a cheap phone.
import type { Browser, CDPSession, Page } from 'playwright-core';
import { phone, withBenchedPage, withSlowPhone } from './benched_page.ts';
import { countLongTasks } from './page_tasks.ts';
import { median } from './timing.ts';

export const name = 'design system';

const HEARTBEATS = 60;
const RUNS = 5;
const FLICKS = 5;

interface BenchWindow {
  readonly commits: number;
  beat(): void;
}

export async function run() {
  return withBenchedPage('design_system', async (browser, url) => {
    const longTasks = { list: [] as number[], blank: [] as number[] };
    for (let i = 0; i < RUNS; i += 1) {
      for (const which of ['list', 'blank'] as const) {
        longTasks[which].push(await countWhileScrolling(browser, `${url}#${which}`));
      }
    }
    if (process.env.DEBUG) console.log(longTasks);
    return [
      {
        figure: `renders of a page with 300 texts and 100 touchables in ${HEARTBEATS} heartbeats`,
        value: await countRenders(browser, `${url}#still`),
        limit: 0,
      },
      {
        figure: 'tasks over 50 ms while 5,000 rows scroll on a processor slowed 4 times, beyond those of a blank page',
        value: Math.max(0, median(longTasks.list) - median(longTasks.blank)),
        limit: 0,
      },
    ];
  });
}

async function countRenders(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage(phone);
  await page.goto(url);
  await page.waitForTimeout(500);
  return page.evaluate(async (heartbeats) => {
    const bench = window as unknown as BenchWindow;
    const before = bench.commits;
    if (before === 0) throw new Error('The toolkit has reported no render at all');
    for (let i = 0; i < heartbeats; i += 1) {
      bench.beat();
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
    return bench.commits - before;
  }, HEARTBEATS);
}

function countWhileScrolling(browser: Browser, url: string): Promise<number> {
  return withSlowPhone(browser, url, async (page, session) => {
    // The first touch has the browser compile what answers to touches, on any page.
    await flick(page, session);
    return countLongTasks(browser, page, async () => {
      for (let i = 0; i < FLICKS; i += 1) await flick(page, session);
    });
  });
}

async function flick(page: Page, session: CDPSession): Promise<void> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] });
  await touch('touchStart', 760);
  for (let y = 700; y >= 100; y -= 60) {
    await touch('touchMove', y);
    await page.waitForTimeout(12);
  }
  await touch('touchEnd');
  // The list glides on.
  await page.waitForTimeout(500);
}
