import type { BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverCurrentDriverIsInEuHosDrivingStatus } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import {
  selectDriverHasRovenhillFF,
  selectDriverhasSuggestedVehiclesListPhase1,
} from '#driver/features/driver_features_selectors.ts';
import { selectDriverVgDirectConnectionDeviceId } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos/drivers/driver_hos_profile_selectors.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverOrgNearbyVehiclesDistanceLimitInMeters } from '#driver/organization/driver_organization_selectors.ts';
import { driverSuggestedVehiclesSelectionLogs } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { selectDriverVehiclesLocationsState } from '#driver/vehicle_locations/vehicle_locations_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { selectDistanceToVehicleKm, selectDriverNearbyVehicles } from '#driver/vehicles/vehicle_list_selectors.ts';
import { driverSetPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverPendingSelectedVehicleIsSuggested } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

export const driverShowInvalidStatusToChangeVehiclePromptCommand = makeCommand(
  'driverShowInvalidStatusToChangeVehiclePromptCommand',
  async (getState, dispatch) => {
    const state = getState();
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

export function driverShowVehicleCannotBeSelectedPromptCommand(vehicle: DriverVehicle): Command {
  return makeCommand('driverShowVehicleCannotBeSelectedPromptCommand', async (getState, dispatch) => {
    const state = getState();
    const okay: BigButtonAlertButton = {
      label: { id: 'reusable-interjection-okay' },
      color: 'primary',
      testID: 'driver-vehicle-cannot-be-selected-okay',
    };
    const selectAnyway: BigButtonAlertButton = {
      label: { id: 'driver-vehicle-select-anyway' },
      testID: 'driver-vehicle-cannot-be-selected-select-anyway',
      onPress() {
        dispatch(driverSetPendingVehicle({ vehicle, isSuggestedVehicle: false }));
        dispatch(globalNavigate(KorvaneDriverPaths.locationBasedVehicleSelectionFeedback));
      },
    };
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

/** Tells analytics how well the suggestions foresaw the vehicle that the driver has just signed into. */
export function driverSuggestedVehiclesSelectionLogsCommand(vehicleId: number): Command {
  return makeCommand('driverSuggestedVehiclesSelectionLogsCommand', async (getState, dispatch) => {
    const state = getState();
    if (!selectDriverhasSuggestedVehiclesListPhase1(state)) return;
    const distanceBetweenKM = selectDistanceToVehicleKm(state, vehicleId);
    dispatch(
      driverSuggestedVehiclesSelectionLogs({
        numberOfNearbyVehicles: selectDriverNearbyVehicles(state).length,
        numberOfVehiclesWithLocations: selectDriverVehiclesLocationsState(state).vehicles.length,
        isSuggestedVehicle: selectDriverPendingSelectedVehicleIsSuggested(state) ?? false,
        isDirectlyConnected: selectDriverVgDirectConnectionDeviceId(state) === vehicleId,
        ...(distanceBetweenKM !== undefined && { distanceBetweenKM }),
      }),
    );
  });
}
