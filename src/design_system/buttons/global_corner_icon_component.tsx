/*
 * Pins a touchable icon to the top left or top right of the surrounding view. The icon's margin
 * lies inside the touchable, so the whole square reacts to a press and not just the glyph.
 */
import { StyleSheet } from 'react-native';
import type { GlobalCornerIconProps } from '#design_system/buttons/buttons_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/** An icon button in a top corner of its parent. */
function GlobalCornerIcon({
  icon = '',
  onPress,
  color = 'dark',
  onTheRight,
  testID,
  theme,
}: GlobalCornerIconProps & ThemedProps) {
  // The theme decides what 'dark' and 'light' look like; the prop only picks one of the two.
  const { colorDark, colorLight, sizeLarge } = stylesheetFragments[theme].icon;
  return (
    <GlobalTouchableComponent
      onPress={onPress}
      style={[styles.corner, onTheRight ? styles.right : styles.left]}
      testID={testID}
    >
      <GlobalIconComponent
        set="MaterialIcon"
        name={icon}
        size={sizeLarge}
        color={{ dark: colorDark, light: colorLight }[color]}
        style={styles.icon}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * The square's edge is the large icon plus its margin on both sides. It must follow `styles.icon`
 * and the size given to the icon; otherwise the glyph no longer sits in the middle.
 */
const side = iconSizes.large + 2 * distances.regular;

/**
 * `corner` is absolute and takes no room in the parent's layout, while `zIndex` lifts it over
 * siblings. Exactly one of `left` and `right` is added to it.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, width: side, height: side, zIndex: 1 },
  left: { left: 0 },
  right: { right: 0, left: 'auto' },
  icon: { margin: distances.regular },
});

export const GlobalCornerIconComponent = makeDumbComponent<GlobalCornerIconProps>({
  name: 'GlobalCornerIcon',
  component: withTheme(GlobalCornerIcon),
  mocks: { icon: ['menu', 'close'], onPress: [() => {}], color: ['dark', 'light'], onTheRight: [false, true] },
});
