import type { RootState } from '#app/root_state.ts';
import { defaultReduxState, sliceReducers } from '#app/slices.ts';
import type { Reducer } from '#core/commands.ts';
import { globalInit } from '#core/global_actions.ts';
import { registerInfraStoreReferenceForLogging } from '#core/remote_log_reference.ts';
import { chainReducers, combineSliceReducers, makeTryCatchReducer, wrapReducers } from '#core/root_reducer.ts';
import type { Store } from '#core/store.ts';
import { makeStore } from '#core/store.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store_reference.ts';
import { registerStoreForWebviewHosCalcs } from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import { reactivePersistenceReducer } from '#frame/persistence/persistence_reducer.ts';
import { withoutFatalRestores } from '#frame/persistence/restoring_reducer.ts';

export const stateTransitioningReducer: Reducer<RootState> = combineSliceReducers(
  wrapReducers(withoutFatalRestores(sliceReducers)),
);

/** The slices first, then what looks at the whole state. */
export const rootReducer: Reducer<RootState> = makeTryCatchReducer(
  chainReducers([stateTransitioningReducer, reactivePersistenceReducer]),
);

export function createStore(): Store {
  return makeStore(rootReducer, defaultReduxState);
}

/** The one store of the process. */
export const store = createStore();

/** Lets code outside the store reach it, then starts the program. Called once. */
export function init(startedStore: Store): void {
  registerInfraStoreReferenceForLogging(startedStore);
  registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(startedStore);
  registerStoreForWebviewHosCalcs(startedStore);
  startedStore.dispatch(globalInit({}));
}
