import type { AppState } from '#device/system/app_state.ts';

export interface AppStateListenerState {
  readonly appState: AppState;
  /** How often the app has come back to the front since it started. */
  readonly foregroundIndex: number;
  /** Device time; 0 while it has never left the front. */
  readonly lastBackgroundTime: number;
}

export const initialAppStateListenerState: AppStateListenerState = {
  appState: 'active',
  foregroundIndex: 0,
  lastBackgroundTime: 0,
};
export const mockAppStateListenerState = initialAppStateListenerState;
