import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import type { PointerChange } from '#device/input/pointers.ts';
import { watchPointers } from '#device/input/pointers.ts';
import { grabbableStyle } from '#device/screen/draggable_style.ts';

/** In points from the top; the start is the upper edge. */
export interface PxRange {
  readonly startPx: number;
  readonly endPx: number;
}

type RangePart = 'start' | 'band' | 'end';

interface RangeSelectionProps {
  readonly range: PxRange;
  /** No edge is dragged higher than this, or lower than the view's own bottom. */
  readonly minPx: number;
  readonly band: ReactNode;
  /** At the right, above the band. */
  readonly startThumb: ReactNode;
  readonly endThumb: ReactNode;
  /** At every step of a drag. */
  readonly onChange: (range: PxRange) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** A band across the view, which is moved as a whole or by the thumb at either edge. */
export function RangeSelection({ range, minPx, band, startThumb, endThumb, onChange, style }: RangeSelectionProps) {
  const [maxPx, setMaxPx] = useState(Number.POSITIVE_INFINITY);
  const dragging = { range, room: { startPx: minPx, endPx: maxPx }, onChange };
  return (
    <View onLayout={({ nativeEvent }) => setMaxPx(nativeEvent.layout.height)} style={style}>
      <View style={[styles.range, { top: range.startPx, height: range.endPx - range.startPx }]}>
        <DraggedPart {...dragging} part="band">
          {band}
        </DraggedPart>
        <DraggedPart {...dragging} part="start">
          {startThumb}
        </DraggedPart>
        <DraggedPart {...dragging} part="end">
          {endThumb}
        </DraggedPart>
      </View>
    </View>
  );
}

/** The edges never pass each other, and never leave the room. */
export function dragRange({ startPx, endPx }: PxRange, part: RangePart, distance: number, room: PxRange): PxRange {
  const highest = part === 'end' ? startPx - endPx : room.startPx - startPx;
  const lowest = part === 'start' ? endPx - startPx : room.endPx - endPx;
  const moved = Math.max(highest, Math.min(lowest, distance));
  return { startPx: startPx + (part === 'end' ? 0 : moved), endPx: endPx + (part === 'start' ? 0 : moved) };
}

interface DraggedPartProps extends Pick<RangeSelectionProps, 'range' | 'onChange'> {
  readonly part: RangePart;
  readonly room: PxRange;
  readonly children: ReactNode;
}

function DraggedPart({ part, range, room, onChange, children }: DraggedPartProps) {
  const view = useRef<View>(null);
  const grip = useRef<{ readonly y: number; readonly range: PxRange }>(undefined);
  const follow = useEffectEvent(({ points: [finger] }: PointerChange) => {
    if (finger && grip.current) onChange(dragRange(grip.current.range, part, finger.y - grip.current.y, room));
    else grip.current = finger && { y: finger.y, range };
  });
  useEffect(() => (view.current ? watchPointers(view.current, follow) : undefined), []);
  return (
    <View ref={view} style={[styles[part], grabbableStyle]} testID={`range-selection-${part}`}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  range: { position: 'absolute', width: '100%' },
  band: { flex: 1 },
  start: { bottom: '100%', position: 'absolute', right: 0 },
  end: { position: 'absolute', right: 0, top: '100%' },
});
