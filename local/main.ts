/** Starts the program. `PORT` chooses the port, 0 a free one; `--built` serves the pages from `dist/`. */
import { fileURLToPath } from 'node:url';
import { demoUsers } from './cloud/demo_users.ts';
import { servePagesAsBuilt, servePagesFromSources } from './page_server.ts';
import { startWorld } from './world.ts';

const port = Number(process.env.PORT ?? 3000);
const startPages = process.argv.includes('--built') ? servePagesAsBuilt : servePagesFromSources;
const cookieFile = fileURLToPath(new URL('../.local/cookies.json', import.meta.url));

try {
  const world = await startWorld({ port, startPages, cookieFile });
  console.log(`\n  http://localhost:${world.port}\n`);
  for (const { role, name, fleetId, username, password } of demoUsers) {
    console.log(`  ${name}, ${role}: ${[fleetId, username, password].filter(Boolean).join(' / ')}`);
  }
} catch (error) {
  if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error;
  console.error(`Port ${port} is taken. End the program that uses it, or choose another: PORT=${port + 1} npm start`);
  process.exit(1);
}
