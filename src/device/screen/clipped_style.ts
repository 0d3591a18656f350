import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';

const clipped: object = { overflow: 'clip' };

/** Cuts off what reaches beyond a view. With "hidden" the browser would still scroll there, to whatever takes the focus. */
export const { clippedStyle }: { clippedStyle: ViewStyle } = StyleSheet.create({ clippedStyle: clipped });
