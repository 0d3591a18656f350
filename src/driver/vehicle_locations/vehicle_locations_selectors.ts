import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverHasCanadaEld } from '#driver/features/driver_features_selectors.ts';
import { selectDriverHosUseMetricUnits } from '#driver/hos/drivers/driver_hos_profile_selectors.ts';
import { addressFromEldLocationMetadata } from '#driver/hos/texts/log_location_texts.ts';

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

/** Canada's technical standard: farther from the last valid position, the driver must name the place himself. */
const CANADA_MAX_METERS_FROM_LAST_KNOWN_LOCATION = 8 * METERS_PER_KILOMETER;

export const selectDriverCurrentVehicleLocationAddress = createSelector(
  'selectDriverCurrentVehicleLocationAddress',
  selectDriverCurrentVehicleEldLocationMetadata,
  selectDriverHosUseMetricUnits,
  selectDriverHasCanadaEld,
  selectDriverCurrentVehicleMetersFromLastKnownLocation,
  (place, isMetric, hasCanadaEld, metersAway = 0) => {
    if (hasCanadaEld && metersAway > CANADA_MAX_METERS_FROM_LAST_KNOWN_LOCATION) return undefined;
    return place && addressFromEldLocationMetadata(place, isMetric);
  },
);

export const selectDriverVehiclesLocationsState = createSelector(
  'selectDriverVehiclesLocationsState',
  selectState,
  (state) => state.driverVehiclesLocations,
);
