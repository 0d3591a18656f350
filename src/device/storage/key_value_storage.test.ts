/*
 * Checks how a read of the keys ends when the browser refuses its database or closes it midway.
 * Fake globals replace IndexedDB, and the second test fires its events by hand. An opened database
 * is kept between tests, so the refusals must run first.
 */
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
        // The handlers are attached only after `open` returns, so the error has to come a
        // microtask later.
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

test('an access that the browser has broken off is done once more, and a loss is told only if everything was removed', async () => {
  const transaction = {
    objectStore: () => ({ getAllKeys: () => ({ result: ['a key'] }) }),
    oncomplete: () => undefined,
  };
  const begin = vi.fn(() => transaction);
  // A new object for each opening: the access is repeated only when the reopened database isn't
  // the one that failed.
  const makeDatabase = () => ({
    objectStoreNames: { contains: () => true },
    transaction: begin,
    onclose: () => undefined,
  });
  // Each `open` gets this same request, so the latest caller's handlers are the ones fired.
  const opening = { result: makeDatabase(), onupgradeneeded: () => undefined, onsuccess: () => undefined };
  vi.stubGlobal('navigator', {});
  vi.stubGlobal('indexedDB', { open: () => opening });
  const hearLoss = vi.fn();
  onTestFinished(keyValueStorage.current.onLost(hearLoss));
  const breakOff = async (isRemoved: boolean) => {
    begin.mockClear();
    const reading = keyValueStorage.current.getAllKeys();
    await passTurn();
    opening.onsuccess();
    await passTurn();
    const closed = opening.result;
    opening.result = makeDatabase();
    // Reopens at once, which puts new handlers on the request, and then rejects the running read.
    closed.onclose();
    if (isRemoved) opening.onupgradeneeded();
    opening.onsuccess();
    // The repeat comes after a pause of 50 ms: one broken transaction and its repeat make two.
    await vi.waitFor(() => expect(begin).toHaveBeenCalledTimes(2));
    transaction.oncomplete();
    expect(await reading).toEqual(['a key']);
  };
  // As a write to a full disk does it.
  await breakOff(false);
  expect(hearLoss).not.toHaveBeenCalled();
  await breakOff(true);
  expect(hearLoss).toHaveBeenCalledOnce();
});
