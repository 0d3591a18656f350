/**
 * Starts the program. `PORT` chooses the port, 0 a free one. The pages come from `dist/`, built anew when a source has
 * changed. `--dev` serves them from the sources instead, and a screen changes while you edit it. `--test` takes `dist/` as
 * it is and keeps nothing on the disk: so the browser tests run it, beside a developer's own. Else
 * what the apps change is kept in `.local/world/`, or in the folder `KEEP_IN`; `--fresh` empties it, and the phones too.
 */
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { drivers } from './cloud/demo/drivers.ts';
import { fleetDriverIds } from './cloud/demo/fleet_drivers.ts';
import { organizations } from './cloud/demo/organizations.ts';
import { users } from './cloud/demo/users.ts';
import { keepRecordsIn } from './cloud/records.ts';
import { keepSessionsIn } from './cloud/sessions.ts';
import { keepObjectsIn } from './cloud/storage/object_bytes.ts';
import { gatewayStandIns } from './industrial_gateway/stand_ins.ts';
import { buildPagesIfStale } from './page_build.ts';
import { servePagesAsBuilt, servePagesFromSources } from './page_server.ts';
import type { WorldSettings } from './world.ts';
import { startWorld } from './world.ts';

const port = Number(process.env.PORT ?? 3000);
const isTest = process.argv.includes('--test');
const startPages = process.argv.includes('--dev') ? servePagesFromSources : servePagesAsBuilt;
const keptFolder =
  process.env.KEEP_IN ?? (isTest ? undefined : fileURLToPath(new URL('../.local/world', import.meta.url)));

// A program that a test has left behind, when it was given up, would keep that whole run from ending.
process.on('disconnect', () => process.exit());

try {
  if (startPages === servePagesAsBuilt && !isTest) await buildPagesIfStale();
  // An empty record is the network that the machine is in.
  const networks = isTest ? [] : [{}];
  const world = await startWorld({ port, startPages, networks, ...(keptFolder && keepWorldIn(keptFolder)) });
  console.log(`\n  http://localhost:${world.port}\n`);
  for (const { name, organizationId, username, password } of drivers
    .all()
    .filter(({ id }) => !fleetDriverIds.includes(id))) {
    console.log(`  ${name}, driver: ${organizations.get(organizationId).loginDomain} / ${username} / ${password}`);
  }
  for (const { name, email, password } of users.all()) console.log(`  ${name}, user: ${email} / ${password}`);
  for (const { name, address } of gatewayStandIns) console.log(`  ${name}, industrial gateway: ${address}`);
} catch (error) {
  if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error;
  console.error(`Port ${port} is taken. End the program that uses it, or choose another: PORT=${port + 1} npm start`);
  process.exit(1);
}

function keepWorldIn(folder: string): Pick<WorldSettings, 'cookieFile'> {
  const files = {
    records: join(folder, 'records.jsonl'),
    sessions: join(folder, 'sessions.json'),
    cookies: join(folder, 'cookies.json'),
    objects: join(folder, 'objects'),
  };
  if (process.argv.includes('--fresh'))
    for (const file of Object.values(files)) rmSync(file, { force: true, recursive: true });
  keepRecordsIn(files.records);
  keepSessionsIn(files.sessions);
  keepObjectsIn(files.objects);
  return { cookieFile: files.cookies };
}
