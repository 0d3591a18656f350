import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { uniqueBy } from '#core/values/lists.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetAlertsInboxDidMount,
  fleetAlertsInboxLoadMoreItems,
  fleetAlertsInboxMarkAlertsAsSeen,
  fleetAlertsInboxReset,
} from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import type { FleetAlertsInboxState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import { initialFleetAlertsInboxState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import type { AlertEventEdge } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { ALERTS_PER_PAGE } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { globalHeartbeat, syncedMsOf } from '#frame/clocks/heartbeat_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

type State = FleetAlertsInboxState;

interface Page {
  readonly edges: readonly AlertEventEdge[];
  readonly hasNextPage: boolean;
}

const NEWEST_WINDOW_STEP_MS = 5 * MILLISECONDS_IN_SECOND;
/** An answer is about the window as it stood when it was asked for. */
const ANSWER_AGE_MS = MILLISECONDS_IN_MINUTE;
/** A manager who comes back within this time finds the list that he left. */
const LIST_LIFETIME_MS = 5 * MILLISECONDS_IN_MINUTE;

export const fleetAlertsInboxReducer: Reducer<State> = (state, action) => {
  if (globalHeartbeat.guard(action)) {
    const nowMs = syncedMsOf(action);
    const { newestEndMs } = state;
    // The newest end lies ahead of now where the phone's clock was fast until the backend's time was known.
    const isDue = newestEndMs === undefined || nowMs > newestEndMs + NEWEST_WINDOW_STEP_MS || nowMs < newestEndMs;
    return isDue ? { ...state, newestEndMs: nowMs } : state;
  }
  if (globalResetStateOnSignout.guard(action) || globalChangeSelectedOrgId.guard(action))
    return initialFleetAlertsInboxState;
  if (fleetAlertsInboxDidMount.guard(action)) {
    const isStale = state.paginatedEndMs === undefined || action.payload > state.paginatedEndMs + LIST_LIFETIME_MS;
    return isStale ? restartedAt(state, action.meta.happenedAtMs) : state;
  }
  if (guardSubscribedUpdateAction(queries.BrixFleetAlertsInboxPaginated, action)) {
    const { edges, hasNextPage } = readPage(action.payload.result);
    const alertEvents = uniqueBy([...state.alertEvents, ...edges], ({ cursor }) => cursor);
    return { ...state, alertEvents, hasNextPage, loadingCursor: null };
  }
  if (guardSubscribedUpdateAction(queries.BrixFleetAlertsInboxNewest, action)) {
    return withNewest(state, readPage(action.payload.result), action.meta.happenedAtMs);
  }
  if (fleetAlertsInboxLoadMoreItems.guard(action)) {
    const last = state.alertEvents.at(-1);
    return state.hasNextPage && last && state.loadingCursor === null ? { ...state, loadingCursor: last.cursor } : state;
  }
  if (fleetAlertsInboxMarkAlertsAsSeen.guard(action))
    return state.numNewElements === 0 ? state : { ...state, numNewElements: 0 };
  return fleetAlertsInboxReset.guard(action) ? restartedAt(state, action.meta.happenedAtMs) : state;
};

function restartedAt(state: State, paginatedEndMs: number): State {
  return { ...state, paginatedEndMs, loadingCursor: '', alertEvents: [] };
}

function readPage({ group }: ResultOf<'BrixFleetAlertsInboxNewest'>): Page {
  const connection = group?.alertEventsConnection;
  return {
    edges: connection?.edges.map(({ node, cursor }) => ({ ...node, cursor })) ?? [],
    hasNextPage: connection?.pageInfo.hasNextPage ?? false,
  };
}

function withNewest(state: State, { edges, hasNextPage }: Page, nowMs: number): State {
  if (state.loadingCursor === '') return state;
  if (holdsUnlisted(state, { edges, hasNextPage })) return { ...restartedAt(state, nowMs), numNewElements: 0 };
  const fresh = edgesAbove(state.alertEvents, edges);
  const late = edgesAmid(state, edges.slice(fresh.length));
  if (fresh.length + late.length === 0) return state;
  const counted = { ...state, numNewElements: state.numNewElements + fresh.length + late.length };
  if (state.alertEvents.length === 0) return { ...counted, alertEvents: fresh, hasNextPage };
  // More alerts may have come than one answer holds. Put in front of the list, these would hide a gap.
  if (fresh.length >= ALERTS_PER_PAGE) return restartedAt(counted, Math.max(nowMs, timeOf(fresh[0])));
  const listed = late.length > 0 ? [...state.alertEvents, ...late].sort(newestFirst) : state.alertEvents;
  return { ...counted, alertEvents: [...fresh, ...listed] };
}

/**
 * Whether the list has an alert that the backend's answer for the same time lacks: the manager may no longer see it.
 */
function holdsUnlisted({ alertEvents, newestEndMs = 0 }: State, { edges, hasNextPage }: Page): boolean {
  const listed = new Set(edges.map(({ cursor }) => cursor));
  const fromMs = hasNextPage ? timeOf(edges.at(-1)) : newestEndMs - MILLISECONDS_IN_WEEK + ANSWER_AGE_MS;
  return alertEvents.some(
    (edge) => !listed.has(edge.cursor) && timeOf(edge) > fromMs && timeOf(edge) < newestEndMs - ANSWER_AGE_MS,
  );
}

function edgesAbove(listed: readonly AlertEventEdge[], newest: readonly AlertEventEdge[]): readonly AlertEventEdge[] {
  const [first] = listed;
  if (!first) return newest;
  const position = newest.findIndex(({ cursor }) => cursor === first.cursor);
  // The first listed alert may have left the week, or lie ahead of a phone whose clock is slow. Then the time tells.
  return position === -1 ? newest.filter((edge) => timeOf(edge) > timeOf(first)) : newest.slice(0, position);
}

/** A truck that was without a network tells of its alerts late. */
function edgesAmid({ alertEvents, hasNextPage }: State, newest: readonly AlertEventEdge[]): readonly AlertEventEdge[] {
  const known = new Set(alertEvents.map(({ cursor }) => cursor));
  const newestMs = timeOf(alertEvents[0]);
  // An alert that is older than the last one listed belongs to the next page, if there is one.
  const oldestMs = hasNextPage === false ? Number.NEGATIVE_INFINITY : timeOf(alertEvents.at(-1));
  return newest.filter((edge) => !known.has(edge.cursor) && timeOf(edge) <= newestMs && timeOf(edge) > oldestMs);
}

function newestFirst(a: AlertEventEdge, b: AlertEventEdge): number {
  return timeOf(b) - timeOf(a);
}

function timeOf(edge: AlertEventEdge | undefined): number {
  return edge?.event?.happenedAtMs ?? 0;
}
