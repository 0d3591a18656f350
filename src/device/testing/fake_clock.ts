import { setImmediate } from 'node:timers/promises';
import type { DeviceClock } from '#device/time/clock.ts';

interface Timer {
  readonly id: number;
  readonly dueAtMs: number;
  readonly run: () => void;
  readonly periodMs?: number;
}

export interface FakeClock extends DeviceClock {
  /**
   * Lets time go by: every timer runs when it is due, and what it starts gets its promise turns before the next. It
   * stands still as soon as `isOver`.
   */
  advance(byMs: number, isOver?: () => boolean): Promise<void>;
  /** Gives everything that waits for promises alone the time to finish. */
  settle(): Promise<void>;
  /** The phone sleeps so long. What fell due meanwhile runs when time goes by again. */
  sleep(byMs: number): void;
  /** Somebody sets the phone's clock. No time goes by, so no timer runs. */
  setNowMs(nowMs: number): void;
  readonly waitingTimers: number;
}

const FRAME_MS = 16;

export function makeFakeClock(startMs: number): FakeClock {
  let monotonicMs = 0;
  let wallOffsetMs = startMs;
  let nextId = 1;
  const timers = new Map<number, Timer>();

  function add(run: () => void, delayMs: number, periodMs?: number): number {
    const id = nextId;
    nextId += 1;
    const dueAtMs = monotonicMs + Math.max(0, delayMs);
    timers.set(id, { id, dueAtMs, run, ...(periodMs !== undefined && { periodMs }) });
    return id;
  }

  function findNext(untilMs: number): Timer | undefined {
    let next: Timer | undefined;
    for (const timer of timers.values()) {
      // Of two that are due together the one set first runs first, as on a phone.
      if (timer.dueAtMs <= untilMs && (!next || timer.dueAtMs < next.dueAtMs)) next = timer;
    }
    return next;
  }

  const clear = (id: number | undefined) => {
    if (id !== undefined) timers.delete(id);
  };

  return {
    nowMs: () => wallOffsetMs + monotonicMs,
    monotonicMs: () => monotonicMs,
    timezoneOffsetMinutes: (atMs) => new Date(atMs).getTimezoneOffset(),
    setTimeout: (run, delayMs) => add(run, delayMs),
    clearTimeout: clear,
    setInterval: (run, periodMs) => add(run, periodMs, Math.max(1, periodMs)),
    clearInterval: clear,
    requestFrame: (run) => add(() => run(monotonicMs), FRAME_MS),
    cancelFrame: clear,
    async advance(byMs, isOver = () => false) {
      const untilMs = monotonicMs + byMs;
      await setImmediate();
      while (!isOver()) {
        const timer = findNext(untilMs);
        monotonicMs = Math.max(monotonicMs, timer?.dueAtMs ?? untilMs);
        if (!timer) return;
        timers.delete(timer.id);
        if (timer.periodMs) timers.set(timer.id, { ...timer, dueAtMs: monotonicMs + timer.periodMs });
        timer.run();
        await setImmediate();
      }
    },
    async settle() {
      await setImmediate();
    },
    sleep(byMs) {
      monotonicMs += byMs;
    },
    setNowMs(nowMs) {
      wallOffsetMs = nowMs - monotonicMs;
    },
    get waitingTimers() {
      return timers.size;
    },
  };
}
