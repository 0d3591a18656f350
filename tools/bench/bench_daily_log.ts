// A day of the log opens, gives way to the day before and follows a dragging finger without a stutter on a cheap phone.
import type { Browser, CDPSession, Page } from 'playwright-core';
import { withBenchedPage, withBenchedProgram, withSlowDriverPhone, withSlowPhone } from './benched_page.ts';
import { countLongTasks } from './page_tasks.ts';
import { median } from './timing.ts';

export const name = 'daily log';

const RUNS = 5;
/** A page has slid in and drawn its list by then. */
const SETTLE_MS = 1500;

const figures = { open: 'opening a day', page: 'paging to the day before', drag: 'dragging a handle' };
type Counts = Record<keyof typeof figures, number>;

export async function run() {
  const blank: number[] = [];
  await withBenchedPage('navigation', async (browser, url) => {
    for (let i = 0; i < RUNS; i += 1) {
      blank.push(
        await withSlowPhone(browser, `${url}#blank`, (page) =>
          count(browser, page, () => page.touchscreen.tap(100, 100)),
        ),
      );
    }
  });
  const runs: Counts[] = [];
  await withBenchedProgram(async (browser, url) => {
    for (let i = 0; i < RUNS; i += 1)
      runs.push(await withSlowDriverPhone(browser, url, (page, session) => countSteps(browser, page, session)));
  });
  if (process.env.DEBUG) console.log(blank, runs);
  return (['open', 'page', 'drag'] as const).map((step) => ({
    figure: `tasks over 50 ms while ${figures[step]} on a processor slowed 4 times, beyond those of a blank page`,
    value: Math.max(0, median(runs.map((counts) => counts[step])) - median(blank)),
    limit: 0,
  }));
}

/** Does each step for the first time, with a driver who has six months of logs. */
async function countSteps(browser: Browser, page: Page, session: CDPSession): Promise<Counts> {
  const control = (testID: string) => page.getByTestId(testID).filter({ visible: true });
  /** Finding a control runs in the page too, so it is done before the count begins. */
  const middleOf = async (testID: string) => {
    await control(testID).tap({ trial: true });
    await page.waitForTimeout(SETTLE_MS);
    const box = await control(testID).boundingBox();
    if (!box) throw new Error(`${testID} is not on the screen`);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };
  const countTap = async (testID: string) => {
    const { x, y } = await middleOf(testID);
    return count(browser, page, () => page.touchscreen.tap(x, y));
  };

  await control('driver-home-tile-hos').tap();
  const open = await countTap('driver-hos-chart-row-2');
  const toDayBefore = await countTap('globalArrowNavBar_left_button');
  await control('hosLogRow_0_edit_button').tap();
  const handle = await middleOf('driver-hos-chart-handle-endMs');
  const endBefore = await control('driver-hos-graph-edit-end-time-row').textContent();
  const drag = await count(browser, page, () => dragRight(page, session, handle));
  if ((await control('driver-hos-graph-edit-end-time-row').textContent()) === endBefore)
    throw new Error('The handle did not move');
  return { open, page: toDayBefore, drag };
}

function count(browser: Browser, page: Page, act: () => Promise<void>): Promise<number> {
  return countLongTasks(browser, page, async () => {
    await act();
    await page.waitForTimeout(SETTLE_MS);
  });
}

async function dragRight(page: Page, session: CDPSession, from: { x: number; y: number }): Promise<void> {
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  for (let by = 4; by <= 200; by += 4) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ ...from, x: from.x + by }] });
    await page.waitForTimeout(16);
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
