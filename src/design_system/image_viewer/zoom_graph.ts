/*
 * Turns pinches, drags and double taps into a scale and two offsets for one picture. Each run
 * first works out the scale, led by the fingers or by an animation in one of three modes, and then
 * the offsets, whose limits depend on that scale. While the scale isn't 1 the carousel is locked,
 * and this graph releases it only when an animation lands on 1.
 */
import type { SharedFlags } from '#design_system/image_viewer/carousel_graph.ts';
import type { Size } from '#design_system/image_viewer/image_viewer_types.ts';
import type { AnimatedValue, SimpleClock } from '#device/gestures/animated_graph.ts';
import { animatedValue } from '#device/gestures/animated_graph.ts';
import {
  approachRate,
  frameSeconds,
  GestureState,
  gestureBasedAnimation,
  VELOCITY_THRESHOLD,
} from '#device/gestures/gesture_animation.ts';
import type { PanRecognizer, PinchRecognizer, Recognizer } from '#device/gestures/gesture_recognizers.ts';

interface ZoomOptions extends SharedFlags {
  readonly layout: Size;
  /** The picture's natural size: only its proportions count. */
  readonly picture: Size;
  readonly pinch: PinchRecognizer;
  readonly pan: PanRecognizer;
  readonly doubleTap: Recognizer;
  readonly clock: SimpleClock;
}

const largestScale = 4;
const doubleTapScale = 2;

/** Where the scale goes by itself. */
type ZoomMode = 'NONE' | 'BOUNCE' | 'ZOOM_OUT' | 'ZOOM_IN';

/**
 * Each speed shrinks with the distance to its target and is 0 beyond it: BOUNCE at scale 0.7 gives
 * 0.3 times approachRate, at 1.2 it gives 0.
 */
const speedOfMode: Readonly<Record<Exclude<ZoomMode, 'NONE'>, (scale: number) => number>> = {
  BOUNCE: (scale) => approachRate * Math.max(0, 1 - scale),
  ZOOM_OUT: (scale) => approachRate * Math.min(0, 1 - scale),
  ZOOM_IN: (scale) => approachRate * Math.max(0, doubleTapScale - scale),
};

/** A picture that two fingers scale, a double tap scales to 2 and back, and a finger moves while it is larger. */
export function makeZoomGraph(options: ZoomOptions) {
  const { layout, pinch, pan, doubleTap, clock, canCarousel, canZoom } = options;
  const fitted = fitInto(layout, options.picture);
  const scale = animatedValue(1);
  const offsetX = makeOffset(pan.translation.x, scale, layout.width, fitted.width);
  const offsetY = makeOffset(pan.translation.y, scale, layout.height, fitted.height);
  let scaleAtStart = 1;
  let velocity = 0;
  let mode: ZoomMode = 'NONE';

  const setVelocity = () => {
    if (mode !== 'NONE') velocity = speedOfMode[mode](scale.current);
  };

  const evaluateScale = gestureBasedAnimation(
    pinch.state,
    {
      activateCondition: () => canZoom.current === 1,
      activateEdgeNode() {
        scaleAtStart = scale.current;
      },
      activeNode() {
        // Taps made by pinching fingers must not count as a double tap afterwards.
        doubleTap.state.current = GestureState.consumed;
        mode = 'BOUNCE';
        scale.current = Math.min(scaleAtStart * pinch.factor.current, largestScale);
      },
      endEdgeNode() {
        // Above 1 the scale stays as the fingers left it; at 1 or below, BOUNCE brings it to 1.
        if (scale.current > 1) mode = 'NONE';
        setVelocity();
      },
      clockNode() {
        setVelocity();
        scale.current += velocity * frameSeconds(clock);
      },
      clockEndCondition: () => mode === 'NONE' || Math.abs(velocity) < VELOCITY_THRESHOLD,
      clockEdgeNode() {
        if (mode === 'NONE') return;
        mode = 'NONE';
        // The animation stops near 1 or 2; rounding lands on it exactly, which the comparisons
        // with 1 need.
        scale.current = Math.round(scale.current);
        if (scale.current === 1) canCarousel.current = 1;
      },
      passiveNode() {
        if (doubleTap.state.current !== GestureState.end) return;
        // Used up before canZoom is looked at, so a double tap during paging is dropped and not
        // kept for later.
        doubleTap.state.current = GestureState.consumed;
        if (canZoom.current !== 1) return;
        mode = scale.current <= 1 ? 'ZOOM_IN' : 'ZOOM_OUT';
        canCarousel.current = 0;
        // The end condition reads velocity, so an old value near 0 must be replaced before the
        // clock starts.
        setVelocity();
        clock.clock.isRunning = true;
      },
    },
    clock,
  );

  function evaluate(): void {
    if (scale.current !== 1) canCarousel.current = 0;
    evaluateScale();
    const isPanning = pan.state.current === GestureState.active;
    offsetX.evaluate(isPanning);
    offsetY.evaluate(isPanning);
  }
  return { scale, offsetX: offsetX.offset, offsetY: offsetY.offset, evaluate };
}

/** Moves the picture along one axis, and never so far that its edge comes inside the screen's. */
function makeOffset(translation: AnimatedValue, scale: AnimatedValue, layoutExtent: number, fittedExtent: number) {
  const offset = animatedValue(0);
  let dragStart: number | undefined;
  return {
    offset,
    evaluate(isPanning: boolean) {
      // In the picture's own unscaled units: at scale 2 with both extents 360 it is (720 - 360) /
      // 2 / 2 = 90. A picture smaller than the screen gets 0.
      const bound = Math.max(0, scale.current * fittedExtent - layoutExtent) / scale.current / 2;
      if (isPanning) dragStart ??= offset.current;
      else dragStart = undefined;
      const wanted = dragStart === undefined ? offset.current : dragStart + translation.current / scale.current;
      // Also applied without a drag, so that zooming out draws the offset back in.
      offset.current = Math.max(-bound, Math.min(bound, wanted));
    },
  };
}

function fitInto(layout: Size, { width, height }: Size): Size {
  const proportions = width / height;
  // For 2000 by 1000 in 360 by 640, 2 is not below 0.5625, so the picture takes the full width and
  // a height of 360 / 2 = 180.
  return proportions < layout.width / layout.height
    ? { width: layout.height * proportions, height: layout.height }
    : { width: layout.width, height: layout.width / proportions };
}
