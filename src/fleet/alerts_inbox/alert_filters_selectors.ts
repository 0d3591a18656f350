/*
 * Reads the filters' slice of the store and derives from it what can be searched and which alert
 * types to ask for. The derived selectors take single fields rather than the slice, so typing a
 * search leaves the inputs of the alert types unchanged.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { searchItems } from '#core/texts/search_items.ts';
import { deepEquals } from '#core/values/deep_equality.ts';

export const selectFleetAlertsInboxFiltersState = createSelector(
  'selectFleetAlertsInboxFiltersState',
  selectState,
  (state) => state.fleetAlertsInboxFilters,
);

/**
 * Counts applied ids, not drafted ones. An id whose filter exists no more counts too, so this can
 * be 1 while the list of alert types is empty.
 */
export const selectFleetAlertsInboxNumberOfFilters = createSelector(
  'selectFleetAlertsInboxNumberOfFilters',
  selectFleetAlertsInboxFiltersState,
  (slice) => slice.appliedFilterIds.size,
);

/**
 * In the order of their names, as the reducer sorts them on arrival.
 */
export const selectFleetAlertsInboxAvailableFilters = createSelector(
  'selectFleetAlertsInboxAvailableFilters',
  selectFleetAlertsInboxFiltersState,
  (slice) => slice.availableFilters,
);

/**
 * The draft, which has no effect on the alert types below until it is applied.
 */
export const selectFleetAlertsInboxUnappliedFilterIds = createSelector(
  'selectFleetAlertsInboxUnappliedFilterIds',
  selectFleetAlertsInboxFiltersState,
  (slice) => slice.unappliedFilterIds,
);

export const selectFleetAlertsInboxAppliedFilterIds = createSelector(
  'selectFleetAlertsInboxAppliedFilterIds',
  selectFleetAlertsInboxFiltersState,
  (slice) => slice.appliedFilterIds,
);

export const selectFleetAlertsInboxFilterSearchQuery = createSelector(
  'selectFleetAlertsInboxFilterSearchQuery',
  selectFleetAlertsInboxFiltersState,
  (slice) => slice.searchQuery,
);

/**
 * Matches by name alone; ids and condition types aren't offered to the search.
 */
export const selectFleetAlertsInboxSearchedFilters = createSelector(
  'selectFleetAlertsInboxSearchedFilters',
  selectFleetAlertsInboxAvailableFilters,
  selectFleetAlertsInboxFilterSearchQuery,
  (filters, query) => searchItems(filters, query, ({ name }) => [name]),
);

/** Null lets every alert through. An empty list, as when the applied filters exist no more, lets none through. */
export const selectFleetAlertsInboxAlertTypesFromFilters = createSelector(
  'selectFleetAlertsInboxAlertTypesFromFilters',
  selectFleetAlertsInboxAppliedFilterIds,
  selectFleetAlertsInboxAvailableFilters,
  (appliedIds, filters) =>
    appliedIds.size === 0
      ? null
      : [...appliedIds].flatMap((id) => filters.find((filter) => filter.id === id)?.conditionTypes ?? []),
  { outputsAreEqual: deepEquals },
);
