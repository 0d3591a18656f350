import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { GestureState } from '#device/gestures/gesture_animation.ts';
import { makePanRecognizer } from '#device/gestures/gesture_recognizers.ts';
import { dropPressesWhile } from '#device/input/own_scrolling.ts';
import type { Grip } from '#device/input/pinch_zoom.ts';
import { followGrip, noZoom } from '#device/input/pinch_zoom.ts';
import type { Point, PointerChange } from '#device/input/pointers.ts';
import { watchPointers } from '#device/input/pointers.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { elementOf } from '#device/screen/view_element.ts';
import { transformView } from '#device/screen/view_transform.ts';

interface PinchZoomViewProps {
  readonly maxScale: number;
  /** Whether one finger moves the zoomed content. */
  readonly canPan: boolean;
  readonly onZoom: (scale: number) => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
  readonly children?: ReactNode;
}

/** How many points of the wheel double the size. */
const WHEEL_POINTS_PER_DOUBLING = 200;

/** Two fingers, or the wheel, enlarge its content. A drag or a pinch presses nothing in it. */
export function PinchZoomView({ maxScale, canPan, onZoom, style, testID, children }: PinchZoomViewProps) {
  const frame = useRef<View>(null);
  const content = useRef<View>(null);
  // A turned phone has another frame, which the picture must fill as well.
  const refit = useRef<() => void>(undefined);
  const mayPan = useEffectEvent(() => canPan);
  const reportScale = useEffectEvent(onZoom);

  useEffect(() => {
    if (!frame.current || !content.current) return undefined;
    const element = elementOf(frame.current);
    const picture = content.current;
    const pan = makePanRecognizer();
    let zoom = noZoom;
    let fingers: readonly Point[] = [];
    let wasDrag = false;

    function gripOf([a = noZoom, b = a]: readonly Point[]): Grip {
      const { left, top, width, height } = element.getBoundingClientRect();
      const centre = { x: (a.x + b.x - width) / 2 - left, y: (a.y + b.y - height) / 2 - top };
      return { centre, span: Math.max(1, Math.hypot(a.x - b.x, a.y - b.y)) };
    }

    function follow(from: Grip, to: Grip): void {
      const formerScale = zoom.scale;
      zoom = followGrip(zoom, from, to, element.getBoundingClientRect(), maxScale);
      transformView(picture, { scale: zoom.scale, x: zoom.x / zoom.scale, y: zoom.y / zoom.scale });
      if (zoom.scale !== formerScale) reportScale(zoom.scale);
    }

    function onPointers(change: PointerChange): void {
      const before = fingers;
      fingers = change.points;
      pan.follow(change);
      if (before.length === 0) wasDrag = false;
      const isPinch = fingers.length > 1;
      const isPan = pan.state.current === GestureState.active;
      wasDrag ||= isPinch || isPan;
      if (fingers.length === before.length && (isPinch || (isPan && mayPan()))) follow(gripOf(before), gripOf(fingers));
    }

    function onWheel(event: WheelEvent): void {
      event.preventDefault();
      const grip = gripOf([{ x: event.clientX, y: event.clientY }]);
      follow(grip, { ...grip, span: 2 ** (-event.deltaY / WHEEL_POINTS_PER_DOUBLING) });
    }

    refit.current = () => follow(gripOf([]), gripOf([]));
    element.addEventListener('wheel', onWheel, { passive: false });
    const stopWatching = watchPointers(frame.current, onPointers);
    const stopDropping = dropPressesWhile(frame.current, () => wasDrag);
    return () => {
      element.removeEventListener('wheel', onWheel);
      stopWatching();
      stopDropping();
    };
  }, [maxScale]);

  return (
    <View ref={frame} onLayout={() => refit.current?.()} style={[clippedStyle, style]} testID={testID}>
      <View ref={content} style={styles.content}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
