/** Where the viewed driver is; while the border check is on, in the region that it previews. */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import {
  driverHosCurrentLatitude,
  driverHosCurrentlyInCanada,
  driverHosCurrentlyInUnitedStates,
  isLatitudeAbove60thParallel,
} from '#driver/hos/geo/current_place.ts';
import { selectDriverHosLogsWithPlaces } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { driverHosCurrentGeoState } from '#hos_rules/state_codes.ts';

/**
 * Absent logs are read as an empty list, so the search runs over no entries and needs no case of
 * its own.
 */
export const selectDriverHosCurrentGeoState = createSelector(
  'selectDriverHosCurrentGeoState',
  selectDriverHosLogsWithPlaces,
  (logs) => driverHosCurrentGeoState(logs ?? EMPTY_ARRAY),
);

/**
 * Searched apart from the state, so the two can come from different logs: if the newest log names
 * a province but has no latitude, the latitude of an older log decides between north and south.
 */
export const selectDriverHosCurrentLatitude = createSelector(
  'selectDriverHosCurrentLatitude',
  selectDriverHosLogsWithPlaces,
  (logs) => driverHosCurrentLatitude(logs ?? EMPTY_ARRAY),
);

/**
 * A blank or missing state gives true here and false in the Canadian selector below, so a driver
 * without a known place is in exactly one country.
 */
export const selectDriverHosCurrentlyInUnitedStates = createSelector(
  'selectDriverHosCurrentlyInUnitedStates',
  selectDriverHosCurrentGeoState,
  driverHosCurrentlyInUnitedStates,
);

export const selectDriverHosCurrentlyInCanada = createSelector(
  'selectDriverHosCurrentlyInCanada',
  selectDriverHosCurrentGeoState,
  driverHosCurrentlyInCanada,
);

/**
 * Units follow the country of the current place, so an unknown place gets no metric units.
 */
export const selectDriverHosUseMetricUnits = createSelector(
  'selectDriverHosUseMetricUnits',
  selectDriverHosCurrentlyInCanada,
  (isInCanada) => isInCanada,
);

/**
 * Together with the next selector this splits Canada without gap or overlap. A latitude of exactly
 * 60, or none at all, falls on this side.
 */
export const selectDriverHosCurrentlyInCanadaSouth = createSelector(
  'selectDriverHosCurrentlyInCanadaSouth',
  selectDriverHosCurrentlyInCanada,
  selectDriverHosCurrentLatitude,
  (isInCanada, latitude) => isInCanada && !isLatitudeAbove60thParallel(latitude),
);

export const selectDriverHosCurrentlyInCanadaNorth = createSelector(
  'selectDriverHosCurrentlyInCanadaNorth',
  selectDriverHosCurrentlyInCanada,
  selectDriverHosCurrentLatitude,
  (isInCanada, latitude) => isInCanada && isLatitudeAbove60thParallel(latitude),
);

/**
 * Reduces the three flags to one region.
 */
export const selectDriverHosCurrentRegion = createSelector(
  'selectDriverHosCurrentRegion',
  selectDriverHosCurrentlyInUnitedStates,
  selectDriverHosCurrentlyInCanadaSouth,
  selectDriverHosCurrentlyInCanadaNorth,
  (isInUnitedStates, isInCanadaSouth, isInCanadaNorth) => {
    // An unknown place already ends here, so NONE is left for a known code that belongs to neither
    // country.
    if (isInUnitedStates) return BorderCheckRegions.US;
    if (isInCanadaSouth) return BorderCheckRegions.CS;
    return isInCanadaNorth ? BorderCheckRegions.CN : BorderCheckRegions.NONE;
  },
);
