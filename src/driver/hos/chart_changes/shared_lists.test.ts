/** The lists of a day that another phone or the office has changed, while this phone had no network. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverHosUpdateChartShippingDocsOrTrailer } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { changeChart } from '#local/cloud/hours/charts.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { openDay } from '#test/driver/driver_app_days.ts';

test.each([
  ['an addition', ['A, B, C'], 'A, B, X', 'A, B, X, C'],
  ['a removal', ['B'], 'A, B, X', 'B, X'],
  ['two edits', ['A, B, C', 'B, C, D'], 'A, B, X', 'B, X, C, D'],
  ['an id that both have added', ['A, B, C'], 'A, B, C', 'A, B, C'],
  ['what the office has removed', ['A, B, C'], 'B', 'B, C'],
  ['an edit of a text that nobody else has changed', ['C;B'], 'A, B', 'C;B'],
])('%s made offline leaves what others have changed', async (_, edits, others, expected) => {
  const driverId = demoDrivers.tom;
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(15_000);
  const { startMs } = await openDay(app, 1);
  const setByOthers = (text: string) =>
    changeChart(driverId, startMs, (chart) => ({ ...chart, shippingDocs: text, trailerName: text }));
  setByOthers('A, B');
  await app.until((state) => selectDriverHosChartDetailForSelectedChartDate(state)?.trailerName === 'A, B');
  app.goOffline();
  for (const newValue of edits) {
    for (const type of ['shippingIds', 'trailer'] as const)
      app.dispatch(driverHosUpdateChartShippingDocsOrTrailer({ type, newValue, driverId, isAuto: false }));
    await app.pass(MILLISECONDS_IN_MINUTE);
  }
  setByOthers(others);
  await app.restart();
  app.goOnline();
  await app.untilSent();
  await app.pass(15_000);
  await openDay(app, 1);
  const inCloud = hoursOf(driverId).hosCharts.find((chart) => chart.startMs === startMs);
  const onPhone = app.select(selectDriverHosChartDetailForSelectedChartDate);
  expect([inCloud?.shippingDocs, inCloud?.trailerName, onPhone?.shippingDocs, onPhone?.trailerName]).toEqual(
    Array(4).fill(expected),
  );
});

test('an id whose own edit was refused for good goes with the next edit, which shows it too', async () => {
  const driverId = demoDrivers.tom;
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(15_000);
  const { startMs } = await openDay(app, 1);
  changeChart(driverId, startMs, (chart) => ({ ...chart, shippingDocs: 'A' }));
  await app.until((state) => selectDriverHosChartDetailForSelectedChartDate(state)?.shippingDocs === 'A');
  const enter = (newValue: string) =>
    app.dispatch(driverHosUpdateChartShippingDocsOrTrailer({ type: 'shippingIds', newValue, driverId, isAuto: false }));
  app.phone.http.answer = (request) =>
    request.body.includes('mutation BrixDriverHosChartsActions') && !/A, (B, )?C/.test(request.body)
      ? Promise.resolve({ body: JSON.stringify({ error: 'No' }) })
      : app.line.send(request);
  enter('A, B');
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  enter('A, B, C');
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  const inCloud = hoursOf(driverId).hosCharts.find((chart) => chart.startMs === startMs);
  const onPhone = app.select(selectDriverHosChartDetailForSelectedChartDate);
  expect([inCloud?.shippingDocs, onPhone?.shippingDocs]).toEqual(['A, B, C', 'A, B, C']);
});
