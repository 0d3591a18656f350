/**
 * Random fortnights of a team, read as an officer would, in the report of the USA and in Canada's:
 * `npx tsx tools/check_reports.ts [seed [last seed]]`. A seed takes some seconds.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runReports } = await import('#test/random_runs/reports_run.ts');
await trySeeds(runReports, 100);
