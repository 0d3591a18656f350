/*
 * Gives the sections their common line: a themed row with a border below it, and the text
 * components for its title and its value. `SectionLine` only lays out its children, so a caller
 * can put something between the two texts, such as a bar. The title and value styles work as a
 * pair that shares out the width of the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { GlobalTextProps } from '#design_system/primitives/primitives_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

/** One line of a section: its title at the left, its value at the right. */
export const SectionLine = withTheme(({ children, theme }: { readonly children: ReactNode } & ThemedProps) => (
  <GlobalViewComponent style={styles[theme].line}>{children}</GlobalViewComponent>
));

/**
 * The title has no line limit of its own and wraps unless the caller passes `numberOfLines`. The
 * props are spread last, so what a caller passes wins over the defaults.
 */
export function SectionLineTitle(props: Pick<GlobalTextProps, 'id' | 'children' | 'numberOfLines'>) {
  return (
    <GlobalTextComponent
      ellipsizeMode="tail"
      fontSize="regular"
      fontWeight="medium"
      styleOverrideDesignSystemWithDesignerApproval={textStyles.title}
      {...props}
    />
  );
}

/**
 * The value stays on one line and ends in an ellipsis when it is too long.
 */
export function SectionLineValue(props: Pick<GlobalTextProps, 'children' | 'fontColor' | 'testID'>) {
  return (
    <GlobalTextComponent
      ellipsizeMode="tail"
      fontSize="regular"
      numberOfLines={1}
      styleOverrideDesignSystemWithDesignerApproval={textStyles.value}
      {...props}
    />
  );
}

/**
 * These styles exist once per theme because the border color differs; the text styles below hold
 * no color and are shared.
 */
const styles = createThemedObject(({ lightGrayBorder }) =>
  StyleSheet.create({
    line: {
      alignItems: 'center',
      borderBottomColor: lightGrayBorder,
      borderBottomWidth: borderWidths.small,
      flexDirection: 'row',
      gap: distances.xs,
      paddingHorizontal: distances.large,
      paddingVertical: distances.regular,
    },
  }),
);

const textStyles = StyleSheet.create({
  // A title that wraps keeps its longest word whole; the value is cut instead.
  title: { flex: 1, minWidth: 'auto' },
  value: { flexShrink: 1, maxWidth: '70%' },
});
