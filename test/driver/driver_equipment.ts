/** What a driver does about his vehicle and trailers, for tests on `startDriverApp`. */

import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import type { QueueId } from '#connection/queues/queue_constants.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverPressTrailer } from '#driver/trailers/driver_trailer_selection_actions.ts';
import { selectDriverTrailersResults } from '#driver/trailers/driver_trailers_selectors.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import {
  driverClaimDespiteMutex,
  driverConfirmPendingVehicle,
  driverPickVehicle,
} from '#driver/vehicles/vehicle_pages_actions.ts';
import { navigateToTrailerPickerPage, navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '../apps/driver_app.ts';

/** Picks the vehicle from the list, and confirms. */
export async function confirmVehicle(app: DriverApp, vehicleId: number): Promise<void> {
  app.dispatch(navigateToVehiclePicker());
  app.dispatch(driverPickVehicle(vehicleId));
  app.dispatch(driverConfirmPendingVehicle());
  await app.pass(10);
}

/** The same, and claims it anyway where another driver holds it. */
export async function claimVehicle(app: DriverApp, vehicleId: number): Promise<void> {
  await confirmVehicle(app, vehicleId);
  if (app.select(selectGlobalCurrentPath) !== makeMutexWarningPath('vehicle')) return;
  app.dispatch(driverClaimDespiteMutex('vehicle'));
  await app.pass(10);
}

export function trailerNamed(app: DriverApp, name: string): DriverTrailerResult {
  const result = app.select(selectDriverTrailersResults).find(({ trailer }) => trailer.name === name);
  if (!result) throw new Error(`The phone knows no trailer "${name}"`);
  return result;
}

/** On the picker's page, which the press closes. */
export function pressTrailer(app: DriverApp, name: string): void {
  app.dispatch(navigateToTrailerPickerPage());
  app.dispatch(driverPressTrailer(trailerNamed(app, name)));
}

export function queuedMutations(app: DriverApp, queueId: QueueId): readonly string[] {
  return (app.select(selectGlobalPendingActionsQueuesMap)[queueId] ?? []).map(({ mutation }) => mutation.mutation);
}

/** Until all is sent, and the phone shows what the cloud answers instead of its own changes. */
export async function untilSettled(app: DriverApp): Promise<void> {
  await app.untilSent();
  await app.pass(10 * MILLISECONDS_IN_SECOND);
}
