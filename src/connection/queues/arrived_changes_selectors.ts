/**
 * A change that the backend has taken stays known until every download of its data was asked for later: an older answer
 * lacks the change and would take it from the screen. All times here are the uptime of this start (`monotonicMs`),
 * which no setting of a clock moves.
 */

import { changesNothing } from '#connection/queues/changed_records.ts';
import type { AnyPendingAction, SucceededPendingAction } from '#connection/queues/pending_action_types.ts';
import { inOrderMade } from '#connection/queues/pending_action_types.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { emptyPendingActionQueue } from '#connection/queues/pending_actions_state.ts';
import type { QueueId } from '#connection/queues/queue_constants.ts';
import { downloadsOfQueues } from '#connection/queues/queue_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';

/**
 * The changes that may be missing in an answer that was asked for at this time: those that have arrived since, and all
 * that wait. They come in the order in which they were made.
 */
export function findChangesMissingSince(
  { queues }: PendingActionsState,
  queueId: QueueId,
  askedAtUptimeMs: number,
): readonly AnyPendingAction[] {
  const { recentlySucceededActions, queue } = queues[queueId] ?? emptyPendingActionQueue;
  const arrived = recentlySucceededActions.filter((change) => change.arrivedAtUptimeMs >= askedAtUptimeMs);
  return inOrderMade([...arrived, ...queue]);
}

/** Whether some download of the queue's data was asked for before this change had arrived, or none has come yet. */
export function isUnconfirmed(
  { downloadsAskedAtMs }: PendingActionsState,
  queueId: string,
  change: SucceededPendingAction,
): boolean {
  if (changesNothing(change)) return false;
  const downloads: readonly string[] = ownEntry(downloadsOfQueues, queueId) ?? [];
  const askedAtMs = downloads.flatMap((query) => downloadsAskedAtMs[query] ?? []);
  return downloads.length > 0 && (askedAtMs.length === 0 || Math.min(...askedAtMs) <= change.arrivedAtUptimeMs);
}

/**
 * The arrived changes that some download may still lack, by queue. They are stored, since the app may die before the
 * download that contains them. Queues without any are left out.
 */
export function findArrivedToStore(
  state: PendingActionsState,
): Readonly<Record<string, readonly SucceededPendingAction[]>> {
  return Object.fromEntries(
    Object.entries(state.queues).flatMap(([queueId, { recentlySucceededActions }]) => {
      const unconfirmed = recentlySucceededActions.filter((change) => isUnconfirmed(state, queueId, change));
      return unconfirmed.length > 0 ? [[queueId, unconfirmed]] : [];
    }),
  );
}
