/*
 * Draws a row for one prop, with its name and the text of its selected sample between two arrows.
 * It keeps no state: a press reports the new index through onSelect, and the row changes when the
 * owner passes that index back. Both arrows are the same component with a different step, and the
 * index wraps at either end, so each arrow alone reaches all samples.
 */
import { StyleSheet } from 'react-native';
import { formatValue } from '#design_system/gallery/value_text.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, hairlineWidth, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface SamplePickerProps {
  readonly prop: string;
  readonly samples: readonly unknown[];
  /**
   * A place in samples, counted from 0. One that has no sample, as 0 in an empty list, shows as
   * the text undefined.
   */
  readonly index: number;
  readonly onSelect: (index: number) => void;
}

/** The remainder of a division, brought into the range from 0 to m - 1. */
export function modulo(n: number, m: number): number {
  // In JavaScript % keeps the sign of the left side, hence the second round. For n = -1 and m = 3,
  // the remainder -1 becomes 2 and stays 2; for n = 3 it goes 0, 3, 0. An m of 0 would give NaN,
  // but Step returns before that for an empty list.
  return ((n % m) + m) % m;
}

/** One prop with its selected sample, and a way to the samples before and after it. */
export const SamplePicker = withTheme((props: SamplePickerProps & ThemedProps) => {
  // onSelect isn't picked out here because it reaches both steps with the spread of props.
  const { prop, samples, index, theme } = props;
  return (
    <GlobalViewComponent style={styles[theme].picker}>
      <Step {...props} by={-1} label="←" />
      <GlobalViewComponent style={styles[theme].texts}>
        <GlobalTextComponent fontSize="small" fontWeight="medium">
          {prop}
        </GlobalTextComponent>
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="small"
          monospace
          numberOfLines={3}
          testID={`sample-value-${prop}`}
        >
          {formatValue(samples[index])}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <Step {...props} by={1} label="→" />
    </GlobalViewComponent>
  );
});

interface StepProps extends SamplePickerProps, ThemedProps {
  readonly by: -1 | 1;
  readonly label: string;
}

/** Keeps its place where there is nothing else to select, so that all values begin on one line. */
function Step({ prop, samples, index, onSelect, by, label, theme }: StepProps) {
  // With one sample a step would lead back to it, and with none there is no index to give. The
  // empty view has the same 32 by 32 as the button.
  if (samples.length <= 1) return <GlobalViewComponent style={fixedStyles.step} />;
  return (
    <GlobalTouchableComponent
      doNotDebounce
      hitSlop={hitSlop}
      onPress={() => onSelect(modulo(index + by, samples.length))}
      style={[fixedStyles.step, styles[theme].pressableStep]}
      testID={`sample-${label}-${prop}`}
    >
      <GlobalTextComponent fontSize="small" fontWeight="light">
        {label}
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * Widens the area for a press from 32 by 32 to as much as 52 by 52, without moving anything in the
 * row.
 */
const hitSlop = { top: 10, bottom: 10, left: 10, right: 10 };

const fixedStyles = StyleSheet.create({
  step: { alignItems: 'center', height: 32, justifyContent: 'center', width: 32 },
});

/**
 * The texts take the width that the two steps leave. The row has a least height and no fixed one,
 * so it can grow with a value of three lines.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    picker: {
      alignItems: 'center',
      borderBottomColor: colors.black,
      borderBottomWidth: hairlineWidth,
      flexDirection: 'row',
      minHeight: heights.large,
      paddingHorizontal: distances.regular,
      paddingVertical: distances.xs,
    },
    texts: { flex: 1, marginHorizontal: distances.small },
    pressableStep: { backgroundColor: colors.white, borderRadius: borderRadii.round },
  }),
);
