/** A long run of the app on a phone whose disk fails, hangs and is cut off: `npx tsx tools/check_persistence.ts [seed]`. */
import { runPersistence } from '../test/persistence_run.ts';
import { trySeeds } from './seeds.ts';

await trySeeds(runPersistence);
