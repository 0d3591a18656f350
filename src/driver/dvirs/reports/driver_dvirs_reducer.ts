import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import type { DownloadOf } from '#connection/queues/queue_constants.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { GraphqlOperation } from '#documents/operations.ts';
import { mutations, queries } from '#documents/operations.ts';
import { selectDriverDvirDesiredPrevDvirCount } from '#driver/dvirs/form/dvir_form_selectors.ts';
import {
  driverEnqueueDvirMutation,
  driverReplaceDriverDvirsState,
} from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import type { DriverDvirsState, DvirLists } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import { initialDriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import { readTrailerDvirLists, readVehicleResult } from '#driver/dvirs/reports/dvir_records.ts';
import { isBeyondList, withWaitingDvirs } from '#driver/dvirs/reports/waiting_dvirs_producers.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isRecord, readBy, restoreFields } from '#frame/persistence/restored_values.ts';

export const driverDvirsReducer: Reducer<DriverDvirsState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverDvirsState;
  if (driverReplaceDriverDvirsState.guard(action)) return action.payload;
  if (driverEnqueueDvirMutation.guard(action)) {
    const { variablesWithMetadata, uuid } = action.payload;
    const mutation = {
      mutation: mutations.BrixDriverSubmitDvirsByDriver.name,
      variables: variablesWithMetadata.variables,
    };
    return withQueueingMutation(withWaitingDvirs(state, action.payload), action, mutation, QueueId.driverDvirs, uuid);
  }
  if (globalLoaded.guard(action)) {
    const stored = action.payload.driverDvirs;
    if (!isRecord(stored)) return state;
    return restoreFields<DvirLists>({ device: null, organization: null }, stored, {
      device: readBy(readVehicleResult),
      organization: readBy(readTrailerDvirLists),
    });
  }
  if (guardUpdateAction(queries.BrixDriverTrailerDvirList, action)) {
    return withDownload(state, queries.BrixDriverTrailerDvirList, {
      device: state?.device ?? null,
      organization: readTrailerDvirLists(action.payload.result.organization),
    });
  }
  if (guardUpdateAction(queries.DriverDvirList, action)) {
    return withDownload(state, queries.DriverDvirList, {
      device: readVehicleResult(action.payload.result.device),
      organization: state?.organization ?? null,
    });
  }
  return state;
};

function withDownload(
  state: DriverDvirsState,
  query: GraphqlOperation<DownloadOf<'driverDvirs'>>,
  downloadedState: DvirLists,
): ReducerResult<DriverDvirsState> {
  return withOptimisticUpdate(state, {
    queueId: QueueId.driverDvirs,
    query,
    downloadedState,
    reducer: driverDvirsReducer,
    replacerAction: driverReplaceDriverDvirsState,
    stateKey: 'driverDvirs',
    isReplayed: ({ uuid, triggeringSourceAction: signed }, root) => {
      const isWaiting = selectGlobalPendingActionsQueues(root).driverDvirs?.queue.some((sent) => sent.uuid === uuid);
      const limit = selectDriverDvirDesiredPrevDvirCount(root);
      return (
        isWaiting || !(driverEnqueueDvirMutation.guard(signed) && isBeyondList(downloadedState, signed.payload, limit))
      );
    },
  });
}
