/** Waiting for the gateway to come online, and the hints while it doesn't. */

import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { selectFleetInstallerDeviceIsInstalled } from '#fleet/installer/install_status_selectors.ts';
import {
  fleetInstallerSetShownInstallerTips,
  fleetInstallerSetShownTimeout,
  fleetInstallerStartInstallTimeout,
} from '#fleet/installer/installer_actions.ts';
import { installerHelpLinks } from '#fleet/installer/installer_help_constants.ts';
import {
  selectFleetInstallerHasShownInstallTips,
  selectFleetInstallerHasShownTimeout,
  selectFleetInstallerstartVerifyFlowMs,
} from '#fleet/installer/installer_selectors.ts';
import type { InstallerToast } from '#fleet/installer/installer_toast_actions.ts';
import { installerToastAction } from '#fleet/installer/installer_toast_actions.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { navigateToLink } from '#fleet/vehicle_details/outside_links.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToInstallerHelpInstallTipsPage,
  navigateToInstallerVGVerificationPage,
} from '#navigation/navigate_to_fleet_actions.ts';

/**
 * Starts the wait for the gateway. A device already installed goes straight to the verification
 * page; otherwise a blocking alert asks first, and the wait starts only from its yes button.
 */
export const startGatewayVerificationCommand = makeCommand(
  'fleetInstallerStartGatewayVerificationCommand',
  async (getState, dispatch) => {
    // Shared by the direct path and the yes button, so both dispatch the timeout action and then
    // the navigation, in that order.
    const start = () => {
      dispatch(fleetInstallerStartInstallTimeout());
      dispatch(navigateToInstallerVGVerificationPage());
    };
    // Returning here ends the command, so the alert is never queued for a device that is already
    // installed. The state is read once, when the command runs.
    if (selectFleetInstallerDeviceIsInstalled(getState())) return start();
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'fleet-installer-verify-installation-modal-title' },
        subtitle: { id: 'fleet-installer-verify-installation-modal-subtitle' },
        iconProps: { name: 'warning', size: 'xl', color: colors.amber },
        dismissOnPressMask: true,
        buttons: [
          {
            label: { id: 'fleet-installer-verify-installation-modal-yes-label' },
            color: 'primary',
            testID: 'fleet-installer-verify-installation-modal-yes-button',
            onPress: start,
          },
          {
            label: { id: 'fleet-installer-verify-installation-modal-no-label' },
            color: 'default',
            testID: 'fleet-installer-verify-installation-modal-no-button',
            // Opens the help link and nothing else: `start` does not run, so no wait begins.
            onPress: () => navigateToLink(installerHelpLinks.gatewayInstallation),
          },
        ],
      }),
    );
  },
);

/**
 * `makeHintCommand` is declared further down; calling it here works because function declarations
 * are hoisted.
 */
export const fleetInstallerMaybeShowInstallTipsCommand = makeHintCommand('fleetInstallerMaybeShowInstallTipsCommand', {
  afterMs: 2 * MILLISECONDS_IN_MINUTE,
  toast: 'installTips',
  selectWasShown: selectFleetInstallerHasShownInstallTips,
  setWasShown: fleetInstallerSetShownInstallerTips,
});

/**
 * Keeps its own shown flag, apart from that of the install tips. After 21 minutes with neither
 * flag set, both commands pass their time check, so one wait can bring both toasts.
 */
export const fleetInstallerMaybeShowTimeoutCommand = makeHintCommand('fleetInstallerMaybeShowTimeoutCommand', {
  afterMs: 20 * MILLISECONDS_IN_MINUTE,
  toast: 'takingAWhile',
  selectWasShown: selectFleetInstallerHasShownTimeout,
  setWasShown: fleetInstallerSetShownTimeout,
});

/**
 * What sets one hint apart from another. `selectWasShown` must read the same flag that
 * `setWasShown` writes, or the hint would repeat on later runs.
 */
interface Hint {
  readonly afterMs: number;
  readonly toast: InstallerToast;
  readonly selectWasShown: (state: RootState) => boolean;
  readonly setWasShown: (wasShown: boolean) => Action;
}

/**
 * Builds a command that can be dispatched repeatedly: every condition is checked afresh on each
 * run, and a run that fails one ends without a dispatch.
 */
function makeHintCommand(name: string, hint: Hint) {
  return makeCommand(name, async (getState, dispatch) => {
    const state = getState();
    if (selectFleetCurrentPath(state) !== KorvaneFleetPaths.installerVerification) return;
    if (hint.selectWasShown(state) || selectFleetInstallerDeviceIsInstalled(state)) return;
    const startMs = selectFleetInstallerstartVerifyFlowMs(state);
    // A null start means there is no wait to measure. The limit itself is still too early: with
    // `afterMs` at 120000, an elapsed 120000 shows nothing and 120001 shows the toast.
    if (startMs === null || now() - startMs <= hint.afterMs) return;
    dispatch(installerToastAction(hint.toast, () => dispatch(navigateToInstallerHelpInstallTipsPage())));
    // Makes later runs stop at the `selectWasShown` check. Nothing is awaited between that check
    // and this dispatch, so two runs cannot interleave and show the hint twice.
    dispatch(hint.setWasShown(true));
  });
}
