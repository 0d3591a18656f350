import type { ReactNode } from 'react';
import type { GestureResponderEvent, Insets, StyleProp, ViewStyle } from 'react-native';

export interface GlobalTouchableProps {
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
