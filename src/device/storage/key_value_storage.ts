import { makeService } from '#device/service.ts';
import { changeTable, onAppDatabaseLost, withAppDatabase } from './app_database.ts';
import type { EncryptedText } from './text_cipher.ts';
import { decryptText, encryptText, forgetSecret } from './text_cipher.ts';

export type StoredPair = readonly [key: string, text: string];

/**
 * The phone's storage of texts under keys. An answered write is on the disk. The `multi` operations happen as one: all
 * of it, or nothing when they fail. A failure is an error whose message may hold one of the texts below.
 */
export interface KeyValueStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  /** Merges the JSON record of `text` into the stored one, nested records too; a list replaces a list. */
  mergeItem(key: string, text: string): Promise<void>;
  /** Null when the phone reports no list. */
  getAllKeys(): Promise<readonly string[] | null>;
  multiGet(keys: readonly string[]): Promise<readonly (readonly [key: string, text: string | null])[]>;
  multiSet(pairs: readonly StoredPair[]): Promise<void>;
  multiRemove(keys: readonly string[]): Promise<void>;
  clear(): Promise<void>;
  /** Tells that everything is gone without the app's doing; it stays open to new writes. Returns what ends that. */
  onLost(listen: () => void): () => void;
}

/** What the messages of the phone's storage say, word for word. */
export const storageErrorTexts = {
  unreadableRow: "Couldn't read row",
  rowTooBig: 'Row too big to fit',
  diskFull: 'database or disk is full (code 13)',
  /** For good: the phone keeps nothing for this app, however often it asks. */
  denied: 'access to the database is denied',
} as const;

/** Sign-ins, and the sessions that queued changes are sent with: nobody may read these off the disk. */
const encryptedKeys: ReadonlySet<string> = new Set([
  'STATE_connection',
  'STATE_droppedChanges',
  'STATE_globalCookie',
  'STATE_pendingActions',
]);

type StoredValue = string | EncryptedText;

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function merged(old: unknown, added: unknown): unknown {
  if (!isRecord(old) || !isRecord(added)) return added;
  const result = new Map(Object.entries(old));
  for (const [key, value] of Object.entries(added)) result.set(key, merged(result.get(key), value));
  return Object.fromEntries(result);
}

export function mergeJsonTexts(old: string | null, added: string): string {
  return old === null ? added : JSON.stringify(merged(JSON.parse(old), JSON.parse(added)));
}

/** The browser's failures in the words that a phone has for them. */
function asStorageError(error: unknown): Error {
  const { name, message } = error as Error;
  // Each access that a full disk refuses has words of its own, and all are one failure.
  if (name === 'QuotaExceededError' || /NO_SPACE|disk is full|Failed to write blobs/.test(message)) {
    return new Error(storageErrorTexts.diskFull, { cause: error });
  }
  // The browser is set to keep nothing for this site, or shows it in a private window that has no database.
  if (name === 'SecurityError' || /user denied permission|did not allow mutations/.test(message)) {
    return new Error(`${storageErrorTexts.denied}: ${message}`, { cause: error });
  }
  // A value whose file on the disk is missing or damaged.
  if (name === 'NotReadableError' || name === 'DataError') {
    return new Error(`${storageErrorTexts.unreadableRow}: ${message}`, { cause: error });
  }
  return error as Error;
}

async function toStoredValue([key, text]: StoredPair): Promise<readonly [key: string, value: StoredValue]> {
  return [key, encryptedKeys.has(key) ? await encryptText(key, text) : text];
}

/** A text that was stored before its key was encrypted is read as it is. */
async function fromStoredValue(key: string, value: StoredValue | undefined): Promise<string | null> {
  return typeof value === 'object' ? decryptText(key, value) : (value ?? null);
}

function makeBrowserStorage(): KeyValueStorage {
  let lastPreparation: Promise<unknown> = Promise.resolve();
  onAppDatabaseLost(forgetSecret);

  /**
   * Encrypting takes time, and an access must not overtake the one asked for before it: each prepares in its turn, and
   * the database runs their transactions in the order in which they begin.
   */
  async function inOrder<P, T>(prepare: () => Promise<P>, access: (prepared: P) => Promise<T>): Promise<T> {
    const preparation = lastPreparation.then(prepare);
    lastPreparation = preparation.catch(() => undefined);
    try {
      return await access(await preparation);
    } catch (error) {
      throw asStorageError(error);
    }
  }

  const nothing = async () => undefined;

  async function readValues(keys: readonly string[]): Promise<(string | null)[]> {
    const values = await withAppDatabase('values', 'readonly', (store) => {
      const requests = keys.map((key): IDBRequest<StoredValue | undefined> => store.get(key));
      return () => requests.map((request) => request.result);
    });
    return Promise.all(keys.map((key, i) => fromStoredValue(key, values[i])));
  }

  function write(prepare: () => Promise<readonly StoredPair[]>): Promise<void> {
    return inOrder(
      async () => Promise.all((await prepare()).map(toStoredValue)),
      (pairs) =>
        changeTable('values', (store) => {
          for (const [key, value] of pairs) store.put(value, key);
        }),
    );
  }

  async function multiGet(keys: readonly string[]): Promise<(readonly [string, string | null])[]> {
    const texts = await inOrder(nothing, () => readValues(keys));
    return keys.map((key, i) => [key, texts[i] ?? null]);
  }

  function multiRemove(keys: readonly string[]): Promise<void> {
    return inOrder(nothing, () =>
      changeTable('values', (store) => {
        for (const key of keys) store.delete(key);
      }),
    );
  }

  return {
    getItem: async (key) => (await multiGet([key]))[0]?.[1] ?? null,
    setItem: (key, text) => write(async () => [[key, text]]),
    removeItem: (key) => multiRemove([key]),
    mergeItem: (key, text) => write(async () => [[key, mergeJsonTexts((await readValues([key]))[0] ?? null, text)]]),
    getAllKeys: () =>
      inOrder(nothing, () =>
        withAppDatabase('values', 'readonly', (store) => {
          const request = store.getAllKeys();
          return () => request.result.map(String);
        }),
      ),
    multiGet,
    multiSet: (pairs) => write(async () => pairs),
    multiRemove,
    clear: () => inOrder(nothing, () => changeTable('values', (store) => store.clear())),
    onLost: onAppDatabaseLost,
  };
}

export const keyValueStorage = makeService<KeyValueStorage>(makeBrowserStorage);
