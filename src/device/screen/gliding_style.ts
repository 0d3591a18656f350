import type { ViewStyle } from 'react-native';

/** A change of these properties glides. The browser does it alone: no script runs for the frames between. */
export function makeGlidingStyle(cssProperties: readonly string[], durationMs: number): ViewStyle {
  const browserStyle: object = {
    transitionProperty: cssProperties.join(', '),
    transitionDuration: `${durationMs}ms`,
    transitionTimingFunction: 'ease-in-out',
  };
  return browserStyle;
}
