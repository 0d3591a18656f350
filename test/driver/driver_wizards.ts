/** A driver with a wizard of the test's own making, on the real store before the local cloud. */

import type { Dispatchable } from '#core/store/actions.ts';
import { findStop, withJob } from '#driver/dispatch/route_rules.ts';
import { selectDriverRouteHistory } from '#driver/routes/driver_route_selectors.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardStepSample } from '#driver/wizards/mock_wizards.ts';
import { makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { dispatchRoutes } from '#local/cloud/dispatch/dispatch_routes.ts';
import { wizardLevers } from '#local/levers/wizard_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { startDriverApp } from '../apps/driver_app.ts';

export function giveWizard(driver: DemoDriver, steps: readonly WizardStepSample[]): void {
  const text = JSON.stringify({ driverSigninWizard: makeWizardChain(steps) });
  wizardLevers.setWizards({ driverId: demoDrivers[driver], text });
}

/** Ends where the wizard has first led the driver. `prepare` changes the world before the sign-in. */
export async function signInToWizard(
  driver: DemoDriver,
  steps: readonly WizardStepSample[],
  prepare?: (app: DriverApp) => void,
): Promise<DriverApp> {
  const app = await startDriverApp();
  giveWizard(driver, steps);
  prepare?.(app);
  await app.signIn(driver);
  return app;
}

const pageKeys = new Map<string, string>(Object.entries(KorvaneDriverPaths).map(([key, pattern]) => [pattern, key]));

/** The pages of the history by their keys, the step, and the alert's title. */
export function describeWizard(app: DriverApp) {
  const title = app.alert && 'title' in app.alert ? app.alert.title : undefined;
  return {
    pages: app
      .select(selectDriverRouteHistory)
      .map(({ path }) => pageKeys.get(path))
      .join(' '),
    step: app.select(selectDriverCurrentWizardNode)?.name,
    isActive: app.select(selectDriverCurrentWizardIsActive),
    alert: typeof title === 'object' ? title.id : title,
  };
}

/** Dispatches, and lets what follows in the next turns happen. */
export async function doInWizard(app: DriverApp, ...actions: readonly Dispatchable[]) {
  for (const action of actions) app.dispatch(action);
  await app.pass(10);
  return describeWizard(app);
}

export const atHome = { pages: 'home', step: undefined, isActive: false, alert: undefined };

export function inStep(step: string, pages: string) {
  return { pages, step, isActive: true, alert: undefined };
}

/** The stop brings these tasks along. */
export function giveStopTasks(dispatchJobId: number, steps: readonly WizardStepSample[]): void {
  const stop = findStop(dispatchRoutes.all(), dispatchJobId);
  if (!stop) throw new Error(`There is no stop ${dispatchJobId}`);
  const wizard = {
    uuid: `tasks-of-${dispatchJobId}`,
    wizardType: 'driverStopArrivalWizard',
    wizardTree: JSON.stringify(makeWizardChain(steps)),
  };
  dispatchRoutes.put({ ...dispatchRoutes.get(stop.route.id), ...withJob(stop.route, dispatchJobId, { wizard }) });
}
