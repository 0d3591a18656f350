/*
 * Keeps the phone's color scheme in the store: an update replaces the slice, and a sign-out brings
 * back the initial one. Other actions return the same object, so nothing that compares by identity
 * sees a change.
 */
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalUpdateAppearance } from '#platform/app_listeners/appearance_listener_actions.ts';
import type { AppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import { initialAppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';

export function appearanceListenerReducer(state: AppearanceListenerState, action: Action): AppearanceListenerState {
  if (globalResetStateOnSignout.guard(action)) return initialAppearanceListenerState;
  if (globalUpdateAppearance.guard(action)) return { appearance: action.payload };
  return state;
}
