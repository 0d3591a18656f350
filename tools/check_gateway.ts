/**
 * Random days of a driver whose phone is offline, with a bad link to his truck's gateway; the log on the phone is held against the
 * cloud's, and against what the truck did: `npx tsx tools/check_gateway.ts [seed [last seed]]`. A seed takes some seconds.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runGateway } = await import('#test/random_runs/gateway_run.ts');
await trySeeds(runGateway, 300);
