import type { Browser } from 'playwright-core';

const LONG_MS = 50;

/** How many tasks of the open pages' main threads cost the processor more than 50 ms while `act` ran. */
export async function countLongTasks(browser: Browser, act: () => Promise<void>): Promise<number> {
  await browser.startTracing(undefined, { categories: ['toplevel', '__metadata'] });
  await act();
  const trace: Trace = JSON.parse((await browser.stopTracing()).toString());
  return costsOfTasks(trace).filter((cpuMs) => cpuMs > LONG_MS).length;
}

interface Trace {
  readonly traceEvents: readonly {
    readonly name: string;
    readonly pid: number;
    readonly tid: number;
    readonly args: { readonly name?: string };
    /** Microseconds of the processor: what other programs take from it doesn't count. */
    readonly tdur?: number;
  }[];
}

function costsOfTasks({ traceEvents }: Trace): number[] {
  const mains = traceEvents.filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain');
  const threads = new Set(mains.map(({ pid, tid }) => `${pid} ${tid}`));
  return traceEvents
    .filter(({ name, pid, tid }) => name === 'ThreadControllerImpl::RunTask' && threads.has(`${pid} ${tid}`))
    .map(({ tdur = 0 }) => tdur / 1000);
}
