import type { Ref } from 'react';
import type { Text } from 'react-native';
import type { SpokenRole } from './spoken_role.ts';
import { roleRefs } from './spoken_role.ts';

interface KeyPress {
  readonly key: string;
  preventDefault(): void;
}

/**
 * The props of a text that can be pressed. The toolkit's own texts can't be reached by the keyboard, and no screen
 * reader says that they can be pressed.
 */
export function pressableText(onPress: (() => void) | undefined, role: SpokenRole = 'button'): object | undefined {
  if (!onPress) return undefined;
  return {
    ref: roleRefs[role] as Ref<Text>,
    onPress,
    tabIndex: 0,
    onKeyDown(event: KeyPress) {
      if (event.key !== 'Enter' && event.key !== ' ') return;
      event.preventDefault();
      onPress();
    },
  };
}
