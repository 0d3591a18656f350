import { isUnconfirmed } from '#connection/queues/arrived_changes_selectors.ts';
import type { SucceededPendingAction } from '#connection/queues/pending_action_types.ts';
import { queueOf, withQueue } from '#connection/queues/pending_actions_producers.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { downloadsOfQueues } from '#connection/queues/queue_constants.ts';
import { restoreQueue } from '#connection/queues/restored_queues_producers.ts';
import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { hasResult } from '#frame/live_results/subscriptions_actions.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

/**
 * An arrived change is kept this long even if every known download contains it: the first answer to another query may
 * still be on its way, or lie in the connection's cache.
 */
const KEPT_AFTER_ARRIVAL_MS = 10 * MILLISECONDS_IN_MINUTE;
/** For a change that arrived before this start, and so before anything that the phone asks for now. */
const BEFORE_THIS_START = -1;

const watchedQueries: ReadonlySet<string> = new Set(Object.values(downloadsOfQueues).flat());

/**
 * Also drops the arrived changes that nobody needs any more. Only another arrival does so, and no timer: a phone that
 * wakes from sleep may still get an old answer.
 */
export function withArrived(
  state: PendingActionsState,
  queueId: string,
  arrived: SucceededPendingAction,
): PendingActionsState {
  const isNeeded = (change: SucceededPendingAction) =>
    isUnconfirmed(state, queueId, change) ||
    change.arrivedAtUptimeMs + KEPT_AFTER_ARRIVAL_MS > arrived.arrivedAtUptimeMs;
  const { recentlySucceededActions } = queueOf(state, queueId);
  return withQueue(state, queueId, {
    recentlySucceededActions: [...recentlySucceededActions.filter(isNeeded), arrived],
  });
}

export function withDownload(
  state: PendingActionsState,
  { query, result, askedAtUptimeMs }: Pick<QueryUpdate, 'query' | 'askedAtUptimeMs'> & { readonly result?: unknown },
): PendingActionsState {
  if (askedAtUptimeMs === undefined || !hasResult({ result }) || !watchedQueries.has(query.name)) return state;
  const newDownloadsAskedAtMs = { ...state.newDownloadsAskedAtMs, [query.name]: askedAtUptimeMs };
  return { ...state, newDownloadsAskedAtMs };
}

/** By the next heartbeat the slices hold the answers that have come. */
export function withDownloadsTaken(state: PendingActionsState): PendingActionsState {
  const { downloadsAskedAtMs, newDownloadsAskedAtMs } = state;
  if (newDownloadsAskedAtMs === EMPTY_OBJECT) return state;
  return {
    ...state,
    downloadsAskedAtMs: { ...downloadsAskedAtMs, ...newDownloadsAskedAtMs },
    newDownloadsAskedAtMs: EMPTY_OBJECT,
  };
}

export function withRestoredArrivals(state: PendingActionsState, stored: unknown): PendingActionsState {
  if (!isRecord(stored)) return state;
  return Object.keys(stored).reduce((restored, queueId) => {
    const { recentlySucceededActions } = queueOf(restored, queueId);
    const arrived = restoreQueue(queueId, stored[queueId]).sound.map((change) => ({
      ...change,
      arrivedAtUptimeMs: BEFORE_THIS_START,
    }));
    return withQueue(restored, queueId, { recentlySucceededActions: [...arrived, ...recentlySucceededActions] });
  }, state);
}
