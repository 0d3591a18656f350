/*
 * Follows sensors in the app from being found to being synced, and through what can go wrong: a
 * refused permission, refused settings, a silent sensor and lost sign-in tokens. `openSensors`
 * ends when the scan is complete, so the counts taken after it are a sound base to compare with.
 * The tests compare counts of status texts before and after a press, and leave the longer waits to
 * `world.passTimeUntil`.
 */
import { expect } from 'vitest';
import { wirePaths } from '#connection/wire_types.ts';
import { App } from '#core/build/app_identity.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import type { TestPhone } from './phone.ts';
import { ines, signIn } from './web_users.ts';
import { worldTest } from './world.ts';

/**
 * `open` is taken off the phone and called on its own, so it must work without `this`.
 */
async function openSensors({ page, open }: TestPhone) {
  // Android tells an app what is near only if the app may know where the phone is.
  await page.context().grantPermissions(['geolocation']);
  await open(App.vision);
  await signIn(page, ines);
  // This is the last sensor that a scan finds.
  await page.getByText('KOVN-VS-D8RR').waitFor();
}

worldTest(
  'a sensor that the cloud does not reach is found, synced, and reaches the cloud',
  async ({ phone, world }) => {
    const { page } = phone;
    await openSensors(phone);
    // A sensor gets there with exactly its organization's settings.
    const sensorsInCloud = page.getByText('Connected to Korvane Cloud');
    const before = await sensorsInCloud.count();

    await page.getByText('Label check').click();
    await page.getByText('Syncing...').waitFor();
    await world.passTimeUntil(12_000, async () => expect(await page.getByText('Synced!').count()).toBe(1));
    // Exactly one more: with three connected before, it has to be four.
    await expect.poll(() => sensorsInCloud.count()).toBe(before + 1);
  },
);

worldTest(
  'an operator who refuses the permission is told why nothing is in range, and can look again',
  async ({ phone }) => {
    const { page } = phone;
    // `openSensors` can't be used here: it grants the location and waits for a sensor to be found.
    await page.context().grantPermissions([]);
    await phone.open(App.vision);
    // The app tells of the refusal for a few seconds only.
    await Promise.all([page.getByText('User refused Bluetooth permissions').waitFor(), signIn(page, ines)]);
    const syncable = page.getByText('Tap to sync network settings');
    expect(await syncable.count()).toBe(0);
    await page.getByTestId('nav-bar-right-button-content').tap();
    // Several sensors may carry this text, and `waitFor` fails on a locator that matches more than
    // one element, hence `first()`.
    await syncable.first().waitFor();
  },
);

worldTest('a sensor that refuses its settings is never called synced, and can be tried again', async ({ phone }) => {
  const { page } = phone;
  await openSensors(phone);
  const syncable = page.getByText('Tap to sync network settings');
  const before = await syncable.count();
  // The app tells of the refusal for a few seconds only.
  await Promise.all([
    page.getByText('Could not write config to device').waitFor(),
    page.getByText('Date stamp').click(),
  ]);
  // The sensor has to offer syncing again, so the count must be back at its value from before the
  // press.
  await expect.poll(() => syncable.count()).toBe(before);
  expect(await page.getByText(/Synced!|Syncing/).count()).toBe(0);
});

worldTest('a sensor that falls silent in the middle can be tried again', async ({ phone, world }) => {
  const { page } = phone;
  // Nothing that is written to the sensor arrives.
  await page.addInitScript(() => {
    const { send } = WebSocket.prototype;
    WebSocket.prototype.send = function (data) {
      // Messages other than writes pass, so the scan still finds the sensors. `this` has to be the
      // socket, which an arrow function wouldn't give.
      if (!String(data).includes('"do":"write"')) send.call(this, data);
    };
  });
  await openSensors(phone);
  const syncable = page.getByText('Tap to sync network settings');
  const before = await syncable.count();
  await page.getByText('Label check').click();
  // Without this wait the count below could match before the sync has even begun.
  await page.getByText('Syncing...').waitFor();
  await world.passTimeUntil(11_000, async () => expect(await syncable.count()).toBe(before));
  expect(await page.getByText(/Synced!|Syncing/).count()).toBe(0);
});

worldTest(
  'a sign-in whose tokens are lost on the way goes on by itself; a user who lacks the app can sign out',
  async ({ phone, world }) => {
    const { page } = phone;
    // The path sits encoded in the query, so it is decoded before the comparison.
    const tokenRequests = (url: URL) => decodeURIComponent(url.search).includes(wirePaths.websocketToken);
    await page.route(tokenRequests, (route) => route.fulfill({ body: '' }));
    await phone.open(App.vision);
    await signIn(page, users.get(demoUsers.stella));
    await page.frameLocator('iframe').getByText('You are signed in').waitFor();
    // Lifted once the frame reports the sign-in, so that later token requests get a real answer.
    await page.unrouteAll();
    await world.passTimeUntil(11_000, async () => expect(await page.getByText('not enabled').count()).toBe(1));
    await page.getByText('Sign out').tap();
    await page.frameLocator('iframe:visible').getByLabel('Password').waitFor();
  },
);
