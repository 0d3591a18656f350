/** The driver's and the industrial apps in one store, for tests that don't care which is installed. */

import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { createStore, makeRootReducer } from '#app/store.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import type { Store } from '#core/store/store.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { manualEntryAppLogic } from '#industrial/manual_entry/manual_entry_app_logic.ts';
import { visionAppLogic } from '#industrial/vision/vision_app_logic.ts';

/**
 * The reducers, the root reducer and the test stores below all start from this one value, so they
 * can't disagree about which slices there are.
 */
export const everyAppLogic = joinLogic(sharedLogic, driverAppLogic, manualEntryAppLogic, visionAppLogic);

/**
 * The cast is for the compiler alone: nothing checks at run time that the joined reducers cover
 * `RootState`.
 */
export const sliceReducers = everyAppLogic.reducers as SliceReducers<RootState>;

export const rootReducer = makeRootReducer(everyAppLogic);

/**
 * Called without a state, it hands undefined on to `createStore`.
 */
export function createTestStore(state?: RootState): Store {
  return createStore(everyAppLogic, state);
}
