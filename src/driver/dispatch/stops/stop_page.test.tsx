/*
 * Checks that a stop's task can be opened by hand from the stop's page. The test first brings the
 * app's store to the stop, closes what is open and goes to the page's path, and only then renders
 * the page on that same store, so the click acts on the state that those steps have left.
 */
import '#test/apps/as_driver_app.ts';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { DriverDispatchJobDetailsPageComponent } from '#driver/dispatch/stops/driver_dispatch_job_details_page_component.tsx';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { comeTo, startOnRoute } from '#test/driver/driver_stops.ts';
import { describeWizard, giveStopTasks } from '#test/driver/driver_wizards.ts';

test('the task that waits at the last stop of a route opens from the stop’s page', async () => {
  const { toledo } = demoStops;
  const delivery = { name: 'submitDocument', documentTemplateName: 'Proof of delivery' };
  const app = await startOnRoute([], [], () => giveStopTasks(toledo, [delivery]));
  await comeTo(app, toledo);
  app.press('reusable-verb-close');
  const place = { dispatchRouteId: demoRoutes.live, dispatchJobId: toledo };
  // The page is rendered without props, so the store has to know the route and the stop
  // beforehand.
  app.dispatch(globalNavigate(makePath(KorvaneDriverPaths.dispatchJob, place)));
  await app.pass(0);
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <DriverDispatchJobDetailsPageComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  fireEvent.click(screen.getByTestId('driver-stop-task-0'));
  await app.pass(10);
  // Compared together, so that a failure shows both whether an alert came up instead and whether
  // the wizard is active.
  expect([app.alert, describeWizard(app).isActive]).toEqual([undefined, true]);
});
