/*
 * Draws a red badge that is positioned absolutely, so it takes no room beside the icon it marks.
 * The theme picks the style sheet, the count decides between a circle and a wider pill, and a
 * given size replaces the default height and rounding. Values from the props stand after the
 * sheet's styles in the list, since later entries win.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlobalAlertCountBadgeProps } from '#design_system/gauges/gauges_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';

const highestShownCount = 99;

/** A red count over the corner of an icon; without a count an empty dot. */
function GlobalAlertCountBadge(props: GlobalAlertCountBadgeProps & ThemedProps) {
  const { count, top, left, size, fontSize = 'xs', theme } = props;
  // No count, 0 and a single digit get a fixed width. From 10 on the text and the padding set the
  // width, so "10" and "99+" make a pill, and size then changes only its height and rounding.
  const isCircle = !count || count < 10;
  return (
    <GlobalViewComponent
      style={[
        styles[theme].badge,
        isCircle && styles[theme].circle,
        isCircle && size !== undefined && { width: size },
        Boolean(top) && { top },
        Boolean(left) && { left },
        Boolean(size) && { borderRadius: size, height: size },
      ]}
    >
      {Boolean(count) && (
        <GlobalTextComponent fontColor={colors.white} fontSize={fontSize} textAlign="center">
          {(count ?? 0) > highestShownCount ? `${highestShownCount}+` : count}
        </GlobalTextComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * The badge style has no width, which lets a pill grow; the circle style adds one equal to the
 * default height.
 */
const styles = createThemedObject(({ red }) =>
  StyleSheet.create({
    badge: {
      alignItems: 'center',
      backgroundColor: red,
      borderRadius: iconSizes.small,
      height: iconSizes.small,
      justifyContent: 'center',
      paddingHorizontal: distances.xxs,
      position: 'absolute',
    },
    circle: { width: iconSizes.small },
  }),
);

/**
 * The counts 1 and 100 show both shapes and the capped text.
 */
export const GlobalAlertCountBadgeComponent = makeDumbComponent<GlobalAlertCountBadgeProps>({
  name: 'GlobalAlertCountBadge',
  component: withTheme(GlobalAlertCountBadge),
  mocks: {
    count: [1, 100],
    top: [undefined, 8],
    left: [undefined, 8],
    size: [undefined, 24],
    fontSize: ['xs', 'small'],
  },
});
