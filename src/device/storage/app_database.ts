import { makeListeners } from '#device/listeners.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';

/** The browser's database of the installed app: each bundle id has its own, so that no app reads another's records. */
export type AppDatabaseTable = 'values' | 'encryption_keys' | 'script_packages' | 'files';

const tables: readonly AppDatabaseTable[] = ['values', 'encryption_keys', 'script_packages', 'files'];

/** After this time the browser has closed a database if it has broken off an access to it. */
const CLOSING_MS = 50;

let opening: Promise<IDBDatabase> | undefined;
let hadTables = false;

const closings = makeListeners<void>();
const losses = makeListeners<void>();

/**
 * While the app runs, the browser may remove everything: its user clears the site's data, or its own disk is full. The
 * next access then meets a new database, which knows nothing of what was written before.
 */
export const onAppDatabaseLost = losses.add;

function makeMissingTables(database: IDBDatabase): void {
  for (const table of tables) {
    if (!database.objectStoreNames.contains(table)) database.createObjectStore(table);
  }
}

/** What the browser refuses before it has asked its disk, it refuses for good, as where it has no databases at all. */
function requestDatabase(name: string, version?: number): IDBOpenDBRequest {
  try {
    return indexedDB.open(name, version);
  } catch (error) {
    throw new DOMException((error as Error).message, 'SecurityError');
  }
}

/**
 * Opens the database at the version that it has. An update that was taken back leaves a later version, and if this
 * program asked for one of its own it would be locked out. Only a missing table raises the version.
 */
function open(name: string, version?: number): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    let isLost = false;
    const request = requestDatabase(name, version);
    request.onupgradeneeded = () => {
      // The tables that this run has had are gone, with everything in them.
      isLost = hadTables;
      makeMissingTables(request.result);
    };
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const database = request.result;
      if (!tables.every((table) => database.objectStoreNames.contains(table))) {
        database.close();
        resolve(open(name, database.version + 1));
        return;
      }
      // The browser also closes the database after a write that met a full disk, which has lost nothing. The next
      // opening shows whether anything is lost.
      const reopen = () => {
        opening = undefined;
        openAppDatabase().catch(() => undefined);
      };
      database.onclose = () => {
        reopen();
        closings.tell();
      };
      database.onversionchange = () => {
        database.close();
        reopen();
      };
      hadTables = true;
      if (isLost) losses.tell();
      resolve(database);
    };
  });
}

function openAppDatabase(): Promise<IDBDatabase> {
  // Asks the browser not to throw the records away when its own disk space runs low.
  if (!opening) void navigator.storage?.persist?.();
  opening ??= openInPeace(deviceIdentity.current.bundleId || 'no_app').catch((error: unknown) => {
    opening = undefined;
    throw error;
  });
  return opening;
}

/**
 * For a program that another one in the same page takes over from. Of two that hold a database, only the first to open it
 * again finds that it was cleared.
 */
export function closeAppDatabase(): void {
  opening?.then((database) => database.close()).catch(() => undefined);
  opening = undefined;
}

/**
 * After a loss the database is opened again while the browser may still be removing the old one, which breaks off the
 * first opening.
 */
async function openInPeace(name: string): Promise<IDBDatabase> {
  try {
    return await open(name);
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error;
    return open(name);
  }
}

type Access<T> = readonly [
  table: AppDatabaseTable,
  mode: 'readonly' | 'readwrite',
  use: (store: IDBObjectStore) => () => T,
];

/**
 * Runs `use` in one transaction, and ends when everything is on the disk: all of it, or nothing when it fails. What
 * `use` asks for must be asked synchronously or in an answer's event, since a transaction that waits closes itself. It runs
 * once more where the browser has closed the database under it.
 */
export async function withAppDatabase<T>(...access: Access<T>): Promise<T> {
  const database = await openAppDatabase();
  try {
    return await runIn(database, access);
  } catch (error) {
    await new Promise<void>((resolve) => deviceClock.current.setTimeout(resolve, CLOSING_MS));
    const current = await openAppDatabase();
    if (current === database) throw error;
    return runIn(current, access);
  }
}

function runIn<T>(database: IDBDatabase, [table, mode, use]: Access<T>): Promise<T> {
  let stopListening: (() => void) | undefined;
  return new Promise<T>((resolve, reject) => {
    // One that begins while the browser removes everything gets no answer.
    stopListening = closings.add(() => reject(new Error('The database was closed')));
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
  }).finally(() => stopListening?.());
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
