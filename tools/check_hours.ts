/**
 * A long run of the driver app before the local cloud, in which drivers record their hours while the network fails, the app
 * dies and the drivers change: `npx tsx tools/check_hours.ts [seed [last seed]]`. A seed takes some seconds.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runHours } = await import('../test/random_runs/hours_run.ts');
await trySeeds(runHours, 300);
