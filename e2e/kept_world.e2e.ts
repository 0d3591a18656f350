/*
 * Checks that the program keeps its data in a folder across a restart, and drops it with
 * `--fresh`. The fixture makes the folder and starts a program of its own for the phones to use.
 * The test then replaces that program twice, through the shared `program` and `folder`.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import type { TestPhone } from './phone.ts';
import { phoneTest } from './phone.ts';
import type { Program } from './program.ts';
import { launchProgram } from './program.ts';
import { ines, signIn } from './web_users.ts';

/**
 * `restart` assigns this anew, so that the fixture ends whichever program runs last.
 */
let program: Program;
let folder: string;

const keptWorldTest = phoneTest.extend<{ programUrl: string }>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads the names of the fixtures that this one needs.
  programUrl: async ({}, use) => {
    folder = mkdtempSync(join(tmpdir(), 'world-'));
    program = await launchProgram({ KEEP_IN: folder });
    await use(program.url);
    await program.end();
    rmSync(folder, { recursive: true });
  },
});

keptWorldTest('a reading outlives the program, until it is started fresh', async ({ phone, otherPhone }) => {
  async function restart(...args: string[]) {
    // Both phones leave the app first, so that no open page calls a program that is down.
    await Promise.all([phone.page.goto('about:blank'), otherPhone.page.goto('about:blank')]);
    await program.end();
    // The same port keeps the address, and with it the origin whose `localStorage` the phones
    // hold.
    program = await launchProgram({ KEEP_IN: folder, PORT: new URL(program.url).port }, args);
  }
  async function countReadings({ page, open }: TestPhone): Promise<number> {
    await open(App.manualEntry);
    await signIn(page, ines);
    await page.getByText('Heating boiler').click();
    // `count` doesn't wait, so the first row must be there before the rows are counted.
    await page.getByTestId('manual-entry-submission').first().waitFor();
    return page.getByTestId('manual-entry-submission').count();
  }

  const { page } = phone;
  const formerCount = await countReadings(phone);
  await page.getByText('Add', { exact: true }).click();
  await page.getByLabel('Remarks', { exact: true }).fill('Worth keeping');
  await page.getByText('Confirm').click();
  await page.getByText('Submit', { exact: true }).click();
  const readKept = () =>
    readdirSync(folder, { withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map(({ name }) => readFileSync(join(folder, name), 'utf8'));
  // The files are read anew at each try. The restart waits until one of them holds the reading.
  await expect.poll(() => readKept().join()).toContain('Worth keeping');

  await restart();
  // The other phone counts, since the reading can reach it only through the program and not from
  // the first phone's storage.
  expect(await countReadings(otherPhone)).toBe(formerCount + 1);

  // This mark shows whether a fresh start also clears what a phone stored at the same address
  // under the former world.
  await otherPhone.page.evaluate(() => localStorage.setItem('of the former world', 'yes'));
  await restart('--fresh');
  expect(await countReadings(otherPhone)).toBe(formerCount);
  expect(await otherPhone.page.evaluate(() => localStorage.getItem('of the former world'))).toBeNull();
});
