/** An installer at work, in the fleet app without its screens. */

import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  fleetInstallerEnterInstallFlow,
  fleetInstallerExperienceSetSerial,
  fleetInstallerNavigateToInitialTargetMainForm,
  fleetInstallerOnWelcomeScreenNext,
  fleetInstallerSelectInstall,
  fleetInstallerSubmitSerialForActivation,
  fleetInstallerToggleTargetDevice,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerCurrentInstall } from '#fleet/installer/installer_selectors.ts';
import type { IndividualInstallState } from '#fleet/installer/installer_state.ts';
import type { DeviceType } from '#fleet/installer/installer_types.ts';
import type { BoxTraits } from '#local/cloud/demo/shipments.ts';
import { shipGatewayBox } from '#local/cloud/demo/shipments.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToInstallerActivateGatewayPage } from '#navigation/navigate_to_fleet_actions.ts';
import type { FleetApp } from '../apps/fleet_app.ts';
import { startFleetApp } from '../apps/fleet_app.ts';
import { toastTitlesOf } from './fleet_vehicles.ts';

/** The fleet app of an installer who has signed in, on his list of installs. */
export async function startInstaller(user: DemoUser = 'igor'): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn(user);
  await perform(app, fleetInstallerOnWelcomeScreenNext(), fleetInstallerEnterInstallFlow());
  return app;
}

/** Dispatches the actions one after the other, each with time for what follows from it. */
export async function perform(app: FleetApp, ...actions: readonly Dispatchable[]): Promise<void> {
  for (const action of actions) {
    app.dispatch(action);
    await app.pass(MILLISECONDS_IN_SECOND);
  }
}

/** Goes from the list of installs to the first form of a new one. */
export async function beginInstall(app: FleetApp, ...targets: readonly DeviceType[]): Promise<void> {
  await perform(app, fleetInstallerSelectInstall(undefined), ...targets.map(fleetInstallerToggleTargetDevice));
  await perform(app, fleetInstallerNavigateToInitialTargetMainForm());
}

/** Enters a serial and submits it, from the gateway's form. Doesn't wait for the outcome. */
export function submitSerial(app: FleetApp, serial: string): void {
  app.dispatch(navigateToInstallerActivateGatewayPage());
  app.dispatch(fleetInstallerExperienceSetSerial(serial));
  app.dispatch(fleetInstallerSubmitSerialForActivation());
}

/** Takes a new install up to the form with its gateway activated. Returns the serial. */
export async function activateNewGateway(
  app: FleetApp,
  traits: BoxTraits = {},
  targets: readonly DeviceType[] = ['vg'],
): Promise<string> {
  const { serial } = shipGatewayBox(traits);
  await beginInstall(app, ...targets);
  submitSerial(app, serial);
  await app.until(() => app.page === KorvaneFleetPaths.installerExpeditedForm);
  return serial;
}

export function installOf(app: FleetApp): IndividualInstallState {
  return app.select(selectFleetInstallerCurrentInstall);
}

/** The titles of the toasts so far, without "fleet-installer-". */
export function installerToastsOf(app: FleetApp): readonly string[] {
  return toastTitlesOf(app).map((title) => String(title).replace('fleet-installer-', ''));
}
