import { findArrivedToStore } from '#connection/queues/arrived_changes_selectors.ts';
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

// An uploader changes with each attempt; the lists below stay the same objects meanwhile.

export const selectGlobalPendingActionsQueuesMap = createSelector(
  'selectGlobalPendingActionsQueuesMap',
  selectGlobalPendingActionsQueues,
  (queues) => mapValues(({ queue }) => queue, queues),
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

export const selectGlobalPersistableArrivedChanges = createSelector(
  'selectGlobalPersistableArrivedChanges',
  selectGlobalPendingActionsState,
  findArrivedToStore,
  { outputsAreEqual: deepEquals },
);
