/** The seeds from 1 to `count`, or the one on the command line alone. */
export function readSeeds(count: number): readonly number[] {
  const [only] = process.argv.slice(2).map(Number);
  return only ? [only] : Array.from({ length: count }, (_, i) => i + 1);
}

/**
 * Runs something random 1,000 times, each with a seed of its own, and says which failed. With a number on the command line
 * it runs that seed alone, told step by step.
 */
export async function trySeeds(run: (seed: number, tell?: (text: string) => void) => Promise<void>): Promise<void> {
  const seeds = readSeeds(1000);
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
