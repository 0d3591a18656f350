import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverCurrentVehicleLocationState = createSelector(
  'selectDriverCurrentVehicleLocationState',
  selectState,
  (state) => state.driverCurrentVehicleLocation,
);

export const selectDriverCurrentVehicleMetersFromLastKnownLocation = createSelector(
  'selectDriverCurrentVehicleMetersFromLastKnownLocation',
  selectDriverCurrentVehicleLocationState,
  (location) => location.metersFromLastKnownLocation,
);

export const selectDriverCurrentVehicleEldLocationMetadata = createSelector(
  'selectDriverCurrentVehicleEldLocationMetadata',
  selectDriverCurrentVehicleLocationState,
  (location) => location.eldLocationMetadata,
);

export const selectDriverCurrentVehicleEldLocationLat = createSelector(
  'selectDriverCurrentVehicleEldLocationLat',
  selectDriverCurrentVehicleLocationState,
  (location) => location.lat,
);

export const selectDriverCurrentVehicleEldLocationLng = createSelector(
  'selectDriverCurrentVehicleEldLocationLng',
  selectDriverCurrentVehicleLocationState,
  (location) => location.lng,
);

export const selectDriverVehiclesLocationsState = createSelector(
  'selectDriverVehiclesLocationsState',
  selectState,
  (state) => state.driverVehiclesLocations,
);
