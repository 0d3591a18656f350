import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverVgDirectConnectionDeviceId } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { driverSuggestedVehiclesSelectionLogs } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { selectDriverVehiclesLocationsState } from '#driver/vehicle_locations/vehicle_locations_selectors.ts';
import { selectDistanceToVehicleKm, selectDriverNearbyVehicles } from '#driver/vehicles/vehicle_list_selectors.ts';
import { selectDriverPendingSelectedVehicleIsSuggested } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { selectDriverhasSuggestedVehiclesListPhase1 } from '#frame/feature_flags/driver_features_selectors.ts';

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
