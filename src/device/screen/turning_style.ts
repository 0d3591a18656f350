import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';

const turning: object = {
  animationDuration: '1s',
  animationIterationCount: 'infinite',
  animationKeyframes: [{ '0%': { transform: [{ rotate: '0deg' }] }, '100%': { transform: [{ rotate: '360deg' }] } }],
  animationTimingFunction: 'linear',
};

/** Turns a view clockwise, once a second and without end. The browser does it alone, however busy the scripts are. */
export const { turningStyle }: { turningStyle: ViewStyle } = StyleSheet.create({ turningStyle: turning });
