import type { Insets } from 'react-native';
import { TouchableHighlight, TouchableOpacity, View } from 'react-native';

export const standardTouchables = { Highlight: TouchableHighlight, Opacity: TouchableOpacity } as const;

/**
 * Those of Android's gesture system, which share a touch with a draggable sheet around them. In a browser the standard
 * ones do that already.
 */
export const gestureTouchables = standardTouchables;

/** Lies under a touchable's content and takes the touches beyond its edges, for which the browser has no setting. */
export function HitSlopArea({ top = 0, bottom = 0, left = 0, right = 0 }: Insets) {
  return <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />;
}
