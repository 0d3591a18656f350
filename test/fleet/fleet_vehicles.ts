/** A vehicle's sheet, in the fleet app without its screens. */

import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { selectFleetVehicleShowDevice } from '#fleet/map/replay/vehicle_show_selectors.ts';
import type { FleetApp } from '../apps/fleet_app.ts';
import { startFleetApp } from '../apps/fleet_app.ts';

export async function startAtVehicle(id: number): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn('ines');
  await openVehicle(app, id);
  return app;
}

export async function openVehicle(app: FleetApp, id: number): Promise<void> {
  app.dispatch(fleetNavigateToVehicleShow({ id, source: 'list' }));
  await app.until((state) => selectFleetVehicleShowDevice(state)?.id === id);
  await app.pass(MILLISECONDS_IN_SECOND);
}

/** The title of each toast since the app's start: its key, or its text where it has none. */
export function toastTitlesOf(app: FleetApp): readonly string[] {
  return app.actions
    .filter(globalCreateToastMessage.guard)
    .map(({ payload: { title } }) => (typeof title === 'string' ? title : title.id));
}

/** The variables with which an operation is sent from now on. */
export function listenFor(app: FleetApp, operation: string): readonly unknown[] {
  const sent: unknown[] = [];
  app.phone.http.answer = (request) => {
    if (request.body.includes(`mutation ${operation}(`)) sent.push(JSON.parse(request.body).variables);
    return app.line.send(request);
  };
  return sent;
}
