import { deviceClock } from '#device/time/clock.ts';

export function timeout(ms: number): Promise<void> {
  return new Promise((resolve) => {
    deviceClock.current.setTimeout(resolve, ms);
  });
}

/** Lets everything run that is already queued: promise turns and timers that are due. */
export function tick(): Promise<void> {
  return timeout(0);
}
