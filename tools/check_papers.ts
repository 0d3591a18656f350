/**
 * A long run of a team that fills in documents and inspections while stops, trucks, the office and a flat battery come between:
 * `npx tsx tools/check_papers.ts [seed [last seed]]`. A seed takes some seconds.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
const { runPapers } = await import('#test/random_runs/papers_run.ts');
await trySeeds(runPapers, 100);
