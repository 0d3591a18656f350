import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/actions.ts';
import type { ReducerResult } from '#core/commands.ts';
import { makeCommand, withSideEffect, withSilentSideEffect } from '#core/commands.ts';
import { globalInit, globalResetStateOnSignout } from '#core/global_actions.ts';
import { globalHeartbeat } from '#frame/heartbeat_actions.ts';
import { globalLoaded, globalLoadingFail } from '#frame/persistence_actions.ts';
import { globalForcePersistCommand, globalLoadCommand, globalPersistCommand } from '#frame/persistence_commands.ts';
import type { PersistenceState } from '#frame/persistence_state.ts';
import { keepOnlyUnrestoredQueues } from '#frame/unrestored_state_commands.ts';

const saveSignedOutStateCommand = makeCommand('persistenceReducer.signedOut', async (getState, dispatch) => {
  keepOnlyUnrestoredQueues();
  await globalForcePersistCommand(getState, dispatch);
});

export function persistenceReducer(state: PersistenceState, action: Action): ReducerResult<PersistenceState> {
  if (globalInit.guard(action)) {
    return withSideEffect<PersistenceState, Readonly<Record<string, unknown>>>('loading', globalLoadCommand, {
      successActionCreator: globalLoaded,
      failActionCreator: globalLoadingFail,
    });
  }
  if (globalLoaded.guard(action) || globalLoadingFail.guard(action)) return 'loaded';
  // The other slices are reset by the same action, so the device forgets the driver at once.
  if (globalResetStateOnSignout.guard(action)) return withSilentSideEffect(state, saveSignedOutStateCommand);
  return state;
}

/** The last link of the root reducer: what a heartbeat has changed is saved with the rest. */
export function reactivePersistenceReducer(state: RootState, action: Action): ReducerResult<RootState> {
  if (!state) throw new Error('root reducer returned no state :(');
  return globalHeartbeat.guard(action) ? withSilentSideEffect(state, globalPersistCommand) : state;
}
