import type { DeviceClock } from '#device/time/clock.ts';

/** A clock for which hours can pass in an instant, as they do in the local world. */
export interface SkippingClock extends DeviceClock {
  /** From now on it is so far ahead of the clock beneath. Timeouts that fall due by that run next, in their order. */
  setAhead(aheadMs: number): void;
}

interface Timeout {
  readonly run: () => void;
  /** By the monotonic clock. */
  readonly dueMs: number;
  /** Of the timer beneath, which is set anew with each skip. */
  timerId: number;
}

export function makeSkippingClock(clock: DeviceClock, firstAheadMs: number): SkippingClock {
  const timeouts = new Map<number, Timeout>();
  let aheadMs = firstAheadMs;
  let skippedMs = 0;
  const monotonicMs = () => clock.monotonicMs() + skippedMs;

  return {
    ...clock,
    nowMs: () => clock.nowMs() + aheadMs,
    monotonicMs,
    requestFrame: (run) => clock.requestFrame((frameMs) => run(frameMs + skippedMs)),
    setTimeout(given, delayMs) {
      const run = () => {
        timeouts.delete(timerId);
        given();
      };
      const timerId = clock.setTimeout(run, delayMs);
      timeouts.set(timerId, { run, dueMs: monotonicMs() + delayMs, timerId });
      return timerId;
    },
    clearTimeout(timerId) {
      if (timerId === undefined) return;
      clock.clearTimeout(timeouts.get(timerId)?.timerId);
      timeouts.delete(timerId);
    },
    setAhead(nextAheadMs) {
      const passedMs = nextAheadMs - aheadMs;
      aheadMs = nextAheadMs;
      if (passedMs <= 0) return;
      skippedMs += passedMs;
      for (const timeout of [...timeouts.values()].sort((a, b) => a.dueMs - b.dueMs)) {
        clock.clearTimeout(timeout.timerId);
        timeout.timerId = clock.setTimeout(timeout.run, Math.max(0, timeout.dueMs - monotonicMs()));
      }
    },
  };
}
