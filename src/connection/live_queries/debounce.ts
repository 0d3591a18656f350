import { deviceClock } from '#device/time/clock.ts';

export interface Debounced<Args extends readonly unknown[]> {
  (...args: Args): void;
  /** Drops the call that waits. */
  cancel(): void;
}

/**
 * Of calls that follow each other closely only the last one happens: once none has come for `waitMs`, and at the latest
 * `maxWaitMs` after the first that was held back.
 */
export function debounce<Args extends readonly unknown[]>(
  call: (...args: Args) => void,
  waitMs: number,
  maxWaitMs: number,
): Debounced<Args> {
  let timer: number | undefined;
  let heldSinceMs: number | undefined;

  const cancel = () => {
    deviceClock.current.clearTimeout(timer);
    heldSinceMs = undefined;
  };
  const debounced = (...args: Args) => {
    const clock = deviceClock.current;
    const nowMs = clock.monotonicMs();
    const sinceMs = heldSinceMs ?? nowMs;
    clock.clearTimeout(timer);
    heldSinceMs = sinceMs;
    timer = clock.setTimeout(
      () => {
        heldSinceMs = undefined;
        call(...args);
      },
      Math.max(0, Math.min(waitMs, sinceMs + maxWaitMs - nowMs)),
    );
  };
  return Object.assign(debounced, { cancel });
}
