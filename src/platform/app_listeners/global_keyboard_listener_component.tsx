/*
 * Passes the screen keyboard's visibility and height on to the store for as long as it is mounted,
 * and draws nothing.
 */
import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { globalKeyboardListenerUpdate } from '#frame/phone/keyboard_listener_actions.ts';
import type { KeyboardListenerState } from '#frame/phone/keyboard_listener_state.ts';

interface Props {
  readonly updateKeyboard: (keyboard: KeyboardListenerState) => void;
}

function KeyboardListener({ updateKeyboard }: Props) {
  // The slice calls the height `position`: a keyboard 280 high is stored as `position: 280`, a
  // hidden one as 0. The returned undo ends the subscription on unmount.
  useEffect(
    () => screenKeyboard.current.onChange(({ isVisible, height }) => updateKeyboard({ isVisible, position: height })),
    [updateKeyboard],
  );
  return null;
}

export const GlobalKeyboardListenerComponent = makeConnectedComponent({
  name: 'GlobalKeyboardListener',
  component: KeyboardListener,
  selectors: {},
  mapDispatchToProps: { updateKeyboard: globalKeyboardListenerUpdate },
  mocks: {},
});
