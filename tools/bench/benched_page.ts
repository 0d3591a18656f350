import { execFileSync } from 'node:child_process';
import type { Browser, CDPSession, Page } from 'playwright-core';
import { chromium } from 'playwright-core';
import { build, loadConfigFromFile, preview } from 'vite';
import { App } from '#core/build/app_identity.ts';
import { launchProgram } from '../../e2e/program.ts';
import { findChromium } from '../install.mjs';

const project = process.cwd();

export const phone = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true };

/** Builds `pages/NAME.html` as the program itself is built, and has it measured in Chromium. */
export async function withBenchedPage<T>(name: string, use: (browser: Browser, url: string) => Promise<T>): Promise<T> {
  const root = `${project}/tools/bench/pages`;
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
    return await use(browser, `${server.resolvedUrls?.local[0]}${name}.html`);
  } finally {
    await browser.close();
    await server.close();
  }
}

/** Builds the whole program, and has it measured in Chromium before a local world of its own. */
export async function withBenchedProgram<T>(use: (browser: Browser, url: string) => Promise<T>): Promise<T> {
  const env = { BUILD_DIR: process.env.BUILD_DIR ?? 'node_modules/.bench-pages/program' };
  execFileSync('npx', ['vite', 'build', '--logLevel', 'error'], { env: { ...process.env, ...env }, stdio: 'inherit' });
  const program = await launchProgram(env);
  const browser = await chromium.launch({
    executablePath: findChromium() ?? '',
    args: ['--allow-loopback-in-peer-connection'],
  });
  try {
    return await use(browser, program.url);
  } finally {
    await browser.close();
    await program.end();
  }
}

/** Uses a page on a cheap phone: once it has come to rest, its processor is slowed four times. */
export async function withSlowPhone<T>(
  browser: Browser,
  url: string,
  use: (page: Page, session: CDPSession) => Promise<T>,
): Promise<T> {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  await page.goto(url);
  await page.waitForTimeout(1500);
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const result = await use(page, session);
  await context.close();
  return result;
}

/** The home page of the driver who has most to show. Once it has come to rest, the processor is slowed four times. */
export async function withSlowDriverPhone<T>(
  browser: Browser,
  url: string,
  use: (page: Page, session: CDPSession) => Promise<T>,
): Promise<T> {
  const context = await browser.newContext({ ...phone, baseURL: url });
  const page = await context.newPage();
  await page.goto(`/app/${App.driver}?os=android`);
  for (const [field, text] of Object.entries({ 'fleet-id': 'demo', username: 'tom', password: 'roadside' })) {
    await page.getByTestId(`driver-signin-page-${field}-input`).fill(text);
  }
  await page.getByTestId('driver-signin-page-signin-button').tap();
  await page.getByTestId('hos-certify-on-sign-in-skip').tap();
  await page.getByTestId('driver-home-name').waitFor();
  await page.waitForTimeout(8000);
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const result = await use(page, session);
  await context.close();
  return result;
}
