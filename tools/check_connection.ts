/**
 * A long run of one phone in the hands of several people, before the local cloud: on a network that fails, with deaths and
 * restarts, sessions that end, changes that are refused for good, and a storage that is cleared. Drivers:
 * `npx tsx tools/check_connection.ts [seed]`; managers: `npx tsx tools/check_connection.ts managers [seed]`.
 */
import { allowAssetImports } from './asset_imports.ts';
import { trySeeds } from './seeds.ts';

allowAssetImports();
// An app is chosen as its files load, so each run has a process of its own.
if (process.argv[2] === 'managers') {
  process.argv.splice(2, 1);
  await trySeeds((await import('#test/random_runs/manager_run.ts')).runManagers);
} else {
  await trySeeds((await import('#test/random_runs/connection_run.ts')).runConnection);
}
