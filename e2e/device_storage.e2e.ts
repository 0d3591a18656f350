/*
 * Tests how the apps use the browser's storage, mostly by changing that storage from outside and
 * watching what the app makes of it. The first three tests drive whole apps: two tabs of one app,
 * storage that is cleared or has a higher database version, and a browser that refuses to store.
 * The last one opens a small built page, writes through its `storage` object, and then reads and
 * alters the same rows through plain IndexedDB. Each test gets its phone or address from
 * `phoneTest`, and the one that launches a browser itself also cleans up after it.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { findChromium } from '../tools/install.mjs';
import { buildPage, openBuiltPage } from './built_page.ts';
import { chromiumArguments } from './chromium_arguments.ts';
import { openDriverApp } from './driver/driver_phone.ts';
import { phoneTest } from './phone.ts';
import { clearStorage, cutPower, readDisk } from './phone_disk.ts';
import type { StoragePage } from './storage_page.tsx';

/** What the page defines. */
declare const storagePage: StoragePage;

phoneTest('an app runs in one tab; a second one waits for it to close', async ({ phone }) => {
  const notice = 'This app is open in another tab';
  await phone.open('com.korvane.designsystem');
  // The first tab must have drawn something before the second opens, or the second could be the
  // one that gets the app.
  await phone.page.locator('#root *').first().waitFor();
  const second = await phone.page.context().newPage();
  await second.goto(phone.page.url());
  await second.getByText(notice).waitFor();
  await phone.page.close();
  // The second tab is not loaded again: its notice has to go by itself once the first tab is
  // closed.
  await second.getByText(notice).waitFor({ state: 'detached' });
});

phoneTest(
  'a driver stays signed in when his storage is cleared under the running app, and when a later version was there',
  async ({ phone }) => {
    const { page } = phone;
    const driver = await openDriverApp(phone);
    await driver.signIn('maria');
    await clearStorage(page);
    // Nothing is done on the page in between, so the app itself must write both values back. Other
    // keys on the disk don't matter to toMatchObject.
    await expect
      .poll(() => readDisk(page, App.driver))
      .toMatchObject({
        persistence_version_code: 'brix-1',
        STATE_driverAuth: expect.any(String),
      });
    await cutPower(page);

    // An update has added a table of its own, and was taken back.
    await page.goto('/local/faults');
    // IndexedDB belongs to an origin, so this page of the same server reaches the app's database
    // by name. Asking for a version one higher, say 4 after 3, fires `upgradeneeded`, the only
    // moment at which a table can be created. From then on, opening the database with the old
    // number fails.
    await page.evaluate(async (name) => {
      const [database] = await indexedDB.databases();
      const opening = indexedDB.open(name, (database?.version ?? 0) + 1);
      opening.onupgradeneeded = () => opening.result.createObjectStore('of_later_version');
      await new Promise((resolve) => opening.addEventListener('success', resolve));
      // A connection left open would block a later upgrade or deletion of the database.
      opening.result.close();
    }, App.driver);
    await phone.open(App.driver);
    // No sign-in comes before this, so the page shows only if the stored one was still readable.
    await driver.waitForFirstPage();
  },
);

phoneTest('in a browser that keeps nothing the app starts, and its user is told', async ({ programUrl }) => {
  const profile = mkdtempSync(join(tmpdir(), 'blocked-cookies-'));
  onTestFinished(() => rmSync(profile, { recursive: true, force: true }));
  mkdirSync(join(profile, 'Default'));
  const preferences = { profile: { default_content_setting_values: { cookies: 2 } } };
  // Chromium reads its preferences as it starts, so the file must be there before the launch. Its
  // cookie setting also covers IndexedDB and local storage.
  writeFileSync(join(profile, 'Default', 'Preferences'), JSON.stringify(preferences));
  const context = await chromium.launchPersistentContext(profile, {
    executablePath: findChromium() ?? '',
    args: chromiumArguments,
  });
  // Vitest calls these in reverse order: the browser closes first, and only then is its profile
  // folder deleted.
  onTestFinished(() => context.close());
  const page = await context.newPage();
  await page.goto(`${programUrl}/app/${App.driver}`);
  await page.getByText('Nothing you do here is saved').waitFor();
  const fields = ['fleet-id', 'username', 'password'];
  for (const field of fields) await page.getByTestId(`driver-signin-page-${field}-input`).fill('maria');
  await page.getByTestId('driver-signin-page-signin-button').click();
  await page.getByRole('alertdialog').getByText('you cannot sign in').waitFor({ timeout: 10_000 });
});

phoneTest('sign-ins and queued changes are on the disk, and nobody can read them there', async ({ phone }) => {
  const { page } = phone;
  await openBuiltPage(page, await buildPage('storage_page.tsx'));
  const seen = await page.evaluate(async () => {
    const { storage } = storagePage;
    // Nobody waits for the first change: the last one that was asked for must still win.
    void storage.setItem('STATE_connection', 'an older secret');
    await storage.multiSet([
      ['STATE_connection', 'a secret'],
      ['STATE_pendingActions', 'a signature'],
      ['STATE_forms', 'no secret'],
    ]);
    const read = () => storage.multiGet(['STATE_connection', 'STATE_pendingActions', 'STATE_forms']);
    const before = await read();

    // The page was opened without an app, and its database is named accordingly.
    const database = await new Promise<IDBDatabase>((resolve) => {
      const opening = indexedDB.open('no_app');
      opening.onsuccess = () => resolve(opening.result);
    });
    const onDisk: string[] = [];
    await new Promise<void>((resolve) => {
      const transaction = database.transaction('values', 'readwrite');
      // Waits for the whole transaction and not just for the requests, so that the `after` read
      // finds both altered rows committed.
      transaction.oncomplete = () => resolve();
      const values = transaction.objectStore('values');
      const all = values.getAll();
      all.onsuccess = () => {
        // getAll answers in the order of the keys, and of the three written here
        // "STATE_connection" sorts first.
        const [connection] = all.result;
        for (const value of all.result) {
          // Text that isn't encrypted lies there as a string, the rest as an object with bytes.
          // Latin-1 turns each byte into one character and never fails, so a secret left readable
          // within the bytes would still be found.
          onDisk.push(typeof value === 'string' ? value : new TextDecoder('latin1').decode(value.data));
        }
        // One row damaged, and one from before anything was encrypted.
        values.put({ ...connection, data: connection.data.slice(1) }, 'STATE_connection');
        values.put('an old text', 'STATE_pendingActions');
      };
    });
    return { before, onDisk: onDisk.join(), after: await read() };
  });

  expect(seen.before.map(([, text]) => text)).toEqual(['a secret', 'a signature', 'no secret']);
  expect(seen.onDisk).toContain('no secret');
  expect(seen.onDisk).not.toMatch(/a secret|a signature/);
  // A row that can't be decrypted reads as null and leaves the others alone, while a plain string
  // is passed on as it is.
  expect(seen.after.map(([, text]) => text)).toEqual([null, 'an old text', 'no secret']);
});
