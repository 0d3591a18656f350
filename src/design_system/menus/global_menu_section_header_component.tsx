/*
 * Draws the header of a menu section, with its title on the left and an optional icon on the
 * right. A press hands the section's action to `ownDispatch`. Colors and spacing come from the
 * menu fragment of the current theme, apart from the border.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { GlobalMenuSectionHeaderProps } from '#design_system/menus/menus_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne, stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

function GlobalMenuSectionHeader({ section, ownDispatch, theme }: GlobalMenuSectionHeaderProps & ThemedProps) {
  // Without an action `onPress` is undefined rather than a function that does nothing, so the
  // touchable can tell that there is nothing to press.
  const { title, icon, action } = section;
  return (
    <GlobalTouchableComponent onPress={action && (() => ownDispatch(action))} style={headerStyles[theme].header}>
      <GlobalViewComponent style={flexOne}>
        <GlobalTextComponent fontSize="regular" fontWeight="medium" numberOfLines={1}>
          {title}
        </GlobalTextComponent>
      </GlobalViewComponent>
      {icon && (
        <GlobalViewComponent style={styles.icon}>
          <GlobalIconComponent
            set="MaterialIcon"
            name={icon}
            size={iconSizes.small}
            color={themedColors[theme].black}
          />
        </GlobalViewComponent>
      )}
    </GlobalTouchableComponent>
  );
}

/**
 * The fixed width gives glyphs of different shapes the same column at the right edge. The title
 * takes the rest of the row and is cut after one line, so a long one does not push the icon out.
 */
const styles = StyleSheet.create({ icon: { width: distances.regular, marginHorizontal: distances.xxs } });

/**
 * The header needs a background of its own: the menu makes its section headers sticky, and items
 * scroll beneath them. The border takes its gray from `dayColors` in every theme, while the
 * background follows the theme.
 */
const headerStyles = createThemedObject((_colors, dayColors, theme) => {
  const { menu } = stylesheetFragments[theme];
  return StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      width: '100%',
      paddingHorizontal: menu.horizontalSpacing,
      paddingVertical: menu.headerVerticalSpacing,
      backgroundColor: menu.backgroundColor,
      borderColor: dayColors.gray200,
      borderBottomWidth: hairlineWidth,
      borderTopWidth: hairlineWidth,
    },
  });
});

/**
 * The second section has neither icon nor action, which covers both optional branches of the
 * header.
 */
export const GlobalMenuSectionHeaderComponent = makeDumbComponent<GlobalMenuSectionHeaderProps>({
  name: 'GlobalMenuSectionHeader',
  component: withTheme(GlobalMenuSectionHeader),
  mocks: {
    section: [
      { title: 'Settings', icon: 'settings', action: { type: 'SAMPLE', payload: {} }, data: [] },
      { title: 'A section without an action', data: [] },
    ],
    ownDispatch: [() => {}],
  },
});
