import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalUpdateAppearance } from '#frame/phone/appearance_listener_actions.ts';
import type { AppearanceListenerState } from '#frame/phone/appearance_listener_state.ts';
import { initialAppearanceListenerState } from '#frame/phone/appearance_listener_state.ts';

export function appearanceListenerReducer(state: AppearanceListenerState, action: Action): AppearanceListenerState {
  if (globalResetStateOnSignout.guard(action)) return initialAppearanceListenerState;
  if (globalUpdateAppearance.guard(action)) return { appearance: action.payload };
  return state;
}
