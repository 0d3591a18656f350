/**
 * A long run of the driver app on a network that fails, with deaths, restarts and drivers who sign out and in, before the
 * local cloud: `npx tsx tools/check_connection.ts [seed]`.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runConnection } = await import('../test/random_runs/connection_run.ts');
await trySeeds(runConnection);
