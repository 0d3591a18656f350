/*
 * Frames its children in a bordered box with rounded corners, whose border colour follows the
 * theme.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlobalCardProps } from '#design_system/layout/layout_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

function GlobalCard({ children, theme }: GlobalCardProps & ThemedProps) {
  return <GlobalViewComponent style={cardStyles[theme].card}>{children}</GlobalViewComponent>;
}

/**
 * createThemedObject hands in a theme's colours and the result is read by theme, so a style that
 * needs a themed colour belongs in here and not in a plain StyleSheet.
 */
const cardStyles = createThemedObject((colors) =>
  StyleSheet.create({
    card: {
      marginHorizontal: distances.large,
      marginVertical: distances.xs,
      padding: distances.small,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
  }),
);

/**
 * withTheme supplies the theme prop, so callers give only the children.
 */
export const GlobalCardComponent = makeDumbComponent<GlobalCardProps>({
  name: 'GlobalCard',
  component: withTheme(GlobalCard),
  mocks: {
    children: [
      <GlobalTextComponent key="text" fontSize="regular">
        Whatever belongs together
      </GlobalTextComponent>,
    ],
  },
});
