/*
 * Draws a rounded box around an alert's children, in colours that follow the theme. It fills the
 * width it is given up to a limit, and clips what goes beyond its corners.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';

interface Props extends ThemedProps {
  readonly maxWidth?: number;
  /**
   * When absent, the card sets no height limit of its own.
   */
  readonly maxHeight?: number;
  readonly children?: ReactNode;
}

/** What the general alerts are drawn on. */
function Card({ maxWidth = 450, maxHeight, theme, children }: Props) {
  // The limits stand after the shared style because later entries win in a React Native style
  // array.
  return <GlobalViewComponent style={[styles[theme].card, { maxWidth, maxHeight }]}>{children}</GlobalViewComponent>;
}

export const AlertCard = withTheme(Card);

/**
 * Declared below `Card`, which is fine because `Card` reads it only when it renders.
 */
const styles = createThemedObject((colors, _, theme) =>
  StyleSheet.create({
    card: {
      flexShrink: 1,
      width: '100%',
      overflow: 'hidden',
      backgroundColor: colors.white,
      borderRadius: borderRadii.large,
      boxShadow: '0 4px 16px rgba(0, 0, 0, 0.3)',
      // No shadow shows on a black page.
      ...(theme === Theme.night && { borderColor: colors.gray300, borderWidth: 1 }),
    },
  }),
);
