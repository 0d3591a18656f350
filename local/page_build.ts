/** Builds the pages into `dist/` when a file that they are made of is newer. */
import { readdirSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../', import.meta.url));
const sources = ['src', 'local', 'tools', 'vite.config.ts', 'package-lock.json'];

export async function buildPagesIfStale(): Promise<void> {
  const builtAtMs = changedAtMs('dist/index.html');
  const pages = readdirSync(root).filter((name) => name.endsWith('.html'));
  // Only strictly older sources count as built. A missing `dist/index.html` has the time 0, so any
  // existing source file makes the build run.
  if ([...sources, ...pages].every((name) => newestBelowMs(name) < builtAtMs)) return;
  console.log('Building the apps ...');
  // Vite is loaded here, so a start with fresh pages does not wait for it.
  const { build } = await import('vite');
  await build({ root, logLevel: 'error' });
}

function newestBelowMs(name: string): number {
  if (!statSync(root + name).isDirectory()) return changedAtMs(name);
  const below = readdirSync(root + name, { recursive: true, encoding: 'utf8' });
  // An empty folder gives -Infinity, which is older than any build.
  return Math.max(...below.map((file) => changedAtMs(`${name}/${file}`)));
}

function changedAtMs(name: string): number {
  // A file that is not there counts as changed at 0 instead of throwing.
  return statSync(root + name, { throwIfNoEntry: false })?.mtimeMs ?? 0;
}
