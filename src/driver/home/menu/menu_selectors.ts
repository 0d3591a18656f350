/*
 * Decides which tiles the home page shows and whether the driver may change vehicle now. Each own
 * tile has one condition on the state, and the table of conditions gives both the inputs of the
 * key selector and the order of its result. Custom tiles are selected apart from them, as they
 * come from the organization's configuration and hang on a single feature.
 */
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectDriverCurrentDriverIsInEuHosDrivingStatus } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import { selectDriverShouldSeeEuHoursTile } from '#driver/eu_hos/eu_hours_view_mode_selectors.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import {
  selectDriverOrgCustomTileConfig,
  selectDriverOrgHasDocumentsFeatureEnabled,
  selectDriverOrgHasDvirEnabled,
  selectDriverOrgHasDvirFeatureEnabled,
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverOrgHasRoutesFeatureEnabled,
  selectDriverOrgHasTeamDrivingFeatureEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import type { CustomTileConfig } from '#driver/organization/driver_organization_types.ts';
import {
  selectDriverHasMobileCustomDriverAppTiles,
  selectDriverHasProfessionalMileageLogging,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** A tile of the home page that the app itself brings. */
export type TileKey = 'hos' | 'euHours' | 'dvir' | 'routes' | 'documents' | 'trips' | 'vehicle' | 'teamDriving';

/** In the order of the menu. */
const tileConditions: Readonly<Record<TileKey, (state: RootState) => unknown>> = {
  // Two answers must both be yes here: that hours are enabled and that the feature is.
  hos: (state) => selectDriverOrgHasHosEnabled(state) && selectDriverOrgHasHosFeatureEnabled(state),
  euHours: selectDriverShouldSeeEuHoursTile,
  dvir: (state) => selectDriverOrgHasDvirEnabled(state) && selectDriverOrgHasDvirFeatureEnabled(state),
  routes: selectDriverOrgHasRoutesFeatureEnabled,
  documents: selectDriverOrgHasDocumentsFeatureEnabled,
  trips: selectDriverHasProfessionalMileageLogging,
  // Holds for everyone, so the list of keys is never empty.
  vehicle: () => true,
  // A driver who is exempt from the ELD gets no such tile, even where the organization has the
  // feature.
  teamDriving: (state) => selectDriverOrgHasTeamDrivingFeatureEnabled(state) && !selectDriverIsEldExempt(state),
};

/**
 * Keys and values of one object come in the same order, so the result at a position in isShown
 * belongs to the key at that position. If only the first and the seventh condition hold, rows 0
 * and 6 remain: hos and vehicle. The conditions may give any value; what counts is whether it is
 * truthy.
 */
export const selectDriverHomeTileKeys = createSelector(
  'selectDriverHomeTileKeys',
  ...Object.values(tileConditions),
  (...isShown): readonly TileKey[] => (Object.keys(tileConditions) as TileKey[]).filter((_, row) => isShown[row]),
);

/**
 * With the feature off, the configured tiles are left out and the shared empty array is given, not
 * a new one.
 */
export const selectDriverHomeCustomTiles = createSelector(
  'selectDriverHomeCustomTiles',
  selectDriverHasMobileCustomDriverAppTiles,
  selectDriverOrgCustomTileConfig,
  (hasCustomTiles, tiles): readonly CustomTileConfig[] => (hasCustomTiles ? tiles : EMPTY_ARRAY),
);

/** Driving time is being recorded in the driver's present vehicle. */
export const selectDriverIsTooBusyToChangeVehicle = createSelector(
  'selectDriverIsTooBusyToChangeVehicle',
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverCurrentDriverIsInDrivingStatus,
  selectDriverIsEldExempt,
  selectDriverCurrentDriverIsInEuHosDrivingStatus,
  (hasHos, isDriving, isExempt, isDrivingInEu) => Boolean(hasHos) && ((isDriving && !isExempt) || isDrivingInEu),
);
