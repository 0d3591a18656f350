import {
  selectGlobalPendingActionsQueues,
  unconfirmedActionsOf,
} from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { createSelector } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';

/** The changes of the hours that a download may still lack, in the order in which they were made. */
export const selectDriverHosUnconfirmedChanges = createSelector(
  'selectDriverHosUnconfirmedChanges',
  selectGlobalPendingActionsQueues,
  (queues) => unconfirmedActionsOf(queues, QueueId.driverHosEld),
  // The queue's uploader changes with each attempt.
  { outputsAreEqual: areArrayContentsShallowEqual },
);
