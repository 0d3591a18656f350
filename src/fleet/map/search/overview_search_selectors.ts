/*
 * Reads the overview's search state for pages and queries. Simple fields are picked by a shared
 * helper; on top of them stand checks for whether anything is selected, and translations of the
 * filters into the backend's terms. The single set of filters is split by guard into status and
 * type, and each half is then mapped to engine states or features. A last selector turns the state
 * into a form that can be stored as JSON, under extra names for the sets.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import {
  engineStateOfStatusFilter,
  featuresOfTypeFilter,
  isVehicleStatusFilter,
  isVehicleTypeFilter,
} from '#fleet/map/search/overview_search_constants.ts';
import type { FleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { fleetOverviewSearchRules, initialFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { restoredPartOf } from '#frame/persistence/restored_values.ts';

export const selectFleetOverviewSearch = createSelector(
  'selectFleetOverviewSearch',
  selectState,
  (state) => state.fleetOverviewSearch,
);

/**
 * The field's literal type is kept in K, so each selector has the exact type of its field and not
 * a union of them all.
 */
function selectField<K extends keyof FleetOverviewSearchState>(name: string, field: K) {
  return createSelector(name, selectFleetOverviewSearch, (search) => search[field]);
}

export const selectFleetOmnibarSearchQuery = selectField('selectFleetOmnibarSearchQuery', 'fleetOmnibarSearchQuery');
export const selectFleetTagSearchQuery = selectField('selectFleetTagSearchQuery', 'tagSearchQuery');
export const selectFleetSelectedTagIds = selectField('selectFleetSelectedTagIds', 'selectedTagIds');
export const selectFleetOverviewSortStrategy = selectField('selectFleetOverviewSortStrategy', 'sortStrategy');
export const selectFleetSelectedFilters = selectField('selectFleetSelectedFilters', 'selectedFilters');

/**
 * Depends on the set itself, which the reducer replaces only when its content changes.
 */
export const selectFleetHasSelectedTagIds = createSelector(
  'selectFleetHasSelectedTagIds',
  selectFleetSelectedTagIds,
  (tagIds) => tagIds.size > 0,
);

/**
 * Measured against the initial order, Activity. Picking another order and then returning to it
 * makes this false again.
 */
export const selectFleetOverviewSortStrategyIsDirty = createSelector(
  'selectFleetOverviewSortStrategyIsDirty',
  selectFleetOverviewSortStrategy,
  (strategy) => strategy !== initialFleetOverviewSearchState.sortStrategy,
);

export const selectFleetHasSelectedFilters = createSelector(
  'selectFleetHasSelectedFilters',
  selectFleetSelectedFilters,
  (filters) => filters.size > 0,
);

/**
 * Filtering creates a new array on each run. The shallow comparison keeps the former one if the
 * status filters are the same, so selecting a type filter doesn't disturb what depends on this.
 */
export const selectFleetSelectedVehicleStatusFilters = createSelector(
  'selectFleetSelectedVehicleStatusFilters',
  selectFleetSelectedFilters,
  (filters) => [...filters].filter(isVehicleStatusFilter),
  { outputsAreEqual: shallowEqual },
);

/**
 * Needs no comparison of its own, because its input keeps its identity while the content is equal.
 * Driving and Offline give ['on', 'off'], in the order of selection.
 */
export const selectFleetSelectedVehicleStatusFiltersAsEngineState = createSelector(
  'selectFleetSelectedVehicleStatusFiltersAsEngineState',
  selectFleetSelectedVehicleStatusFilters,
  (filters) => filters.map((filter) => engineStateOfStatusFilter[filter]),
);

/**
 * The counterpart for types, kept stable in the same way when only a status filter changes.
 */
export const selectFleetSelectedVehicleTypeFilters = createSelector(
  'selectFleetSelectedVehicleTypeFilters',
  selectFleetSelectedFilters,
  (filters) => [...filters].filter(isVehicleTypeFilter),
  { outputsAreEqual: shallowEqual },
);

/**
 * Flattened because a filter may stand for several features: Vehicle, then Asset, gives
 * ['vehicle', 'trailer', 'unpowered_tracking', 'equipment'].
 */
export const selectFleetSelectedVehicleTypeFiltersAsFeature = createSelector(
  'selectFleetSelectedVehicleTypeFiltersAsFeature',
  selectFleetSelectedVehicleTypeFilters,
  (filters) => filters.flatMap((filter) => featuresOfTypeFilter[filter]),
);

/** JSON has no sets, so tags and filters are stored as lists beside them. The search texts are not kept. */
export const selectFleetPersistableFleetSearch = createSelector(
  'selectFleetPersistableFleetSearch',
  selectFleetOverviewSearch,
  (search) => ({
    ...initialFleetOverviewSearchState,
    ...restoredPartOf(search, fleetOverviewSearchRules),
    selectedTagIds2: [...search.selectedTagIds],
    selectedFilters2: [...search.selectedFilters],
  }),
  { outputsAreEqual: deepEquals },
);
