/**
 * Values that follow gestures and frames outside of the store and of renders. A graph is a function that reads and writes
 * such values; it is evaluated whenever a gesture reports something, and on every frame while its clock runs.
 */
import { deviceClock } from '#device/time/clock.ts';

export interface AnimatedValue {
  current: number;
}

export function animatedValue(current: number): AnimatedValue {
  return { current };
}

export interface AnimationClock {
  isRunning: boolean;
}

export interface SimpleClock {
  readonly clock: AnimationClock;
  /** Seconds since it was last read; the same answer however often one evaluation reads it. */
  readonly dt: () => number;
}

let evaluations = 0;

export function makeSimpleClock(): SimpleClock {
  let evaluation = -1;
  let lastMs: number | undefined;
  let elapsed = 0;
  return {
    clock: { isRunning: false },
    dt() {
      if (evaluation === evaluations) return elapsed;
      const nowMs = deviceClock.current.monotonicMs();
      elapsed = lastMs === undefined ? 0 : (nowMs - lastMs) / 1000;
      lastMs = nowMs;
      evaluation = evaluations;
      return elapsed;
    },
  };
}

export interface RunningGraph {
  evaluate(): void;
  stop(): void;
}

export function runGraph(graph: () => void, { clock }: SimpleClock): RunningGraph {
  let frame: number | undefined;

  function evaluate(): void {
    evaluations += 1;
    const wasRunning = clock.isRunning;
    graph();
    // Once more after the clock has stopped: what waited for its end is done then.
    if ((clock.isRunning || wasRunning) && frame === undefined) frame = deviceClock.current.requestFrame(onFrame);
  }

  function onFrame(): void {
    frame = undefined;
    evaluate();
  }

  return {
    evaluate,
    stop: () => deviceClock.current.cancelFrame(frame),
  };
}
