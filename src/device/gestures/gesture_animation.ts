import type { AnimatedValue, SimpleClock } from '#device/gestures/animated_graph.ts';

/** What a recognizer writes into its state. `consumed` is written back by whoever has dealt with it. */
export const GestureState = {
  consumed: -1,
  undetermined: 0,
  failed: 1,
  began: 2,
  cancelled: 3,
  active: 4,
  end: 5,
} as const;

/** An animation that comes to rest ends below this speed, or this distance from its target. */
export const VELOCITY_THRESHOLD = 0.05;

interface GestureAnimationConfig {
  /** The gesture drives the animation while it is active and this holds. */
  readonly activateCondition: () => boolean;
  readonly activateEdgeNode: () => void;
  readonly activeNode: () => void;
  /** After the gesture's end or cancellation; then the clock runs. */
  readonly endEdgeNode: () => void;
  readonly clockNode: () => void;
  readonly clockEndCondition: () => boolean;
  readonly clockEdgeNode: () => void;
  /** While neither gesture nor clock drives. */
  readonly passiveNode?: () => void;
}

/** The part of a graph that a gesture drives while it lasts, and a clock from then on until the animation has come to rest. */
export function gestureBasedAnimation(
  gestureState: AnimatedValue,
  config: GestureAnimationConfig,
  { clock, dt }: SimpleClock,
): () => void {
  let isDriving = false;
  return () => {
    if (gestureState.current === GestureState.active && config.activateCondition()) {
      if (!isDriving) {
        isDriving = true;
        clock.isRunning = false;
        // The next reading measures from here.
        dt();
        config.activateEdgeNode();
      }
      config.activeNode();
      return;
    }
    const hasEnded = gestureState.current === GestureState.end || gestureState.current === GestureState.cancelled;
    gestureState.current = GestureState.consumed;
    if (isDriving && hasEnded) {
      clock.isRunning = true;
      isDriving = false;
      dt();
      config.endEdgeNode();
      return;
    }
    dt();
    if (!clock.isRunning) config.passiveNode?.();
    else if (config.clockEndCondition()) {
      clock.isRunning = false;
      config.clockEdgeNode();
    } else config.clockNode();
  };
}

/** How fast an animation approaches its target: this many times the way that is left, in a second. */
export const approachRate = 10;

/** The time of a frame. A slow one must not lead beyond the target. */
export function frameSeconds({ dt }: SimpleClock): number {
  return Math.min(dt(), 1 / approachRate);
}
