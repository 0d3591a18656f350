import type { DeviceClock } from '#device/clock.ts';

interface Timer {
  readonly id: number;
  readonly atMs: number;
  readonly run: () => void;
}

/** A phone's clock whose time passes only when a test moves it. */
export class MovedClock implements DeviceClock {
  private readonly timers = new Map<number, Timer>();
  private lastId = 0;
  private time: number;

  constructor(startMs: number) {
    this.time = startMs;
  }

  nowMs = () => this.time;
  monotonicMs = () => this.time;
  timezoneOffsetMinutes = () => 0;

  setTimeout = (run: () => void, delayMs: number): number => {
    this.lastId += 1;
    this.timers.set(this.lastId, { id: this.lastId, atMs: this.time + Math.max(0, delayMs), run });
    return this.lastId;
  };

  clearTimeout = (id: number | undefined): void => {
    if (id !== undefined) this.timers.delete(id);
  };

  setInterval = (run: () => void, periodMs: number): number => {
    const id = this.setTimeout(tick, periodMs);
    const { timers } = this;
    const nowMs = this.nowMs;
    function tick() {
      timers.set(id, { id, atMs: nowMs() + periodMs, run: tick });
      run();
    }
    return id;
  };

  clearInterval = this.clearTimeout;
  requestFrame = (run: (monotonicMs: number) => void) => this.setTimeout(() => run(this.time), 16);
  cancelFrame = this.clearTimeout;

  /** Runs every timer that falls due, each followed by all promise turns that it leads to. */
  async advance(ms: number, isOver: () => boolean = () => false): Promise<void> {
    const endMs = this.time + ms;
    await promiseTurns();
    while (!isOver()) {
      const next = this.nextTimer();
      if (!next || next.atMs > endMs) {
        this.time = endMs;
        return;
      }
      this.timers.delete(next.id);
      this.time = next.atMs;
      next.run();
      await promiseTurns();
    }
  }

  private nextTimer(): Timer | undefined {
    let next: Timer | undefined;
    for (const timer of this.timers.values()) {
      if (!next || timer.atMs < next.atMs || (timer.atMs === next.atMs && timer.id < next.id)) next = timer;
    }
    return next;
  }
}

/** The runner's own timer: it fires when no promise has anything left to do. */
function promiseTurns(): Promise<void> {
  return new Promise((resolve) => {
    setImmediate(resolve);
  });
}
