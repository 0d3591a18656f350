/*
 * Checks a change to German when the texts arrive late or fail at first. Both tests catch the
 * request for the texts before the app opens, choose the language through one helper, and then
 * watch the label of the language row, which must stay English until the texts are there.
 */
import type { Route } from 'playwright-core';
import { expect } from 'vitest';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

const germanTexts = /german\.generated/;

async function chooseGerman(driver: DriverPhone): Promise<void> {
  await driver.signIn('maria');
  await driver.goHome();
  await driver.control('driver-home-settings').tap();
  await driver.control('driver-settings-language').tap();
  await driver.control('driver-language-de-de').tap();
  await driver.control('option-select-input-button-primary').tap();
  await driver.control('driver-settings-language').getByText('Deutsch').waitFor();
  // The choice counts once the cloud has it; the app then notes it for its next start.
  await driver.page.waitForFunction(() => Object.values(localStorage).includes('de-de'));
}

worldTest('the former language stays for as long as the chosen one is on its way', async ({ phone }) => {
  const held: Route[] = [];
  // The handler neither continues nor aborts the request, so it hangs until the test releases it
  // through the list.
  await phone.page.route(germanTexts, (route) => void held.push(route));
  const driver = await openDriverApp(phone);
  const row = driver.control('driver-settings-language');
  await chooseGerman(driver);
  await row.getByText('Language', { exact: true }).waitFor();
  await expect.poll(() => held.length).toBe(1);
  await held[0]?.continue();
  await row.getByText('Sprache').waitFor();
});

worldTest('texts that could not be fetched come once they can', async ({ phone, world }) => {
  phone.expectComplaints('german.generated');
  await phone.page.route(germanTexts, (route) => route.abort());
  const driver = await openDriverApp(phone);
  const row = driver.control('driver-settings-language');
  await chooseGerman(driver);
  await row.getByText('Language', { exact: true }).waitFor();
  await phone.page.unroute(germanTexts);
  // The test chooses nothing again: with the block gone, the app must fetch the texts by itself as
  // the clock moves on.
  await world.passTimeUntil(5000, async () => expect(await row.textContent()).toContain('Sprache'));
});
