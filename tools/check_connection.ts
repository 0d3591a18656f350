/**
 * A long run of the driver app on a network that fails, with deaths, restarts and drivers who sign out and in, before the
 * local cloud: `npx tsx tools/check_connection.ts` tries 1,000 seeds; with a number behind it, that seed alone, told step
 * by step.
 */
import { runConnection } from '../test/connection_run.ts';

const [only] = process.argv.slice(2).map(Number);
const seeds = only ? [only] : Array.from({ length: 1000 }, (_, i) => i + 1);
let failures = 0;
for (const seed of seeds) {
  try {
    await runConnection(seed, only ? console.log : undefined);
  } catch (error) {
    failures += 1;
    console.error(`Seed ${seed}: ${(error as Error).message}`);
  }
}
console.log(`${seeds.length} seeds, ${failures} failed`);
process.exitCode = failures > 0 ? 1 : 0;
