/** How downloads and changes of state come into the two tabs. A download that brings no news returns the same state. */

import type { Action } from '#core/store/actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  findInboxEvent,
  findSpan,
  hasInboxEvent,
  idOfInboxEvent,
  mergeInboxEvents,
  withoutInboxEvents,
} from '#fleet/safety/inbox/event_lists.ts';
import type { SafetyEventsState, SafetyInboxBucketState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type {
  SafetyInboxBucket,
  SafetyInboxDownload,
  SafetyInboxEvent,
} from '#fleet/safety/inbox/safety_inbox_types.ts';
import { withShownStills } from '#fleet/safety/inbox/still_addresses.ts';
import type { CoachingStateChange } from '#fleet/safety/review_state/active_event_actions.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';

type Events = readonly SafetyInboxEvent[];
type Download = Action<{ readonly result: SafetyInboxDownload; readonly state: QueryUpdate['state'] }>;

interface NewestEvents {
  readonly page: Events;
  /** Whether the page has all events of the tab. */
  readonly isWhole: boolean;
}

const otherBuckets = { needsReview: 'investigated', investigated: 'needsReview' } as const;

/** The newest events of a tab: they fill it, or wait behind the banner. */
export function produceIncomingEventsState(
  state: SafetyEventsState,
  download: Download,
  bucket: SafetyInboxBucket,
): SafetyEventsState {
  const tab = state[bucket];
  const page = readPage(state, download, bucket);
  const newest = tab.safetyEvents.find(({ wasMovedIn }) => !wasMovedIn);
  if (!newest || tab.loadingInitialPayload || tab.isFilledFromCache) {
    return withTaken(state, bucket, page, {
      incomingSafetyEvents: EMPTY_ARRAY,
      safetyEvents: mergeInboxEvents(
        page,
        withoutInboxEvents(
          tab.safetyEvents.filter(({ wasMovedIn }) => wasMovedIn),
          page,
        ),
      ),
      lastTrackedEventMs: 0,
      loadingInitialPayload: false,
      loadingNextPage: false,
      activeCursor: undefined,
      oldestDownloaded: placeOf(page.at(-1)),
      isFilledFromCache: download.payload.state === 'cached',
    });
  }
  const sinceMs = Math.max(newest.harshEventMs, tab.lastTrackedEventMs);
  const current =
    download.payload.state === 'cached'
      ? state
      : withChangesInPlace(
          withNewsBelow(state, bucket, { page, isWhole: isWholeTab(download) }, sinceMs),
          bucket,
          page,
        );
  const arrived = page.filter((event) => event.harshEventMs >= sinceMs && !isInTab(current[bucket], event));
  if (!arrived[0]) return current;
  return withTaken(current, bucket, arrived, {
    incomingSafetyEvents: mergeInboxEvents(arrived, current[bucket].incomingSafetyEvents),
    lastTrackedEventMs: arrived[0].harshEventMs,
  });
}

/**
 * The active view begins after the tab's first row, and only once somebody scrolls. So the newest events tell what has
 * left the tab and what has come into it below its first row: a colleague has moved an event, a truck was without a
 * network when it happened, or the manager's rights have changed.
 */
function withNewsBelow(
  state: SafetyEventsState,
  bucket: SafetyInboxBucket,
  { page, isWhole }: NewestEvents,
  beforeMs: number,
): SafetyEventsState {
  const tab = state[bucket];
  const last = page.at(-1);
  const listedSinceMs = isWhole ? Number.NEGATIVE_INFINITY : last ? last.harshEventMs + 1 : Number.POSITIVE_INFINITY;
  const gone = [tab.incomingSafetyEvents, tab.safetyEvents]
    .flatMap((events) => events.slice(...findSpan(events, Number.POSITIVE_INFINITY, listedSinceMs)))
    .filter((event) => !event.wasMovedIn && !hasInboxEvent(page, event));
  const come = page.filter((event) => {
    const id = idOfInboxEvent(event);
    // The manager's own move of the event, which the backend now confirms.
    if (isInTab(tab, event)) return findInboxEvent(tab.safetyEvents, id)?.wasMovedIn;
    const hasMovedOut = findInboxEvent(state[otherBuckets[bucket]].safetyEvents, id)?.wasMovedIn;
    return !hasMovedOut && event.harshEventMs < beforeMs;
  });
  if (gone.length + come.length === 0) return state;
  const rest = withoutInTab(tab, [...gone, ...come]);
  return withTaken(state, bucket, come, {
    ...rest,
    safetyEvents: mergeInboxEvents(rest.safetyEvents, come),
    oldestDownloaded: last && liesBeyondDownloads(tab, last) ? placeOf(last) : tab.oldestDownloaded,
  });
}

/**
 * Takes over changes that leave an event in its tab: other labels, or another state. The active view would never tell
 * of the first row's.
 */
function withChangesInPlace(state: SafetyEventsState, bucket: SafetyInboxBucket, page: Events): SafetyEventsState {
  const { safetyEvents, incomingSafetyEvents } = state[bucket];
  const changed = new Map(
    [safetyEvents, incomingSafetyEvents].flatMap((events) =>
      page.flatMap((event) => {
        const known = findInboxEvent(events, idOfInboxEvent(event));
        return known && !readsSame(known, event) ? [[known, event]] : [];
      }),
    ),
  );
  if (changed.size === 0) return state;
  const refresh = (events: Events) => events.map((event) => changed.get(event) ?? event);
  return withTab(state, bucket, {
    safetyEvents: refresh(safetyEvents),
    incomingSafetyEvents: refresh(incomingSafetyEvents),
  });
}

/** The page after the active cursor: the next one, or the rows that the manager looks at. */
export function produceActiveViewEventsState(
  state: SafetyEventsState,
  download: Download,
  bucket: SafetyInboxBucket,
): SafetyEventsState {
  const tab = state[bucket];
  const page = readPage(state, download, bucket);
  const [first, last] = [page[0], page.at(-1)];
  const cursorMs = tab.safetyEvents.find(({ cursor }) => cursor === tab.activeCursor)?.harshEventMs ?? 0;
  const safetyEvents =
    first && last
      ? withPage(tab.safetyEvents, page, Math.max(cursorMs, first.harshEventMs), last.harshEventMs)
      : tab.safetyEvents;
  if (!first || !last || safetyEvents === tab.safetyEvents) {
    return tab.loadingNextPage ? withTab(state, bucket, { loadingNextPage: false }) : state;
  }
  return withTaken(state, bucket, page, {
    safetyEvents,
    incomingSafetyEvents: withoutInboxEvents(tab.incomingSafetyEvents, page),
    lastTrackedEventMs: tab.safetyEvents.length === 0 ? first.harshEventMs : tab.lastTrackedEventMs,
    loadingNextPage: false,
    oldestDownloaded: liesBeyondDownloads(tab, last) ? placeOf(last) : tab.oldestDownloaded,
    isFilledFromCache: false,
  });
}

/** Runs again over each download while the change waits, so it finds the event wherever a stale one has put it. */
export function withCoachingState(state: SafetyEventsState, change: CoachingStateChange): SafetyEventsState {
  const { coachingState } = change;
  const [source, destination] = [bucketOf(change.previousCoachingState), bucketOf(coachingState)];
  const { safetyEvents, incomingSafetyEvents } = state[source];
  const event = findInboxEvent(safetyEvents, change) ?? findInboxEvent(incomingSafetyEvents, change);
  if (!event) return state;
  if (source === destination) {
    if (event.coachingState === coachingState) return state;
    const changed = (events: Events) => events.map((each) => (each === event ? { ...event, coachingState } : each));
    return withTab(state, source, {
      safetyEvents: changed(safetyEvents),
      incomingSafetyEvents: changed(incomingSafetyEvents),
    });
  }
  const others = withoutInTab(state[destination], [event]);
  const moved = { ...event, coachingState, wasMovedIn: true };
  return withTaken(state, destination, [event], {
    ...others,
    safetyEvents: mergeInboxEvents(others.safetyEvents, [moved]),
  });
}

export function withTab(
  state: SafetyEventsState,
  bucket: SafetyInboxBucket,
  changes: Partial<SafetyInboxBucketState>,
): SafetyEventsState {
  return { ...state, [bucket]: { ...state[bucket], ...changes } };
}

function bucketOf(coachingState: string): SafetyInboxBucket {
  return coachingState === NEEDS_REVIEW ? 'needsReview' : 'investigated';
}

function readPage(state: SafetyEventsState, { payload, meta }: Download, bucket: SafetyInboxBucket): Events {
  const edges = payload.result.group?.safetyInboxConnection.edges ?? [];
  const page = edges.flatMap(({ node: { event }, cursor }) =>
    event ? withShownStills({ ...event, cursor }, findShown(state, { ...event, cursor }), meta.happenedAtMs) : [],
  );
  // A kept answer may be from long before a change that is no longer laid over it: events of the other tab stay there.
  return payload.state === 'cached' ? page.filter((event) => !isInTab(state[otherBuckets[bucket]], event)) : page;
}

function findShown(
  { needsReview, investigated }: SafetyEventsState,
  event: SafetyInboxEvent,
): SafetyInboxEvent | undefined {
  const id = idOfInboxEvent(event);
  for (const { safetyEvents, incomingSafetyEvents } of [needsReview, investigated]) {
    const shown = findInboxEvent(safetyEvents, id) ?? findInboxEvent(incomingSafetyEvents, id);
    if (shown) return shown;
  }
  return undefined;
}

/** Whether the first page has all that the tab holds. */
function isWholeTab({ payload }: Download): boolean {
  const connection = payload.result.group?.safetyInboxConnection;
  return connection !== undefined && connection.totalCount <= connection.edges.length;
}

/**
 * The list with the page in the place of what it had for the page's time. Rows that read the same stay the same
 * objects.
 */
function withPage(events: Events, page: Events, newestMs: number, oldestMs: number): Events {
  const [start, end] = findSpan(events, newestMs, oldestMs);
  const covered = events.slice(start, end);
  const rows = page.map((event) => {
    const shown = findInboxEvent(covered, idOfInboxEvent(event));
    return shown && readsSame(shown, event) ? shown : event;
  });
  // A page may follow or end amid the events of one millisecond, and the backend may not have heard of a move yet.
  const unlisted = withoutInboxEvents(covered, page);
  const before = unlisted.filter(({ harshEventMs }) => harshEventMs === newestMs);
  const after = unlisted.filter(
    ({ harshEventMs, wasMovedIn }) => harshEventMs < newestMs && (wasMovedIn || harshEventMs === oldestMs),
  );
  const merged = mergeInboxEvents(before, rows, after);
  const isSame = merged.length === covered.length && merged.every((event) => covered.includes(event));
  return isSame ? events : [...events.slice(0, start), ...merged, ...events.slice(end)];
}

function readsSame(a: SafetyInboxEvent, b: SafetyInboxEvent): boolean {
  return deepEquals(asShown(a), asShown(b));
}

/** Of the clip a row shows the length and a still, which comes after the upload. */
function asShown({ dashcamEvent: clip, ...event }: SafetyInboxEvent) {
  return { ...event, clip: [clip?.startTime, clip?.endTime, clip?.forwardStillUrl, clip?.driverStillUrl] };
}

function liesBeyondDownloads(
  { oldestDownloaded, safetyEvents }: SafetyInboxBucketState,
  event: SafetyInboxEvent,
): boolean {
  if (!oldestDownloaded || event.harshEventMs < oldestDownloaded.harshEventMs) return true;
  const shown = findInboxEvent(safetyEvents, idOfInboxEvent(event));
  return event.harshEventMs === oldestDownloaded.harshEventMs && (!shown || shown.wasMovedIn === true);
}

function placeOf(event: SafetyInboxEvent | undefined): SafetyInboxBucketState['oldestDownloaded'] {
  return event && { cursor: event.cursor, harshEventMs: event.harshEventMs };
}

function isInTab(tab: SafetyInboxBucketState, event: SafetyInboxEvent): boolean {
  return hasInboxEvent(tab.safetyEvents, event) || hasInboxEvent(tab.incomingSafetyEvents, event);
}

/** The events that one tab takes leave the other. */
function withTaken(
  state: SafetyEventsState,
  bucket: SafetyInboxBucket,
  taken: Events,
  changes: Partial<SafetyInboxBucketState>,
): SafetyEventsState {
  const other = otherBuckets[bucket];
  return withTab(withTab(state, bucket, changes), other, withoutInTab(state[other], taken));
}

function withoutInTab(tab: SafetyInboxBucketState, unwanted: Events) {
  return {
    safetyEvents: withoutInboxEvents(tab.safetyEvents, unwanted),
    incomingSafetyEvents: withoutInboxEvents(tab.incomingSafetyEvents, unwanted),
  };
}
