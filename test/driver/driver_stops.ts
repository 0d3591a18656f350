/** Rosa in Truck 17, who comes to the stops of her route and leaves them. */

import type { WizardStepSample } from '#driver/wizards/mock_wizards.ts';
import { demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { startDriverApp } from '../apps/driver_app.ts';
import { confirmVehicle, untilSettled } from './driver_equipment.ts';
import { giveStopTasks, giveWizard } from './driver_wizards.ts';

/** Starts with Rosa on her way to South Bend, whose tasks are `stopTasks`. */
export async function startOnRoute(
  stopTasks: readonly WizardStepSample[],
  signInTasks: readonly WizardStepSample[] = [],
  prepare?: () => void,
): Promise<DriverApp> {
  // Months count from zero, so this is 3 June, 13:00 in the time zone of the test process.
  const app = await startDriverApp({ nowMs: new Date(2024, 5, 3, 13).getTime() });
  driverAppLevers.setFlags({
    organizationId: haulage,
    flags: { hasDispatchMobileOutOfSequenceArrivalAlert: false },
  });
  // The flags, the stop's tasks and any sign-in wizard are in the cloud before the sign-in, so the
  // first download already has them.
  giveStopTasks(demoStops.southBend, stopTasks);
  if (signInTasks.length > 0) giveWizard('rosa', signInTasks);
  prepare?.();
  await app.signIn('rosa');
  // With sign-in tasks the driver is left in her wizard, without a confirmed vehicle. Otherwise
  // she takes the truck, alerts are pressed away, and she ends on the home page.
  if (signInTasks.length === 0) {
    await confirmVehicle(app, demoVehicles.truck17);
    await untilSettled(app);
    while (app.alert) app.press();
    app.dispatch(globalNavigate(KorvaneDriverPaths.home));
  }
  return app;
}

export async function comeTo(app: DriverApp, dispatchJobId: number): Promise<void> {
  // The lever acts outside the app, so the phone needs these 15 seconds of its clock to learn of
  // the arrival.
  dispatchLevers.enterStop({ dispatchJobId });
  await app.pass(15_000);
}

export async function leave(app: DriverApp, dispatchJobId: number): Promise<void> {
  // As with arrival, the phone is given 15 seconds to follow.
  dispatchLevers.leaveStop({ dispatchJobId });
  await app.pass(15_000);
}
