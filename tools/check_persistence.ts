/** A long run of the app on a phone whose disk fails, hangs and is cut off: `npx tsx tools/check_persistence.ts [seed]`. */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runPersistence } = await import('../test/random_runs/persistence_run.ts');
await trySeeds(runPersistence);
