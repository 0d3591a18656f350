/**
 * "What have I changed that the backend's data may not show yet?" Every feature asks here: all changes that wait, and
 * those that arrived after the data's last download was asked for, in the order in which they were made.
 */

import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { findChangesMissingSince } from '#connection/queues/arrived_changes_selectors.ts';
import { isSettling } from '#connection/queues/changed_records.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { isRefused, namesItsAuthor } from '#connection/queues/pending_action_types.ts';
import { selectGlobalPendingActionsState } from '#connection/queues/pending_actions_selectors.ts';
import type { DownloadOf, QueueId } from '#connection/queues/queue_constants.ts';
import { selectGlobalConnectionUserId } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import type { GraphqlOperation } from '#documents/operations.ts';

const BEFORE_EVERYTHING = Number.NEGATIVE_INFINITY;

/**
 * Keeps the changes of the people whose data the phone shows now. Those of a former driver or user wait for him, and
 * show nowhere.
 */
const selectLaidOverFilter = createSelector(
  'selectLaidOverFilter',
  selectDriverIdsOnPhone,
  selectGlobalConnectionUserId,
  (driverIds, ownUserId) => (change: AnyPendingAction) => {
    const { driverId, userId } = change.cookieMetadata.principal;
    const isOfSomebodyHere = driverId
      ? driverIds.includes(driverId)
      : !userId || userId === ownUserId || namesItsAuthor(change.mutation.variables);
    // In place of an overtaken change the later one counts, which has arrived.
    return isOfSomebodyHere && !change.isOvertaken && !(isRefused(change) && isSettling(change));
  },
);

/** Beside the latest answer to a live query: the changes that this very answer may lack. */
export function selectUnconfirmedChanges<Id extends QueueId>(
  root: RootState,
  queueId: Id,
  { name }: GraphqlOperation<DownloadOf<Id>>,
): readonly AnyPendingAction[] {
  const { downloadsAskedAtMs, newDownloadsAskedAtMs } = selectGlobalPendingActionsState(root);
  const askedAtMs = newDownloadsAskedAtMs[name] ?? downloadsAskedAtMs[name] ?? BEFORE_EVERYTHING;
  return selectChangesMissingSince(root, queueId, askedAtMs);
}

/** For a query that is asked once: `askedAtUptimeMs` is the `monotonicMs` from before it was asked. */
export function selectChangesMissingSince(
  root: RootState,
  queueId: QueueId,
  askedAtUptimeMs: number,
): readonly AnyPendingAction[] {
  return findChangesMissingSince(selectGlobalPendingActionsState(root), queueId, askedAtUptimeMs).filter(
    selectLaidOverFilter(root),
  );
}

/**
 * For use beside the slices, which take in a new answer a moment after it has come. The list stays the same object for
 * as long as it holds the same.
 */
export function makeUnconfirmedChangesSelector<Id extends QueueId>(
  selectorName: string,
  queueId: Id,
  query: GraphqlOperation<DownloadOf<Id>>,
) {
  return createSelector(
    selectorName,
    selectGlobalPendingActionsState,
    selectLaidOverFilter,
    (state, isLaidOver) =>
      findChangesMissingSince(state, queueId, state.downloadsAskedAtMs[query.name] ?? BEFORE_EVERYTHING).filter(
        isLaidOver,
      ),
    { outputsAreEqual: areArrayContentsShallowEqual },
  );
}
