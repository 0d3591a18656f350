/*
 * Builds a store around the app's logic with its reducers cut down to persistence and the ones
 * passed in, and lists the actions that its reducer receives. Starting one also replaces the
 * installed logic and registers the store with two shared references, so it reaches beyond the
 * object returned.
 */
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { makeRootReducer } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import type { Action } from '#core/store/actions.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { persistenceReducer } from '#frame/persistence/persistence_reducer.ts';
import { everyAppLogic } from '../apps/every_app.ts';

export interface FrameStore extends Store {
  /** Everything that reached the reducers, oldest first. */
  readonly actions: Action[];
}

/** A store that saves and loads; of the other slices only the given ones answer to anything. */
export function startFrameStore(
  reducers: Partial<SliceReducers<RootState>>,
  state: Partial<RootState> = {},
): FrameStore {
  const actions: Action[] = [];
  // The given reducers are spread last, so a `persistence` among them would take the place of the
  // one here.
  const logic = { ...everyAppLogic, reducers: { persistence: persistenceReducer, ...reducers } };
  installedLogic.replace(logic);
  const reduce = makeRootReducer(logic);
  const store = makeStore(
    (root, action) => {
      // Noted before reducing, so an action is listed even if its reducer throws.
      actions.push(action);
      return reduce(root, action);
    },
    { ...defaultReduxState, ...state },
  );
  registerInfraStoreReferenceForLogging(store);
  registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
  // The copy holds the same array that the reducer pushes to, so `actions` keeps growing after the
  // return.
  return { ...store, actions };
}
