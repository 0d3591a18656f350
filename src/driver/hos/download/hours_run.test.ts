import { expect, test } from 'vitest';
import { runHours } from '#test/random_runs/hours_run.ts';
import { runRoad } from '#test/random_runs/road_run.ts';

// More seeds: npx tsx tools/check_hours.ts
test.each([1, 2, 3])(
  'the phone and the cloud hold every change of the hours once, under its driver, seed %i',
  async (seed) => {
    await expect(runHours(seed)).resolves.toBeUndefined();
  },
  // On a busy machine; the next seed must not start before this one has put everything back.
  120_000,
);

test.each([
  ['three drivers with a phone each', 1],
  ['a driver and a team', 2],
])(
  'a driver who shares two trucks has his own driving in his log, and nobody else’s: %s',
  async (_, seed) => {
    await expect(runRoad(seed, undefined, 25)).resolves.toBeUndefined();
  },
  240_000,
);
