import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { selectFleetSelectedTagIds } from '#fleet/map/search/overview_search_selectors.ts';
import type { SafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type { SafetyInboxBucket } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectFleetSafetyEventsState = createSelector(
  'selectFleetSafetyEventsState',
  selectState,
  (state) => state.safetyEvents,
);

function selectOfInbox<Value>(name: string, read: (inbox: SafetyEventsState) => Value) {
  return createSelector(name, selectFleetSafetyEventsState, read);
}

export const selectFleetSafetyInboxSearchQuery = selectOfInbox(
  'selectFleetSafetyInboxSearchQuery',
  (inbox) => inbox.searchQuery,
);
export const selectFleetSafetyInboxFilterKeys = selectOfInbox(
  'selectFleetSafetyInboxFilterKeys',
  (inbox) => inbox.filterKeys,
);
export const selectFleetSafetyInboxUnappliedFilterKeys = selectOfInbox(
  'selectFleetSafetyInboxUnappliedFilterKeys',
  (inbox) => inbox.unappliedFilterKeys,
);
export const selectFleetVideoRetrievalSelectedCameras = selectOfInbox(
  'selectFleetVideoRetrievalSelectedCameras',
  (inbox) => inbox.selectedCameras,
);

export const selectFleetSafetyInboxNumberOfFilters = createSelector(
  'selectFleetSafetyInboxNumberOfFilters',
  selectFleetSelectedTagIds,
  selectFleetSafetyInboxFilterKeys,
  (tagIds, filterKeys) => tagIds.size + Object.keys(filterKeys).length,
);

/** The safety managers whom the filter page offers. */
export const selectFleetSafetyManagers = createSelector(
  'selectFleetSafetyManagers',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetSafetyManagers?.value.group?.organization?.safetyManagers ?? EMPTY_ARRAY,
);

const firstPageQueries = {
  needsReview: 'BrixFleetSafetyNeedsReviewIncomingEvents',
  investigated: 'BrixFleetSafetyInvestigatedIncomingEvents',
} as const;

function findFirstPage(state: RootState, bucket: SafetyInboxBucket) {
  return selectGlobalSubscriptionState(state)[firstPageQueries[bucket]]?.value.group?.safetyInboxConnection;
}

function selectIsLoadingFirstPage(name: string, bucket: SafetyInboxBucket) {
  return createSelector(
    name,
    selectState,
    (state) => state.safetyEvents[bucket].loadingInitialPayload || !findFirstPage(state, bucket),
  );
}

function selectTotalCount(name: string, bucket: SafetyInboxBucket) {
  return createSelector(name, selectState, (state) => findFirstPage(state, bucket)?.totalCount ?? 0);
}

export const selectFleetSafetyNeedsReviewActiveCursor = selectOfInbox(
  'selectFleetSafetyNeedsReviewActiveCursor',
  (inbox) => inbox.needsReview.activeCursor,
);
export const selectFleetSafetyNeedsReviewEvents = selectOfInbox(
  'selectFleetSafetyNeedsReviewEvents',
  (inbox) => inbox.needsReview.safetyEvents,
);
export const selectFleetSafetyNeedsReviewIncomingEvents = selectOfInbox(
  'selectFleetSafetyNeedsReviewIncomingEvents',
  (inbox) => inbox.needsReview.incomingSafetyEvents,
);
export const selectFleetSafetyInboxIncomingNeedsReviewEventsCount = selectOfInbox(
  'selectFleetSafetyInboxIncomingNeedsReviewEventsCount',
  (inbox) => inbox.needsReview.incomingSafetyEvents.length,
);
export const selectFleetSafetyNeedsReviewLoadingNextPage = selectOfInbox(
  'selectFleetSafetyNeedsReviewLoadingNextPage',
  (inbox) => inbox.needsReview.loadingNextPage,
);
export const selectFleetSafetyNeedsReviewEventLoadingInitialPayload = selectIsLoadingFirstPage(
  'selectFleetSafetyNeedsReviewEventLoadingInitialPayload',
  'needsReview',
);
export const selectFleetSafetyNeedsReviewEventTotalCount = selectTotalCount(
  'selectFleetSafetyNeedsReviewEventTotalCount',
  'needsReview',
);

export const selectFleetSafetyInvestigatedActiveCursor = selectOfInbox(
  'selectFleetSafetyInvestigatedActiveCursor',
  (inbox) => inbox.investigated.activeCursor,
);
export const selectFleetSafetyInvestigatedEvents = selectOfInbox(
  'selectFleetSafetyInvestigatedEvents',
  (inbox) => inbox.investigated.safetyEvents,
);
export const selectFleetSafetyInvestigatedIncomingEvents = selectOfInbox(
  'selectFleetSafetyInvestigatedIncomingEvents',
  (inbox) => inbox.investigated.incomingSafetyEvents,
);
export const selectFleetSafetyInboxIncomingInvestigatedEventsCount = selectOfInbox(
  'selectFleetSafetyInboxIncomingInvestigatedEventsCount',
  (inbox) => inbox.investigated.incomingSafetyEvents.length,
);
export const selectFleetSafetyInvestigatedLoadingNextPage = selectOfInbox(
  'selectFleetSafetyInvestigatedLoadingNextPage',
  (inbox) => inbox.investigated.loadingNextPage,
);
export const selectFleetSafetyInvestigatedEventLoadingInitialPayload = selectIsLoadingFirstPage(
  'selectFleetSafetyInvestigatedEventLoadingInitialPayload',
  'investigated',
);
export const selectFleetSafetyInvestigatedEventTotalCount = selectTotalCount(
  'selectFleetSafetyInvestigatedEventTotalCount',
  'investigated',
);
