import { StyleSheet, View } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { vgDirectConnectionIconTestIdPrefix } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type { VgIconName } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';

interface Props {
  readonly name: VgIconName;
  readonly testID?: string;
}

/** Beside a vehicle's name: the phone is linked to its gateway. */
function DriverVgDirectConnectionIcon({ name, testID, theme }: Props & ThemedProps) {
  return (
    <View style={styles.icon} testID={testID}>
      <GlobalIconComponent set="MaterialIcon" name={name} size={14} color={themedColors[theme].green} />
    </View>
  );
}

const styles = StyleSheet.create({ icon: { marginLeft: distances.xxs, top: 2 } });

export const DriverVgDirectConnectionIconComponent = makeDumbComponent<Props>({
  name: 'DriverVgDirectConnectionIcon',
  component: withTheme(DriverVgDirectConnectionIcon),
  mocks: {
    name: ['wifi', 'usb'],
    testID: [`${vgDirectConnectionIconTestIdPrefix}wifi`, `${vgDirectConnectionIconTestIdPrefix}usb`],
  },
});
