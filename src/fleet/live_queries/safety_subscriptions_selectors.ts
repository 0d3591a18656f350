/** The live queries of the Safety tab: of its inbox, the event under review, and the retrieved videos. */

import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetSelectedTagIds } from '#fleet/map/search/overview_search_selectors.ts';
import {
  selectFleetCurrentRouteIsSafetyFilters,
  selectFleetCurrentRouteIsSafetyInbox,
  selectFleetCurrentRouteIsSafetyInboxSearch,
  selectFleetCurrentSafetyEventReview,
} from '#fleet/navigation/fleet_safety_route_selectors.ts';
import {
  selectFleetSafetyInboxFilterKeys,
  selectFleetSafetyInboxSearchQuery,
  selectFleetSafetyInvestigatedActiveCursor,
  selectFleetSafetyNeedsReviewActiveCursor,
} from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import type { SafetyInboxBucket } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { safetyInboxPageSize } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { selectFleetSafetyEventIdUnderReview } from '#fleet/safety/review_state/active_event_selectors.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import {
  selectFleetSafetyVideoRetrievalRequestModalSubscription,
  selectFleetSafetyVideoRetrievalSubscription,
  selectFleetSafetyVideoRetrievalViewSubscription,
} from '#fleet/video_retrieval/retrieval_subscriptions_selectors.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

/**
 * Sorts the coaching states into the two inbox buckets. The count, incoming and active-view
 * queries of a bucket all read the same row, so they agree on what belongs to it. No state is in
 * both rows; one added to both would make an event show up twice. The `Record` type demands a row
 * for each bucket.
 */
const coachingStatesByBucket: Readonly<Record<SafetyInboxBucket, readonly string[]>> = {
  needsReview: [NEEDS_REVIEW],
  investigated: ['NEEDS_COACHING', 'ARCHIVED', 'AUTO_DISMISSED', 'COACHED', 'DISMISSED', 'REVIEWED'],
};

/** What every query of the inbox asks with, while it or its search is open. */
const selectSafetyInboxScope = createSelector(
  'selectSafetyInboxScope',
  selectGlobalCurrentGroupId,
  selectFleetCurrentRouteIsSafetyInbox,
  selectFleetCurrentRouteIsSafetyInboxSearch,
  (groupId, isInbox, isSearch) =>
    groupId !== null && (isInbox || isSearch)
      ? { groupId, duration: MILLISECONDS_IN_WEEK, sortBy: 'harshEventMs', sortOrder: 'desc' }
      : undefined,
);

/**
 * Narrows the scope to one page of events, with text, filters and tags. The plain inbox asks even
 * with an empty text, but the search page waits for one: on search '' gives undefined, while 'Unit
 * 7' gives a scope with that `filterText`. `filterKeys` is held as an object whose keys are the
 * filters, so `{a: true, b: true}` becomes `['a', 'b']`; the values are ignored, so a filter is
 * switched off by removing its key.
 */
const selectSafetyInboxPageScope = createSelector(
  'selectSafetyInboxPageScope',
  selectSafetyInboxScope,
  selectFleetCurrentRouteIsSafetyInboxSearch,
  selectFleetSafetyInboxSearchQuery,
  selectFleetSafetyInboxFilterKeys,
  selectFleetSelectedTagIds,
  (scope, isSearch, filterText, filterKeys, tagIds) =>
    scope && (!isSearch || filterText !== '')
      ? { ...scope, first: safetyInboxPageSize, filterText, filterKeys: Object.keys(filterKeys), tagIds: [...tagIds] }
      : undefined,
);

/**
 * Built on the wider scope, so the total ignores search text, filters and tags, and is still asked
 * for while the search page is open with an empty text. An undefined scope passes through `&&` and
 * means no subscription.
 */
export const selectFleetSafetyNeedsReviewTotalCount = createSelector(
  'selectFleetSafetyNeedsReviewTotalCount',
  selectSafetyInboxScope,
  (scope) =>
    scope &&
    makeSubscription(queries.BrixFleetSafetyNeedsReviewEventsTotalCount, {
      ...scope,
      coachingStates: coachingStatesByBucket.needsReview,
    }),
);

/**
 * Has no cursor and asks for the first `safetyInboxPageSize` events under the current sort order,
 * newest first. It runs alongside the active-view query, which differs only in its cursor.
 */
export const selectFleetSafetyNeedsReviewIncomingEventsSubscription = createSelector(
  'selectFleetSafetyNeedsReviewIncomingEventsSubscription',
  selectSafetyInboxPageScope,
  (scope) =>
    scope &&
    makeSubscription(queries.BrixFleetSafetyNeedsReviewIncomingEvents, {
      ...scope,
      coachingStates: coachingStatesByBucket.needsReview,
    }),
);

/**
 * Waits for a cursor as well as a page scope. Until there is one, only the incoming query runs for
 * this bucket. A new cursor changes the variables and so moves the view to another page.
 */
export const selectFleetSafetyNeedsReviewActiveViewEventsSubscription = createSelector(
  'selectFleetSafetyNeedsReviewActiveViewEventsSubscription',
  selectSafetyInboxPageScope,
  selectFleetSafetyNeedsReviewActiveCursor,
  (scope, cursor) =>
    scope && cursor
      ? makeSubscription(queries.BrixFleetSafetyNeedsReviewActiveViewEvents, {
          ...scope,
          coachingStates: coachingStatesByBucket.needsReview,
          cursor,
        })
      : undefined,
);

/**
 * Counts all the states of the investigated row together, under the same wide scope as the
 * needs-review count, so both totals cover the same week.
 */
export const selectFleetSafetyInvestigatedTotalCount = createSelector(
  'selectFleetSafetyInvestigatedTotalCount',
  selectSafetyInboxScope,
  (scope) =>
    scope &&
    makeSubscription(queries.BrixFleetSafetyInvestigatedEventsTotalCount, {
      ...scope,
      coachingStates: coachingStatesByBucket.investigated,
    }),
);

/**
 * Shares the page scope with the needs-review bucket: a change of text, filter or tag changes the
 * variables of both buckets at once.
 */
export const selectFleetSafetyInvestigatedIncomingEventsSubscription = createSelector(
  'selectFleetSafetyInvestigatedIncomingEventsSubscription',
  selectSafetyInboxPageScope,
  (scope) =>
    scope &&
    makeSubscription(queries.BrixFleetSafetyInvestigatedIncomingEvents, {
      ...scope,
      coachingStates: coachingStatesByBucket.investigated,
    }),
);

/**
 * Reads the cursor of its own bucket, so paging here leaves the needs-review view where it is.
 */
export const selectFleetSafetyInvestigatedActiveViewEventsSubscription = createSelector(
  'selectFleetSafetyInvestigatedActiveViewEventsSubscription',
  selectSafetyInboxPageScope,
  selectFleetSafetyInvestigatedActiveCursor,
  (scope, cursor) =>
    scope && cursor
      ? makeSubscription(queries.BrixFleetSafetyInvestigatedActiveViewEvents, {
          ...scope,
          coachingStates: coachingStatesByBucket.investigated,
          cursor,
        })
      : undefined,
);

/**
 * Asked for only while the filters page is open. It does not use the inbox scope, which is
 * undefined there unless an inbox route is open too.
 */
export const selectFleetSafetyManagersSubscription = createSelector(
  'selectFleetSafetyManagersSubscription',
  selectGlobalCurrentGroupId,
  selectFleetCurrentRouteIsSafetyFilters,
  (groupId, isOpen) =>
    isOpen && groupId !== null ? makeSubscription(queries.BrixFleetSafetyManagers, { groupId }) : undefined,
);

/**
 * The event is an object whose fields are spread into the variables. They come after `orgId`, so a
 * field of that name in the event would replace the selected organization.
 */
export const selectFleetSafetyEventReviewSubscription = createSelector(
  'selectFleetSafetyEventReviewSubscription',
  selectGlobalSelectedOrgId,
  selectFleetSafetyEventIdUnderReview,
  (orgId, event) =>
    event && orgId !== null ? makeSubscription(queries.BrixFleetSafetyEventReview, { orgId, ...event }) : undefined,
);

/**
 * Differs from the review query in both inputs: it asks by group instead of organization, and
 * takes the event from the route selectors instead of the review state. The two can therefore
 * start and stop at different moments.
 */
export const selectFleetSafetyEventReviewActivitySubscription = createSelector(
  'selectFleetSafetyEventReviewActivitySubscription',
  selectGlobalCurrentGroupId,
  selectFleetCurrentSafetyEventReview,
  (groupId, event) =>
    event && groupId !== null
      ? makeSubscription(queries.BrixFleetSafetyEventReviewActivity, { groupId, ...event })
      : undefined,
);

/**
 * Gathers the tab's queries into one record, which the fleet-wide selector merges with the others.
 * The keys name the entries and need not match the query: `BrixFleetSafetyNeedsReviewTotalCount`
 * holds `BrixFleetSafetyNeedsReviewEventsTotalCount`. Code that looks an answer up by key depends
 * on the spelling here. The order of the rows carries over into the merged record, with the two
 * counts first.
 */
export const selectFleetSafetyActiveSubscriptions = selectSubscriptionsOf('selectFleetSafetyActiveSubscriptions', {
  BrixFleetSafetyNeedsReviewTotalCount: selectFleetSafetyNeedsReviewTotalCount,
  BrixFleetSafetyInvestigatedTotalCount: selectFleetSafetyInvestigatedTotalCount,
  BrixFleetSafetyInvestigatedIncomingEvents: selectFleetSafetyInvestigatedIncomingEventsSubscription,
  BrixFleetSafetyInvestigatedActiveViewEvents: selectFleetSafetyInvestigatedActiveViewEventsSubscription,
  BrixFleetSafetyManagers: selectFleetSafetyManagersSubscription,
  BrixFleetSafetyNeedsReviewIncomingEvents: selectFleetSafetyNeedsReviewIncomingEventsSubscription,
  BrixFleetSafetyNeedsReviewActiveViewEvents: selectFleetSafetyNeedsReviewActiveViewEventsSubscription,
  BrixFleetSafetyEventReview: selectFleetSafetyEventReviewSubscription,
  BrixFleetSafetyVideoRetrieval: selectFleetSafetyVideoRetrievalSubscription,
  BrixFleetSafetyVideoRetrievalView: selectFleetSafetyVideoRetrievalViewSubscription,
  BrixFleetSafetyEventReviewActivity: selectFleetSafetyEventReviewActivitySubscription,
  BrixFleetSafetyRetrievalRequestValidation: selectFleetSafetyVideoRetrievalRequestModalSubscription,
});
