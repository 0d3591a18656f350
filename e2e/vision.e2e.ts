import { expect } from 'vitest';
import { App } from '#core/app_identity.ts';
import type { TestPhone } from './phone.ts';
import { phoneTest, savePicture } from './phone.ts';
import { ines, signIn } from './web_users.ts';

async function openSensors({ page, open }: TestPhone) {
  // Android tells nobody what is near who may not know where the phone is.
  await page.context().grantPermissions(['geolocation']);
  await open(App.vision);
  await signIn(page, ines);
  // The last one that a scan finds.
  await page.getByText('KOVN-VS-D8RR').waitFor();
  // Time goes by as always, and can be moved ahead. Not before: it would run a script in the frame of the sign-in.
  await page.clock.install();
}

phoneTest('a sensor that the cloud does not reach is found, synced, and reaches the cloud', async ({ phone }) => {
  const { page } = phone;
  await openSensors(phone);
  await savePicture(page, 'vision_sensors');
  // A sensor gets there with exactly its organization's settings.
  const sensorsInCloud = page.getByText('Connected to Korvane Cloud');
  const before = await sensorsInCloud.count();

  await page.getByText('Label check').click();
  await page.getByText('Syncing...').waitFor();
  await page.waitForTimeout(3000);
  await page.clock.fastForward(33_000);
  await page.getByText('Synced!').waitFor();
  await savePicture(page, 'vision_synced');
  await expect.poll(() => sensorsInCloud.count(), { timeout: 20_000 }).toBe(before + 1);
});

phoneTest('a sensor that refuses its settings is never called synced', async ({ phone }) => {
  const { page } = phone;
  await openSensors(phone);
  await page.getByText('Date stamp').click();
  await page.getByText('Syncing...').waitFor();
  await page.waitForTimeout(3000);
  await page.clock.fastForward(60_000);
  await page.waitForTimeout(1000);
  expect(await page.getByText('Synced!').count()).toBe(0);
});
