import type { Browser, Page } from 'playwright-core';

const LONG_MS = 50;
const mark = 'measured page';

/** How many tasks of the page's main thread cost the processor more than 50 ms while `act` ran. */
export async function countLongTasks(browser: Browser, page: Page, act: () => Promise<void>): Promise<number> {
  await browser.startTracing(page, { categories: ['toplevel', 'blink.user_timing'] });
  await page.evaluate((name) => void performance.mark(name), mark);
  await act();
  const trace: Trace = JSON.parse((await browser.stopTracing()).toString());
  return costsOfTasks(trace).filter((cpuMs) => cpuMs > LONG_MS).length;
}

interface Trace {
  readonly traceEvents: readonly {
    readonly name: string;
    readonly pid: number;
    readonly tid: number;
    /** Microseconds of the processor: what other programs take from it doesn't count. */
    readonly tdur?: number;
  }[];
}

/** The browser has pages of its own; the measured one is where the mark was set. */
function costsOfTasks({ traceEvents }: Trace): number[] {
  const main = traceEvents.find(({ name }) => name === mark);
  if (!main) throw new Error('The trace lacks the measured page');
  return traceEvents
    .filter(({ name, pid, tid }) => name === 'ThreadControllerImpl::RunTask' && pid === main.pid && tid === main.tid)
    .map(({ tdur = 0 }) => tdur / 1000);
}
