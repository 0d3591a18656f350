import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';

const SIZE = 100;

export const MutexWarningIcon = withTheme(({ theme }: ThemedProps) => (
  <GlobalIconComponent
    color={mutexWarningColors[theme]}
    name="warning"
    set="MaterialIcon"
    size={SIZE}
    style={styles.icon}
  />
));

/** The night's own red is too dark to be read on black. */
export const mutexWarningColors = createThemedObject(({ red, red400 }, _day, theme) =>
  theme === Theme.night ? red400 : red,
);

const styles = StyleSheet.create({ icon: { alignSelf: 'center' } });
