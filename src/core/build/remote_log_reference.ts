import type { Action } from '#core/store/actions.ts';
import type { Store } from '#core/store/store.ts';
import { now } from '#core/time/synced_clock.ts';
import { deviceClock } from '#device/time/clock.ts';

/** The remote log's action, named here so that low-level code can write to the log without its action creators. */
export const globalInfraRemoteLogEventType = 'GLOBAL_REMOTE_LOG_EVENT';

let registeredStore: Store | undefined;

export function registerInfraStoreReferenceForLogging(store: Store): void {
  registeredStore = store;
}

/**
 * Hands an action to the remote log one timer turn later, so that it may be called from a reducer, the storage or a
 * network hook. Before a store is registered the action is dropped.
 */
export function logAction_SPECIAL_USECASE_ONLY(action: Action): void {
  const store = registeredStore;
  if (!store) return;
  deviceClock.current.setTimeout(() => {
    store.dispatch({ type: globalInfraRemoteLogEventType, payload: { action, happenedAtMs: now() } });
  }, 0);
}
