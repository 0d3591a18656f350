/*
 * Keeps the named toggles: flips or sets one, resets the wizard flag on sign-out, and takes over
 * stored values on load. A load may also return a command that carries the performance switches
 * over to the device's timers, which hold them outside the store.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { setIsDebuggingPerf, setIsSendingPerfServerLogs } from '#device/diagnostics/performance_timers.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFlag, isRecord, restoreValue } from '#frame/persistence/restored_values.ts';
import { globalToggle, globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import type { TogglesState } from '#frame/toggles/toggles_state.ts';
import { restoredToggles } from '#frame/toggles/toggles_state.ts';

export function togglesReducer(state: TogglesState, action: Action): ReducerResult<TogglesState> {
  if (globalResetStateOnSignout.guard(action)) {
    // Returns the same object when the flag is already off, so a sign-out causes no needless
    // change.
    return state.hasShownSigninWizard ? { ...state, hasShownSigninWizard: false } : state;
  }
  if (globalLoaded.guard(action)) return restore(state, action.payload.toggles);
  // An undefined toggle counts as off, so flipping it gives true.
  if (globalToggle.guard(action)) return { ...state, [action.payload]: !state[action.payload] };
  if (globalToggleOn.guard(action)) return { ...state, [action.payload]: true };
  if (globalToggleOff.guard(action)) return { ...state, [action.payload]: false };
  return state;
}

function restore(state: TogglesState, stored: unknown): ReducerResult<TogglesState> {
  // A missing or damaged record leaves the state untouched and starts no command.
  if (!isRecord(stored)) return state;
  // Only names in restoredToggles are taken over. A value that fails isFlag becomes undefined and
  // overwrites the initial value.
  const restored = restoredToggles.map((name) => [name, restoreValue(stored[name], isFlag, undefined)]);
  return withSilentSideEffect(
    { ...state, ...Object.fromEntries(restored) },
    makeCommand('togglesReducer.globalLoaded', async () => {
      // The comparison is strict, so a damaged value such as 1 switches nothing on. False needs no
      // call here: the command only ever turns switches on.
      if (stored.isDebuggingPerf === true) setIsDebuggingPerf(true);
      if (stored.isSendingPerfServerLogs === true) setIsSendingPerfServerLogs(true);
    }),
  );
}
