/** Starts what all files share: the built program on a free port, and one browser. */
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { findChromium } from '../tools/install.mjs';

declare module 'vitest' {
  interface ProvidedContext {
    programUrl: string;
    browserUrl: string;
  }
}

export default async function startProgram(project: TestProject): Promise<() => Promise<void>> {
  const program = spawn(process.execPath, ['tools/start.mjs', '--test'], {
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const browser = await chromium.launchServer({
    executablePath: findChromium() ?? '',
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });
  project.provide('browserUrl', browser.wsEndpoint());
  project.provide('programUrl', await readAddress(program.stdout));
  return async () => {
    program.kill();
    await browser.close();
  };
}

async function readAddress(output: NodeJS.ReadableStream): Promise<string> {
  for await (const line of createInterface(output)) {
    const address = /http:\/\/\S+/.exec(line)?.[0];
    if (address) return address;
  }
  throw new Error('The program ended before it named its address');
}
