import { globalSetCookieAndCsrfForPrincipal } from '#accounts/global_cookie_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalInit, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { backgroundWork } from '#device/system/app_state.ts';
import { queries } from '#documents/operations.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { batchedStorage, forceSync } from '#frame/persistence/batched_storage_commands.ts';
import { globalLoaded, globalLoadingFail } from '#frame/persistence/persistence_actions.ts';
import {
  globalForcePersistCommand,
  globalLoadCommand,
  globalPersistCommand,
} from '#frame/persistence/persistence_commands.ts';
import type { PersistenceState } from '#frame/persistence/persistence_state.ts';
import { forgetUnrestoredState } from '#frame/persistence/unrestored_state_commands.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';

const saveSignedOutStateCommand = makeCommand('persistenceReducer.signedOut', async (getState, dispatch) => {
  forgetUnrestoredState();
  await globalForcePersistCommand(getState, dispatch);
  // A device that refuses this, too, has been reported.
  await batchedStorage.current.removeOutdated().catch(() => undefined);
});

/** A phone stops the timers of an app that nobody sees, and may end it there: the next write would never come. */
const saveBeforeSuspensionCommand = makeCommand('persistenceReducer.background', async () => {
  // What fails is reported by the storage, which also tries again.
  const saving = forceSync().catch(() => undefined);
  backgroundWork.current.keepRunningUntil(saving);
  await saving;
});

const forgetUnrestoredStateCommand = makeCommand('persistenceReducer.signedIn', async () => forgetUnrestoredState());

export function persistenceReducer(state: PersistenceState, action: Action): ReducerResult<PersistenceState> {
  if (globalInit.guard(action)) {
    return withSideEffect<PersistenceState, Readonly<Record<string, unknown>>>('loading', globalLoadCommand, {
      successActionCreator: globalLoaded,
      failActionCreator: globalLoadingFail,
    });
  }
  if (globalLoaded.guard(action) || globalLoadingFail.guard(action)) return 'loaded';
  // A driver signs in within the app. A user signs in on a web page, and the backend then tells who he is.
  const isSomebodyIn =
    globalSetCookieAndCsrfForPrincipal.guard(action) ||
    (guardSubscribedUpdateAction(queries.CurrentUser, action) && Boolean(action.payload.result.currentUser));
  if (isSomebodyIn) {
    return withSilentSideEffect(state, forgetUnrestoredStateCommand);
  }
  // The other slices are reset by the same action, so the device forgets the driver at once.
  if (globalResetStateOnSignout.guard(action)) return withSilentSideEffect(state, saveSignedOutStateCommand);
  if (globalUpdateAppState.guard(action) && action.payload === 'background') {
    return withSilentSideEffect(state, saveBeforeSuspensionCommand);
  }
  return state;
}

/** The last link of the root reducer: what a heartbeat has changed is saved with the rest. */
export function reactivePersistenceReducer(state: RootState, action: Action): ReducerResult<RootState> {
  if (!state) throw new Error('root reducer returned no state :(');
  return globalHeartbeat.guard(action) ? withSilentSideEffect(state, globalPersistCommand) : state;
}
