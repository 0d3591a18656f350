import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import { makeCommand } from '#core/commands.ts';
import { fleetHosExitDetailsPage } from '#fleet/drivers/fleet_hos_actions.ts';
import {
  selectFleetCurrentPath,
  selectFleetHasInstallSelectInstallInHistory,
} from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation, globalPopNavigationTo, popNavigationCallback } from '#navigation/navigation_actions.ts';

const FORBIDDEN_TOAST = 'fleet-vehicle-show-incorrect-permissions-toast';

/** The backend has answered without the vehicle: this user may not see it. */
export const fleetRefuseVehicleShowCommand = makeCommand(
  'fleetRefuseVehicleShowCommand',
  async (getState, dispatch) => {
    if (selectFleetCurrentPath(getState()) === KorvaneFleetPaths.vehicleShow) dispatch(globalPopNavigation());
    if (selectGlobalCurrentToastMessage(getState())?.testID === FORBIDDEN_TOAST) return;
    dispatch(
      globalCreateToastMessage({
        id: FORBIDDEN_TOAST,
        testID: FORBIDDEN_TOAST,
        icon: 'error',
        title: { id: 'fleet-vehicle-show-incorrect-permissions-header' },
        message: { id: 'fleet-vehicle-show-incorrect-permissions-description' },
        bottom: false,
        sticky: true,
        isDismissable: true,
      }),
    );
  },
);

export const fleetOnPressCornerBackButtonCommand = makeCommand(
  'fleetOnPressCornerBackButtonCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (selectFleetCurrentPath(state) === KorvaneFleetPaths.vehicleShowDriver) {
      dispatch(fleetHosExitDetailsPage({}));
    } else if (selectFleetHasInstallSelectInstallInHistory(state)) {
      dispatch(globalPopNavigationTo(KorvaneFleetPaths.installerSelectInstall));
    } else {
      dispatch(popNavigationCallback());
    }
  },
);
