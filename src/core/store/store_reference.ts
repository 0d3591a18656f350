import type { Dispatchable } from '#core/store/actions.ts';
import type { Store } from '#core/store/store.ts';
import { deviceClock } from '#device/time/clock.ts';

let registeredStore: Store | undefined;

/** Called once, when the store starts. */
export function registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store: Store): void {
  registeredStore = store;
}

/**
 * For code that has no dispatch at hand, such as the device storage. The action is reduced after the code now running
 * has finished; before a store is registered it is dropped.
 */
export function dispatchAction_SPECIAL_USECASE_ONLY(action: Dispatchable): void {
  const store = registeredStore;
  if (store) deviceClock.current.setTimeout(() => store.dispatch(action), 0);
}
