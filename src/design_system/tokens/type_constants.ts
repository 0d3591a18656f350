/*
 * Holds the type scale of the app: alignments, letter spacings, line heights, font sizes and
 * weights, with types derived from the keys of the tables. The tables are fixed, except that the
 * weights are chosen by operating system once, while the module loads. A later change of the
 * device identity does not reach them.
 */
import type { TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { deviceIdentity } from '#device/system/identity.ts';

export const horizontalAlignments = { center: 'center', right: 'right', left: 'left' } as const;
export const ellipsizeModes = { head: 'head', middle: 'middle', tail: 'tail', clip: 'clip' } as const;

export const letterSpacings = { xxs: -1, xs: -0.7, small: -0.4, regular: 0, large: 0.4, xl: 0.7, xxl: 1 } as const;
export const lineHeights = { xs: 16, small: 20, regular: 24, large: 26, xl: 28, xxl: 36 } as const;

export const fontSizes = {
  xxs: 10,
  xs: 12,
  small: 14,
  regular: 17,
  large: 19,
  xl: 21,
  xxl: 24,
  xxxl: 36,
  xxxxl: 60,
} as const;

export type FontWeight = 'thin' | 'light' | 'normal' | 'medium' | 'bold';
/**
 * `Record` obliges both platform tables to define every weight, so callers can use a weight's name
 * without asking for the platform.
 */
type FontWeights = Readonly<Record<FontWeight, Readonly<Pick<TextStyle, 'fontFamily' | 'fontWeight'>>>>;

// Android names a family for each weight of its system font, iOS a weight of the one family.
const iosFontWeights: FontWeights = {
  thin: { fontWeight: '200' },
  light: { fontWeight: '300' },
  normal: { fontWeight: '400' },
  medium: { fontWeight: '500' },
  bold: { fontWeight: '700' },
};
/**
 * Bold has no family of its own here: it is the normal family with a weight added.
 */
const androidFontWeights: FontWeights = {
  thin: { fontFamily: 'sans-serif-thin' },
  light: { fontFamily: 'sans-serif-light' },
  normal: { fontFamily: 'sans-serif' },
  medium: { fontFamily: 'sans-serif-medium' },
  bold: { fontFamily: 'sans-serif', fontWeight: 'bold' },
};

/**
 * Any system other than iOS gets the Android table.
 */
export const fontWeights: FontWeights = StyleSheet.create(
  deviceIdentity.current.operatingSystem === 'ios' ? iosFontWeights : androidFontWeights,
);

/**
 * Taken from the keys, so a new entry in a table extends its type by itself.
 */
export type HorizontalAlignment = keyof typeof horizontalAlignments;
export type EllipsizeMode = keyof typeof ellipsizeModes;
export type LetterSpacing = keyof typeof letterSpacings;
export type LineHeight = keyof typeof lineHeights;
export type FontSize = keyof typeof fontSizes;
