/**
 * Starts the program. `PORT` chooses the port, 0 a free one. The pages come from `dist/`, built anew when a source has
 * changed. `--dev` serves them from the sources instead, and a screen changes while you edit it. `--test` takes `dist/` as
 * it is and keeps nothing on the disk: so the browser tests run it, beside a developer's own.
 */
import { fileURLToPath } from 'node:url';
import { drivers } from './cloud/demo/drivers.ts';
import { organizations } from './cloud/demo/organizations.ts';
import { users } from './cloud/demo/users.ts';
import { keepSessionsIn } from './cloud/sessions.ts';
import { gatewayStandIns } from './industrial_gateway/stand_ins.ts';
import { buildPagesIfStale } from './page_build.ts';
import { servePagesAsBuilt, servePagesFromSources } from './page_server.ts';
import { startWorld } from './world.ts';

const port = Number(process.env.PORT ?? 3000);
const isTest = process.argv.includes('--test');
const startPages = process.argv.includes('--dev') ? servePagesFromSources : servePagesAsBuilt;
const privateFile = (name: string) => fileURLToPath(new URL(`../.local/${name}`, import.meta.url));

try {
  if (startPages === servePagesAsBuilt && !isTest) await buildPagesIfStale();
  if (!isTest) keepSessionsIn(privateFile('sessions.json'));
  // An empty record is the network that the machine is in.
  const kept = isTest ? {} : { cookieFile: privateFile('cookies.json'), networks: [{}] };
  const world = await startWorld({ port, startPages, ...kept });
  console.log(`\n  http://localhost:${world.port}\n`);
  for (const { name, organizationId, username, password } of drivers.all()) {
    console.log(`  ${name}, driver: ${organizations.get(organizationId).loginDomain} / ${username} / ${password}`);
  }
  for (const { name, email, password } of users.all()) console.log(`  ${name}, user: ${email} / ${password}`);
  for (const { name, address } of gatewayStandIns) console.log(`  ${name}, industrial gateway: ${address}`);
} catch (error) {
  if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error;
  console.error(`Port ${port} is taken. End the program that uses it, or choose another: PORT=${port + 1} npm start`);
  process.exit(1);
}
