import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';

const stacked: object = { display: 'block' };

/**
 * For a box that holds hundreds of others below each other: a browser lays it out three times as fast as the toolkit's
 * flexible boxes. Its children can't be aligned, and have no `gap`.
 */
export const { stackedStyle }: { stackedStyle: ViewStyle } = StyleSheet.create({ stackedStyle: stacked });
