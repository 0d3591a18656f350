/*
 * Runs the driver app against the local demo cloud to check that a signed day keeps its entries
 * when the timezone or the start hour of days changes. Each case enters a remark and a trailer,
 * certifies the day, and then adds a second remark offline while the settings change in the cloud.
 * Once the app is online again, the day must have lost its signature but nothing else, and signing
 * it again must work. The helpers share the day that is open in the app, so their order matters.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  driverHosOnPressCertifyCharts,
  driverHosUpdateChartShippingDocsOrTrailer,
  driverOnPressAddRemarkSave,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { dateOfChart } from '#driver/hos/days/charts_in_place.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import type { HoursSettings } from '#local/cloud/hours/hours_settings.ts';
import { changeHoursSettings } from '#local/cloud/hours/hours_settings.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { fillForms, openDay, QUIET_MS } from '#test/driver/driver_app_days.ts';

const DAYS_AGO = 3;

/**
 * The action names no day, so the day must have been opened before, which enterRemark does.
 */
async function enterTrailer(app: DriverApp, newValue: string): Promise<void> {
  const driverId = app.select(selectDriverCurrentDriverId) ?? 0;
  app.dispatch(driverHosUpdateChartShippingDocsOrTrailer({ type: 'trailer', newValue, driverId, isAuto: false }));
  await app.untilSent();
  await app.pass(QUIET_MS);
}

/**
 * It doesn't wait for sending, so it can also be called while the app is offline.
 */
async function enterRemark(app: DriverApp, remark: string): Promise<void> {
  const { startMs } = await openDay(app, DAYS_AGO);
  // The remark lies half an hour into the day as it starts now. When midnight moves to the west by
  // an hour or more, that time falls before the new start, yet the remark must stay with its date.
  fillForms(app, { 'driverAddRemark.remark': remark, 'driverAddRemark.timeMs': startMs + 30 * MILLISECONDS_IN_MINUTE });
  app.dispatch(driverOnPressAddRemarkSave());
}

async function certify(app: DriverApp): Promise<void> {
  await openDay(app, DAYS_AGO);
  app.dispatch(driverHosOnPressCertifyCharts());
  await app.untilSent();
  await app.pass(QUIET_MS);
}

/**
 * Each row gives the words for the title, the demo driver and the settings that change. Two rows
 * move midnight by zone, two move the start hour by twelve.
 */
const moves: readonly [string, DemoDriver, Partial<HoursSettings>][] = [
  ['to the east', 'tom', { timezone: 'America/New_York' }],
  ['to the west', 'tom', { timezone: 'America/Los_Angeles' }],
  ['from noon to midnight', 'noah', { eldDayStartHour: 0 }],
  ['from midnight to noon', 'tom', { eldDayStartHour: 12 }],
];

test.each(moves)('a day that moves %s keeps what was entered and signed, and can be signed again', async (...move) => {
  const [, driver, settings] = move;
  const app = await startDriverApp();
  await app.signIn(driver);
  await enterRemark(app, 'Fog');
  await enterTrailer(app, 'T9');
  await certify(app);

  // The date is taken before the move because startMs changes with the settings and the date
  // doesn't.
  const date = app.select(selectDriverHosChartDetailForSelectedChartDate)?.civilDate;
  const read = () => {
    const { submitted, trailerName, remarks, Alerts } =
      app.select(selectDriverHosChartDetailForSelectedChartDate) ?? {};
    // The charts of that date are counted both in the app and in the cloud. A list of one value
    // also proves that the move left no second chart for the date.
    const charts = [app.select(selectDriverHosLogsStateForViewingDriver), hoursOf(demoDrivers[driver])].map((hours) =>
      hours?.hosCharts.filter((chart) => date && dateOfChart(chart).equals(date)).map((chart) => chart.submitted),
    );
    const isMissingCertification = Alerts?.some(({ Type }) => Type === AlertTypes.UNSUBMITTED_LOGS);
    return [submitted, !isMissingCertification, trailerName, remarks?.map(({ notes }) => notes), ...charts];
  };
  const signed = [true, true, 'T9', ['Fog'], [true], [true]];
  expect(read()).toEqual(signed);

  app.goOffline();
  // This remark is queued with the old start of the day and reaches the cloud only after the
  // settings have changed.
  await enterRemark(app, 'Rain');
  changeHoursSettings(demoDrivers[driver], settings);
  app.goOnline();
  await app.untilSent();
  await app.pass(QUIET_MS);
  await openDay(app, DAYS_AGO);
  // The signature is gone on both sides and the alert is back, while the trailer and both remarks
  // remain.
  expect(read()).toEqual([false, false, 'T9', ['Fog', 'Rain'], [false], [false]]);
  await certify(app);
  expect(read()).toEqual([true, true, 'T9', ['Fog', 'Rain'], [true], [true]]);
});
