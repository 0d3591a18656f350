/*
 * Draws the sheet's handle as two bars whose tilt follows the sheet's translation. A layout effect
 * writes the transforms straight to the two views whenever the live value changes, so a moving
 * sheet doesn't render this component again. Rendering only settles colours, layout and whether
 * the handle shows.
 */
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { transformView } from '#device/screen/view_transform.ts';
import { BOTTOM_SHEET_HANDLE_HEIGHT } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { handleTiltAt } from '#fleet/bottom_sheet/sheet_geometry.ts';
import type { LiveValue } from '#frame/animation/live_value.ts';

/** The bars move together by so many points for each radian, and keep touching. */
const SHIFT_PER_RADIAN = 3;

interface Props extends ThemedProps {
  readonly translation: LiveValue;
  readonly closedTranslation: number;
  /**
   * Only the opacity changes, so a hidden handle still takes up its height.
   */
  readonly isHidden: boolean;
}

export function SheetHandle({ translation, closedTranslation, isHidden, theme }: Props) {
  const left = useRef<View>(null);
  const right = useRef<View>(null);
  useLayoutEffect(() => {
    const draw = (value: number) => {
      // With a closed translation of 600, the tilt is 0.5 at 0, 0.25 at 105 and 0 from 210 on. The
      // bars' shifts are then 1.5, 0.75 and 0 points, in opposite directions.
      const tilt = handleTiltAt(value, closedTranslation);
      if (left.current) transformView(left.current, { x: SHIFT_PER_RADIAN * tilt, turnRadians: tilt });
      if (right.current) transformView(right.current, { x: -SHIFT_PER_RADIAN * tilt, turnRadians: -tilt });
    };
    // Sets the bars for the present translation before the first paint, without waiting for the
    // sheet to move.
    draw(translation.get());
    return translation.addListener(draw);
  }, [translation, closedTranslation]);
  return (
    <View style={[styles[theme].row, isHidden && styles[theme].hidden]} testID="fleet-bottom-sheet-handle">
      <View ref={left} style={[styles[theme].bar, styles[theme].left]} />
      <View ref={right} style={[styles[theme].bar, styles[theme].right]} />
    </View>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    row: { alignItems: 'center', flexDirection: 'row', height: BOTTOM_SHEET_HANDLE_HEIGHT, justifyContent: 'center' },
    hidden: { opacity: 0 },
    bar: { backgroundColor: colors.gray300, height: 4, width: 15 },
    left: { borderBottomLeftRadius: 2, borderTopLeftRadius: 2 },
    right: { borderBottomRightRadius: 2, borderTopRightRadius: 2 },
  }),
);
