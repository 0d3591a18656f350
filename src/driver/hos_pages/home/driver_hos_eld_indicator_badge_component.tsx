/*
 * Draws a small red badge with a letter that can be pressed. It holds no state and reads nothing
 * from the store: the parent decides whether it appears, which letter it carries and what a press
 * does.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { baseHitSlop, borderRadii, distances, hitSlops } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/**
 * The props a parent passes. The theme is left out because `withTheme` supplies it.
 */
interface EldIndicatorBadgeProps {
  /** One letter. */
  readonly text: string;
  readonly onPress: () => void;
}

/**
 * Font scaling is off because the badge has a fixed height of 20, which an enlarged letter would
 * outgrow. The letter also ends the test ID, which keeps two badges in one row apart.
 */
export function DriverHosEldIndicatorBadge({ text, onPress, theme }: EldIndicatorBadgeProps & ThemedProps) {
  return (
    <GlobalViewComponent style={styles[theme].slot}>
      <GlobalTouchableComponent
        hitSlop={touchArea}
        onPress={onPress}
        style={styles[theme].badge}
        testID={`DriverHosEldIndicatorBadge${text}`}
      >
        <GlobalTextComponent allowFontScaling={false} fontColor={colors.white} fontSize="small" fontWeight="bold">
          {text}
        </GlobalTextComponent>
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * Widens the touch area beyond the 28 by 20 badge. The top value equals the offset of the
 * indicator row from its container's top, so the area reaches that edge.
 */
const touchArea = { top: distances.xs, bottom: hitSlops.large, left: baseHitSlop, right: baseHitSlop };

/**
 * The slot's width is a share of the parent row, so neighbouring badges keep their distance on
 * wide and narrow screens, while the badge itself keeps its fixed size.
 */
const styles = createThemedObject(({ red900 }) =>
  StyleSheet.create({
    slot: { width: '10%', alignItems: 'center' },
    // No higher than the free space above the rings.
    badge: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 28,
      height: 20,
      backgroundColor: red900,
      borderRadius: borderRadii.small,
    },
  }),
);

export const DriverHosEldIndicatorBadgeComponent = makeDumbComponent<EldIndicatorBadgeProps>({
  name: 'DriverHosEldIndicatorBadge',
  component: withTheme(DriverHosEldIndicatorBadge),
  mocks: { text: ['M', 'D'], onPress: [() => {}] },
});
