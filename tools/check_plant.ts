/**
 * A long run of Manual Entry: two operators at one tablet with a network that comes and goes, and an office that changes
 * their forms, before the local cloud: `npx tsx tools/check_plant.ts [seed]`.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runPlant } = await import('#test/random_runs/plant_run.ts');
await trySeeds(runPlant);
