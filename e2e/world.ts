/** A test with a world of its own, whose demo data it may change and whose clock it may move. */
import type { Levers } from '../local/levers/levers.ts';
import { phoneTest } from './phone.ts';
import { launchProgram } from './program.ts';

export interface TestWorld {
  /** Pulls one of the levers of `local/levers/`. */
  pull<Name extends keyof Levers>(
    name: Name,
    ...args: Parameters<Levers[Name]>
  ): Promise<Awaited<ReturnType<Levers[Name]>>>;
  /**
   * So much time passes at once, for the cloud, the trucks and every phone, open or not. Timers that fall due run once, as in
   * a phone that wakes: to see what happens on the way, pass the time in steps.
   */
  passTime(byMs: number): Promise<void>;
}

export const worldTest = phoneTest.extend<{ programUrl: string; world: TestWorld }>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads the names of the fixtures that this one needs.
  programUrl: async ({}, use) => {
    const program = await launchProgram();
    await use(program.url);
    await program.end();
  },
  world: ({ programUrl }, use) => {
    const pull: TestWorld['pull'] = async (name, ...[args]) => {
      const answer = await fetch(`${programUrl}/local/levers/${name}`, {
        method: 'POST',
        headers: { origin: programUrl },
        body: JSON.stringify(args ?? {}),
      });
      if (!answer.ok) throw new Error(`The lever "${name}" refused: ${await answer.text()}`);
      return answer.json();
    };
    return use({ pull, passTime: (byMs) => pull('moveClock', { byMs }) });
  },
});
