import type { Ref } from 'react';
import type { Text } from 'react-native';
import type { SpokenRole } from './spoken_role.ts';
import { roleRefs } from './spoken_role.ts';

interface KeyPress {
  readonly key: string;
  preventDefault(): void;
}

/** For a text that can be pressed: of the toolkit's texts the keyboard reaches none, and no screen reader says so. */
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
