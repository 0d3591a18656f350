/*
 * Turns actions into the next state of the two inbox tabs. Answers to the four inbox queries go
 * through their producer and then through the optimistic update, which gets this same reducer to
 * lay waiting review changes over the download. The other actions are handled here or in small
 * helpers below. Paging spans both paths: asking for the next page sets a cursor and a loading
 * flag, and the active view's answer clears the flag. Many branches return the state object they
 * got when there is nothing to change, which the tests rely on.
 */
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetApplyTags,
  fleetClearSelectedTagIds,
  fleetDeselectTagIds,
  fleetSelectTagIds,
} from '#fleet/map/search/overview_search_actions.ts';
import { mergeInboxEvents } from '#fleet/safety/inbox/event_lists.ts';
import type { ActiveCursorChange } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import {
  fleetChangeSafetyInboxSearchQuery,
  fleetKeepUnappliedSafetyFilterKeys,
  fleetReplaceSafetyEventsState,
  fleetSafetySetActiveCursor,
  fleetSafetySetActiveCursorToNextPage,
  fleetSafetyViewIncomingEvents,
  fleetSetVideoRetrievalSelectedCameras,
  fleetUpdateSafetyFilterKeys,
} from '#fleet/safety/inbox/safety_inbox_actions.ts';
import {
  produceActiveViewEventsState,
  produceIncomingEventsState,
  withCoachingState,
  withTab,
} from '#fleet/safety/inbox/safety_inbox_producers.ts';
import type { KeySet, SafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import { initialSafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type { SafetyInboxBucket, SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { fleetSafetyUpdateEventStatus } from '#fleet/safety/review_state/active_event_actions.ts';
import { globalHeartbeat, syncedMsOf } from '#frame/clocks/heartbeat_actions.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

/**
 * Ties each query to its producer and its tab. An answer to a query that has no row here falls
 * through the reducer and changes nothing.
 */
const downloads = [
  [queries.BrixFleetSafetyNeedsReviewIncomingEvents, produceIncomingEventsState, 'needsReview'],
  [queries.BrixFleetSafetyInvestigatedIncomingEvents, produceIncomingEventsState, 'investigated'],
  [queries.BrixFleetSafetyNeedsReviewActiveViewEvents, produceActiveViewEventsState, 'needsReview'],
  [queries.BrixFleetSafetyInvestigatedActiveViewEvents, produceActiveViewEventsState, 'investigated'],
] as const;

export const safetyEventsReducer: Reducer<SafetyEventsState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action) || globalChangeSelectedOrgId.guard(action))
    return initialSafetyEventsState;
  for (const [query, produceState, bucket] of downloads) {
    if (!guardUpdateAction<typeof query.name>(query, action)) continue;
    return withOptimisticUpdate(state, {
      queueId: QueueId.safetyEvents,
      query,
      downloadedState: produceState(state, action, bucket),
      reducer: safetyEventsReducer,
      replacerAction: fleetReplaceSafetyEventsState,
      stateKey: 'safetyEvents',
    });
  }
  if (globalHeartbeat.guard(action)) return withinWeek(state, syncedMsOf(action) - MILLISECONDS_IN_WEEK);
  if (fleetReplaceSafetyEventsState.guard(action)) return action.payload;
  if (fleetUpdateSafetyFilterKeys.guard(action)) return withFilterKeys(state, action.payload);
  if (fleetKeepUnappliedSafetyFilterKeys.guard(action)) {
    const unappliedFilterKeys = action.payload;
    // Compares the objects and not their keys, so a new set with the same keys still makes a new
    // state.
    return unappliedFilterKeys === state.unappliedFilterKeys ? state : { ...state, unappliedFilterKeys };
  }
  // Applying the tags closes the filter page too, beneath them.
  if (fleetApplyTags.guard(action) && state.unappliedFilterKeys) {
    // This also clears the unapplied keys, so applying the tags once more no longer comes here and
    // leaves the state alone.
    return withFilterKeys(state, state.unappliedFilterKeys);
  }
  if (fleetChangeSafetyInboxSearchQuery.guard(action)) return emptied({ ...state, searchQuery: action.payload });
  // The tag ids are not kept in this state; what matters here is that the listed events were
  // downloaded for the former choice.
  if (fleetSelectTagIds.guard(action) || fleetDeselectTagIds.guard(action) || fleetClearSelectedTagIds.guard(action)) {
    return emptied(state);
  }
  if (fleetSetVideoRetrievalSelectedCameras.guard(action)) return { ...state, selectedCameras: action.payload };
  if (fleetSafetyViewIncomingEvents.guard(action)) return withIncomingShown(state, action.payload);
  if (fleetSafetySetActiveCursor.guard(action)) return withActiveCursor(state, action.payload);
  if (fleetSafetySetActiveCursorToNextPage.guard(action)) return withNextPageAsked(state, action.payload);
  if (fleetSafetyUpdateEventStatus.guard(action)) return withCoachingState(state, action.payload);
  return state;
};

/** The queries ask for a week, and don't tell which events have grown older since. */
function withinWeek(state: SafetyEventsState, sinceMs: number): SafetyEventsState {
  const isRecent = (event: SafetyInboxEvent | undefined) => !event || event.harshEventMs >= sinceMs;
  let inbox = state;
  for (const bucket of ['needsReview', 'investigated'] as const) {
    const { safetyEvents, incomingSafetyEvents } = state[bucket];
    // The lists run from newest to oldest, so the last event decides whether anything has to go,
    // and an empty list counts as recent. With a limit of 100, a list of 120, 110 and 90 loses the
    // 90, while an event at exactly 100 stays. If neither tab has an older event, the state itself
    // is returned.
    if (isRecent(safetyEvents.at(-1)) && isRecent(incomingSafetyEvents.at(-1))) continue;
    inbox = withTab(inbox, bucket, {
      safetyEvents: safetyEvents.filter(isRecent),
      incomingSafetyEvents: incomingSafetyEvents.filter(isRecent),
    });
  }
  return inbox;
}

function withFilterKeys(state: SafetyEventsState, filterKeys: KeySet): SafetyEventsState {
  return emptied({ ...state, filterKeys, unappliedFilterKeys: undefined });
}

/**
 * What is named here survives a change of search, filters or tags; the rest, such as the events,
 * the cursors and the selected cameras, returns to its initial value. A new field that should
 * survive has to be added in both places.
 */
function emptied({ searchQuery, filterKeys, unappliedFilterKeys }: SafetyEventsState): SafetyEventsState {
  return { ...initialSafetyEventsState, searchQuery, filterKeys, unappliedFilterKeys };
}

function withIncomingShown(state: SafetyEventsState, bucket: SafetyInboxBucket): SafetyEventsState {
  const safetyEvents = mergeInboxEvents(state[bucket].incomingSafetyEvents, state[bucket].safetyEvents);
  const lastTrackedEventMs = safetyEvents.at(-1)?.harshEventMs ?? 0;
  return withTab(state, bucket, { safetyEvents, incomingSafetyEvents: EMPTY_ARRAY, lastTrackedEventMs });
}

function withActiveCursor(state: SafetyEventsState, { cursor, bucket }: ActiveCursorChange): SafetyEventsState {
  const { loadingNextPage, activeCursor, safetyEvents } = state[bucket];
  // The page after an event that was moved in could leave a gap in the list.
  const isOfOtherTab = safetyEvents.some((event) => event.wasMovedIn && event.cursor === cursor);
  // While a page is awaited, scrolling must not move the cursor, or the answer to come would
  // belong to another place in the list than the one asked for.
  return loadingNextPage || isOfOtherTab || cursor === activeCursor
    ? state
    : withTab(state, bucket, { activeCursor: cursor });
}

function withNextPageAsked(state: SafetyEventsState, bucket: SafetyInboxBucket): SafetyEventsState {
  const { oldestDownloaded, safetyEvents, activeCursor } = state[bucket];
  // Events that were moved in are passed over: in a list of a9, a8 and a moved a2, the next page
  // begins after a8, so that what lies between 8 and 2 is still fetched.
  const last = oldestDownloaded ?? safetyEvents.findLast(({ wasMovedIn }) => !wasMovedIn);
  // With the same cursor no query goes out, and no answer would end the loading.
  if (!last || last.cursor === activeCursor) return state;
  // Cursor and flag are set together: the new cursor brings the query about, and its answer ends
  // the loading even when it has no events.
  return withTab(state, bucket, { activeCursor: last.cursor, loadingNextPage: true });
}
