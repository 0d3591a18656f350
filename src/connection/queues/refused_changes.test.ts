import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { driverToggleImpersonationSignin } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import { wireHeaders } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosCreateChartRemark,
  driverHosOnPressCertifyCharts,
  driverHosUpdateChartShippingDocsOrTrailer,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetails } from '#driver/hos/charts/chart_details_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { driverMessagesUpdateReadReceipt } from '#driver/messages/driver_messages_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { editLogOnPage, openDay } from '#test/driver/driver_app_days.ts';
import { confirmVehicle } from '#test/driver/driver_equipment.ts';

async function startAsTom(): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(15_000);
  return app;
}

/** Tells when the status was set. */
function setStatus(app: DriverApp, dutyStatus: DutyStatusId): number {
  const logAtMs = worldNowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus }));
  return logAtMs;
}

async function setStatuses(app: DriverApp, count: number): Promise<readonly number[]> {
  const times: number[] = [];
  for (let i = 0; i < count; i += 1) {
    times.push(setStatus(app, i % 2 === 0 ? SLEEPER_ID : ON_DUTY_ID));
    await app.pass(10 * MILLISECONDS_IN_MINUTE);
  }
  return times;
}

const has = (driver: DemoDriver, atMs: number) =>
  hoursOf(demoDrivers[driver]).hosLogs.some(({ logAtMs }) => logAtMs === atMs);

function refuse(app: DriverApp, request: RegExp): void {
  app.phone.http.answer = (sent) =>
    request.test(sent.body) ? Promise.resolve({ body: JSON.stringify({ error: 'No' }) }) : app.line.send(sent);
}

test.each([
  ['says that he isn’t signed in', undefined],
  ['answers 401', 401],
  ['answers 403', 403],
])('the next driver doesn’t wait for one whose session has ended: the backend %s', async (_, status) => {
  const app = await startAsTom();
  app.goOffline();
  const [firstMs = 0] = await setStatuses(app, 4);
  await app.signOut();
  const { id } = lastSessionOf(app.line.id);
  if (!status) endSession(lastSessionOf(app.line.id));
  app.phone.http.answer = (request) =>
    status && new Headers(request.headers).get(wireHeaders.cookie)?.includes(id)
      ? Promise.resolve({ status, body: 'signed out' })
      : app.line.send(request);
  app.goOnline();
  await app.signIn('maria');
  const atMs = setStatus(app, SLEEPER_ID);
  // The phone looks for the network once a minute.
  await app.pass(65_000);
  expect([has('maria', atMs), has('tom', firstMs)]).toEqual([true, false]);
  // After each change of Maria's that arrives the phone tries Tom's again, and she makes her next one meanwhile.
  app.line.delayMs = 200;
  const times: number[] = [];
  for (const waitMs of [300, 5000, 300, 5000]) {
    times.push(setStatus(app, waitMs === 300 ? ON_DUTY_ID : SLEEPER_ID));
    await app.pass(waitMs);
  }
  expect(times.map((ownMs) => has('maria', ownMs))).toEqual([true, true, true, true]);
  await app.signOut();
  await app.signIn('tom');
  await app.untilSent();
  expect(has('tom', firstMs)).toBe(true);
});

test.each([401, 403])(
  'a driver of a team whose changes get nothing but %s doesn’t hold up the other’s',
  async (status) => {
    const app = await startDriverApp();
    await app.signIn('dana');
    await app.addCoDriver('eli');
    await app.pass(15_000);
    app.phone.http.answer = (request) =>
      request.body.includes(`"driverID":${demoDrivers.dana}`)
        ? Promise.resolve({ status, body: 'not allowed' })
        : app.line.send(request);
    const danasMs = setStatus(app, ON_DUTY_ID);
    await app.pass(MILLISECONDS_IN_MINUTE);
    app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
    await app.pass(5000);
    const elisMs = setStatus(app, SLEEPER_ID);
    await app.pass(6 * MILLISECONDS_IN_MINUTE);
    expect([has('dana', danasMs), has('eli', elisMs)]).toEqual([false, true]);
    app.phone.http.answer = (request) => app.line.send(request);
    await app.untilSent();
    expect(has('dana', danasMs)).toBe(true);
  },
);

test('eight refused changes of a driver hold up his later hours for minutes, and the next driver’s not at all', async () => {
  const app = await startAsTom();
  app.goOffline();
  const times = await setStatuses(app, 8);
  refuse(app, new RegExp(`mutation BrixDriverHosSetCurrentDutyStatus[^]*(${times.join('|')})`));
  app.goOnline();
  const ownMs = setStatus(app, SLEEPER_ID);
  await app.pass(8 * MILLISECONDS_IN_MINUTE);
  expect(has('tom', ownMs)).toBe(true);
  await app.signOut();
  await app.signIn('maria');
  const atMs = setStatus(app, SLEEPER_ID);
  await app.pass(5000);
  expect(has('maria', atMs)).toBe(true);
});

test('a certification replaces a refused status of its day: the phone shows what the backend holds', async () => {
  const app = await startAsTom();
  const { startMs } = await openDay(app, 0);
  refuse(app, /mutation BrixDriverHosSetCurrentDutyStatus/);
  const refusedMs = setStatus(app, SLEEPER_ID);
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  app.dispatch(driverHosOnPressCertifyCharts());
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  app.phone.http.answer = (request) => app.line.send(request);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  const inCloud = hoursOf(demoDrivers.tom).hosCharts.find((chart) => chart.startMs === startMs);
  const onPhone = app.select(selectDriverHosChartDetails).find((day) => day.startMs === startMs);
  expect([onPhone?.submitted, inCloud?.submitted, has('tom', refusedMs)]).toEqual([true, true, false]);
});

test('off duty at an offline sign-out arrives, though the choice of the truck is refused', async () => {
  const app = await startAsTom();
  app.goOffline();
  await confirmVehicle(app, demoVehicles.truck22);
  setStatus(app, ON_DUTY_ID);
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  await app.signOut();
  refuse(app, /mutation BrixDriverSignInToVehicle/);
  app.goOnline();
  await app.signIn('maria');
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  expect(statusAt(hoursOf(demoDrivers.tom).hosLogs, worldNowMs())).toBe(OFF_DUTY_ID);
});

test('a driver who was away when his changes were refused reads of it when he is back, for as long as they wait', async () => {
  const app = await startAsTom();
  const errors = () => app.select(selectGlobalToastMessages).filter(({ icon }) => icon === 'error');
  app.goOffline();
  const times = await setStatuses(app, 2);
  await app.signOut();
  refuse(app, new RegExp(`mutation BrixDriverHosSetCurrentDutyStatus[^]*(${times.join('|')})`));
  app.goOnline();
  await app.signIn('maria');
  await app.pass(15 * MILLISECONDS_IN_MINUTE);
  const shown = [errors().length];
  await app.signOut();
  for (const goOn of [
    () => app.signIn('tom'),
    // The phone is closed before Tom has looked at the notice.
    () => app.restart(),
    () => app.signOut().then(() => app.signIn('tom')),
    async () => app.dispatch(globalRemoveToastMessage(errors()[0]?.id ?? '')),
    () => app.restart(),
    async () => {
      app.phone.http.answer = (request) => app.line.send(request);
    },
  ]) {
    await goOn();
    await app.pass(MILLISECONDS_IN_MINUTE);
    shown.push(errors().length);
  }
  expect(shown).toEqual([0, 1, 1, 1, 0, 1, 0]);
});

test.each([
  [
    'support staff in the driver’s place',
    async (app: DriverApp) => {
      await app.signOut();
      app.dispatch(driverToggleImpersonationSignin());
      app.startSignIn('tom', driverLevers.issueImpersonationToken({ driverId: demoDrivers.tom }));
      await app.untilStatus(DriverAuthStatus.signedIn);
    },
  ],
  [
    'his co-driver, alone in a new session',
    async (app: DriverApp) => {
      endSession(lastSessionOf(app.line.id));
      app.startCoDriverSignIn('maria');
      await app.until(() => app.alertButtons.has('driver-prompt-notNow'));
      app.press('driver-prompt-notNow');
    },
  ],
])('the notice that a driver’s change was refused isn’t read for him by %s', async (_, handOver) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.addCoDriver('tom');
  await app.pass(15_000);
  app.dispatch(driverChangeViewingDriverId(demoDrivers.tom));
  await app.pass(5000);
  const toasts = () => app.select(selectGlobalToastMessages).filter(({ sticky }) => sticky);
  refuse(app, /mutation BrixDriverHosSetCurrentDutyStatus/);
  setStatus(app, SLEEPER_ID);
  await app.until(() => toasts().length > 0, 15 * MILLISECONDS_IN_MINUTE);
  await handOver(app);
  await app.pass(MILLISECONDS_IN_MINUTE);
  for (const { id } of toasts()) app.dispatch(globalRemoveToastMessage(id ?? ''));
  await app.signOut();
  await app.signIn('tom');
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(toasts()).toHaveLength(1);
});

test('the notice of a refused change goes when the change arrives', async () => {
  const app = await startAsTom();
  const toasts = () => app.select(selectGlobalToastMessages).filter(({ sticky }) => sticky);
  refuse(app, /mutation BrixDriverHosSetCurrentDutyStatus/);
  const atMs = setStatus(app, SLEEPER_ID);
  await app.until(() => toasts().length > 0, 15 * MILLISECONDS_IN_MINUTE);
  app.phone.http.answer = (request) => app.line.send(request);
  await app.untilSent(5 * MILLISECONDS_IN_MINUTE);
  expect([has('tom', atMs), toasts()]).toEqual([true, []]);
});

test.each([
  ['is made right after', false],
  ['was refused as well', true],
])(
  'an edit that was refused for a while isn’t lost to a later one that overlaps it and %s',
  async (_, isRefusedToo) => {
    const app = await startAsTom();
    const { startMs } = await openDay(app, 1);
    const hour = (hours: number) => startMs + hours * MILLISECONDS_IN_HOUR;
    refuse(app, /mutation BrixDriverHosSetDutyStatusForTimeRange/);
    await editLogOnPage(app, { startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
    await app.pass(15 * MILLISECONDS_IN_MINUTE);
    if (!isRefusedToo) app.phone.http.answer = (request) => app.line.send(request);
    await editLogOnPage(app, { startMs: hour(21), endMs: hour(23) }, ON_DUTY_ID);
    if (isRefusedToo) await app.pass(20.5 * MILLISECONDS_IN_MINUTE);
    app.phone.http.answer = (request) => app.line.send(request);
    await app.untilSent(5 * MILLISECONDS_IN_MINUTE);
    const { hosLogs } = hoursOf(demoDrivers.tom);
    expect([20.5, 21.5, 22.5].map((hours) => statusAt(hosLogs, hour(hours)))).toEqual([
      SLEEPER_ID,
      ON_DUTY_ID,
      ON_DUTY_ID,
    ]);
  },
);

test.each<[string, (app: DriverApp, today: HosChartDetail) => unknown]>([
  [
    'a remark on that day',
    (app, today) => {
      const remark = { remarkId: 1, timeMs: today.startMs, notes: 'Fog' };
      const day = { dayStartMs: today.startMs, driverId: demoDrivers.tom, chartData: { chart: today } };
      app.dispatch(driverHosCreateChartRemark({ ...day, ...remark }));
    },
  ],
  [
    'the driver’s shipping ids',
    (app) => {
      const ids = { type: 'shippingIds', newValue: 'BOL-9', driverId: demoDrivers.tom, isAuto: false } as const;
      app.dispatch(driverHosUpdateChartShippingDocsOrTrailer(ids));
    },
  ],
  [
    'the certification of the day before',
    async (app) => {
      await openDay(app, 1);
      app.dispatch(driverHosOnPressCertifyCharts());
    },
  ],
])('a status after midnight that was refused for a while isn’t lost to %s', async (_, changeDay) => {
  const app = await startDriverApp({ nowMs: Date.UTC(2024, 5, 3, 5, 20) });
  await app.signIn('tom');
  const today = await openDay(app, 0);
  refuse(app, /mutation BrixDriverHosSetCurrentDutyStatus/);
  const atMs = setStatus(app, SLEEPER_ID);
  await app.pass(12 * MILLISECONDS_IN_MINUTE);
  await changeDay(app, today);
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  app.phone.http.answer = (request) => app.line.send(request);
  await app.untilSent(5 * MILLISECONDS_IN_MINUTE);
  expect(has('tom', atMs)).toBe(true);
});

test('neither of two refused edits is lost when the driver comes back and certifies their day', async () => {
  const app = await startAsTom();
  const { startMs } = await openDay(app, 1);
  const hour = (hours: number) => startMs + hours * MILLISECONDS_IN_HOUR;
  refuse(app, /mutation BrixDriverHosSetDutyStatusForTimeRange/);
  await editLogOnPage(app, { startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  await editLogOnPage(app, { startMs: hour(21), endMs: hour(23) }, ON_DUTY_ID);
  await app.pass(20 * MILLISECONDS_IN_MINUTE);
  await app.signOut();
  await app.restart();
  await app.signIn('tom');
  await app.pass(15_000);
  await openDay(app, 1);
  app.phone.http.answer = (request) => app.line.send(request);
  app.dispatch(driverHosOnPressCertifyCharts());
  await app.untilSent(5 * MILLISECONDS_IN_MINUTE);
  const { hosLogs, hosCharts } = hoursOf(demoDrivers.tom);
  expect([20.5, 21.5, 22.5].map((hours) => statusAt(hosLogs, hour(hours)))).toEqual([
    SLEEPER_ID,
    ON_DUTY_ID,
    ON_DUTY_ID,
  ]);
  expect(hosCharts.find((chart) => chart.startMs === startMs)?.submitted).toBe(true);
});

test('a change that is never sent again holds up no later one of the same hours that is refused once', async () => {
  const app = await startAsTom();
  const { startMs } = await openDay(app, 1);
  const hour = (hours: number) => startMs + hours * MILLISECONDS_IN_HOUR;
  refuse(app, new RegExp(`mutation BrixDriverHosSetDutyStatusForTimeRange[^]*"endMs":${hour(22)}`));
  await editLogOnPage(app, { startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
  await app.pass(15 * MILLISECONDS_IN_MINUTE);
  await editLogOnPage(app, { startMs: hour(21), endMs: hour(23) }, ON_DUTY_ID);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  refuse(app, /mutation BrixDriverHosSetDutyStatusForTimeRange/);
  await editLogOnPage(app, { startMs: hour(21), endMs: hour(22.5) }, OFF_DUTY_ID);
  await app.pass(2000);
  app.phone.http.answer = (request) => app.line.send(request);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  const { hosLogs } = hoursOf(demoDrivers.tom);
  expect([21.5, 22.7].map((hours) => statusAt(hosLogs, hour(hours)))).toEqual([OFF_DUTY_ID, ON_DUTY_ID]);
});

test('a change that is refused once is sent again, though one that was given up waits in the same queue', async () => {
  const app = await startAsTom();
  const { startMs } = await openDay(app, 1);
  const hour = (hours: number) => startMs + hours * MILLISECONDS_IN_HOUR;
  const refuseFirst = (isRefused: (count: number) => boolean) => {
    let count = 0;
    refuse(app, /mutation BrixDriverHosSetDutyStatusForTimeRange/);
    const { answer } = app.phone.http;
    app.phone.http.answer = (request) => {
      const isEdit = request.body.includes('mutation BrixDriverHosSetDutyStatusForTimeRange');
      if (isEdit) count += 1;
      return isEdit && isRefused(count) ? answer(request) : app.line.send(request);
    };
  };
  refuseFirst((count) => count <= 11);
  await editLogOnPage(app, { startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  await editLogOnPage(app, { startMs: hour(20), endMs: hour(22) }, ON_DUTY_ID);
  await app.pass(MILLISECONDS_IN_MINUTE);
  refuseFirst((count) => count === 1);
  await editLogOnPage(app, { startMs: hour(21), endMs: hour(23) }, SLEEPER_ID);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  const { hosLogs } = hoursOf(demoDrivers.tom);
  expect([20.5, 22.5].map((hours) => statusAt(hosLogs, hour(hours)))).toEqual([ON_DUTY_ID, SLEEPER_ID]);
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['a refused certification that the driver repeats', (app) => app.dispatch(driverHosOnPressCertifyCharts())],
  [
    'a refused read receipt of the phone',
    (app) =>
      app.dispatch(
        driverMessagesUpdateReadReceipt({
          driverId: demoDrivers.tom,
          lastReadMs: worldNowMs(),
          lastSeenMs: worldNowMs(),
        }),
      ),
  ],
])('nothing is left, nor told, of %s once the later one has arrived', async (_, change) => {
  const app = await startAsTom();
  await openDay(app, 1);
  let refusals = Number.POSITIVE_INFINITY;
  app.phone.http.answer = (sent) => {
    if (refusals === 0 || !/mutation BrixDriver(BatchCertify|UpdateDriverReadReceipt)/.test(sent.body))
      return app.line.send(sent);
    refusals -= 1;
    return Promise.resolve({ body: JSON.stringify({ error: 'No' }) });
  };
  change(app);
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  // The former change is tried once more before the later one.
  refusals = 1;
  change(app);
  await app.untilSent();
  expect(app.select(selectGlobalToastMessages).filter(({ icon }) => icon === 'error')).toEqual([]);
});
