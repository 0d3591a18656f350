/*
 * Draws one row for an allowance that can be used a set number of times: its label, a check mark
 * for each use and the number left. The marks and the number both come from the same two props, so
 * they agree for counts from 0 up to the maximum. It keeps no state and knows nothing of what is
 * counted.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface StatsProps {
  /** How many are used up. */
  readonly value: number;
  /**
   * Sets how many marks are drawn, used or not, so it has to be a whole number of 0 or more.
   */
  readonly max: number;
  readonly label: string;
  /**
   * The stem of the test ids. The label and the amount have one each, while the marks all share
   * one, so a test can count them.
   */
  readonly testID: string;
}

const MARK_SIZE = 24;

function DriverLiveTachographCheckmarkStats({ value, max, label, testID, theme }: StatsProps & ThemedProps) {
  const { blue500, gray300 } = themedColors[theme];
  // The indexes run from 0 to max - 1, and those below value are blue. With value 1 and max 3,
  // mark 0 is blue, marks 1 and 2 are gray, and 2 are left. A value above max colors them all, and
  // the amount stops at 0 instead of going negative.
  const marks = Array.from({ length: max }, (_, index) => index);
  return (
    <GlobalViewComponent style={styles.row}>
      <GlobalTextComponent
        fontSize="regular"
        styleOverrideDesignSystemWithDesignerApproval={styles.label}
        testID={`${testID}-label`}
      >
        {label}
      </GlobalTextComponent>
      <GlobalViewComponent style={styles.marks}>
        {marks.map((mark) => (
          <GlobalViewComponent key={mark} testID={`${testID}-checkmark`}>
            <GlobalIconComponent
              set="MaterialIcon"
              name="check-circle"
              size={MARK_SIZE}
              color={mark < value ? blue500 : gray300}
            />
          </GlobalViewComponent>
        ))}
      </GlobalViewComponent>
      <GlobalTextComponent
        fontSize="small"
        id="liveTacho-label-amountLeft"
        testID={`${testID}-amountLeft`}
        variables={{ numAmount: Math.max(0, max - value) }}
      />
    </GlobalViewComponent>
  );
}

/**
 * The label takes the spare width, so marks and amounts stand at the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
  label: { flex: 1 },
  marks: { flexDirection: 'row', gap: distances.xxs },
});

export const DriverLiveTachographCheckmarkStatsComponent = makeDumbComponent<StatsProps>({
  name: 'DriverLiveTachographCheckmarkStats',
  component: memo(withTheme(DriverLiveTachographCheckmarkStats)),
  mocks: { value: [1, 0, 3], max: [3], label: ['Reduced daily rest'], testID: ['reducedDailyRest'] },
});
