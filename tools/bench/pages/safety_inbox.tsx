// The fleet's store, offline, with the real tab of events that need review.

import { flushSync } from 'react-dom';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { queries } from '#documents/operations.ts';
import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { selectFleetActiveSubscriptions } from '#fleet/live_queries/fleet_active_subscriptions_selectors.ts';
import { FleetSafetyInboxTabComponent } from '#fleet/safety/inbox/fleet_safety_inbox_tab_component.tsx';
import { fleetChangeSafetyInboxSearchQuery } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { mockSafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_mocks.ts';
import { selectFleetSafetyNeedsReviewEvents } from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import { safetyInboxPageSize } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { SafetyTab } from '#navigation/fleet_paths_constants.ts';
import type { BehaviorLabel } from '#safety_events/safety_event_types.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Measures what it costs the review tab to receive events that it already holds, and how many rows
 * are drawn again because of it. makePage builds pages of new objects, firstPage and laterPage
 * wrap them as results of two different queries, and measureDownloads dispatches them to the store
 * under the mounted tab. Rows are counted in drawnRows, which the labels of each event raise when
 * they are mapped. A run sets that counter to zero twice, so runs must not overlap.
 */
const DOWNLOADS = 200;
const NEWEST_MS = Date.UTC(2024, 5, 3, 18);

const store = createStore(fleetAppLogic, { ...defaultReduxState, persistence: 'loaded' });
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
makeTestScreen(store)(<FleetSafetyInboxTabComponent isSearch={false} searchQuery="" tab={SafetyTab.NeedsReview} />);
// What the app's own frame asks after every dispatch.
store.subscribe(() => selectFleetActiveSubscriptions(store.getState()));

let drawnRows = 0;

/** Only a row maps its labels, and does so whenever it is drawn. */
function makeCountingLabels() {
  const labels = [{ labelType: 'Braking', labelSource: 'SYSTEM' }];
  // The copy is a plain array with the ordinary map. Calling map on labels itself would come back
  // to this function without end.
  const map = (read: (label: BehaviorLabel) => unknown) => {
    drawnRows += 1;
    return [...labels].map(read);
  };
  // An own property hides the array's inherited map. Defined this way it is not enumerable, so
  // code that goes through the keys of the labels does not meet it.
  return Object.defineProperty(labels, 'map', { value: map });
}

/** Of new objects, as the connection would bring it. */
function makePage(start: number, totalCount: number) {
  const edges = Array.from({ length: safetyInboxPageSize }, (_, offset) => {
    // The time depends only on the position in the whole list, one minute older for each place.
    // Offset 5 of a page from 0 and offset 4 of a page from 1 are thus the same event, with the
    // same time and cursor but in different objects.
    const harshEventMs = NEWEST_MS - (start + offset) * MILLISECONDS_IN_MINUTE;
    // The cursor belongs to the edge around the event, so it is taken out of the sample first.
    const { cursor, ...sample } = mockSafetyInboxEvent;
    // The labels are put in after the cloning, since structuredClone would drop their counting
    // map.
    const event = { ...structuredClone(sample), harshEventMs, behaviorLabels: makeCountingLabels() };
    return { cursor: `${cursor}-${harshEventMs}`, node: { event } };
  });
  return { group: { safetyInboxConnection: { edges, totalCount } } };
}

const firstPage = (count: number) =>
  globalUpdateWithSubscribedState({
    query: queries.BrixFleetSafetyNeedsReviewIncomingEvents,
    result: makePage(0, count),
  });
const laterPage = (start: number, count: number) =>
  globalUpdateWithSubscribedState({
    query: queries.BrixFleetSafetyNeedsReviewActiveViewEvents,
    result: makePage(start, count),
  });

async function measureDownloads(count: number): Promise<{ readonly ms: number; readonly redrawnRows: number }> {
  drawnRows = 0;
  store.dispatch(fleetChangeSafetyInboxSearchQuery(''));
  store.dispatch(firstPage(count));
  // Each page is full, so count should be a multiple of the page size. If a page held 20, a count
  // of 50 would bring 60 events.
  for (let start = safetyInboxPageSize; start < count; start += safetyInboxPageSize)
    store.dispatch(laterPage(start, count));
  // Until the list has drawn all that it keeps ready.
  for (let before = -1; before !== drawnRows; await timeout(500)) before = drawnRows;
  // Without drawn rows, or with another number of events than asked for, the figures below would
  // describe a different tab.
  if (drawnRows === 0 || selectFleetSafetyNeedsReviewEvents(store.getState()).length !== count)
    throw new Error('The tab was not filled');

  // Drops the rows drawn while filling, so that only those drawn by the repeated downloads are
  // reported.
  drawnRows = 0;
  // The first page, the rows in view, and the end of the list.
  const downloads = Array.from({ length: DOWNLOADS }, () => [
    firstPage(count),
    laterPage(1, count),
    laterPage(count - safetyInboxPageSize, count),
  ]).flat();
  // The 600 actions, three for each round, were made beforehand, so building their objects is not
  // timed. The result is the total for all of them.
  const ms = await millisecondsOf(() => {
    // Each download is drawn by itself; otherwise React could gather several into one drawing and
    // the count of rows would be too low.
    for (const download of downloads) flushSync(() => store.dispatch(download));
  });
  return { ms, redrawnRows: drawnRows };
}

Object.assign(window, { measureDownloads });
