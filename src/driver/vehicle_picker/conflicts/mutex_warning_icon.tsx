import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';

const SIZE = 100;

export const MutexWarningIcon = withTheme(({ theme }: ThemedProps) => (
  <GlobalIconComponent
    color={readableColors[theme].red}
    name="warning"
    set="MaterialIcon"
    size={SIZE}
    style={styles.icon}
  />
));

const styles = StyleSheet.create({ icon: { alignSelf: 'center' } });
