/*
 * In-memory fakes for the key-value storage and the file store. Every storage operation goes
 * through `access`, which records it, asks `findFault` how it should go and then works on the
 * `disk` map. Since a test can pass that map in, it can start a second storage on what a first one
 * left behind. The files have no faults and no record of accesses.
 */
import { makeListeners } from '#device/listeners.ts';
import type { DeviceFiles } from '#device/storage/files.ts';
import type { KeyValueStorage } from '#device/storage/key_value_storage.ts';
import { mergeJsonTexts } from '#device/storage/key_value_storage.ts';

/**
 * Derived from the interface, so a method added there becomes an operation here; `onLost` is left
 * out because it only subscribes.
 */
export type StorageOperation = Exclude<keyof KeyValueStorage, 'onLost'>;

/** "hangs" never answers and changes nothing; "loses the answer" never answers either, but has done its work. */
export type StorageFault = Error | 'hangs' | 'loses the answer';

export interface FakeStorage extends KeyValueStorage {
  /** What is on the disk. It may be shared with the phone that starts after this one died. */
  readonly disk: Map<string, string>;
  /** Asked at each access; answers nothing while the storage works. */
  findFault: (operation: StorageOperation, keys: readonly string[]) => StorageFault | undefined;
  readonly accesses: readonly { readonly operation: StorageOperation; readonly keys: readonly string[] }[];
  /** Somebody else removes everything, also what the app has just written. */
  lose(): void;
}

export function makeFakeStorage(disk = new Map<string, string>()): FakeStorage {
  const losses = makeListeners<void>();
  const accesses: { operation: StorageOperation; keys: readonly string[] }[] = [];

  // There is no `await` in here, so the disk has changed by the time the call returns its promise,
  // and calls take effect in the order they are made. A thrown fault still reaches the caller as a
  // rejection.
  async function access<T>(operation: StorageOperation, keys: readonly string[], run: () => T): Promise<T> {
    accesses.push({ operation, keys });
    // Asked once per operation, not per key, so an injected fault never leaves a `multiSet` half
    // written. The access is already recorded, so failed ones count too.
    const fault = storage.findFault(operation, keys);
    if (fault instanceof Error) throw fault;
    if (fault === 'hangs') return new Promise(() => undefined);
    // Runs before the last fault is looked at: with 'loses the answer', `setItem('a', '1')` leaves
    // '1' on the disk while its promise stays pending.
    const answer = run();
    return fault === 'loses the answer' ? new Promise(() => undefined) : answer;
  }

  const storage: FakeStorage = {
    disk,
    findFault: () => undefined,
    accesses,
    getItem: (key) => access('getItem', [key], () => disk.get(key) ?? null),
    setItem: (key, text) => access('setItem', [key], () => void disk.set(key, text)),
    removeItem: (key) => access('removeItem', [key], () => void disk.delete(key)),
    mergeItem: (key, text) =>
      access('mergeItem', [key], () => void disk.set(key, mergeJsonTexts(disk.get(key) ?? null, text))),
    // A copy of the keys, so later writes do not change a list already handed out.
    getAllKeys: () => access('getAllKeys', [], () => [...disk.keys()]),
    multiGet: (keys) => access('multiGet', keys, () => keys.map((key) => [key, disk.get(key) ?? null] as const)),
    multiSet(pairs) {
      const keys = pairs.map(([key]) => key);
      return access('multiSet', keys, () => {
        // Written in order, so of two pairs with the same key the later one stays.
        for (const [key, text] of pairs) disk.set(key, text);
      });
    },
    multiRemove: (keys) =>
      access('multiRemove', keys, () => {
        for (const key of keys) disk.delete(key);
      }),
    clear: () => access('clear', [], () => disk.clear()),
    onLost: losses.add,
    lose() {
      // Emptied before the listeners hear of it, so they find nothing left. This bypasses
      // `access`: it is not recorded and cannot fail by `findFault`. The program's own `clear`
      // tells no listener.
      disk.clear();
      losses.tell();
    },
  };
  return storage;
}

export interface FakeFiles extends DeviceFiles {
  /** By path. */
  readonly contents: Map<string, Blob>;
}

export function makeFakeFiles(): FakeFiles {
  const contents = new Map<string, Blob>();
  return {
    contents,
    documentDirectoryPath: '/documents',
    write: async (path, content) => void contents.set(path, content),
    // Gives undefined for a path that was never written or was removed.
    read: async (path) => contents.get(path),
    remove: async (path) => void contents.delete(path),
  };
}
