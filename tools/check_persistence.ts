/**
 * A long run of the app on a phone whose disk fails, hangs, is cut off and is cleared, with restarts that are killed and other
 * versions in between: `npx tsx tools/check_persistence.ts [seed]`.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runPersistence } = await import('#test/random_runs/persistence_run.ts');
await trySeeds(runPersistence);
