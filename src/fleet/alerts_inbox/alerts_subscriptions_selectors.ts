/*
 * Derives from the store which live queries the inbox needs at the moment; undefined stands for
 * none. The paged and the newest query share one scope and differ in their end: the first keeps to
 * paginatedEndMs and adds a cursor, the second moves on with newestEndMs. Their answers go to
 * fleetAlertsInboxReducer, whose changes to the cursor and the ends feed back into these
 * selectors.
 */
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetAlertsInboxAlertTypesFromFilters } from '#fleet/alerts_inbox/alert_filters_selectors.ts';
import {
  selectFleetAlertsInboxLoadingCursor,
  selectFleetAlertsInboxNewestEndMs,
  selectFleetAlertsInboxPaginatedEndMs,
} from '#fleet/alerts_inbox/alerts_inbox_selectors.ts';
import { ALERTS_PER_PAGE } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { selectIsOnFleetPage } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

export const selectFleetCurrentRouteIsAlertsInbox = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsAlertsInbox',
  KorvaneFleetPaths.alertsInbox,
);

/** What both queries of the inbox ask with, while it is open. */
const selectInboxScope = createSelector(
  'selectInboxScope',
  selectFleetCurrentRouteIsAlertsInbox,
  selectGlobalCurrentGroupId,
  selectFleetAlertsInboxAlertTypesFromFilters,
  // "Conditon" is the backend's spelling.
  (isOpen, groupId, filterToAlertConditonTypes) =>
    isOpen && groupId !== null ? { groupId, count: ALERTS_PER_PAGE, filterToAlertConditonTypes } : undefined,
);

/**
 * With an end of 1,000,000,000 ms the start is 395,200,000 ms, as a week has 604,800,000.
 */
const weekUntil = (endMs: number) => ({ startMs: endMs - MILLISECONDS_IN_WEEK, endMs });

/**
 * An answer sets the cursor to null, which ends this subscription until more items are asked for.
 * The empty cursor passes the test, as it asks for the first page. The end stays the same from
 * page to page, so the cursors refer to one window. Before the inbox has first mounted or been
 * reset there is no end, and nothing is asked.
 */
export const selectFleetAlertsInboxPaginatedSubscription = createSelector(
  'selectFleetAlertsInboxPaginatedSubscription',
  selectInboxScope,
  selectFleetAlertsInboxLoadingCursor,
  selectFleetAlertsInboxPaginatedEndMs,
  (scope, cursor, endMs) =>
    scope && cursor !== null && endMs !== undefined
      ? makeSubscription(queries.BrixFleetAlertsInboxPaginated, { ...scope, ...weekUntil(endMs), cursor })
      : undefined,
);

/**
 * Gets a new window whenever the heartbeat moves the end, which it does once more than five
 * seconds have passed or when the clock has gone back.
 */
export const selectFleetAlertsInboxNewestSubscription = createSelector(
  'selectFleetAlertsInboxNewestSubscription',
  selectInboxScope,
  selectFleetAlertsInboxNewestEndMs,
  (scope, endMs) =>
    scope && endMs !== undefined
      ? makeSubscription(queries.BrixFleetAlertsInboxNewest, { ...scope, ...weekUntil(endMs) })
      : undefined,
);

/**
 * Depends on the organization alone, not on whether the inbox is open.
 */
export const selectFleetAlertsInboxAvailableFiltersSubscription = createSelector(
  'selectFleetAlertsInboxAvailableFiltersSubscription',
  selectGlobalSelectedOrgId,
  (orgId) => (orgId === null ? undefined : makeSubscription(queries.BrixFleetAlertsFilters, { orgId })),
);

export const selectFleetAlertsActiveSubscriptions = selectSubscriptionsOf('selectFleetAlertsActiveSubscriptions', {
  AlertsInboxPaginatedSubscription: selectFleetAlertsInboxPaginatedSubscription,
  AlertsInboxNewestSubscription: selectFleetAlertsInboxNewestSubscription,
  AlertsInboxAvailableFiltersSubscription: selectFleetAlertsInboxAvailableFiltersSubscription,
});
