/*
 * Keeps key-value storage in the caller's own map, so a test can fill it beforehand and inspect it
 * afterwards. Reads, writes and removals share three functions that call `onAccess` before
 * touching the map: if it throws, the map is unchanged and the promise rejects.
 */
import type { KeyValueStorage } from '#device/key_value_storage.ts';
import { mergeJsonTexts } from '#device/key_value_storage.ts';

export type StorageAccess = 'read' | 'write' | 'remove';

/** A phone's storage in memory. `onAccess` sees each access with its keys and may throw what the phone would. */
export function makeMemoryStorage(
  texts: Map<string, string>,
  onAccess: (access: StorageAccess, keys: readonly string[]) => void = () => {},
): KeyValueStorage {
  async function read(keys: readonly string[]) {
    onAccess('read', keys);
    return keys.map((key) => [key, texts.get(key) ?? null] as const);
  }
  async function write(pairs: readonly (readonly [string, string])[]) {
    onAccess(
      'write',
      pairs.map(([key]) => key),
    );
    for (const [key, text] of pairs) texts.set(key, text);
  }
  async function remove(keys: readonly string[]) {
    onAccess('remove', keys);
    for (const key of keys) texts.delete(key);
  }
  return {
    getItem: async (key) => (await read([key]))[0]?.[1] ?? null,
    setItem: (key, text) => write([[key, text]]),
    removeItem: (key) => remove([key]),
    // Reported as one write without a read, as the old text comes straight from the map.
    mergeItem: (key, text) => write([[key, mergeJsonTexts(texts.get(key) ?? null, text)]]),
    getAllKeys: async () => [...texts.keys()],
    multiGet: read,
    multiSet: write,
    multiRemove: remove,
    // Goes through `remove`, so `onAccess` gets every key present.
    clear: () => remove([...texts.keys()]),
  };
}
