/** What a page may put at the right of a log. */

import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { hitSlops } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/**
 * What a page supplies to get an edit button; the row adds `isRemarkOnlyLog`, its own id and the
 * theme.
 */
export interface LogEditButton {
  readonly onPressEdit: () => void;
  /** Says why the log cannot be edited. */
  readonly onPressDisabledEdit: () => void;
  /**
   * Does not stop presses: it selects which callback runs, and a remark-only log ignores it.
   */
  readonly disabled: boolean;
  readonly testID: string;
}

interface LogEditColumnProps extends LogEditButton, ThemedProps {
  readonly isRemarkOnlyLog: boolean | undefined;
  readonly rowTestID: string;
}

/**
 * Widens the touch area on all four sides, since the text alone is a small target.
 */
export const textButtonHitSlop = {
  top: hitSlops.large,
  right: hitSlops.large,
  bottom: hitSlops.large,
  left: hitSlops.large,
};

export function LogEditColumn({
  isRemarkOnlyLog,
  disabled,
  onPressEdit,
  onPressDisabledEdit,
  testID,
  rowTestID,
  theme,
}: LogEditColumnProps) {
  // Locked means disabled and not remark-only. With `disabled` true, an ordinary log runs
  // `onPressDisabledEdit` and turns gray, while a remark-only log stays blue and runs
  // `onPressEdit`. An undefined `isRemarkOnlyLog` counts as false.
  const isLocked = disabled && !isRemarkOnlyLog;
  // The suffix is joined to two different bases: the button's `testID` for tests and the row's id
  // for the accessibility label.
  const suffix = isRemarkOnlyLog ? '_remark_button' : '_edit_button';
  const { blue, gray500 } = readableColors[theme];
  return (
    <GlobalTouchableComponent
      accessibilityLabel={rowTestID + suffix}
      hitSlop={textButtonHitSlop}
      onPress={isLocked ? onPressDisabledEdit : onPressEdit}
      style={styles.column}
      testID={testID + suffix}
    >
      <GlobalTextComponent
        fontColor={isLocked ? gray500 : blue}
        fontSize="regular"
        id={isRemarkOnlyLog ? 'reusable-noun-remark' : 'reusable-verb-edit'}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * Both callbacks are plain requests; the shown choice changes when the caller passes a new
 * `checked`.
 */
export interface LogToggleChecks {
  /** The change is accepted. */
  readonly checked: boolean;
  readonly onPressCheck: () => void;
  readonly onPressCross: () => void;
}

/**
 * Works as a pair of radio buttons driven by one boolean, so exactly one is marked: true gives a
 * green check and a gray cross, false a gray check and a red cross. There is no undecided state.
 * Pressing the marked one still calls its callback, so callers should expect repeats.
 */
export function LogToggleColumn({ checked, onPressCheck, onPressCross, theme }: LogToggleChecks & ThemedProps) {
  const { green, red, gray300 } = readableColors[theme];
  return (
    <GlobalViewComponent style={[styles.column, styles.toggles]}>
      <GlobalTouchableComponent
        aria-checked={checked}
        onPress={onPressCheck}
        role="radio"
        testID="DriverHosLogPressCheck"
      >
        <GlobalIconComponent
          color={checked ? green : gray300}
          name="check-circle"
          set="MaterialIcon"
          size={TOGGLE_SIZE}
        />
      </GlobalTouchableComponent>
      <GlobalTouchableComponent
        aria-checked={!checked}
        onPress={onPressCross}
        role="radio"
        spokenId="reusable-verb-reject"
        testID="DriverHosLogPressCross"
      >
        <GlobalIconComponent color={checked ? gray300 : red} name="cancel" set="MaterialIcon" size={TOGGLE_SIZE} />
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * Declared below its use, which works because the component reads it while rendering, after the
 * module has loaded.
 */
const TOGGLE_SIZE = 35;

const styles = StyleSheet.create({ column: { alignSelf: 'center' }, toggles: { flexDirection: 'row', gap: 3 } });
