import { expect, test } from 'vitest';
import { runPlant } from '#test/random_runs/plant_run.ts';

// More seeds: npx tsx tools/check_plant.ts
test.each(Array.from({ length: 5 }, (_, i) => i + 1))(
  'the cloud’s readings are what was confirmed, by whom and when, seed %i',
  async (seed) => {
    await expect(runPlant(seed)).resolves.toBeUndefined();
  },
  // The time limit is for a busy machine. The next seed must not start before this one has put everything back.
  120_000,
);
