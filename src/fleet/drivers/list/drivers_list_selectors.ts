/*
 * Derives what the drivers list shows and what it is filtered by. The search text and duty
 * statuses come from the fleet hours state, the tags from the tag store, and the drivers from the
 * live result of BrixFleetDriversList. Nothing is filtered here: the filters travel out as query
 * variables, and the result holds the drivers that answer them.
 */
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectFleetHosState } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import type { DriverListFilters } from '#fleet/driver_hours/fleet_hos_state.ts';
import { noDriverListFilters } from '#fleet/driver_hours/fleet_hos_state.ts';
import type { FleetListedDriver } from '#fleet/driver_hours/fleet_hos_types.ts';
import { withLastLocation } from '#fleet/drivers/last_location.ts';
import { selectFleetTagsStore } from '#fleet/tags/tag_sets_selectors.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export const selectFleetHosDriverSearchQuery = createSelector(
  'selectFleetHosDriverSearchQuery',
  selectFleetHosState,
  (slice) => slice.driverSearchQuery,
);

const selectDutyStatusIds = createSelector(
  'selectDutyStatusIds',
  selectFleetHosState,
  (slice) => slice.driverListFiltersDutyStatusIds,
);

/**
 * Built on the id selector above and not on the whole slice, so that a new Set is made only when
 * the ids change. Otherwise each typed letter would yield another Set, unequal by reference, and
 * set off a new subscription.
 */
export const selectFleetHosDriverListFiltersDutyStatusIds = createSelector(
  'selectFleetHosDriverListFiltersDutyStatusIds',
  selectDutyStatusIds,
  (ids): ReadonlySet<DutyStatusId> => new Set(ids),
);

export const selectFleetDriversListTagIds = createSelector(
  'selectFleetDriversListTagIds',
  selectFleetTagsStore,
  ({ tagSets }) => tagSets[FleetTagSetFeature.DriversListFilters].tagIds,
);

/** The kinds of filter in use, not their entries. */
export const selectFleetHosNumActiveFilters = createSelector(
  'selectFleetHosNumActiveFilters',
  selectFleetDriversListTagIds,
  selectFleetHosState,
  (tagIds, slice) => {
    // Two tags and three duty statuses count as 2: one for the tags, one for the statuses. The
    // comparison is deep because an emptied list need not be the same object as the default one.
    const filters = Object.entries(noDriverListFilters) as [keyof DriverListFilters, unknown][];
    return Number(tagIds.length > 0) + filters.filter(([name, none]) => !deepEquals(slice[name], none)).length;
  },
);

export const selectFleetDriverListQueryResults = createSelector(
  'selectFleetDriverListQueryResults',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetDriversList?.value,
);

/**
 * Also false when no such subscription exists, so it does not by itself mean that drivers have
 * arrived.
 */
export const selectFleetDriversListQueryIsLoading = createSelector(
  'selectFleetDriversListQueryIsLoading',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetDriversList?.state === 'loading',
);

export const selectFleetDriversListDrivers = createSelector(
  'selectFleetDriversListDrivers',
  selectFleetDriverListQueryResults,
  (result): readonly FleetListedDriver[] | undefined =>
    result?.organization?.driversConnection.edges.map(({ node }) => withLastLocation(node)),
);

export const selectFleetDriversListDriversCount = createSelector(
  'selectFleetDriversListDriversCount',
  selectFleetDriverListQueryResults,
  (result) => result?.organization?.driversConnection.totalCount,
);
