/*
 * Draws a duty status as its symbol on a small rounded square. The size name picks the side of the
 * square and the symbol's size together, and noColor swaps the status's own colour for greys of
 * the current theme. The symbol itself comes from the icon component, which is told its colour
 * here so that it stands out from the background.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuDutyStatuses } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { DriverEuHosStatusIconComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_icon_component.tsx';

/**
 * Side of the square and size of the symbol inside it, kept in pairs so that they change together.
 * The keys are also the values allowed for the size prop.
 */
const sizes = {
  small: { side: distances.xxl, icon: iconSizes.small },
  regular: { side: 37, icon: iconSizes.medium },
  large: { side: 80, icon: iconSizes.large },
} as const;

interface BadgeProps {
  readonly dutyStatusEntry: EuDutyStatusEntry;
  readonly size?: keyof typeof sizes | undefined;
  /** For a status that the driver can't change here. */
  readonly noColor?: boolean | undefined;
}

/**
 * Background and symbol colour must switch together. With noColor both are neutrals of the current
 * theme; otherwise the entry's Color lies under the white of the day theme, even when another
 * theme is on.
 */
function DriverEuHosStatusBadge({ dutyStatusEntry, size = 'regular', noColor, theme }: BadgeProps & ThemedProps) {
  const { side, icon } = sizes[size];
  const { neutral150, neutral700 } = themedColors[theme];
  return (
    <GlobalViewComponent
      style={[
        styles.badge,
        { width: side, height: side, backgroundColor: noColor ? neutral150 : dutyStatusEntry.Color },
      ]}
    >
      {/* The statuses keep their colours at night, and two of them are nearly black. */}
      <DriverEuHosStatusIconComponent
        color={noColor ? neutral700 : themedColors.day.white}
        dutyStatusEntry={dutyStatusEntry}
        size={icon}
      />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', borderRadius: borderRadii.small },
});

/**
 * The theme comes from withTheme and so isn't among BadgeProps. memo compares the entry by
 * reference, so a copied entry would be drawn again.
 */
export const DriverEuHosStatusBadgeComponent = makeDumbComponent<BadgeProps>({
  name: 'DriverEuHosStatusBadge',
  component: memo(withTheme(DriverEuHosStatusBadge)),
  mocks: {
    dutyStatusEntry: Object.values(EuDutyStatuses),
    size: ['regular', 'small', 'large'],
    noColor: [false, true],
  },
});
