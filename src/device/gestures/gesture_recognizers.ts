/** Drags, pinches and double taps, read from where the fingers are. Several recognizers may follow the same fingers. */
import type { AnimatedValue } from '#device/gestures/animated_graph.ts';
import { animatedValue } from '#device/gestures/animated_graph.ts';
import { GestureState } from '#device/gestures/gesture_animation.ts';
import type { Point, PointerChange } from '#device/input/pointers.ts';

export interface Recognizer {
  readonly state: AnimatedValue;
  follow(change: PointerChange): void;
}

/** A finger that rests on the screen trembles. */
const slop = 10;
const velocityWindowMs = 100;
/**
 * Runs from the lift of the first tap to the landing of the second, not from lift to lift.
 */
const doubleTapDelayMs = 150;
const tapDurationMs = 500;

export interface PanRecognizer extends Recognizer {
  readonly translation: { readonly x: AnimatedValue; readonly y: AnimatedValue };
  /** In units of the layout per second. */
  readonly velocityX: AnimatedValue;
  readonly velocityY: AnimatedValue;
}

/** Averages the fingers, of which there may be `maxFingers`. */
export function makePanRecognizer(maxFingers = Number.POSITIVE_INFINITY): PanRecognizer {
  const state = animatedValue(GestureState.consumed);
  const translation = { x: animatedValue(0), y: animatedValue(0) };
  const velocityX = animatedValue(0);
  const velocityY = animatedValue(0);
  let fingers = 0;
  let start: Point = { x: 0, y: 0 };
  let isActive = false;
  let hasFailed = false;
  // Holds centres of the active drag only, oldest first, so its two ends give the speed.
  let trail: TrailPlace[] = [];

  function measureSpeed(): void {
    velocityX.current = speedOf(trail, 'x');
    velocityY.current = speedOf(trail, 'y');
  }

  function finish(isCancelled: boolean): void {
    // A touch that never got beyond the slop leaves the state as it was, so its end goes
    // unreported.
    if (isActive) state.current = isCancelled ? GestureState.cancelled : GestureState.end;
    isActive = false;
  }

  return {
    state,
    translation,
    velocityX,
    velocityY,
    follow({ points, atMs, isCancelled }) {
      const before = fingers;
      fingers = points.length;
      // This also runs on the lift: if the last recorded place is more than 100 ms old by then,
      // the trail is empty and the speed is 0, so a drag that paused before the release isn't
      // thrown.
      trail = trail.filter((place) => atMs - place.atMs <= velocityWindowMs);
      if (fingers === 0) {
        measureSpeed();
        finish(isCancelled);
        hasFailed = false;
        return;
      }
      if (fingers > maxFingers) {
        finish(true);
        // Stays set until all fingers are gone. Going back to an allowed number doesn't resume the
        // drag.
        hasFailed = true;
      }
      if (hasFailed) return;
      const centre = centreOf(points);
      if (before === 0) {
        trail = [];
        start = centre;
      } else if (before !== fingers) {
        // The centre jumps with each finger that comes or goes; the picture must not.
        start = isActive ? { x: centre.x - translation.x.current, y: centre.y - translation.y.current } : centre;
      }
      if (!isActive && distanceOf(start, centre) > slop) {
        isActive = true;
        // Measuring restarts where the slop was passed, so the translation begins at 0 instead of
        // jumping. A finger that lands at x 0 and is next seen at 12 activates with 0; at 15 it
        // has moved 3.
        start = centre;
      }
      if (!isActive) return;
      translation.x.current = centre.x - start.x;
      translation.y.current = centre.y - start.y;
      trail.push({ ...centre, atMs });
      measureSpeed();
      // Written on each move, since a reader may have set the state to consumed in between.
      state.current = GestureState.active;
    },
  };
}

interface TrailPlace extends Point {
  readonly atMs: number;
}

function speedOf(trail: readonly TrailPlace[], axis: keyof Point): number {
  const [first, last] = [trail[0], trail.at(-1)];
  // A single place is both first and last; equal times would divide by zero.
  if (!first || !last || last.atMs === first.atMs) return 0;
  // From x 0 to 30 within 60 ms gives 30 / 60 * 1000 = 500 per second.
  return ((last[axis] - first[axis]) / (last.atMs - first.atMs)) * 1000;
}

export interface PinchRecognizer extends Recognizer {
  /** How much further the fingers are apart than at the beginning. */
  readonly factor: AnimatedValue;
}

export function makePinchRecognizer(): PinchRecognizer {
  const state = animatedValue(GestureState.consumed);
  const factor = animatedValue(1);
  let startSpan: number | undefined;
  let isActive = false;

  return {
    state,
    factor,
    follow({ points, isCancelled }) {
      const [a, b] = points;
      // Lifting one of two fingers already ends the pinch. Fingers beyond the second are ignored.
      if (!a || !b) {
        if (isActive) state.current = isCancelled ? GestureState.cancelled : GestureState.end;
        isActive = false;
        startSpan = undefined;
        return;
      }
      // Two fingers on one spot have no distance to compare with.
      const span = Math.max(1, distanceOf(a, b));
      startSpan ??= span;
      if (!isActive && Math.abs(span - startSpan) > slop) {
        isActive = true;
        // The factor then starts at 1: with fingers 100 apart, a span of 112 activates with 1, and
        // 168 gives 1.5.
        startSpan = span;
      }
      if (!isActive) return;
      factor.current = span / startSpan;
      state.current = GestureState.active;
    },
  };
}

export function makeDoubleTapRecognizer(): Recognizer {
  const state = animatedValue(GestureState.consumed);
  let touch: { readonly place: Point; readonly atMs: number } | undefined;
  let isStill = true;
  // The gap to this is infinite, so the next tap can't count as a second one.
  let lastTapAtMs = Number.NEGATIVE_INFINITY;

  return {
    state,
    follow({ points, atMs, isCancelled }) {
      const [place] = points;
      if (place) {
        if (!touch) isStill = true;
        touch ??= { place, atMs };
        // Once lost, stillness comes back only with a new touch, even if the finger returns to its
        // place.
        if (points.length > 1 || distanceOf(touch.place, place) > slop) isStill = false;
        return;
      }
      if (!touch) return;
      const isTap = isStill && !isCancelled && atMs - touch.atMs <= tapDurationMs;
      // With the first lift at 1000, a touch at 1120 is in time; one at 1160 counts as a first tap
      // again.
      const isSecond = isTap && touch.atMs - lastTapAtMs <= doubleTapDelayMs;
      if (isSecond) state.current = GestureState.end;
      // A completed pair is forgotten, so a third quick tap starts a new pair. A failed tap breaks
      // the pair too.
      lastTapAtMs = isTap && !isSecond ? atMs : Number.NEGATIVE_INFINITY;
      touch = undefined;
    },
  };
}

function centreOf(points: readonly Point[]): Point {
  // Without an initial value this throws on an empty list; the caller returns earlier when no
  // finger is left.
  const sum = points.reduce((total, { x, y }) => ({ x: total.x + x, y: total.y + y }));
  return { x: sum.x / points.length, y: sum.y / points.length };
}

function distanceOf(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}
