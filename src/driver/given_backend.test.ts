/*
 * Plays one working day of a driver through the whole app against a given backend: sign-in,
 * vehicle, inspection, a stop, a receipt, a certified day and sign-out. The steps depend on each
 * other and run in this order, and the local cloud is read to see what arrived. The import without
 * bindings stands first because modules are evaluated in the order of their imports.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  driverDispatchRouteManualEventSubmitted,
  driverDispatchRouteManualEventTimeSet,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { selectDriverDispatchRoutesAll } from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import { driverClickDvirHomePage } from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import { driverHosOnPressCertifyCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { dispatchRoutes } from '#local/cloud/dispatch/dispatch_routes.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { pushRegistrations } from '#local/cloud/push_messages.ts';
import { navigateToDriverDispatchRouteManualEventPage } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { meetGivenBackend } from '#test/apps/given_backend.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';
import { openDvirForm, signDvirForm } from '#test/driver/driver_inspections.ts';
import { receivedPhotos, submitReceipt } from '#test/driver/driver_paperwork.ts';
import { choose, logOf } from '#test/driver/hours_of_drivers.ts';

test('a driver’s day on a route', async () => {
  // Months count from zero, so this is 3 June at 13:00 local time.
  const app = await startDriverApp({ nowMs: new Date(2024, 5, 3, 13).getTime() });
  const backend = meetGivenBackend(app, 'BrixDriverDispatchRoutes');
  await app.signIn('rosa');
  // The manual arrival below names a route, so the test waits until the app has loaded some.
  await app.until((state) => selectDriverDispatchRoutesAll(state).length > 0);
  await claimVehicle(app, demoVehicles.truck22);
  choose(app, ON_DUTY_ID);
  await untilSettled(app);

  app.dispatch(driverClickDvirHomePage());
  await openDvirForm(app);
  await signDvirForm(app, VehicleSafety.safe);

  // One minute in the past, and kept in a variable because the cloud's history must show exactly
  // this time at the end.
  const arrivedMs = now() - MILLISECONDS_IN_MINUTE;
  app.dispatch(navigateToDriverDispatchRouteManualEventPage(demoRoutes.live, demoStops.southBend));
  app.dispatch(driverDispatchRouteManualEventTimeSet({ manualArrivalTimeMs: arrivedMs }));
  app.dispatch(driverDispatchRouteManualEventSubmitted({ eventType: 'driverArrival' }));
  app.dispatch(globalPopNavigation());
  await submitReceipt(app, ['pump']);
  await untilSettled(app);
  // Changed in the cloud and not through the app, so the wait below passes only once the app has
  // fetched the new notes.
  dispatchRoutes.change(demoRoutes.live, { notes: 'Dock 4 is closed' });
  await app.until((state) => selectDriverDispatchRoutesAll(state).some(({ notes }) => notes === 'Dock 4 is closed'));

  const yesterday = await openDay(app, 1);
  // The certification is made offline and a minute goes by before the line returns, so it must
  // outlast the gap to reach the cloud.
  app.goOffline();
  app.dispatch(driverHosOnPressCertifyCharts());
  await app.pass(MILLISECONDS_IN_MINUTE);
  app.goOnline();
  await untilSettled(app);
  // If the cloud has no chart with this start, inCloud is undefined and the expectation fails as
  // well.
  const inCloud = hoursOf(demoDrivers.rosa).hosCharts.find(({ startMs }) => startMs === yesterday.startMs);
  expect(inCloud?.submitted).toBe(true);

  expect(logOf(app, 'rosa')).toBe('ON 0');
  await app.signOut();
  // Everything must have left the app before the records of the backend and the cloud are
  // compared.
  await app.untilSent();
  expect(backend.refused).toEqual([]);
  // Proves that the backend did give answers the app couldn't read, and that the day succeeded in
  // spite of them.
  expect(backend.unreadableAnswers).toBeGreaterThan(0);
  expect(dispatchRoutes.get(demoRoutes.live).history).toContainEqual(
    expect.objectContaining({ kind: 'driverArrival', atMs: arrivedMs }),
  );
  expect(receivedPhotos('rosa')).toEqual([['pump']]);
  // After signing out, no registration for push messages may be left.
  expect(pushRegistrations.all()).toEqual([]);
});
