import type { Reducer } from '#core/store/commands.ts';
import { withSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { DriverVehiclesLocationsState } from '#driver/vehicle_locations/driver_vehicles_locations_state.ts';
import { initialDriverVehiclesLocationsState } from '#driver/vehicle_locations/driver_vehicles_locations_state.ts';
import {
  driverFetchVehiclesLastKnownLocations,
  driverUpdateCurrentUserLocationFromOneshot,
  driverUpdateVehiclesLastKnownLocations,
} from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { driverFetchVehiclesLastKnownLocationsCommand } from '#driver/vehicle_locations/vehicle_locations_commands.ts';

export const driverVehiclesLocationsReducer: Reducer<DriverVehiclesLocationsState> = (state, action) => {
  if (driverFetchVehiclesLastKnownLocations.guard(action)) {
    return withSideEffect(initialDriverVehiclesLocationsState, driverFetchVehiclesLastKnownLocationsCommand, {
      successActionCreator: driverUpdateVehiclesLastKnownLocations,
    });
  }
  if (driverUpdateVehiclesLastKnownLocations.guard(action)) {
    return { ...state, vehicles: action.payload.currentDriver?.vehicles ?? EMPTY_ARRAY };
  }
  if (driverUpdateCurrentUserLocationFromOneshot.guard(action))
    return { ...state, currentUserLocation: action.payload };
  return globalResetStateOnSignout.guard(action) ? initialDriverVehiclesLocationsState : state;
};
