// The driver app stays open through a whole shift: what it gathers on the way must not weigh on it in the evening.

import type { Browser, CDPSession, Page, Request } from 'playwright-core';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { Levers } from '#local/levers/levers.ts';
import { phone, withBenchedProgram } from './benched_page.ts';
import { measureMarkedTasks } from './page_tasks.ts';
import { median } from './timing.ts';

export const name = 'long shift';

const SHIFT_HOURS = 10;
/** A Monday, at six in the morning in Chicago. */
const MORNING_MS = Date.UTC(2024, 5, 3, 11);
/** The truck's gateway speaks all the time, and the cloud whenever the driver stops or drives on. */
const STEP_MS = MILLISECONDS_IN_MINUTE;
const BEATS_A_STEP = STEP_MS / MILLISECONDS_IN_SECOND;
/** Each hour begins with a stop; that of the sixth is the driver's break. */
const standingMinutesOf = (hour: number) => (hour === 6 ? 40 : 10);
const MEASURED_BEATS = 20;
const BEAT_MARK = 'heartbeat';
const truck = { vehicleId: demoVehicles.truck17 };

interface Shift {
  readonly browser: Browser;
  readonly page: Page;
  readonly session: CDPSession;
  pull(lever: keyof Levers, args: object): Promise<unknown>;
}

/** What `watchHeartbeat` adds to the page. */
declare const beatNow: (times: number) => Promise<void>;

export function run() {
  return withBenchedProgram(async (browser, url) => {
    const context = await browser.newContext({ ...phone, baseURL: url });
    await context.addInitScript(watchHeartbeat, BEAT_MARK);
    const page = await context.newPage();
    const pull: Shift['pull'] = (lever, data) =>
      context.request.post(`/local/levers/${lever}`, { data, headers: { origin: url }, failOnStatusCode: true });
    const shift = { browser, page, session: await context.newCDPSession(page), pull };
    const traffic = watchTraffic(page);

    await beginShift(shift);
    await workHour(shift, 1, traffic);
    const morning = await measure(shift);
    for (let hour = 2; hour <= SHIFT_HOURS; hour += 1) await workHour(shift, hour, traffic);
    const evening = await measure(shift);
    console.log({ morning, evening, ...traffic.counts });
    if (traffic.counts.downloads < SHIFT_HOURS || traffic.counts.gatewayMessages < SHIFT_HOURS * 20) {
      throw new Error('The phone heard too little of the cloud or of the gateway');
    }
    return [
      {
        figure: 'the heap after ten hours, against the first',
        value: evening.heapBytes / morning.heapBytes,
        limit: 1.5,
      },
      { figure: 'a heartbeat after ten hours, against the first', value: evening.beatMs / morning.beatMs, limit: 1.5 },
    ];
  });
}

async function beginShift({ page, pull }: Shift): Promise<void> {
  const tap = (testID: string) => page.getByTestId(testID).filter({ visible: true }).tap();
  await pull('beginAt', { atMs: MORNING_MS });
  await pull('setDriverSettings', { driverId: demoDrivers.maria, settings: { enabledRestModeAutoPopup: false } });
  await page.goto(`/app/${App.driver}?os=android`);
  for (const [field, text] of Object.entries({ 'fleet-id': 'demo', username: 'maria', password: 'roadside' })) {
    await page.getByTestId(`driver-signin-page-${field}-input`).fill(text);
  }
  await tap('driver-signin-page-signin-button');
  await tap('driver-assignments-vehicle');
  await tap(`driver-vehicle-list-select-vehicle-${truck.vehicleId}`);
  await tap('driver-vehicle-confirm');
  await tap('driver-assignments-done');
  await page.getByTestId('driver-home-name').waitFor();
}

/** Ends on the road, with the dials on the screen. */
async function workHour({ page, pull }: Shift, hour: number, traffic: Traffic): Promise<void> {
  const untilStatus = (status: string) =>
    page.getByTestId('driver-hos-duty-status-row-value').filter({ visible: true, hasText: status }).first().waitFor();
  await pull('stopTruck', truck);
  for (let minute = 0; minute < 60; minute += 1) {
    if (minute === standingMinutesOf(hour)) {
      await untilStatus(hour === 1 ? 'Off Duty' : 'On Duty');
      await pull('driveTruck', truck);
    }
    await pull('moveClock', { byMs: STEP_MS });
    await page.evaluate((times) => beatNow(times), BEATS_A_STEP);
    await traffic.untilQuiet();
  }
  await untilStatus('Driving');
}

/** The heartbeats that are measured come at their own pace, each with a new second to draw. */
async function measure({ browser, page, session }: Shift): Promise<{ heapBytes: number; beatMs: number }> {
  await page
    .getByTestId(/^gauge-/)
    .filter({ visible: true })
    .first()
    .waitFor();
  const costs = await measureMarkedTasks(browser, page, BEAT_MARK, () =>
    page.waitForTimeout(MEASURED_BEATS * MILLISECONDS_IN_SECOND),
  );
  if (Math.abs(costs.length - MEASURED_BEATS) > 3) throw new Error(`${costs.length} tasks were taken for heartbeats`);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return { heapBytes: usedSize, beatMs: median(costs) };
}

/**
 * Runs in the page. A move of the clock brings one heartbeat, however far it goes; `beatNow` makes up for the others, so that
 * the shift has all 36,000. The heartbeat is known by its timer: one of a second that sets the next such timer.
 */
function watchHeartbeat(mark: string): void {
  const setTimer = window.setTimeout;
  let isInTimer = false;
  let next: { readonly timerId: number; readonly run: () => void } | undefined;
  const setTimeout = (given: () => void, delayMs: number) => {
    const isBeat = delayMs === 1000 && isInTimer;
    const run = () => {
      const former = next;
      isInTimer = true;
      try {
        given();
      } finally {
        isInTimer = false;
      }
      if (isBeat && next !== former) console.timeStamp(mark);
    };
    const timerId = setTimer(run, delayMs);
    if (isBeat) next = { timerId, run };
    return timerId;
  };
  const beatNow = async (times: number) => {
    for (let beat = 0; beat < times; beat += 1) {
      const { port1, port2 } = new MessageChannel();
      await new Promise((resolve) => {
        port1.onmessage = resolve;
        port2.postMessage(0);
      });
      port1.close();
      if (!next) throw new Error('The heart has not begun to beat');
      clearTimeout(next.timerId);
      next.run();
    }
  };
  Object.assign(window, { setTimeout, beatNow });
}

type Traffic = ReturnType<typeof watchTraffic>;

function watchTraffic(page: Page) {
  const counts = { downloads: 0, gatewayMessages: 0 };
  const underWay = new Set<Request>();
  page.on('request', (request) => underWay.add(request));
  page.on('requestfailed', (request) => underWay.delete(request));
  page.on('requestfinished', (request) => {
    underWay.delete(request);
    if (decodeURIComponent(request.url()).endsWith('q=BrixDriverHosEld')) counts.downloads += 1;
  });
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      if (socket.url().includes('eld_vehicle_data') && payload.includes('"events"')) counts.gatewayMessages += 1;
    }),
  );
  return {
    counts,
    /** The next move of the clock would end a request that is under way. */
    async untilQuiet() {
      while (underWay.size > 0) await page.waitForTimeout(5);
    },
  };
}
