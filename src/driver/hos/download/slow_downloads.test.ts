/** Answers that cross each other on a slow network, on the real store before the local cloud. */

import { expect, test } from 'vitest';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { WAIT_TIME_MS_AFTER_ACTION_SUCCESS } from '#connection/queues/queue_constants.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import {
  selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome,
  selectDriverHosUnsubmittedChartsCount,
  selectDriverHosUnsubmittedChartsInPastSixMonths,
} from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverHosUnsubmittedOldChartDaysRowProps } from '#driver/hos/daily_log/certification_rows_selectors.ts';
import { driverHosOperatingZoneChangedPromptShown } from '#driver/hos/prompts/operating_zone_actions.ts';
import { selectDriverHasEldData } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { demoDrivers } from '../../../../local/cloud/demo/drivers.ts';
import { demoVehicles } from '../../../../local/cloud/demo/vehicles.ts';
import { changeHours } from '../../../../local/cloud/hours/driver_hours.ts';
import { truckLevers } from '../../../../local/levers/truck_levers.ts';
import { worldNowMs } from '../../../../local/world_clock.ts';
import type { DriverApp } from '../../../../test/apps/driver_app.ts';
import { startDriverApp } from '../../../../test/apps/driver_app.ts';
import { putAppInCab } from '../../../../test/driver/cab.ts';
import { confirmVehicle } from '../../../../test/driver/driver_equipment.ts';

/** Keeps back the cloud's answers to one operation, as they were when it gave them, until the returned function is called. */
function holdAnswers({ phone }: DriverApp, operation: string): () => void {
  const { answer: send } = phone.http;
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  phone.http.answer = async (request) => {
    const answer = await send(request);
    if (request.url.endsWith(`q=${operation}`)) await released;
    return answer;
  };
  return release;
}

test('days that a download did not ask for are not uncertified, also where the flag for six months comes after it', async () => {
  const app = await startDriverApp();
  const counts = new Set<number>();
  app.store.watch((state) => void counts.add(selectDriverHosUnsubmittedChartsCount(state)));
  const releaseFlags = holdAnswers(app, queries.BrixDriverFeatures.name);
  app.startSignIn('maria');
  await app.until(selectDriverHasEldData);
  const releaseHours = holdAnswers(app, queries.BrixDriverHosEld.name);
  releaseFlags();
  await app.untilStatus(DriverAuthStatus.signedIn);
  expect([app.select(selectDriverCanHandleSixMonthsOfCarrierEdits), ...counts]).toEqual([true, 0]);

  await app.restart();
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  expect([
    ...app.select(selectDriverHosUnsubmittedChartsInPastSixMonths),
    ...app.select(selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome),
    ...app.select(selectDriverHosUnsubmittedOldChartDaysRowProps),
  ]).toEqual([]);

  const longAgoMs = worldNowMs() - 100 * MILLISECONDS_IN_DAY;
  changeHours(demoDrivers.maria, ({ hosCharts }) => ({
    hosCharts: hosCharts.filter(({ startMs, endMs }) => startMs > longAgoMs || endMs <= longAgoMs),
  }));
  releaseHours();
  await app.until((state) => selectDriverHosUnsubmittedChartsCount(state) === 1);
});

test('a crossing is not asked about again when a download from before the question arrives late', async () => {
  const vehicleId = demoVehicles.unit302;
  const app = await startDriverApp();
  await loadReverseGeolocator();
  putAppInCab(app, vehicleId);
  await app.signIn('luc');
  await confirmVehicle(app, vehicleId);
  await app.untilSent();
  await app.pass(MILLISECONDS_IN_MINUTE);

  // The download that the crossing sets off leaves the cloud before the report of the question gets there.
  app.phone.http.answer = (request) =>
    app.line.send(request, request.body.includes('PromptShownToDriver') ? { delayMs: MILLISECONDS_IN_SECOND } : {});
  const release = holdAnswers(app, queries.BrixDriverHosEld.name);
  const countQuestions = () => app.actions.filter(driverHosOperatingZoneChangedPromptShown.guard).length;
  truckLevers.crossInto({ vehicleId, region: 'northOf60' });
  await app.until(countQuestions);
  await app.untilSent();
  await app.pass(2 * WAIT_TIME_MS_AFTER_ACTION_SUCCESS);
  release();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(countQuestions()).toBe(1);
});

test('a driver who signs into a vehicle on a slow network is not told that he has lost it', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(MILLISECONDS_IN_MINUTE);
  app.phone.http.answer = (request) =>
    app.line.send(request, request.body.includes('SignInToVehicle') ? { delayMs: MILLISECONDS_IN_SECOND } : {});
  const release = holdAnswers(app, queries.BrixDriverHosEld.name);
  await confirmVehicle(app, demoVehicles.truck17);
  await app.untilSent();
  await app.pass(2 * WAIT_TIME_MS_AFTER_ACTION_SUCCESS);
  const seen = new Set<string>();
  app.store.watch((state) => void seen.add(`${selectDriverCurrentVehicleId(state)} ${selectGlobalCurrentPath(state)}`));
  release();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect([...seen]).toEqual([`${demoVehicles.truck17} ${KorvaneDriverPaths.assignments}`]);
});
