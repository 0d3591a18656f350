/*
 * Draws a labelled button that can swap its label for a spinner. Each layout pass with the label
 * showing records the measured size in state, and that size is applied again once the spinner
 * takes the label's place.
 */
import { useState } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { baseDistance, borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly children: string;
  readonly fontColor: string;
  readonly onPress: () => void;
  readonly disabled?: boolean | undefined;
  /**
   * Changes the look alone. A caller that also wants presses blocked has to pass `disabled` as
   * well, as the footer does.
   */
  readonly spinner?: boolean | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
}

/** While it spins it keeps the size that it had with its label. */
export function Button({ children, fontColor, onPress, disabled = false, spinner = false, style, testID }: Props) {
  // Undefined until the first layout. A button that mounts already spinning has no size to keep
  // and takes that of the spinner.
  const [size, setSize] = useState<{ readonly width: number; readonly height: number }>();
  // Layout events also arrive while the spinner shows, and without this check they could replace
  // the label's size with a later one.
  const keepSize = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!spinner) setSize({ width: layout.width, height: layout.height });
  };
  // The order of the styles matters: the recorded size comes last so that it beats a width from
  // the caller.
  return (
    <GlobalViewComponent
      onLayout={keepSize}
      style={[styles.button, style, disabled && styles.disabled, spinner && size]}
    >
      <GlobalTouchableComponent disabled={disabled} onPress={onPress} style={styles.touchable} testID={testID}>
        {spinner ? (
          <GlobalSpinnerComponent fill={fontColor} size={iconSizes.small} />
        ) : (
          <GlobalTextComponent fontColor={fontColor} fontSize="regular" fontWeight="medium" numberOfLines={1}>
            {children}
          </GlobalTextComponent>
        )}
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  button: { borderRadius: borderRadii.medium },
  disabled: { opacity: 0.6 },
  touchable: {
    height: 11 * baseDistance,
    paddingHorizontal: distances.regular,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
