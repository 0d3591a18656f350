import { expect, test } from 'vitest';
import { compareFortnight } from '../../test/property_rules_comparison.ts';

// `tools/check_hos_engine.ts` tries 10,000 seeds, or one that failed here.
test('the engine and a slow reading of the US property rules find the same driving in violation', () => {
  const seeds = Array.from({ length: 200 }, (_, i) => i + 1);
  expect(seeds.flatMap((seed) => compareFortnight(seed) ?? [])).toEqual([]);
});
