import { expect, test } from 'vitest';
import { runManagers } from '#test/random_runs/manager_run.ts';

// More seeds: npx tsx tools/check_connection.ts managers
test.each([1, 2, 3, 4])(
  'every change arrives once, in order, for the manager who made it, seed %i',
  async (seed) => {
    await expect(runManagers(seed)).resolves.toBeUndefined();
  },
  120_000,
);
