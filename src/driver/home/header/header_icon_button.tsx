/*
 * Provides the themed icon button that the header row repeats, with an optional count badge over
 * the icon.
 */
import { StyleSheet } from 'react-native';
import { GlobalAlertCountBadgeComponent } from '#design_system/gauges/global_alert_count_badge_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { iconNameIds } from '#design_system/icons/icon_names.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

const ICON_SIZE = 30;

interface Props extends ThemedProps {
  /** Of the "MaterialIcon" set. */
  readonly iconName: string;
  /** A badge shows it when it is above 0. */
  readonly count?: number | undefined;
  readonly onPress: () => void;
  /**
   * Doubles as the accessibility label. The spoken text is looked up by icon name instead, so two
   * buttons with the same icon share it.
   */
  readonly testID: string;
}

function IconButton({ iconName, count = 0, onPress, testID, theme }: Props) {
  // The badge depends on a comparison and not on the bare count, because 0 && ... would yield the
  // number 0, and React Native cannot render a number outside a text element.
  return (
    <GlobalTouchableComponent
      accessibilityLabel={testID}
      onPress={onPress}
      spokenId={iconNameIds[iconName]}
      style={styles.button}
      testID={testID}
    >
      <GlobalIconComponent set="MaterialIcon" name={iconName} size={ICON_SIZE} color={themedColors[theme].gray800} />
      {count > 0 && <GlobalAlertCountBadgeComponent count={count} top={distances.xxs} left={distances.xl} />}
    </GlobalTouchableComponent>
  );
}

export const HeaderIconButton = withTheme(IconButton);

/**
 * The horizontal padding widens the touch area and is also what spaces neighbouring buttons, as
 * the header row sets no gap.
 */
const styles = StyleSheet.create({ button: { paddingHorizontal: 5, paddingVertical: distances.xs } });
