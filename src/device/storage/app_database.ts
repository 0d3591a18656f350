import { deviceIdentity } from '#device/system/identity.ts';

/** The browser's database of the installed app: each bundle id has its own, so that no app reads another's records. */
export type AppDatabaseTable = 'values' | 'encryption_keys' | 'script_packages' | 'files';

// One more with each new table: the browser then has the missing ones made.
const VERSION = 2;
const tables: readonly AppDatabaseTable[] = ['values', 'encryption_keys', 'script_packages', 'files'];

let opening: Promise<IDBDatabase> | undefined;

function open(name: string): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(name, VERSION);
    request.onupgradeneeded = () => {
      for (const table of tables) {
        if (!request.result.objectStoreNames.contains(table)) request.result.createObjectStore(table);
      }
    };
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const database = request.result;
      const forget = () => {
        opening = undefined;
      };
      // The browser closes it when the site's data is removed: the next access opens a new one.
      database.onclose = forget;
      database.onversionchange = () => {
        database.close();
        forget();
      };
      resolve(database);
    };
  });
}

function openAppDatabase(): Promise<IDBDatabase> {
  // Asks the browser not to throw the records away when its own disk space runs low.
  if (!opening) void navigator.storage?.persist?.();
  opening ??= open(deviceIdentity.current.bundleId || 'no_app').catch((error: unknown) => {
    opening = undefined;
    throw error;
  });
  return opening;
}

/**
 * Runs `use` in one transaction, and ends when everything is on the disk: all of it, or nothing when it fails. What
 * `use` asks for must be asked synchronously or in an answer's event, since a transaction that waits closes itself.
 */
export async function withAppDatabase<T>(
  table: AppDatabaseTable,
  mode: 'readonly' | 'readwrite',
  use: (store: IDBObjectStore) => () => T,
): Promise<T> {
  const database = await openAppDatabase();
  return new Promise((resolve, reject) => {
    // A driver's records must outlive a dead battery, so a write waits for the disk, not for the system's cache.
    const transaction = database.transaction(table, mode, { durability: mode === 'readwrite' ? 'strict' : 'default' });
    transaction.onabort = () => reject(transaction.error ?? new Error('The transaction was aborted'));
    try {
      const read = use(transaction.objectStore(table));
      transaction.oncomplete = () => resolve(read());
    } catch (error) {
      // What was asked for before the fault must not be kept alone.
      reject(error);
      transaction.abort();
    }
  });
}

export function readOne<T = unknown>(table: AppDatabaseTable, key: string): Promise<T | undefined> {
  return withAppDatabase(table, 'readonly', (store) => {
    const request: IDBRequest<T | undefined> = store.get(key);
    return () => request.result;
  });
}

export function changeTable(table: AppDatabaseTable, change: (store: IDBObjectStore) => void): Promise<void> {
  return withAppDatabase(table, 'readwrite', (store) => {
    change(store);
    return () => undefined;
  });
}
