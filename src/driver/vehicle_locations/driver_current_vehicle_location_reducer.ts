import type { Reducer } from '#core/store/commands.ts';
import { withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { DriverCurrentVehicleLocationState } from '#driver/vehicle_locations/driver_current_vehicle_location_state.ts';
import { initialDriverCurrentVehicleLocationState } from '#driver/vehicle_locations/driver_current_vehicle_location_state.ts';
import {
  driverFetchCurrentVehicleBackendGpsLocation,
  driverInitReverseGeolocator,
  driverUpdateCurrentVehicleBackendGpsLocationWithoutNewCanadaCitiesList,
  driverUpdateCurrentVehicleLocationUsingBackendGps,
  driverUpdateCurrentVehicleLocationUsingVgGps,
} from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import {
  driverFetchCurrentVehicleBackendGpsLocationCommand,
  driverFetchCurrentVehicleBackendGpsLocationCommandWithoutNewCanadaCitiesList,
  driverInitReverseGeolocatorCommand,
} from '#driver/vehicle_locations/vehicle_locations_commands.ts';

export const driverCurrentVehicleLocationReducer: Reducer<DriverCurrentVehicleLocationState> = (state, action) => {
  if (driverInitReverseGeolocator.guard(action)) return withSilentSideEffect(state, driverInitReverseGeolocatorCommand);

  if (driverFetchCurrentVehicleBackendGpsLocation.guard(action)) {
    const cleared = { ...state, eldLocationMetadata: undefined };
    if (action.payload.useNewCanadaCitiesList) {
      return withSideEffect(cleared, driverFetchCurrentVehicleBackendGpsLocationCommand, {
        successActionCreator: driverUpdateCurrentVehicleLocationUsingBackendGps,
        failActionCreator: () => driverUpdateCurrentVehicleLocationUsingVgGps(),
      });
    }
    return withSideEffect(cleared, driverFetchCurrentVehicleBackendGpsLocationCommandWithoutNewCanadaCitiesList, {
      successActionCreator: driverUpdateCurrentVehicleBackendGpsLocationWithoutNewCanadaCitiesList,
    });
  }

  if (driverUpdateCurrentVehicleLocationUsingBackendGps.guard(action)) {
    const vehicle = action.payload.currentDriver?.currentVehicle;
    const place = vehicle?.location?.[0]?.eldLocationMetadata ?? undefined;
    const { lat, lng } = place ?? state;
    const metersFromLastKnownLocation = vehicle?.metersFromLastKnownLocation ?? undefined;
    return { eldLocationMetadata: place, lat, lng, metersFromLastKnownLocation };
  }

  if (driverUpdateCurrentVehicleLocationUsingVgGps.guard(action)) {
    const { eldLocationMetadata } = action.payload;
    const { lat, lng } = eldLocationMetadata ? action.payload : state;
    return { ...state, eldLocationMetadata, lat, lng };
  }

  if (driverUpdateCurrentVehicleBackendGpsLocationWithoutNewCanadaCitiesList.guard(action)) {
    const location = action.payload?.currentDriver?.currentVehicle?.location?.[0];
    return { ...state, eldLocationMetadata: location?.eldLocationMetadataWithoutCanadaList ?? undefined };
  }

  return globalResetStateOnSignout.guard(action) ? initialDriverCurrentVehicleLocationState : state;
};
