/** Starts what all files share: the built program on a free port, and one browser. */
import { rmSync } from 'node:fs';
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { findChromium } from '../tools/install.mjs';
import { bundleWorld } from './bundled_world.ts';
import { launchProgram } from './program.ts';

declare module 'vitest' {
  interface ProvidedContext {
    programUrl: string;
    browserUrl: string;
  }
}

const unwantedFeatures = [
  // Each new phone would get pages for an address bar that nobody sees, and a process in reserve: a fifth of all the work.
  ...['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'WebUIOmniboxFullPopup', 'InitialWebUI', 'WebUIReloadButton'],
  ...['PreloadTopChromeWebUI', 'SpareRendererForSitePerProcess'],
  // Playwright's own list gives way to this one; these are what the stories need of it.
  ...['DestroyProfileOnBrowserClose', 'HttpsUpgrades', 'MediaRouter', 'OptimizationHints', 'PaintHolding'],
  ...['AvoidUnnecessaryBeforeUnloadCheckSync', 'NetworkTimeServiceQuerying', 'ThirdPartyStoragePartitioning'],
  ...['AvoidCorsURLLoaderRestartOnRedirect', 'HttpsFirstBalancedModeAutoEnable', 'PreconnectToSearch', 'AimEnabled'],
];

export default async function startProgram(project: TestProject): Promise<() => Promise<void>> {
  // The shared world starts from its sources, as with `npm start`; those of single stories from the bundle.
  const [program, bundle] = await Promise.all([launchProgram(), bundleWorld()]);
  process.env.WORLD_BUNDLE = bundle;
  const browser = await chromium.launchServer({
    executablePath: findChromium() ?? '',
    args: [
      ...['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
      '--allow-loopback-in-peer-connection',
      `--disable-features=${unwantedFeatures.join(',')}`,
    ],
  });
  project.provide('browserUrl', browser.wsEndpoint());
  project.provide('programUrl', program.url);
  return async () => {
    await program.end();
    await browser.close();
    rmSync(bundle, { recursive: true });
  };
}
