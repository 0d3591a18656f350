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
}

export const worldTest = phoneTest.extend<{ programUrl: string; world: TestWorld }>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads the names of the fixtures that this one needs.
  programUrl: async ({}, use) => {
    const program = await launchProgram();
    await use(program.url);
    program.end();
  },
  world: ({ programUrl }, use) =>
    use({
      async pull(name, ...[args]) {
        const answer = await fetch(`${programUrl}/local/levers/${name}`, {
          method: 'POST',
          headers: { origin: programUrl },
          body: JSON.stringify(args ?? {}),
        });
        if (!answer.ok) throw new Error(`The lever "${name}" refused: ${await answer.text()}`);
        return answer.json();
      },
    }),
});
