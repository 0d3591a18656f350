/** Starts what all files share: the built program on a free port, and one browser. */
import { rmSync } from 'node:fs';
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { findChromium } from '../tools/install.mjs';
import { bundleWorld } from './bundled_world.ts';
import { chromiumArguments } from './chromium_arguments.ts';
import { launchProgram } from './program.ts';

declare module 'vitest' {
  interface ProvidedContext {
    programUrl: string;
    browserUrl: string;
  }
}

export default async function startProgram(project: TestProject): Promise<() => Promise<void>> {
  // The shared world starts from its sources, as with `npm start`; those of single stories from the bundle.
  const [program, bundle] = await Promise.all([launchProgram(), bundleWorld()]);
  process.env.WORLD_BUNDLE = bundle;
  const browser = await chromium.launchServer({
    executablePath: findChromium() ?? '',
    args: chromiumArguments,
  });
  project.provide('browserUrl', browser.wsEndpoint());
  project.provide('programUrl', program.url);
  return async () => {
    await program.end();
    // The browser is killed, since closing it may wait for ever for a page that can't be closed.
    await browser.kill();
    rmSync(bundle, { recursive: true });
  };
}
