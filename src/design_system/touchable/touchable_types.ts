import type { ReactNode } from 'react';
import type { GestureResponderEvent, Insets, StyleProp, ViewStyle } from 'react-native';
import type { SpokenRole } from '#device/input/spoken_role.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

/** What a screen reader says of a control. */
export interface SpokenProps {
  /** A button, unless it is something else. "none" is for fingers alone: no key leads to it, and it isn't read. */
  readonly role?: SpokenRole | 'none' | undefined;
  /**
   * Said in place of the control's own texts, and for a control that has only a picture. A single icon has a name
   * already.
   */
  readonly spokenId?: TranslationKey | undefined;
  /** The same, where the text has been translated. */
  readonly spokenName?: string | undefined;
  readonly 'aria-checked'?: boolean | 'mixed' | undefined;
  readonly 'aria-disabled'?: boolean | undefined;
  readonly 'aria-expanded'?: boolean | undefined;
  /** Whether the control leads to the page that already shows. */
  readonly 'aria-current'?: boolean | undefined;
}

export interface GlobalTouchableProps extends SpokenProps {
  readonly onPress?: (() => void) | undefined;
  readonly onDisabledPress?: (() => void) | undefined;
  readonly onLongPress?: ((event: GestureResponderEvent) => void) | undefined;
  readonly disabled?: boolean | undefined;
  /** Accepts presses in any rhythm, where a second one within 300 ms is dropped otherwise. */
  readonly doNotDebounce?: boolean | undefined;
  readonly withoutFeedback?: boolean | undefined;
  readonly useHighlight?: boolean | undefined;
  readonly activeOpacity?: number | undefined;
  readonly autoUseGestureTouchable?: boolean | undefined;
  readonly hitSlop?: Insets | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
  /** Also names the press in the performance measurements. */
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
}
