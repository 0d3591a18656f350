/** Answers that cross each other on a slow network, on the real store before the local cloud. */

import { expect, test } from 'vitest';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { globalError } from '#core/store/global_actions.ts';
import {
  MILLISECONDS_IN_DAY,
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
} from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHosExemptionClaimEventsForViewingDriver } from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import { driverHosAddShippingDocsToTodaysChartForAllDrivers } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverHosUnsubmittedChartCivilDatesNotDisplayedOnHosHome,
  selectDriverHosUnsubmittedChartsCount,
  selectDriverHosUnsubmittedChartsInPastSixMonths,
} from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverHosUnsubmittedOldChartDaysRowProps } from '#driver/hos/daily_log/certification_rows_selectors.ts';
import {
  driverHosExemptionsSelectExemption,
  driverHosExemptionsToggleExemption,
} from '#driver/hos/exemptions/exemptions_actions.ts';
import { driverHosOperatingZoneChangedPromptShown } from '#driver/hos/prompts/operating_zone_actions.ts';
import { selectDriverHasEldData } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';
import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { changeHours, hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { putAppInCab } from '#test/driver/cab.ts';
import { fillForms, openDay } from '#test/driver/driver_app_days.ts';
import { confirmVehicle } from '#test/driver/driver_equipment.ts';

/**
 * Keeps back the cloud's answers to one operation, as they were when it gave them, until the returned function is
 * called.
 */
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
  // A place out of the truck's reach is believed when it has been there for as long as a stop takes.
  await app.until(countQuestions, 10 * MILLISECONDS_IN_MINUTE);
  await app.untilSent();
  await app.pass(10 * MILLISECONDS_IN_SECOND);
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
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  const seen = new Set<string>();
  app.store.watch((state) => void seen.add(`${selectDriverCurrentVehicleId(state)} ${selectGlobalCurrentPath(state)}`));
  release();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect([...seen]).toEqual([`${demoVehicles.truck17} ${KorvaneDriverPaths.assignments}`]);
});

test.each([
  ['', (app: DriverApp) => app.pass(8 * MILLISECONDS_IN_SECOND)],
  [', also after a restart', (app: DriverApp) => app.restart()],
])('an exemption is withdrawn that no download has shown yet%s, and does not come back', async (_, wait) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const day = await openDay(app, 1);
  await app.pass(MILLISECONDS_IN_MINUTE);
  const release = holdAnswers(app, queries.BrixDriverHosEld.name);
  const toggle = (hasClaimed: boolean) => {
    // As the day's page offers it.
    const [claim] = app.select(selectDriverHosExemptionClaimEventsForViewingDriver);
    app.dispatch(
      driverHosExemptionsSelectExemption({
        selectedExemption: ExemptionTypeAdverseWeather,
        claimedForMs: claim?.appliesAtMs,
        hasClaimed,
      }),
    );
    app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Snow' }));
  };
  fillForms(app, { 'driverHosExemptionsClaim.applyForTimeMs': day.startMs + MILLISECONDS_IN_HOUR });
  toggle(false);
  await app.untilSent();
  const countOpen = (claims: readonly ExemptionClaimEvent[]) =>
    claims.filter(({ clientDeletedAtMs }) => !clientDeletedAtMs).length;
  const countInCloud = () => countOpen(hoursOf(demoDrivers.maria).exemptionClaimEvents);
  expect(countInCloud()).toBe(1);
  await wait(app);
  await openDay(app, 1);
  toggle(true);
  app.press('reusable-verb-proceed');
  const counted = new Set<number>();
  app.store.watch((state) => void counted.add(countOpen(selectDriverHosExemptionClaimEventsForViewingDriver(state))));
  await app.untilSent();
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  release();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(countInCloud()).toBe(0);
  expect([...counted]).toEqual([0]);
  expect(app.actions.filter(globalError.guard)).toEqual([]);
});

test('shipping ids join those that no download has shown yet', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(MILLISECONDS_IN_MINUTE);
  const release = holdAnswers(app, queries.BrixDriverHosEld.name);
  const add = (id: string) =>
    app.dispatch(driverHosAddShippingDocsToTodaysChartForAllDrivers({ newShippingDocs: [id] }));
  // This one sets off the download that the others are missing in.
  changeHours(demoDrivers.maria, ({ hosCharts }) => ({
    hosCharts: hosCharts.map((chart, index) => (index === 0 ? { ...chart, trailerName: 'T7' } : chart)),
  }));
  await app.pass(MILLISECONDS_IN_SECOND);
  add('BOL-1');
  await app.untilSent();
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  release();
  const releaseNext = holdAnswers(app, queries.BrixDriverHosEld.name);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  add('BOL-2');
  await app.untilSent();
  releaseNext();
  await app.pass(MILLISECONDS_IN_MINUTE);
  const today = hoursOf(demoDrivers.maria).hosCharts.at(-1)?.shippingDocs;
  expect(today).toMatch(/BOL-1.*BOL-2/);
  expect(app.select(selectDriverHosChartDetailForToday)?.shippingDocs).toBe(today);
});
