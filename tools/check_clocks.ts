/**
 * Random drivers before their phone, online and restarted without a network, on the manager's page and before the
 * calculation engine itself: `npx tsx tools/check_clocks.ts [seed [last seed]]`. A seed takes a second.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runClocks } = await import('#test/random_runs/clocks_run.ts');
await trySeeds(runClocks, 300);
