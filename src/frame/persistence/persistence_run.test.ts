import { expect, test } from 'vitest';
import { runPersistence } from '#test/random_runs/persistence_run.ts';

// More seeds: npx tsx tools/check_persistence.ts
test.each(Array.from({ length: 20 }, (_, i) => i + 1))('nothing is lost on a failing disk, seed %i', async (seed) => {
  await expect(runPersistence(seed)).resolves.toBeUndefined();
});
