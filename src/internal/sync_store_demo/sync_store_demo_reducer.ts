/*
 * Reducer and store entry of the demo slice, whose whole state is one nullable name. A rename sets
 * the name and queues a mutation. When the subscribed query brings an update, withOptimisticUpdate
 * gets the downloaded name together with the queue, this reducer and the replacer action. Loading
 * persisted state and signing out are the other ways in which the value changes.
 */
import { internalSyncStoreDemoDeviceId } from '#connection/live_queries/sync_store_demo_constants.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations, queries } from '#documents/operations.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isText, restoreValue } from '#frame/persistence/restored_values.ts';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';
import type { InternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import {
  initialInternalSyncStoreDemoState,
  mockInternalSyncStoreDemoState,
} from '#internal/sync_store_demo/sync_store_demo_state.ts';

/**
 * Handed to withOptimisticUpdate as the way to put a whole state into this slice. The reducer has
 * to keep the branch that answers it with the payload.
 */
const internalReplaceSyncStoreDemoState = makeSimpleActionCreator<InternalSyncStoreDemoState>(
  'INTERNAL_REPLACE_SYNC_STORE_DEMO_STATE',
);

/**
 * Shows how a slice is changed without a network, on one value: the change counts at once, waits in a queue, and stays on
 * the screen until the backend's own data contains it.
 */
export const internalSyncStoreDemoReducer: Reducer<InternalSyncStoreDemoState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialInternalSyncStoreDemoState;
  // The persisted value goes through isText before it may become the state, with the initial null
  // to fall back on.
  if (globalLoaded.guard(action)) {
    return restoreValue(action.payload.internalSyncStoreDemo, isText, initialInternalSyncStoreDemoState);
  }
  if (internalReplaceSyncStoreDemoState.guard(action)) return action.payload;
  // The payload serves twice: renaming to 'Truck 17' makes that text the next state and also the
  // name variable of the mutation. The action itself goes along as the cause of the queued
  // mutation.
  if (internalSyncStoreDemoChangeDeviceName.guard(action)) {
    const name = action.payload;
    const variables = { name, deviceId: internalSyncStoreDemoDeviceId };
    const mutation = { mutation: mutations.BrixInternalDemoUpdateGatewayName.name, variables };
    return withQueueingMutation(name, action, mutation, QueueId.test);
  }
  // Has to name the same queue as the rename above, since that is where unsent renames wait. An
  // answer without a device or a name becomes null, the slice's value for an unknown name.
  if (guardSubscribedUpdateAction(queries.BrixInternalDemoGatewayName, action)) {
    return withOptimisticUpdate(state, {
      queueId: QueueId.test,
      query: queries.BrixInternalDemoGatewayName,
      downloadedState: action.payload.result.device?.name ?? null,
      reducer: internalSyncStoreDemoReducer,
      replacerAction: internalReplaceSyncStoreDemoState,
      stateKey: 'internalSyncStoreDemo',
    });
  }
  return state;
};

/**
 * The key 'internalSyncStoreDemo' also appears as the stateKey above, in the loaded payload and in
 * the selector, so a new name has to reach them all.
 */
export const internalSyncStoreDemoStore = {
  type: 'internalSyncStoreDemo',
  reducer: internalSyncStoreDemoReducer,
  initialState: initialInternalSyncStoreDemoState,
  mocks: { empty: initialInternalSyncStoreDemoState, notEmpty: mockInternalSyncStoreDemoState },
} as const;
