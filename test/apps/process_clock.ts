import type { FakeClock } from '#device/testing/fake_clock.ts';
import type { DeviceClock } from '#device/time/clock.ts';

/** The clock as one process of the app sees it: when the process has died, none of its timers runs any more. */
export class ProcessClock implements DeviceClock {
  /** How far the phone's clock is ahead of the world's. Somebody may set it while the app runs. */
  aheadMs: number;
  private readonly world: FakeClock;
  private isDead = false;

  constructor(world: FakeClock, aheadMs = 0) {
    this.world = world;
    this.aheadMs = aheadMs;
  }

  die(): void {
    this.isDead = true;
  }

  /** The same process, for what doesn't care how the phone's clock is set. */
  steady(): DeviceClock {
    return { ...this, nowMs: this.world.nowMs };
  }

  nowMs = () => this.world.nowMs() + this.aheadMs;
  monotonicMs = () => this.world.nowMs();
  timezoneOffsetMinutes = () => 0;
  setTimeout = (run: () => void, delayMs: number) => this.world.setTimeout(this.whileAlive(run), delayMs);
  setInterval = (run: () => void, periodMs: number) => this.world.setInterval(this.whileAlive(run), periodMs);
  requestFrame = (run: (monotonicMs: number) => void) =>
    this.world.requestFrame((monotonicMs) => this.isDead || run(monotonicMs));
  clearTimeout = (id: number | undefined) => this.world.clearTimeout(id);
  clearInterval = this.clearTimeout;
  cancelFrame = this.clearTimeout;

  private whileAlive(run: () => void): () => void {
    return () => {
      if (!this.isDead) run();
    };
  }
}
