/** What a phone holds when its app isn't running, and what may happen to that and to the app without a warning. */
import type { Page } from 'playwright-core';
import type { App } from '#core/build/app_identity.ts';
import type { EncryptedText } from '#device/storage/text_cipher.ts';

/**
 * Every record of the open app by its key, as text, the encrypted ones too. Of a file there is only the name. Fails if
 * the app has no storage.
 */
export function readDisk(page: Page, bundleId: App | 'no_app'): Promise<Record<string, string>> {
  return page.evaluate(async (name) => {
    const answerOf = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const opening = indexedDB.open(name);
    // An empty database that is open would keep the app from making its own.
    opening.onupgradeneeded = () => opening.transaction?.abort();
    const database = await answerOf(opening);
    const transaction = database.transaction(['values', 'files', 'encryption_keys']);
    const [keys, values, paths, [secret]] = await Promise.all([
      answerOf(transaction.objectStore('values').getAllKeys()),
      answerOf<(string | EncryptedText)[]>(transaction.objectStore('values').getAll()),
      answerOf(transaction.objectStore('files').getAllKeys()),
      answerOf(transaction.objectStore('encryption_keys').getAll()),
    ]);
    database.close();
    const records = values.map(async (value, index) => {
      const key = String(keys[index]);
      if (typeof value === 'string') return [key, value];
      const cipher = { name: 'AES-GCM', iv: value.iv, additionalData: new TextEncoder().encode(key) };
      return [key, new TextDecoder().decode(await crypto.subtle.decrypt(cipher, secret, value.data))];
    });
    const files = paths.map((path) => [path, 'a file']);
    return Object.fromEntries([...(await Promise.all(records)), ...files, ...Object.entries(localStorage)]);
  }, bundleId);
}

/** Clears the storage as a browser does under the running app, for its user or for want of space. */
export async function clearStorage(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  const storageTypes = 'indexeddb,local_storage';
  await devtools.send('Storage.clearDataForOrigin', { origin: new URL(page.url()).origin, storageTypes });
}

/** Ends the app like a flat battery: the app never hears that it goes. */
export async function cutPower(page: Page): Promise<void> {
  await page.evaluate(() => {
    for (const farewell of ['beforeunload', 'visibilitychange', 'pagehide', 'freeze']) {
      window.addEventListener(farewell, (event) => event.stopImmediatePropagation(), { capture: true });
    }
  });
  await page.goto('about:blank');
}
