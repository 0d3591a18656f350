import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalInit } from '#core/store/global_actions.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import { chainReducers, combineSliceReducers, makeTryCatchReducer, wrapReducers } from '#core/store/root_reducer.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { setSyncedClockState } from '#core/time/synced_clock.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import type { JoinedLogic } from '#frame/installed_logic.ts';
import { installedLogic, joinLogic } from '#frame/installed_logic.ts';
import { reactivePersistenceReducer } from '#frame/persistence/persistence_reducer.ts';
import { withoutFatalRestores } from '#frame/persistence/restoring_reducer.ts';

/** The slices first, then what looks at the whole state. */
export function makeRootReducer({ reducers, storedKeys }: JoinedLogic): Reducer<RootState> {
  // A slice without a reducer is passed over, and keeps its initial value.
  const slices = withoutFatalRestores(reducers as SliceReducers<RootState>, storedKeys);
  const stateTransitioningReducer = combineSliceReducers(wrapReducers(slices));
  return makeTryCatchReducer(chainReducers([stateTransitioningReducer, reactivePersistenceReducer]));
}

/** The one store of the process: the shared slices and those of this app. */
export function createStore(app: AppLogic, state: RootState = defaultReduxState): Store {
  const logic = joinLogic(sharedLogic, app);
  installedLogic.replace(logic);
  return makeStore(makeRootReducer(logic), state);
}

/** Lets code outside the store reach the store, then starts the program. Called once. */
export function init(store: Store): void {
  registerInfraStoreReferenceForLogging(store);
  registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
  setSyncedClockState('followsBackendClock', installedLogic.current.followsBackendClock ?? false);
  installedLogic.current.prepare?.(store);
  store.dispatch(globalInit({}));
}
