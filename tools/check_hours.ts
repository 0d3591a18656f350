/**
 * Long runs of the driver app before the local cloud. In one the drivers of a phone record their hours while the network fails,
 * the app dies and the drivers change; in the other several drivers, each with a phone, share two trucks that really drive,
 * and edit their logs as the office does: `npx tsx tools/check_hours.ts [seed [last seed]]`. A seed takes some seconds.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runHours } = await import('#test/random_runs/hours_run.ts');
const { runRoad } = await import('#test/random_runs/road_run.ts');
await trySeeds(async (seed, tell) => {
  await runHours(seed, tell);
  await runRoad(seed, tell);
}, 300);
