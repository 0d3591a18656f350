/**
 * The calculation engine against a second, slow reading of the US rules for property-carrying drivers:
 * `npx tsx tools/check_hos_engine.ts` tries 10,000 random fortnights; with a number behind it, that seed alone.
 */
import { compareFortnight } from '../test/property_rules_comparison.ts';

const [only] = process.argv.slice(2).map(Number);
const seeds = only ? [only] : Array.from({ length: 10_000 }, (_, i) => i + 1);
let failures = 0;
for (const seed of seeds) {
  const difference = compareFortnight(seed);
  if (!difference) continue;
  failures += 1;
  console.error(`${difference}\n`);
}
console.log(`${seeds.length} fortnights, ${failures} judged differently`);
process.exitCode = failures > 0 ? 1 : 0;
