/*
 * Runs the engine against a second, slower calculation on 200 seeded cases for each set of rules,
 * and collects what compareFortnight returns, so a failure shows the details for each seed that
 * disagrees.
 */
import { expect, test } from 'vitest';
import type { RulesName } from '#test/hours/fortnight_comparison.ts';
import { compareFortnight } from '#test/hours/fortnight_comparison.ts';

// `tools/check_hos_engine.ts` tries 10,000 seeds, or one that failed here.
test.each<[string, RulesName]>([
  ['the US property rules', 'usProperty'],
  ['the Canadian rules', 'canada'],
  ['both, over a border that no entry tells of,', 'border'],
])('the engine and a slow reading of %s find the same violations', (_, rules) => {
  const seeds = Array.from({ length: 200 }, (_unused, i) => i + 1);
  expect(seeds.flatMap((seed) => compareFortnight(rules, seed) ?? [])).toEqual([]);
});
