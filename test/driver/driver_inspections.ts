/** Inspections on the driver app without its screens. */

import {
  driverCertifyDvir,
  driverSetDvirFormVehicleSafety,
  driverSetDvirTarget,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverAvailableDvirTargets } from '#driver/dvirs/form/dvir_target_selectors.ts';
import type { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import { driverClickDvirHomePage } from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { startDriverApp } from '../apps/driver_app.ts';
import { confirmVehicle, untilSettled } from './driver_equipment.ts';

/** Signed in, in this vehicle, with its reports downloaded, on their list. `prepare` changes the world before that. */
export async function startOnDvirList(
  driver: DemoDriver,
  vehicleId?: number,
  prepare?: () => void,
): Promise<DriverApp> {
  const app = await startDriverApp();
  prepare?.();
  await app.signIn(driver);
  if (vehicleId) await confirmVehicle(app, vehicleId);
  await untilSettled(app);
  while (app.alert) app.press();
  app.dispatch(driverClickDvirHomePage());
  return app;
}

/** For the target at this place among the available ones. */
export async function openDvirForm(app: DriverApp, place = 0, waitMs = 1000): Promise<void> {
  const target = app.select(selectDriverAvailableDvirTargets)[place];
  if (!target) throw new Error(`There is no target ${place}`);
  app.dispatch(driverSetDvirTarget(target));
  await app.pass(waitMs);
}

export async function signDvirForm(app: DriverApp, verdict: VehicleSafety): Promise<void> {
  app.dispatch(driverSetDvirFormVehicleSafety(verdict));
  app.dispatch(driverCertifyDvir());
  await app.pass(1000);
}
