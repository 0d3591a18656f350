import { expect, test } from 'vitest';
import { runConnection } from '#test/random_runs/connection_run.ts';

// More seeds: npx tsx tools/check_connection.ts
test.each(Array.from({ length: 10 }, (_, i) => i + 1))(
  'every change arrives once, in order, for the driver who made it, seed %i',
  async (seed) => {
    await expect(runConnection(seed)).resolves.toBeUndefined();
  },
  // On a busy machine; the next seed must not start before this one has put everything back.
  120_000,
);
