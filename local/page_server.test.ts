/*
 * Asks Vite whether its development server would hand out a file under the settings of
 * `withheldFromPages`. No server is started: the resolved configuration is enough.
 */
import { fileURLToPath } from 'node:url';
import { isFileServingAllowed, resolveConfig } from 'vite';
import { expect, test } from 'vitest';
import { withheldFromPages } from './page_server.ts';

const root = fileURLToPath(new URL('../', import.meta.url));

test.each([
  ['.local/sessions.json', false],
  ['.git/config', false],
  ['.env.local', false],
  ['src/app/entry.ts', true],
])('the development server and %s: served is %s', async (file, isServed) => {
  // The project's own configuration file is left out, so it cannot influence the result.
  const config = await resolveConfig({ root, configFile: false, server: withheldFromPages }, 'serve');
  expect(isFileServingAllowed(config, `/@fs${root}${file}`)).toBe(isServed);
});
