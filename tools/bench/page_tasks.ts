import type { Browser, Page } from 'playwright-core';

const LONG_MS = 50;
const mark = 'measured page';

/** How many tasks of the page's main thread cost the processor more than 50 ms while `act` ran. */
export async function countLongTasks(browser: Browser, page: Page, act: () => Promise<void>): Promise<number> {
  const events = await traceMainThread(browser, page, ['toplevel'], act);
  return events.filter(isTask).filter((task) => cpuMsOf(task) > LONG_MS).length;
}

/** What each task cost the processor in which the page called `console.timeStamp(label)` while `act` ran. */
export async function measureMarkedTasks(
  browser: Browser,
  page: Page,
  label: string,
  act: () => Promise<void>,
): Promise<number[]> {
  const events = await traceMainThread(browser, page, ['toplevel', 'devtools.timeline'], act);
  const stamps = events.filter(({ name, args }) => name === 'TimeStamp' && args?.data?.message === label);
  return events
    .filter(isTask)
    .filter(({ ts, dur = 0 }) => stamps.some((stamp) => ts <= stamp.ts && stamp.ts <= ts + dur))
    .map(cpuMsOf);
}

/** Times are microseconds. */
interface TraceEvent {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  readonly ts: number;
  readonly dur?: number;
  /** Of the processor: what other programs take from it doesn't count. */
  readonly tdur?: number;
  readonly args?: { readonly data?: { readonly message?: string } };
}

const isTask = ({ name }: TraceEvent) => name === 'ThreadControllerImpl::RunTask';
const cpuMsOf = ({ tdur = 0 }: TraceEvent) => tdur / 1000;

/** The browser has pages of its own; the measured one is where the mark was set. */
async function traceMainThread(
  browser: Browser,
  page: Page,
  categories: readonly string[],
  act: () => Promise<void>,
): Promise<TraceEvent[]> {
  await browser.startTracing(page, { categories: [...categories, 'blink.user_timing'] });
  await page.evaluate((name) => void performance.mark(name), mark);
  await act();
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse((await browser.stopTracing()).toString());
  const main = traceEvents.find(({ name }) => name === mark);
  if (!main) throw new Error('The trace lacks the measured page');
  return traceEvents.filter(({ pid, tid }) => pid === main.pid && tid === main.tid);
}
