import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import { fleetHosExitDetailsPage } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { selectFleetVehicleShowDevices } from '#fleet/map/replay/vehicle_show_selectors.ts';
import {
  selectFleetCurrentPath,
  selectFleetHasInstallSelectInstallInHistory,
} from '#fleet/navigation/fleet_route_selectors.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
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

/**
 * Asks again for a vehicle that was refused while another page lay over its own: then nothing closes under the user's
 * hands. The refusal would not come again, and the vehicle's page would wait without an end.
 */
export const fleetAskAgainForMissingVehicleCommand = makeCommand(
  'fleetAskAgainForMissingVehicleCommand',
  async (getState, dispatch) => {
    const state = getState();
    const isMissing = selectFleetVehicleShowDevices(state)?.length === 0;
    if (isMissing && selectFleetCurrentPath(state) === KorvaneFleetPaths.vehicleShow)
      dispatch(globalResubscribeToQuery({ query: queries.BrixFleetVehicleShow }));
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
