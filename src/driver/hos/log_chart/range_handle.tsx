import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { useLatestCallback } from '#design_system/primitives/latest_callback.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { watchPointers } from '#device/input/pointers.ts';
import { draggableStyle } from '#device/screen/draggable_style.ts';
import type { RangeEdge } from '#driver/hos/log_chart/range_dragging.ts';

interface RangeHandleProps extends ThemedProps {
  readonly edge: RangeEdge;
  /** Its place in the chart's width, from 0 to 1. */
  readonly position: number;
  /** It stands for a time that the driver has not chosen yet. */
  readonly isUnset: boolean;
  /** How many points right of where it came down the finger is. */
  readonly onDrag: (byPoints: number) => void;
  /** The phone may also take the finger away, for a call: then nothing was chosen. */
  readonly onRelease: (isCancelled: boolean) => void;
}

/** A grip under one end of a range, like those of a selected text. Its line and its tab take the finger too. */
export function RangeHandle({ edge, position, isUnset, theme, ...handlers }: RangeHandleProps) {
  const area = useRef<View>(null);
  const drag = useLatestCallback(handlers.onDrag);
  const release = useLatestCallback(handlers.onRelease);

  useEffect(() => {
    if (!area.current) return undefined;
    let downX: number | undefined;
    return watchPointers(area.current, ({ points: [finger], isCancelled }) => {
      if (finger && !isCancelled) {
        downX ??= finger.x;
        drag(finger.x - downX);
      } else {
        downX = undefined;
        release(isCancelled);
      }
    });
  }, [drag, release]);

  const side = sideStyles[edge];
  return (
    <View
      ref={area}
      style={[styles.area, side.area, { left: `${100 * position}%` }]}
      testID={`driver-hos-chart-handle-${edge}`}
    >
      <View style={[styles.grip, side.grip, isUnset ? gripColors[theme].unset : gripColors[theme].set]}>
        <GlobalIconComponent
          color={isUnset ? colors.blue : colors.white}
          name="drag-indicator"
          set="MaterialIcon"
          size={iconSizes.small}
        />
      </View>
    </View>
  );
}

export const GRIP_SIZE = 26;
/** The touch area lies mostly outside the range, so that both ends of a short one can be caught. */
const reach = { outward: 40, inward: 8 };

const styles = StyleSheet.create({
  area: {
    ...draggableStyle,
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: reach.outward + reach.inward,
    justifyContent: 'flex-end',
    userSelect: 'none',
  },
  grip: {
    width: GRIP_SIZE,
    height: GRIP_SIZE,
    marginBottom: distances.xs,
    marginHorizontal: reach.inward,
    borderRadius: GRIP_SIZE / 2,
    borderWidth: borderWidths.small,
    borderColor: colors.blue,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

const sideStyles = {
  startMs: StyleSheet.create({
    area: { marginLeft: -reach.outward, alignItems: 'flex-end' },
    grip: { borderTopRightRadius: 0 },
  }),
  endMs: StyleSheet.create({
    area: { marginLeft: -reach.inward, alignItems: 'flex-start' },
    grip: { borderTopLeftRadius: 0 },
  }),
};

const gripColors = createThemedObject(({ blue, white }) =>
  StyleSheet.create({ set: { backgroundColor: blue }, unset: { backgroundColor: white } }),
);
