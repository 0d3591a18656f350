/** Each change of a day, made with the real app and compared with what the local cloud makes of it. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverHosPendingCarrierEditsForCarrierEditChart } from '#driver/hos/carrier_edits/carrier_edit_chart_selectors.ts';
import {
  driverHosCarrierEditNavigateToPendingChart,
  driverHosCarrierEditSetLogAsChecked,
} from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  driverAcceptRejectCarrierEditsIntent,
  driverHosOnPressCertifyCharts,
  driverHosUpdateChartShippingDocsOrTrailer,
  driverOnPressAddAdditionalHoursOptionSave,
  driverOnPressAddRemarkSave,
  driverOnPressDeleteRemark,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { ChartFieldEdit } from '#driver/hos/chart_changes/chart_change_types.ts';
import { selectDriverHosDailyLogRowPropsForSelectedChartDate } from '#driver/hos/daily_log/daily_log_rows_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosEditBeginExisting,
  driverHosValidateThenSubmitLogEdit,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { driverOverrideFeatures } from '#frame/feature_flags/driver_features_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { navigateToBulkCertifyHosLog } from '#navigation/navigate_to_driver_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { describeDay, editLogOnPage, fillForms, openDay, QUIET_MS } from '#test/driver/driver_app_days.ts';

const HOUR = MILLISECONDS_IN_HOUR;
interface Change {
  readonly driver: DemoDriver;
  readonly daysAgo: number;
  readonly nowMs?: number;
  readonly make: (app: DriverApp, day: HosChartDetail) => Promise<void> | void;
  /** What `describeDay` must give. */
  readonly expected: object;
}

const setField = (type: ChartFieldEdit['type'], newValue: string) => (app: DriverApp) =>
  app.dispatch(
    driverHosUpdateChartShippingDocsOrTrailer({
      type,
      newValue,
      driverId: app.select(selectDriverCurrentDriverId) ?? 0,
      isAuto: false,
    }),
  );

/** From an hour of the day to another, or to the last instant that the picker allows. */
const editHours =
  (fromHour: number, toHour: number | 'end', dutyStatusId: DutyStatusId) => (app: DriverApp, day: HosChartDetail) => {
    const startMs = day.startMs + fromHour * HOUR;
    const endMs = toHour === 'end' ? Math.min(day.endMs - 1, app.phone.clock.nowMs()) : day.startMs + toHour * HOUR;
    return editLogOnPage(app, { startMs, endMs }, dutyStatusId);
  };

function addRemark(app: DriverApp, day: HosChartDetail): void {
  fillForms(app, { 'driverAddRemark.remark': 'Fog', 'driverAddRemark.timeMs': day.startMs + HOUR });
  app.dispatch(driverOnPressAddRemarkSave());
}

function enterStatus(app: DriverApp, dutyStatus: DutyStatusId): void {
  const logAtMs = app.phone.clock.nowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus }));
}

function certifyAll(app: DriverApp): void {
  app.dispatch(navigateToBulkCertifyHosLog());
  app.dispatch(driverHosOnPressCertifyCharts());
}

const afterClocksWentForward = Date.UTC(2024, 2, 11, 20);
const afterClocksWentBack = Date.UTC(2024, 10, 4, 20);
const withLogs = (part: string) => ({ logs: expect.stringContaining(part) });

const changes: Readonly<Record<string, Change>> = {
  'a trailer, saved and certified again': {
    driver: 'maria',
    daysAgo: 1,
    make: setField('trailer', 'T9'),
    expected: { trailerName: 'T9', submitted: true },
  },
  'shipping ids on a day of 25 hours from noon': {
    driver: 'noah',
    daysAgo: 2,
    nowMs: afterClocksWentBack,
    make: setField('shippingIds', 'A, B'),
    expected: { shippingDocs: 'A, B', submitted: true },
  },
  'a remark': {
    driver: 'tom',
    daysAgo: 1,
    make: addRemark,
    expected: { remarks: ['Fog'] },
  },
  'a day that the driver certifies, and then adds a remark to': {
    driver: 'tom',
    daysAgo: 2,
    make(app, day) {
      app.dispatch(driverHosOnPressCertifyCharts());
      addRemark(app, day);
    },
    expected: { remarks: ['Fog'], submitted: false },
  },
  'today, certified before the driver goes on': {
    driver: 'tom',
    daysAgo: 0,
    async make(app) {
      app.dispatch(driverHosOnPressCertifyCharts());
      await app.pass(MILLISECONDS_IN_SECOND);
      enterStatus(app, SLEEPER_ID);
    },
    expected: { submitted: false },
  },
  'an edit up to now of a day that is certified already': {
    driver: 'maria',
    daysAgo: 0,
    async make(app, day) {
      app.dispatch(driverHosOnPressCertifyCharts());
      await app.pass(MILLISECONDS_IN_SECOND);
      await editHours(11, 'end', ON_DUTY_ID)(app, day);
    },
    expected: { logs: 'OFF 0:00, ON 11:00', submitted: true },
  },
  'a remark that is deleted': {
    driver: 'sam',
    daysAgo: 4,
    make(app, { remarks: [remark] }) {
      app.dispatch(driverOnPressDeleteRemark({ driverId: demoDrivers.sam, remarkId: remark?.id ?? 0 }));
      app.press('reusable-prompt-deleteRemark');
    },
    expected: { remarks: [] },
  },
  'additional hours': {
    driver: 'luc',
    daysAgo: 2,
    make: (app) => app.dispatch(driverOnPressAddAdditionalHoursOptionSave({ additionalHoursOption: 2 })),
    expected: { additionalHoursOption: 2 },
  },
  'the certification of a day': {
    driver: 'tom',
    daysAgo: 2,
    make: (app) => app.dispatch(driverHosOnPressCertifyCharts()),
    expected: { submitted: true, uncertifiedDays: 3 },
  },
  'that of all days': {
    driver: 'tom',
    daysAgo: 2,
    make: certifyAll,
    expected: { submitted: true, uncertifiedDays: 1 },
  },
  'that of all days, one by one': {
    driver: 'tom',
    daysAgo: 2,
    make(app) {
      app.dispatch(driverOverrideFeatures({ useBulkCertifyDriverHosChartsEndpoint: false }));
      certifyAll(app);
    },
    expected: { submitted: true, uncertifiedDays: 1 },
  },
  "the carrier's edits, one of them rejected": {
    driver: 'tom',
    daysAgo: 4,
    make(app, day) {
      const [rejected] = app.select(selectDriverHosPendingCarrierEditsForCarrierEditChart);
      app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
      app.dispatch(driverHosCarrierEditSetLogAsChecked({ logMs: rejected?.startMs ?? 0, checked: false }));
      app.dispatch(driverAcceptRejectCarrierEditsIntent());
    },
    expected: { edits: 0, submitted: true },
  },
  'an edit of a certified day': {
    driver: 'maria',
    daysAgo: 1,
    make: editHours(20, 21, ON_DUTY_ID),
    expected: { ...withLogs('ON 20:00, OFF 21:00'), submitted: true, uncertifiedDays: 1 },
  },
  'an edit over recorded driving': {
    driver: 'tom',
    daysAgo: 2,
    make: editHours(2, 20, SLEEPER_ID),
    expected: { logs: expect.stringMatching(/^OFF 0:00, SB 2:00, (D \S+ SB \S+ ){4}OFF 20:00$/) },
  },
  'an edit of a whole day of 23 hours': {
    driver: 'maria',
    daysAgo: 1,
    nowMs: afterClocksWentForward,
    make: editHours(0, 'end', SLEEPER_ID),
    expected: { ...withLogs('SB 0:00'), submitted: true, uncertifiedDays: 1 },
  },
  'an edit of the 25th hour of a day from noon': {
    driver: 'noah',
    daysAgo: 2,
    nowMs: afterClocksWentBack,
    make: editHours(24, 'end', ON_DUTY_ID),
    expected: { ...withLogs('ON 24:00'), submitted: true, uncertifiedDays: 1 },
  },
  'an edit up to now': {
    driver: 'maria',
    daysAgo: 0,
    make: editHours(11, 'end', ON_DUTY_ID),
    expected: { logs: 'OFF 0:00, ON 11:00' },
  },
};

test.each(Object.entries(changes))('%s survives a restart and a download, and arrives', async (_, change) => {
  const app = await startDriverApp(change.nowMs ? { nowMs: change.nowMs } : {});
  await app.signIn(change.driver);
  const day = await openDay(app, change.daysAgo);
  const onPhone = () => describeDay(app.select(selectDriverHosLogsStateForViewingDriver), day);
  const inCloud = () => describeDay(hoursOf(demoDrivers[change.driver]), day);
  const before = inCloud();

  app.goOffline();
  await change.make(app, day);
  await app.pass(MILLISECONDS_IN_SECOND);
  const made = onPhone();
  expect(made).toMatchObject(change.expected);
  expect(made).not.toEqual(before);
  await app.restart();
  expect(onPhone()).toEqual(made);

  // A download comes before the change has gone up.
  await app.kill();
  await app.pass(MILLISECONDS_IN_SECOND);
  app.swallows = globalMutate.guard;
  app.goOnline();
  await app.start();
  await app.until(() => app.actions.some(driverReplaceHosEldState.guard));
  expect([onPhone(), inCloud()]).toEqual([made, before]);

  await app.restart();
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(inCloud()).toMatchObject({ ...change.expected, logs: made.logs });
  expect(onPhone()).toEqual(inCloud());
});

test.each(Object.entries(changes))('%s stays on the screen while it goes up and comes back', async (_, change) => {
  const app = await startDriverApp(change.nowMs ? { nowMs: change.nowMs } : {});
  await app.signIn(change.driver);
  const day = await openDay(app, change.daysAgo);
  await app.pass(QUIET_MS);
  // Each part of it arrives on its own, and each sets off a download at once.
  app.phone.http.answer = (request) => app.line.send(request, { delayMs: 300 });
  await change.make(app, day);
  await app.pass(100);
  const seen = new Set<string>();
  const look = (state: RootState) => {
    const shown = describeDay(selectDriverHosLogsStateForViewingDriver(state), day);
    seen.add(JSON.stringify(shown, Object.keys(change.expected)));
  };
  look(app.store.getState());
  app.store.watch(look);
  await app.pass(QUIET_MS);
  expect([...seen]).toHaveLength(1);
});

test('an edit of the running status ends now, not with its row, which lasts to the next full minute', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await openDay(app, 0);
  const row = app.select(selectDriverHosDailyLogRowPropsForSelectedChartDate)?.at(-1);
  if (!row) throw new Error('Today has no logs.');
  expect(row.endTimeMs).toBeGreaterThan(app.phone.clock.nowMs() + QUIET_MS);
  app.dispatch(driverHosEditBeginExisting({ ...row, dutyStatusId: SLEEPER_ID, remarks: ['Forgot it'] }));
  app.dispatch(driverHosValidateThenSubmitLogEdit());
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(SLEEPER_ID);

  const current = app.select(selectDriverHosCurrentHosLog);
  const logAtMs = app.phone.clock.nowMs();
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus: OFF_DUTY_ID }));
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect([app.select(selectDriverHosCurrentDutyStatusId), hoursOf(demoDrivers.tom).hosLogs.at(-1)?.dutyStatus]).toEqual(
    [OFF_DUTY_ID, OFF_DUTY_ID],
  );
});

test('what a driver changes without a network outlives a phone that dies at once', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(QUIET_MS);
  app.goOffline();
  // The second one waits behind the first.
  for (const dutyStatus of [SLEEPER_ID, OFF_DUTY_ID]) {
    const logAtMs = worldNowMs();
    const current = app.select(selectDriverHosCurrentHosLog);
    app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus }));
    await app.pass(200);
    await app.kill();
    await app.start();
    expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(dutyStatus);
    await app.pass(QUIET_MS);
  }
  app.goOnline();
  await app.untilSent();
  expect(hoursOf(demoDrivers.tom).hosLogs.slice(-2)).toMatchObject([
    { dutyStatus: SLEEPER_ID },
    { dutyStatus: OFF_DUTY_ID },
  ]);
});
