/*
 * Draws one pill of a row in which a single choice is active. The pill keeps no state: the parent
 * says whether it is active and handles the press, so the highlight moves only when the parent
 * passes new props.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly testID: string;
  /**
   * Text to show as it is, already translated by the caller.
   */
  readonly label: string;
  readonly isActive: boolean;
  readonly onPress: () => void;
}

/**
 * The radio role and aria-checked tell assistive technology what the colors show to the eye, so
 * aria-checked and the colors must both follow isActive.
 */
function DriverScorePagePill({ testID, label, isActive, onPress, theme }: Props & ThemedProps) {
  const { blue, blue100, gray500 } = themedColors[theme];
  return (
    <GlobalTouchableComponent
      aria-checked={isActive}
      onPress={onPress}
      role="radio"
      style={styles.touchable}
      testID={testID}
    >
      <GlobalViewComponent style={[styles.capsule, isActive && { backgroundColor: blue100 }]}>
        <GlobalTextComponent
          fontColor={isActive ? blue : gray500}
          fontSize="small"
          fontWeight="medium"
          testID="driver-score-page-pill-text"
          textAlign="center"
        >
          {label}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * Growing and shrinking lets the pills share a row's width. The vertical padding sits on the
 * touchable, outside the colored capsule, so it enlarges the press area without making the pill
 * look taller.
 */
const styles = StyleSheet.create({
  touchable: { flexGrow: 1, flexShrink: 1, paddingVertical: distances.small },
  capsule: {
    minHeight: 30,
    justifyContent: 'center',
    paddingHorizontal: distances.xs,
    borderRadius: borderRadii.round,
  },
});

export const DriverScorePagePillComponent = makeDumbComponent<Props>({
  name: 'DriverScorePagePill',
  component: withTheme(DriverScorePagePill),
  mocks: { testID: ['pill'], label: ['Last 7d'], isActive: [true, false], onPress: [() => {}] },
});
