import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import type { AppStateListenerState } from '#frame/phone/app_state_listener_state.ts';
import { globalRestartAppSessionCommand } from '#frame/phone/restart_app_session_commands.ts';

/** Counts from the start of the app, whoever signs in or out. */
export const appStateListenerReducer: Reducer<AppStateListenerState> = (state, action) => {
  if (!globalUpdateAppState.guard(action) || action.payload === state.appState) return state;
  const next = { ...state, appState: action.payload };
  if (next.appState === 'active') {
    return withSilentSideEffect(
      { ...next, foregroundIndex: state.foregroundIndex + 1 },
      globalRestartAppSessionCommand,
    );
  }
  return next.appState === 'background' ? { ...next, lastBackgroundTime: deviceNow() } : next;
};
