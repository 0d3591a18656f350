/** Why a vehicle can't be changed, or this one not be taken. */

import type { BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverCurrentDriverIsInEuHosDrivingStatus } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverOrgNearbyVehiclesDistanceLimitInMeters } from '#driver/organization/driver_organization_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { driverSetPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverHasRovenhillFF } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

/**
 * Checks the status itself, so it can be dispatched without asking first: outside a driving status
 * it shows nothing.
 */
export const driverShowInvalidStatusToChangeVehiclePromptCommand = makeCommand(
  'driverShowInvalidStatusToChangeVehiclePromptCommand',
  async (getState, dispatch) => {
    const state = getState();
    // The ELD exemption lifts only this first check. An exempt driver in the ordinary driving
    // status sees no alert, while a driver in the EU driving status sees it, exempt or not.
    const isLoggedAsDriving = selectDriverCurrentDriverIsInDrivingStatus(state) && !selectDriverIsEldExempt(state);
    if (!isLoggedAsDriving && !selectDriverCurrentDriverIsInEuHosDrivingStatus(state)) return;
    dispatch(
      globalEnqueueBaseBlockingAlert({
        title: { id: 'home-error-invalidStatusToChangeVehicle' },
        primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
        dismissOnPressMask: true,
      }),
    );
  },
);

/**
 * Takes the whole vehicle and not its id, because the second button makes it pending without
 * looking it up in the list. Where the feature flag is on, that button is left out and only the
 * okay button remains.
 */
export function driverShowVehicleCannotBeSelectedPromptCommand(vehicle: DriverVehicle): Command {
  return makeCommand('driverShowVehicleCannotBeSelectedPromptCommand', async (getState, dispatch) => {
    const state = getState();
    // Has no onPress, so this button leaves the pending vehicle as it was.
    const okay: BigButtonAlertButton = {
      label: { id: 'reusable-interjection-okay' },
      color: 'primary',
      testID: 'driver-vehicle-cannot-be-selected-okay',
    };
    const selectAnyway: BigButtonAlertButton = {
      label: { id: 'driver-vehicle-select-anyway' },
      testID: 'driver-vehicle-cannot-be-selected-select-anyway',
      onPress() {
        // The vehicle has to be pending before the feedback page opens, since submitting the
        // feedback leads straight to the confirm page, and confirming works on the pending
        // vehicle. It was refused as a normal choice, so it is marked as not suggested.
        dispatch(driverSetPendingVehicle({ vehicle, isSuggestedVehicle: false }));
        dispatch(globalNavigate(KorvaneDriverPaths.locationBasedVehicleSelectionFeedback));
      },
    };
    // The limit goes into the text in metres, without conversion.
    const distance = selectDriverOrgNearbyVehiclesDistanceLimitInMeters(state);
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'driver-vehicle-cannot-be-selected-title' },
        subtitle: { id: 'driver-vehicle-cannot-be-selected-body', variables: { distance } },
        buttons: selectDriverHasRovenhillFF(state) ? [okay] : [okay, selectAnyway],
        dismissOnPressMask: true,
      }),
    );
  });
}
