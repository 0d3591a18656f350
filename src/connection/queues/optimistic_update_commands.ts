import type { RootState } from '#app/root_state.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import type { DownloadOf, QueueId } from '#connection/queues/queue_constants.ts';
import { selectUnconfirmedChanges } from '#connection/queues/unconfirmed_changes_selectors.ts';
import type { Dispatch, Dispatchable, GetState } from '#core/store/actions.ts';
import type { Command, Reducer, ReducerResult, WithEffects } from '#core/store/commands.ts';
import { getReducedState, makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { GraphqlOperation } from '#documents/operations.ts';

interface OptimisticUpdate<K extends keyof RootState, Id extends QueueId> {
  readonly queueId: Id;
  /** The live query that has brought the state. */
  readonly query: GraphqlOperation<DownloadOf<Id>>;
  /** The slice as the backend's data alone would make it. */
  readonly downloadedState: RootState[K];
  /** The slice's own reducer. */
  readonly reducer: Reducer<RootState[K]>;
  /** Makes the action upon which the slice becomes its payload. */
  readonly replacerAction: (state: RootState[K], root: RootState) => Dispatchable;
  readonly stateKey: K;
  /** For a queue that also holds changes to other people's data, which their actions don't tell apart. */
  readonly isReplayed?: (change: AnyPendingAction, root: RootState) => boolean;
}

/**
 * For a slice whose data is downloaded and also changed through a queue. A download may have left the backend before
 * the driver's last changes arrived there, and would take them from the screen. So they are laid over it once more: the
 * reducer returns its present state with this command, and takes the outcome with the replacer action.
 */
export function withOptimisticUpdate<S, K extends keyof RootState, Id extends QueueId>(
  state: ReducerResult<S>,
  update: OptimisticUpdate<K, Id>,
  beforeReplay?: Command,
): WithEffects<S> {
  const replay = async (getState: GetState, dispatch: Dispatch) => {
    const root = getState();
    const { queueId, query, downloadedState, reducer, replacerAction, stateKey, isReplayed = () => true } = update;
    const unconfirmed = selectUnconfirmedChanges(root, queueId, query);
    // The replay doesn't wait for this command.
    beforeReplay?.(getState, dispatch).catch((error: unknown) => dispatch(globalError(error)));
    const changes = unconfirmed.filter((change) => isReplayed(change, root));
    // The reducer's commands aren't started again: they ran when the driver made the change.
    const replayed = changes.reduce(
      (current, { triggeringSourceAction }) => getReducedState(reducer(current, triggeringSourceAction)),
      downloadedState,
    );
    if (!deepEquals(replayed, root[stateKey])) dispatch(replacerAction(replayed, root));
  };
  return withSilentSideEffect(state, makeCommand('withOptimisticUpdate', replay));
}
