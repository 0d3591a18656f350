/**
 * The calculation engine against second, slow readings of the law, American and Canadian: `npx tsx
 * tools/check_hos_engine.ts` tries 10,000 random fortnights of each; with a number behind it, that seed alone.
 */
import { compareFortnight } from '#test/hours/fortnight_comparison.ts';
import { readSeeds } from './seeds.ts';

const seeds = readSeeds(10_000);
for (const rules of ['usProperty', 'canada', 'border'] as const) {
  let failures = 0;
  for (const seed of seeds) {
    const difference = compareFortnight(rules, seed);
    if (!difference) continue;
    failures += 1;
    console.error(`${difference}\n`);
  }
  console.log(`${rules}: ${seeds.length} fortnights, ${failures} judged differently`);
  if (failures > 0) process.exitCode = 1;
}
