/** The seeds from 1 to `count`, or those on the command line: one alone, or from a first to a last. */
export function readSeeds(count: number, args: readonly string[] = process.argv.slice(2)): readonly number[] {
  const [given, lastGiven] = args.map(Number);
  const [first, last] = given ? [given, lastGiven || given] : [1, count];
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}

/**
 * Runs something random many times, each with a seed of its own, and says which failed. With a number on the command line
 * it runs that seed alone, told step by step.
 */
export async function trySeeds(
  run: (seed: number, tell?: (text: string) => void) => Promise<void>,
  count = 1000,
): Promise<void> {
  const seeds = readSeeds(count);
  let failures = 0;
  for (const seed of seeds) {
    try {
      await run(seed, seeds.length === 1 ? console.log : undefined);
    } catch (error) {
      failures += 1;
      console.error(`Seed ${seed}: ${(error as Error).message}`);
    }
  }
  console.log(`${seeds.length} seeds, ${failures} failed`);
  process.exitCode = failures > 0 ? 1 : 0;
}
