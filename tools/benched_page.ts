/*
 * Builds one page for production, serves it on a free local port and lends a browser and the
 * page's address to a callback. Both are closed once the callback's promise settles, whether it
 * succeeds or fails, so the callback must not hand them on.
 */
import type { Browser } from 'playwright-core';
import { chromium } from 'playwright-core';
import { build, loadConfigFromFile, preview } from 'vite';
import { findChromium } from './install.mjs';

const project = process.cwd();

/** Builds `bench_pages/NAME.html` as the program itself is built, and has it measured in Chromium. */
export async function withBenchedPage<T>(name: string, use: (browser: Browser, url: string) => Promise<T>): Promise<T> {
  const root = `${project}/tools/bench_pages`;
  // A folder for each name, since emptyOutDir would otherwise wipe the build of another page.
  const outDir = `${project}/node_modules/.bench-pages/${name}`;
  const loaded = await loadConfigFromFile({ command: 'build', mode: 'production' }, undefined, project);
  await build({
    ...loaded?.config,
    root,
    configFile: false,
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: `${root}/${name}.html` } },
  });
  const server = await preview({ root, configFile: false, build: { outDir }, preview: { port: 0, host: '127.0.0.1' } });
  const browser = await chromium.launch({ executablePath: findChromium() ?? '' });
  try {
    // The await matters: without it the finally block would close the browser while the callback
    // was still at work.
    return await use(browser, `${server.resolvedUrls?.local[0]}${name}.html`);
  } finally {
    await browser.close();
    await server.close();
  }
}
