/** Starts what all files share: the built program on a free port, and one browser. */
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { findChromium } from '../tools/install.mjs';
import { launchProgram } from './program.ts';

declare module 'vitest' {
  interface ProvidedContext {
    programUrl: string;
    browserUrl: string;
  }
}

export default async function startProgram(project: TestProject): Promise<() => Promise<void>> {
  const program = await launchProgram();
  const browser = await chromium.launchServer({
    executablePath: findChromium() ?? '',
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });
  project.provide('browserUrl', browser.wsEndpoint());
  project.provide('programUrl', program.url);
  return async () => {
    await program.end();
    await browser.close();
  };
}
