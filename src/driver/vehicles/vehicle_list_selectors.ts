/** What the vehicle picker lists: the downloaded vehicles, the backend's search, and what is near. */

import { selectDriverCurrentDriverIsTeamDriving } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { notEmpty } from '#core/values/lists.ts';
import { selectDriverVgDirectConnectionDeviceId } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverLastVehicleId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectDriverOrgHasLocationBasedVehicleSelection,
  selectDriverOrgNearbyVehiclesDistanceLimitInMeters,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverVehiclesLocationsState } from '#driver/vehicle_locations/vehicle_locations_selectors.ts';
import { selectDriverHasVehicle, selectDriverVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { distanceBetweenKm } from '#driver/vehicles/vehicle_distance.ts';
import type { SuggestionHints } from '#driver/vehicles/vehicle_list_sections.ts';
import { makeVehicleListSections } from '#driver/vehicles/vehicle_list_sections.ts';
import { readVehicles } from '#driver/vehicles/vehicle_records.ts';
import { selectDriverVehicleListSearchQuery } from '#driver/vehicles/vehicle_selection_selectors.ts';
import {
  selectDriverHasBackendVehicleSearch,
  selectDriverHasShowOemVehiclesMobile,
  selectDriverhasSuggestedVehiclesListPhase1,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * Null stands for a gap at any level, from a subscription that isn't there to an answer without
 * results. The vehicles and the query are both read from this one value, so they belong to the
 * same answer.
 */
export const selectDriverOrgSearchVehiclesSubscriptionResult = createSelector(
  'selectDriverOrgSearchVehiclesSubscriptionResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixDriverSearchOrgVehicles?.value?.organization?.searchVehicles ?? null,
);

/**
 * The answer passes through readVehicles, so damaged records are repaired or dropped before
 * anything else sees them. The shared EMPTY_ARRAY replaces a new empty one, which would make the
 * dependent selectors compute again.
 */
export const selectDriverOrgSearchVehicles = createSelector(
  'selectDriverOrgSearchVehicles',
  selectDriverOrgSearchVehiclesSubscriptionResult,
  (result) => notEmpty(readVehicles(result?.vehicles)) ?? EMPTY_ARRAY,
);

/**
 * Reduces the results to the id and position that the nearby check uses. A result without a
 * position stays in, and selectDriverNearbyVehicles leaves it out later.
 */
export const selectDriverOrgSearchVehiclesLocations = createSelector(
  'selectDriverOrgSearchVehiclesLocations',
  selectDriverOrgSearchVehicles,
  (vehicles) => notEmpty(vehicles.map(({ id, lastKnownLocation }) => ({ id, lastKnownLocation }))) ?? EMPTY_ARRAY,
);

/**
 * Without an answer this is the empty text, which equals a cleared search field.
 * makeVehicleListSections then sees an answered search with no vehicles, not one that is still
 * running.
 */
export const selectDriverOrgSearchVehiclesQuery = createSelector(
  'selectDriverOrgSearchVehiclesQuery',
  selectDriverOrgSearchVehiclesSubscriptionResult,
  (result) => result?.query ?? '',
);

/** The store keeps a search's result after its text is cleared, and its few vehicles must not hide all others then. */
const selectListedVehicleLocations = createSelector(
  'selectListedVehicleLocations',
  selectDriverVehicleListSearchQuery,
  selectDriverOrgSearchVehiclesLocations,
  selectDriverVehiclesLocationsState,
  (searchQuery, found, { vehicles }) => (searchQuery !== '' && found.length > 0 ? found : vehicles),
);

/** The ids of the vehicles within the organization's radius around the phone. */
export const selectDriverNearbyVehicles = createSelector(
  'selectDriverNearbyVehicles',
  selectListedVehicleLocations,
  selectDriverVehiclesLocationsState,
  selectDriverOrgNearbyVehiclesDistanceLimitInMeters,
  (vehicles, { currentUserLocation }, radiusMeters): readonly number[] => {
    // The phone's position is taken from the downloaded locations' state even when the vehicles
    // come from a search.
    const nearby = vehicles.filter(({ lastKnownLocation }) => {
      const distanceKm = distanceBetweenKm(lastKnownLocation, currentUserLocation?.coords);
      // The distance is in kilometers and the radius in meters: a limit of 100 becomes 0.1, so a
      // vehicle at 0.089 km is near and one at 0.111 km isn't. A vehicle exactly at the limit
      // counts. An unknown distance is ruled out first, so without the phone's position the result
      // is empty.
      return distanceKm !== undefined && distanceKm <= radiusMeters / METERS_PER_KILOMETER;
    });
    // When nobody is near, each new position of the phone yields the same shared array, so the
    // hints and the sections that depend on it are not built again.
    return notEmpty(nearby.map(({ id }) => id)) ?? EMPTY_ARRAY;
  },
);

/** Why a vehicle may be the driver's; absent where nothing is suggested. */
export const selectDriverVehicleSuggestionHints = createSelector(
  'selectDriverVehicleSuggestionHints',
  selectDriverhasSuggestedVehiclesListPhase1,
  selectDriverNearbyVehicles,
  selectDriverVgDirectConnectionDeviceId,
  selectDriverLastVehicleId,
  selectDriverOrgHasLocationBasedVehicleSelection,
  (hasSuggestions, nearbyIds, linkedDeviceId, lastVehicleId, isLocationBased): SuggestionHints | undefined =>
    hasSuggestions
      ? {
          nearbyIds,
          linkedDeviceId: linkedDeviceId ?? undefined,
          lastVehicleId: isLocationBased ? undefined : lastVehicleId,
        }
      : undefined,
);

/**
 * Undefined, not an empty result, tells makeVehicleListSections that the backend doesn't search,
 * and it then adds no search section. The query travels with the vehicles so that an answer to an
 * older text can be recognized.
 */
const selectBackendSearch = createSelector(
  'selectBackendSearch',
  selectDriverHasBackendVehicleSearch,
  selectDriverOrgSearchVehiclesQuery,
  selectDriverOrgSearchVehicles,
  (hasBackendSearch, query, vehicles) => (hasBackendSearch ? { query, vehicles } : undefined),
);

/**
 * Joins the store's values into the inputs of makeVehicleListSections; the parameters must stay in
 * the order of the selectors above them. It runs again when only the hints or the search change,
 * and the filtered and sorted local list is then reused from filterSortVehicleListVehicles.
 */
export const selectDriverVehicleListSectionItems = createSelector(
  'selectDriverVehicleListSectionItems',
  selectDriverVehicles,
  selectDriverCurrentVehicleId,
  selectDriverHasShowOemVehiclesMobile,
  selectDriverVehicleListSearchQuery,
  selectBackendSearch,
  selectDriverVehicleSuggestionHints,
  (vehicles, currentVehicleId, showsOemVehicles, searchQuery, search, hints) =>
    makeVehicleListSections({ vehicles, currentVehicleId, showsOemVehicles, searchQuery, search, hints }),
);

/** One of a team can't leave the vehicle from the picker: he would take it from the others. */
export const selectDriverVehicleListShowLeaveVehicleButton = createSelector(
  'selectDriverVehicleListShowLeaveVehicleButton',
  selectDriverHasVehicle,
  selectDriverCurrentDriverIsTeamDriving,
  (hasVehicle, isTeamDriving) => hasVehicle && !isTeamDriving,
);

/** How far a vehicle was from the phone when the picker opened; unknown where either position is. */
export function selectDistanceToVehicleKm(state: RootState, vehicleId: number | undefined): number | undefined {
  // Uses the downloaded locations alone, not those of search results, so a vehicle that is missing
  // from them has an unknown distance.
  const { vehicles, currentUserLocation } = selectDriverVehiclesLocationsState(state);
  return distanceBetweenKm(vehicles.find(({ id }) => id === vehicleId)?.lastKnownLocation, currentUserLocation?.coords);
}
