import { expect, test } from 'vitest';
import { runPapers } from '#test/random_runs/papers_run.ts';

// More seeds: npx tsx tools/check_papers.ts
test.each([1, 2])(
  'whatever comes between, each paper that was begun is sent once, seed %i',
  async (seed) => {
    await expect(runPapers(seed)).resolves.toBeUndefined();
  },
  // On a busy machine; the next seed must not start before this one has put everything back.
  120_000,
);
