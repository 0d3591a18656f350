import { expect } from 'vitest';
import { buildPage, openBuiltPage } from './built_page.ts';
import { phoneTest } from './phone.ts';
import type { StoragePage } from './storage_page.tsx';

/** What the page defines. */
declare const storagePage: StoragePage;

phoneTest('an app runs in one tab; a second one waits for it to close', async ({ phone }) => {
  const notice = 'This app is open in another tab';
  await phone.open('com.korvane.designsystem');
  await phone.page.locator('#root *').first().waitFor();
  const second = await phone.page.context().newPage();
  await second.goto(phone.page.url());
  await second.getByText(notice).waitFor();
  await phone.page.close();
  await second.getByText(notice).waitFor({ state: 'detached' });
});

phoneTest('sign-ins and queued changes are on the disk, and nobody can read them there', async ({ phone }) => {
  const { page } = phone;
  await openBuiltPage(page, await buildPage('storage_page.tsx'));
  const seen = await page.evaluate(async () => {
    const { storage } = storagePage;
    // Nobody waits for the first: the last one asked for must still win.
    void storage.setItem('STATE_connection', 'an older secret');
    await storage.multiSet([
      ['STATE_connection', 'a secret'],
      ['STATE_pendingActions', 'a signature'],
      ['STATE_forms', 'no secret'],
    ]);
    const read = () => storage.multiGet(['STATE_connection', 'STATE_pendingActions', 'STATE_forms']);
    const before = await read();

    const database = await new Promise<IDBDatabase>((resolve) => {
      const opening = indexedDB.open('no_app');
      opening.onsuccess = () => resolve(opening.result);
    });
    const onDisk: string[] = [];
    await new Promise<void>((resolve) => {
      const transaction = database.transaction('values', 'readwrite');
      transaction.oncomplete = () => resolve();
      const values = transaction.objectStore('values');
      const all = values.getAll();
      all.onsuccess = () => {
        const [connection] = all.result;
        for (const value of all.result) {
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
  expect(seen.after.map(([, text]) => text)).toEqual([null, 'an old text', 'no secret']);
});
