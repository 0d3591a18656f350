import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverPressVehiclePickerDone } from '#driver/vehicles/vehicle_pages_actions.ts';
import type { WizardStepSample } from '#driver/wizards/mock_wizards.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { claimVehicle } from '#test/driver/driver_equipment.ts';
import { giveWizard } from '#test/driver/driver_wizards.ts';

test.each([
  ['at once', 5, 20],
  ['later, where her hours take longer than her sign-in', 30, 5000],
])(
  'a driver who was at the wheel when the session ended, and is back after her co-driver, drives on: %s',
  async (_, seconds, hoursMs) => {
    const app = await startDriverApp();
    await app.signIn('maria');
    await claimVehicle(app, demoVehicles.truck22);
    await app.addCoDriver('tom');
    await app.pass(15 * MILLISECONDS_IN_SECOND);
    endSession(lastSessionOf(app.line.id));
    app.phone.http.answer = (request) =>
      app.line.send(request, { delayMs: request.body.includes('query BrixDriverHos') ? hoursMs : 20 });
    app.startCoDriverSignIn('tom');
    await app.until(() => app.alertButtons.has('auth-label-signIn'));
    await app.pass(seconds * MILLISECONDS_IN_SECOND);
    app.press('auth-label-signIn');
    app.startCoDriverSignIn('maria');
    await app.pass(2 * MILLISECONDS_IN_MINUTE);
    const seats = [demoDrivers.maria, demoDrivers.tom].map((id) => openSessionOf(id)?.isPassenger);
    expect([...seats, app.alert]).toEqual([false, true, undefined]);
  },
);

test.each<[string, WizardStepSample[]]>([
  ['at once', []],
  ['after a wizard that names the truck', [{ name: 'selectVehicle', requisiteCondition: 'hasVehicle' }]],
  ['after a wizard that doesn’t', [{ name: 'goOnDuty' }]],
])(
  'a passenger who signs in alone, on a phone that knows nothing of the team, is asked for the truck %s',
  async (_, steps) => {
    const app = await startDriverApp();
    await app.signIn('maria');
    await claimVehicle(app, demoVehicles.truck22);
    await app.addCoDriver('tom');
    await app.pass(15 * MILLISECONDS_IN_SECOND);
    await app.kill();
    app.phone.storage.disk.clear();
    if (steps.length > 0) giveWizard('tom', steps);
    await app.start();
    await app.signIn('tom');
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    if (steps[0]?.name === 'selectVehicle') app.dispatch(driverPressVehiclePickerDone());
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehicleConfirm);
    await claimVehicle(app, demoVehicles.truck22);
    await app.untilSent();
    expect(openSessionOf(demoDrivers.tom)).toMatchObject({ vehicleId: demoVehicles.truck22, isPassenger: false });
  },
);
