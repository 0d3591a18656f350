/*
 * Gives the address of the current vehicle in the units of the country where the driver is, or
 * nothing when the position is too old a guide under the Canadian rule.
 */
import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosUseMetricUnits } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { addressFromEldLocationMetadata } from '#driver/hos/texts/log_location_texts.ts';
import {
  selectDriverCurrentVehicleEldLocationMetadata,
  selectDriverCurrentVehicleMetersFromLastKnownLocation,
} from '#driver/vehicle_locations/vehicle_locations_selectors.ts';
import { selectDriverHasCanadaEld } from '#frame/feature_flags/driver_features_selectors.ts';

/** Canada's technical standard: farther from the last valid position, the driver must name the place himself. */
const CANADA_MAX_METERS_FROM_LAST_KNOWN_LOCATION = 8 * METERS_PER_KILOMETER;

/**
 * A distance that is undefined counts as 0, so the address is still shown.
 */
export const selectDriverCurrentVehicleLocationAddress = createSelector(
  'selectDriverCurrentVehicleLocationAddress',
  selectDriverCurrentVehicleEldLocationMetadata,
  selectDriverHosUseMetricUnits,
  selectDriverHasCanadaEld,
  selectDriverCurrentVehicleMetersFromLastKnownLocation,
  (place, isMetric, hasCanadaEld, metersAway = 0) => {
    // The limit applies only with the Canadian feature on, and exactly 8 km is still within it.
    if (hasCanadaEld && metersAway > CANADA_MAX_METERS_FROM_LAST_KNOWN_LOCATION) return undefined;
    return place && addressFromEldLocationMetadata(place, isMetric);
  },
);
