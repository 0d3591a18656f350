import { beginWorldAt, moveWorldClock, worldNowMs } from '../world_clock.ts';

export const clockLevers = {
  readClock: () => worldNowMs(),
  moveClock: ({ byMs }: { byMs: number }) => moveWorldClock(byMs),
  beginAt: ({ atMs }: { atMs: number }) => beginWorldAt(atMs),
};
