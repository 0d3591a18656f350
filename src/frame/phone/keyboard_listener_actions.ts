/*
 * Announces the keyboard's whole new state: the payload replaces the old one, so both fields must
 * be set.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { KeyboardListenerState } from '#frame/phone/keyboard_listener_state.ts';

export const globalKeyboardListenerUpdate = makeSimpleActionCreator<KeyboardListenerState>(
  'GLOBAL_KEYBOARD_LISTENER_UPDATE',
  { shown: { isVisible: true, position: 40 } },
);
