import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { deviceGeolocation } from '#device/system/geolocation.ts';
import { queries } from '#documents/operations.ts';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import {
  driverLogAboutCurrentUserGeolocationError,
  driverUpdateCurrentUserLocationFromOneshot,
} from '#driver/vehicle_locations/vehicle_locations_actions.ts';

const POSITION_TIMEOUT_MS = MILLISECONDS_IN_MINUTE;

export const driverInitReverseGeolocatorCommand = makeCommand(
  'driverInitReverseGeolocatorCommand',
  loadReverseGeolocator,
);

export const driverFetchCurrentVehicleBackendGpsLocationCommand = makeCommand(
  'driverFetchCurrentVehicleBackendGpsLocationCommand',
  async (getState, dispatch) => {
    const result = await queryOnce(getState, dispatch, queries.BrixDriverCurrentVehicleLocation, {});
    if (!result?.currentDriver) throw new Error('Failed to fetch location for vehicle from backend.');
    return result;
  },
);

export const driverFetchCurrentVehicleBackendGpsLocationCommandWithoutNewCanadaCitiesList = makeCommand(
  'driverFetchCurrentVehicleBackendGpsLocationCommandWithoutNewCanadaCitiesList',
  (getState, dispatch) =>
    queryOnce(getState, dispatch, queries.BrixDriverCurrentVehicleLocationWithoutNewCanadaCitiesList, {}),
);

/** The phone's own position is asked for too, and comes when it comes. */
export const driverFetchVehiclesLastKnownLocationsCommand = makeCommand(
  'driverFetchVehiclesLastKnownLocationsCommand',
  async (getState, dispatch) => {
    const result = await queryOnce(getState, dispatch, queries.BrixDriverVehiclesLastKnownLocations, {});
    if (!result?.currentDriver) throw new Error('Failed to fetch location for vehicles from backend.');
    deviceGeolocation.current.getCurrentPosition(
      (position) => dispatch(driverUpdateCurrentUserLocationFromOneshot(position)),
      (error) => dispatch(driverLogAboutCurrentUserGeolocationError(error)),
      { timeout: POSITION_TIMEOUT_MS },
    );
    return result;
  },
);
