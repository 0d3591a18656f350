import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { emptyPendingActionQueue } from '#connection/queues/pending_actions_state.ts';
import { mapValues } from '#core/store/actions.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';

export const selectGlobalPendingActionsState = createSelector(
  'selectGlobalPendingActionsState',
  selectState,
  ({ pendingActions }) => pendingActions,
);

export const selectGlobalPendingActionsQueues = createSelector(
  'selectGlobalPendingActionsQueues',
  selectGlobalPendingActionsState,
  ({ queues }) => queues,
);

/** What a download may still lack, in the order in which it was made: sent in the last seconds, or waiting. */
export function unconfirmedActionsOf(
  queues: PendingActionsState['queues'],
  queueId: string,
): readonly AnyPendingAction[] {
  const { recentlySucceededActions, queue } = queues[queueId] ?? emptyPendingActionQueue;
  return [...recentlySucceededActions, ...queue];
}

// An uploader changes with each attempt; the lists below stay the same objects meanwhile.

export const selectGlobalPendingActionsQueuesMap = createSelector(
  'selectGlobalPendingActionsQueuesMap',
  selectGlobalPendingActionsQueues,
  (queues) => mapValues(({ queue }) => queue, queues),
  { outputsAreEqual: deepEquals },
);

export const selectGlobalRecentlySucceededActionsMap = createSelector(
  'selectGlobalRecentlySucceededActionsMap',
  selectGlobalPendingActionsQueues,
  (queues) => mapValues(({ recentlySucceededActions }) => recentlySucceededActions, queues),
  { outputsAreEqual: deepEquals },
);

export const selectGlobalPersistablePendingActions = createSelector(
  'selectGlobalPersistablePendingActions',
  selectGlobalPendingActionsQueuesMap,
  (queues) => queues,
);

export const selectGlobalPersistableMutationDocuments = createSelector(
  'selectGlobalPersistableMutationDocuments',
  selectGlobalPendingActionsState,
  ({ mutationDocuments }) => mutationDocuments,
);
