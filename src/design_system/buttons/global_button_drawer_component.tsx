/*
 * Stacks one or two standard buttons in a themed bar with a line and a shadow along its top. Each
 * button's props are handed on whole, so loading, disabling and logging work as they do in a
 * button that stands alone.
 */
import { StyleSheet } from 'react-native';
import type { GlobalButtonDrawerProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

/** The action area at the bottom of a page. */
function GlobalButtonDrawer({ primary, secondary, theme }: GlobalButtonDrawerProps & ThemedProps) {
  // `color` stands before the spread, so a color in `primary` wins: 'danger' gives a danger
  // button. A `color` key that holds undefined replaces the preset as well. The second button gets
  // no preset and falls back to 'default'.
  return (
    <GlobalViewComponent style={styles[theme].container}>
      <GlobalButtonComponent color="primary" {...primary} />
      {secondary && (
        <GlobalViewComponent style={styles[theme].secondary}>
          <GlobalButtonComponent {...secondary} />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * The negative shadow height throws the shadow upwards, onto the content above the bar.
 * `elevation` is what Android draws its shadow from; the other shadow fields serve iOS.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    container: {
      alignItems: 'stretch',
      backgroundColor: colors.white,
      borderTopColor: colors.neutral150,
      borderTopWidth: borderWidths.small,
      elevation: 15,
      paddingHorizontal: distances.regular,
      paddingVertical: distances.small,
      shadowColor: '#000000',
      shadowOffset: { width: 0, height: -2 },
      shadowOpacity: 0.08,
      shadowRadius: 4,
    },
    secondary: { marginTop: distances.xs },
  }),
);

const onPress = () => {};

/**
 * Undefined as the first `secondary` value covers the bar with a single button.
 */
export const GlobalButtonDrawerComponent = makeDumbComponent<GlobalButtonDrawerProps>({
  name: 'GlobalButtonDrawer',
  figmaId: 'Button Drawer',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalButtonDrawer),
  mocks: {
    primary: [{ label: 'Certify', onPress }],
    secondary: [undefined, { label: 'Delete', color: 'danger', onPress }],
  },
});
