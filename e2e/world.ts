/** A test with a world of its own, whose demo data it may change and whose clock it may move. */
import { vi } from 'vitest';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import type { Levers } from '#local/levers/levers.ts';
import { expectComplaintsIn, phoneTest } from './phone.ts';
import { launchProgram, pullLever } from './program.ts';

export interface TestWorld {
  /** Pulls one of the levers of `local/levers/`. */
  pull<Name extends keyof Levers>(
    name: Name,
    ...args: Parameters<Levers[Name]>
  ): Promise<Awaited<ReturnType<Levers[Name]>>>;
  /**
   * Lets this much time pass at once, for the cloud, the trucks and every phone, open or not. Timers that fall due run
   * once, as in a phone that wakes: to see what happens on the way, pass the time in steps.
   */
  passTime(byMs: number): Promise<void>;
  /** For an app that waits for one retry after the other: passes the time in steps, until the check no longer throws. */
  passTimeUntil(stepMs: number, check: () => unknown): Promise<void>;
}

const FIRST_PAUSE_MS = 200;
const LONGEST_PAUSE_MS = 15_000;

export const worldTest = phoneTest.extend<{ programUrl: string; world: TestWorld }>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads the names of the fixtures that this one needs.
  programUrl: async ({}, use) => {
    const program = await launchProgram();
    await use(program.url);
    await program.end();
  },
  world: ({ programUrl, task }, use) => {
    const pull: TestWorld['pull'] = (name, ...args) => pullLever(programUrl, name, ...args);
    const passTime: TestWorld['passTime'] = (byMs) => {
      // A request that is under way as the clock jumps runs out of time.
      expectComplaintsIn(task, NETWORK_REQUEST_FAILED);
      return pull('moveClock', { byMs });
    };
    const passTimeUntil: TestWorld['passTimeUntil'] = async (stepMs, check) => {
      // A step also ends the requests that are under way. At an even pace a busy machine would never finish one.
      for (let timeout = FIRST_PAUSE_MS; ; timeout *= 1.3) {
        await passTime(stepMs);
        try {
          return void (await vi.waitFor(check, { timeout }));
        } catch (error) {
          if (timeout > LONGEST_PAUSE_MS) throw error;
        }
      }
    };
    return use({ pull, passTime, passTimeUntil });
  },
});
