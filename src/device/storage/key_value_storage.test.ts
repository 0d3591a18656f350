import { setImmediate as passTurn } from 'node:timers/promises';
import { expect, onTestFinished, test, vi } from 'vitest';
import { keyValueStorage, storageErrorTexts } from './key_value_storage.ts';

const NO_MUTATIONS = 'A mutation operation was attempted on a database that did not allow mutations.';

test.each<[string, object | undefined]>([
  ['has no databases', undefined],
  [
    'refuses them at once',
    {
      open() {
        throw new Error('The operation is insecure.');
      },
    },
  ],
  [
    'has none in a private window',
    {
      open() {
        const request = { error: new DOMException(NO_MUTATIONS, 'InvalidStateError'), onerror: () => undefined };
        queueMicrotask(() => request.onerror());
        return request;
      },
    },
  ],
])('a browser that %s denies its storage for good', async (_, indexedDB) => {
  vi.stubGlobal('navigator', {});
  vi.stubGlobal('indexedDB', indexedDB);
  await expect(keyValueStorage.current.getAllKeys()).rejects.toThrow(storageErrorTexts.denied);
});

test('what the browser has broken off ends, and only where it has removed everything is that a loss', async () => {
  const database = {
    objectStoreNames: { contains: () => true },
    transaction: () => ({ objectStore: () => ({ getAllKeys: () => ({}) }) }),
    onclose: () => undefined,
  };
  const opening = { result: database, onupgradeneeded: () => undefined, onsuccess: () => undefined };
  vi.stubGlobal('navigator', {});
  vi.stubGlobal('indexedDB', { open: () => opening });
  const hearLoss = vi.fn();
  onTestFinished(keyValueStorage.current.onLost(hearLoss));
  const breakOff = async (isRemoved: boolean) => {
    const reading = expect(keyValueStorage.current.getAllKeys()).rejects.toThrow('The database was closed');
    await passTurn();
    opening.onsuccess();
    await passTurn();
    database.onclose();
    if (isRemoved) opening.onupgradeneeded();
    opening.onsuccess();
    await reading;
  };
  // As a write to a full disk does it.
  await breakOff(false);
  expect(hearLoss).not.toHaveBeenCalled();
  await breakOff(true);
  expect(hearLoss).toHaveBeenCalledOnce();
});
