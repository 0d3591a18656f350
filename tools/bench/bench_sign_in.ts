/*
 * Signs a driver in five times against the running program and relates the time until the home
 * page shows to the requests that can't overlap. Each run uses a browser context of its own. The
 * page takes the time from the touch itself, then its resource timings are cut to the span of the
 * sign-in and added up by `sumChain`. The results are a median ratio and the slowest run against a
 * fixed time limit.
 */
import type { Browser } from 'playwright-core';
import { App } from '#core/build/app_identity.ts';
import type { FaultsRequest } from '#local/faults.ts';
import { phone, withBenchedProgram } from './benched_page.ts';
import { median } from './timing.ts';

export const name = 'sign-in';

const RUNS = 5;
const SLOW_MS = 100;
/** The shortest that any task has. */
const TASK_LIMIT_MS = 5000;

interface Timing {
  readonly wholeMs: number;
  readonly requestsMs: number;
}

interface Request {
  readonly name: string;
  readonly duration: number;
}

export async function run() {
  return withBenchedProgram(async (browser, url) => {
    const runs: Timing[] = [];
    for (let i = 0; i < RUNS; i += 1) runs.push(await timeSignIn(browser, url));
    if (process.env.DEBUG) console.log(runs);
    // The ratio is formed for each run before the median is taken, so a time is only ever divided
    // by its own requests. The second figure looks at the worst run: with a limit of 0.99 it may
    // take 4,950 ms.
    return [
      {
        figure: 'from "Sign in" to the home page, to the requests that wait for each other',
        value: median(runs.map(({ wholeMs, requestsMs }) => wholeMs / requestsMs)),
        limit: 3,
      },
      {
        figure: 'the slowest sign-in, to the shortest time limit of a task',
        value: Math.max(...runs.map(({ wholeMs }) => wholeMs)) / TASK_LIMIT_MS,
        limit: 0.99,
      },
    ];
  });
}

/** The driver who has most to download signs in on a new phone. */
async function timeSignIn(browser: Browser, url: string): Promise<Timing> {
  // A new context brings no cookies or stored state from the sign-in before, which would otherwise
  // skip the form.
  const context = await browser.newContext({ ...phone, baseURL: url });
  const page = await context.newPage();
  await page.goto(`/app/${App.driver}?os=android`);
  const data: FaultsRequest = { bundleId: App.driver, faults: { slowMs: SLOW_MS } };
  await context.request.post('/local/faults', { data, headers: { origin: url } });
  // The time that a driver needs to type.
  await page.waitForTimeout(3000);
  for (const [field, text] of Object.entries({ 'fleet-id': 'demo', username: 'tom', password: 'roadside' })) {
    await page.getByTestId(`driver-signin-page-${field}-input`).fill(text);
  }
  // The evaluation settles only once the home page shows, so awaiting it before the tap would wait
  // forever. It is started first so that its listener is there when the touch comes.
  const [wholeMs] = await Promise.all([
    page.evaluate(
      () =>
        new Promise<number>((resolve) => {
          // Capturing on `window` runs this ahead of the button's own handlers, so the old timings
          // are cleared before the sign-in sends anything. The event's `timeStamp` and
          // `performance.now()` count from the same origin and can be subtracted.
          addEventListener(
            'touchend',
            ({ timeStamp: pressedAtMs }) => {
              performance.clearResourceTimings();
              const look = () => {
                // Looks once a frame. The element may be in the document before it can be seen,
                // hence the check of its visibility.
                if (document.querySelector('[data-testid="driver-home-name"]')?.checkVisibility())
                  resolve(performance.now() - pressedAtMs);
                else requestAnimationFrame(look);
              };
              look();
            },
            { capture: true, once: true },
          );
        }),
    ),
    page.getByTestId('driver-signin-page-signin-button').tap(),
  ]);
  const requests = await page.evaluate((withinMs) => {
    const entries = performance.getEntriesByType('resource');
    // The span is counted from the first request after the touch. If that starts at 3,200 ms and
    // the sign-in took 900 ms, the end is 4,100 ms, and a request from 3,900 ms that lasts 300 ms
    // is left out.
    const endMs = (entries[0]?.startTime ?? 0) + withinMs;
    return entries
      .filter(({ startTime, duration }) => startTime + duration <= endMs)
      .map(({ name, duration }) => ({ name: decodeURIComponent(name), duration }));
  }, wholeMs);
  await context.close();
  return { wholeMs, requestsMs: sumChain(requests) };
}

/** Both CSRF tokens, the sign-in and the socket's token; the slowest query of the home page; the logs that its flags ask for. */
function sumChain(requests: readonly Request[]): number {
  const durationsOf = (pattern: RegExp) =>
    requests.filter(({ name }) => pattern.test(name)).map(({ duration }) => duration);
  // These queries overlap, so only the longest holds up the page: of 110, 150 and 120 ms, 150
  // counts.
  const homeQueriesMs = Math.max(
    ...durationsOf(/q=BrixDriver(CurrentDrivers|Features|LaunchDarklyFeatures|VehicleList)$/),
  );
  // The entries come in the order of their start, so this skips the first download of the logs and
  // takes the second. Without a second one it adds 0.
  const [, logsAfterFlagsMs = 0] = durationsOf(/q=BrixDriverHosEld$/);
  return [...durationsOf(/\/r\/auth\/(csrf|signin_driver|websocket)$/), homeQueriesMs, logsAfterFlagsMs].reduce(
    (sum, ms) => sum + ms,
  );
}
