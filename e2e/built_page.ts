import { resolve } from 'node:path';
import type { Page } from 'playwright-core';
import { build } from 'vite';
import type { App } from '#core/build/app_identity.ts';
import viteConfig from '../vite.config.ts';

/** A page of the tests' own, built like the program: one module and its style sheet. */
export interface BuiltPage {
  readonly script: string;
  readonly styles: string;
}

/** `entry` is a path from this folder. Build it once for all tests of a file. */
export async function buildPage(entry: string): Promise<BuiltPage> {
  const built = await build({
    ...viteConfig,
    configFile: false,
    logLevel: 'silent',
    build: {
      write: false,
      target: 'es2022',
      cssCodeSplit: false,
      assetsInlineLimit: Number.MAX_SAFE_INTEGER,
      rolldownOptions: { input: resolve('e2e', entry), output: { codeSplitting: false } },
    },
  });
  const [output] = [built].flat();
  const files = output && 'output' in output ? output.output : [];
  return {
    script: files.map((file) => (file.type === 'chunk' ? file.code : '')).join('\n'),
    styles: files.map((file) => (file.type === 'asset' ? String(file.source) : '')).join('\n'),
  };
}

/** Opens a built page in place of one of the program's, as the given app. */
export async function openBuiltPage(page: Page, { script, styles }: BuiltPage, bundleId?: App): Promise<void> {
  const phone = bundleId && JSON.stringify({ bundleId, operatingSystem: 'android' });
  const html = `<!doctype html>
<title>Test page</title>
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/test_page.css">
<meta name="viewport" content="width=device-width">
${phone ? `<script>window.__phone = ${phone}</script>` : ''}
<body style="margin: 0"><script type="module" src="/test_page.js"></script>`;
  // The browser doesn't know that a page which the test itself answers comes from this machine.
  await page.context().grantPermissions(['local-network-access']);
  await page.route('**/test_page', (route) => route.fulfill({ contentType: 'text/html', body: html }));
  await page.route('**/test_page.css', (route) => route.fulfill({ contentType: 'text/css', body: styles }));
  await page.route('**/test_page.js', (route) => route.fulfill({ contentType: 'text/javascript', body: script }));
  await page.goto('/test_page');
}
