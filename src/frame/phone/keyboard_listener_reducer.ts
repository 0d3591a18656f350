/*
 * Replaces the keyboard state whole with the update's payload; any other action returns the same
 * object, so selectors see no change.
 */
import type { Action } from '#core/store/actions.ts';
import { globalKeyboardListenerUpdate } from '#frame/phone/keyboard_listener_actions.ts';
import type { KeyboardListenerState } from '#frame/phone/keyboard_listener_state.ts';

export function keyboardListenerReducer(state: KeyboardListenerState, action: Action): KeyboardListenerState {
  return globalKeyboardListenerUpdate.guard(action) ? action.payload : state;
}
