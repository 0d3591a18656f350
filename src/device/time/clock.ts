import { makeService } from '#device/service.ts';
import { makeSkippingClock } from '#device/time/skipping_clock.ts';

/** The phone's own clock and timers. Timer ids are numbers, so that they can be compared and printed. */
export interface DeviceClock {
  /** Wall-clock time: milliseconds since 1970. It jumps when somebody sets the phone's clock. */
  nowMs(): number;
  /** Never goes back, counts from an arbitrary start: for measuring how long something took. */
  monotonicMs(): number;
  /** UTC minus local time at that instant: positive west of Greenwich. */
  timezoneOffsetMinutes(atMs: number): number;
  setTimeout(run: () => void, delayMs: number): number;
  clearTimeout(timerId: number | undefined): void;
  setInterval(run: () => void, periodMs: number): number;
  clearInterval(timerId: number | undefined): void;
  /** Runs once before the next picture is drawn, with the monotonic time. Never runs while the app is hidden. */
  requestFrame(run: (monotonicMs: number) => void): number;
  cancelFrame(frameId: number | undefined): void;
}

const FRAME_MS = 16;

function makeBrowserClock(): DeviceClock {
  // The globals are read at each call: a test that fakes the timers of its runner fakes these too.
  return {
    nowMs: () => Date.now(),
    monotonicMs: () => performance.now(),
    timezoneOffsetMinutes: (atMs) => new Date(atMs).getTimezoneOffset(),
    setTimeout: (run, delayMs) => Number(globalThis.setTimeout(run, delayMs)),
    clearTimeout: (timerId) => globalThis.clearTimeout(timerId),
    setInterval: (run, periodMs) => Number(globalThis.setInterval(run, periodMs)),
    clearInterval: (timerId) => globalThis.clearInterval(timerId),
    requestFrame: (run) =>
      typeof requestAnimationFrame === 'function'
        ? requestAnimationFrame(run)
        : Number(globalThis.setTimeout(() => run(performance.now()), FRAME_MS)),
    cancelFrame: (frameId) => {
      if (frameId === undefined) return;
      if (typeof cancelAnimationFrame === 'function') cancelAnimationFrame(frameId);
      else globalThis.clearTimeout(frameId);
    },
  };
}

/** It follows the clock of the world around the page: see `network_time.ts`. */
export const browserClock = makeService(() =>
  makeSkippingClock(makeBrowserClock(), (typeof window === 'undefined' ? 0 : window.__phone?.clockAheadMs) ?? 0),
);

export const deviceClock = makeService<DeviceClock>(() => browserClock.current);
