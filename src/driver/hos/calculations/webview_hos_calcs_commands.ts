/** Calls of the hours engine in its hidden page, and what the store knows about that page. */

import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { globalWarning } from '#core/store/global_actions.ts';
import type { Store } from '#core/store/store.ts';
import { timeout } from '#core/time/waits.ts';
import { hosEnginePerf } from '#device/diagnostics/performance_timers.ts';
import { deviceRandom } from '#device/system/random.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { RivudiReply } from '#driver/hos/calculations/webview_events.ts';
import { WebviewEvents, webviewEventEmitter } from '#driver/hos/calculations/webview_events.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectDriverWebviewHosCalcsRpcSuccessCount } from '#frame/forms/forms_selectors.ts';
import { globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { selectDriverWebviewHosCalcsHasBooted } from '#frame/toggles/toggles_selectors.ts';

/** For a whole call, the wait for the page included. */
export const WEBVIEW_RPC_TIMEOUT_MS = 30_000;
const POLL_MS = 500;

let store: Store | undefined;

/** Called once, before the program starts. Until then the functions below do nothing. */
export function registerStoreForWebviewHosCalcs(startedStore: Store): void {
  store = startedStore;
}

export function getWebviewHasBootedToggle(): boolean | undefined {
  return store && selectDriverWebviewHosCalcsHasBooted(store.getState());
}

export function setWebviewHasBootedToggle(isOn: boolean): void {
  store?.dispatch((isOn ? globalToggleOn : globalToggleOff)('webviewHosCalcsHasBooted'));
}

export function setWebviewHasThrownToggle(isOn: boolean): void {
  store?.dispatch((isOn ? globalToggleOn : globalToggleOff)('webviewHosCalcsHasThrown'));
}

export function setWebviewHasThrownReason(reason: string): void {
  store?.dispatch(globalChangeField({ field: 'webviewHosCalcs.hasThrownReason', value: reason }));
}

export function incrementRpcSuccessCount(): void {
  if (!store) return;
  const value = selectDriverWebviewHosCalcsRpcSuccessCount(store.getState()) + 1;
  store.dispatch(globalChangeField({ field: 'webviewHosCalcs.rpcSuccessCount', value }));
}

/** What the engine's operation returns. Calls may overlap. */
export async function rivudiWebviewRpc(funcName: string, ...args: readonly unknown[]): Promise<unknown> {
  const uuid = deviceRandom.current.uuid();
  // Not the time of day: set back during a call, it would let the call, and with it all calculations, wait for ever.
  const startMs = deviceClock.current.monotonicMs();
  const stopTimer = hosEnginePerf.start(`rivudiWebviewRpc.${funcName}`);
  let reply: RivudiReply | undefined;
  let stopListening = () => {};

  /** Returns once `isDone` says so, or throws when the call has lasted too long. */
  async function waitUntil(isDone: () => boolean, failure: string): Promise<void> {
    while (!isDone()) {
      await timeout(POLL_MS);
      if (!isDone() && deviceClock.current.monotonicMs() - startMs > WEBVIEW_RPC_TIMEOUT_MS) throw warned(failure);
    }
  }

  try {
    await waitUntil(() => getWebviewHasBootedToggle() === true, 'Timed out waiting for webview to boot');
    const replied = new Promise<void>((resolve) => {
      stopListening = webviewEventEmitter.on(WebviewEvents.rpcReturn, (returned) => {
        if (returned.uuid !== uuid) return;
        reply = returned;
        resolve();
      });
    });
    webviewEventEmitter.emit(WebviewEvents.rpcCall, { funcName, uuid, args });
    await Promise.race([replied, waitUntil(() => reply !== undefined, `Timed out waiting to execute ${funcName}`)]);
    return reply?.result;
  } finally {
    stopListening();
    stopTimer();
  }
}

function warned(message: string): Error {
  logWebviewWarning('rivudiWebviewRpc', message);
  return new Error(message);
}

export function logWebviewWarning(type: string, message: string): void {
  const module = 'components/driver_hos_calc_webview/driver_hos_calc_webview';
  logAction_SPECIAL_USECASE_ONLY(globalWarning({ module, type, message }));
}
