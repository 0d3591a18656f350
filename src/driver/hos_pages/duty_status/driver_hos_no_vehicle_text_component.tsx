/*
 * Shows a fixed notice, an icon beside a short text, telling the driver that the driving status
 * needs a vehicle. It takes nothing but the theme and does not check for a vehicle itself, so
 * whoever renders it decides when it applies.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalCardComponent } from '#design_system/layout/global_card_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';

/** Why driving is not among the duty statuses on offer. */
function DriverHosNoVehicleText({ theme }: ThemedProps) {
  // The text is given by its message id, so no translate prop is needed here.
  return (
    <GlobalCardComponent>
      <GlobalViewComponent style={styles.row}>
        <GlobalIconComponent
          set="MaterialIcon"
          name="error"
          size={iconSizes.medium}
          color={themedColors[theme].gray800}
        />
        <GlobalTextComponent
          fontSize="small"
          id="hos-message-youNeedAVehicleForDrivingStatus"
          styleOverrideDesignSystemWithDesignerApproval={styles.text}
        />
      </GlobalViewComponent>
    </GlobalCardComponent>
  );
}

/**
 * The text takes the width left by the icon, so a long translation wraps inside the card.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: distances.small },
  text: { flex: 1 },
});

/**
 * The mocks are empty because withTheme supplies the only prop.
 */
export const DriverHosNoVehicleTextComponent = makeDumbComponent({
  name: 'DriverHosNoVehicleText',
  component: withTheme(DriverHosNoVehicleText),
  mocks: {},
});
