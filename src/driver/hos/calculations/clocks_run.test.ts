/*
 * Checks with three seeded runs that runClocks resolves to undefined, each within a minute.
 */
import { expect, test } from 'vitest';
import { runClocks } from '#test/random_runs/clocks_run.ts';

// More seeds: npx tsx tools/check_clocks.ts
test.each([1, 2, 3])(
  'phone, manager and engine read the same hours, seed %i',
  async (seed) => {
    await expect(runClocks(seed)).resolves.toBeUndefined();
  },
  60_000,
);
