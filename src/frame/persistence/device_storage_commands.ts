import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { dispatchAction_SPECIAL_USECASE_ONLY } from '#core/store/store_reference.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { storagePerf } from '#device/diagnostics/performance_timers.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { keyValueStorage, storageErrorTexts } from '#device/storage/key_value_storage.ts';
import { batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { storageKeysOfUnsentWork } from '#frame/persistence/persisted_keys_constants.ts';
import {
  globalAsyncStorageError,
  globalPersistenceAsyncStorageReadFailed,
} from '#frame/persistence/storage_actions.ts';

/**
 * The program's access to the device's storage. Everything goes through the mirror unless a caller asks for the device
 * itself, and the two don't know of each other: a key belongs to one of them.
 */
export function getAsyncStorageImpl(isUnbatched = false) {
  return isUnbatched ? keyValueStorage.current : batchedStorage.current;
}

/** Null where nothing is stored, and for an empty text. */
export async function getItem(key: string, isUnbatched = false): Promise<string | null> {
  try {
    return await timed('getItem', () => getAsyncStorageImpl(isUnbatched).getItem(key));
  } catch (error) {
    const message = messageOf(error);
    logAction_SPECIAL_USECASE_ONLY(globalPersistenceAsyncStorageReadFailed({ key, message }));
    if (!isUnreadable(error)) throw error;
    // The phone can't skip the bad row: it fails every read of the whole storage, at every start.
    await wipeUnreadableStorage();
    return null;
  }
}

export async function setItem(key: string, text: string, isUnbatched = false): Promise<void> {
  try {
    await timed('setItem', () => getAsyncStorageImpl(isUnbatched).setItem(key, text));
  } catch (error) {
    reportWriteError(error);
    if (messageOf(error).includes(storageErrorTexts.diskFull)) void makeRoomFor(key, text, isUnbatched);
    throw error;
  }
}

export function removeItem(key: string, isUnbatched = false): Promise<void> {
  return timed('removeItem', () => getAsyncStorageImpl(isUnbatched).removeItem(key));
}

/** Merges a JSON text into the stored one, on the device itself. */
export function mergeItem(key: string, text: string): Promise<void> {
  return timed('mergeItem', () => keyValueStorage.current.mergeItem(key, text));
}

/** Everything that the device itself holds; undefined when it reports no list of keys. */
export function getAsyncStores(): Promise<readonly (readonly [key: string, text: string | null])[] | undefined> {
  return timed('getAsyncStores', async () => {
    const keys = await keyValueStorage.current.getAllKeys();
    return keys ? keyValueStorage.current.multiGet(keys) : undefined;
  });
}

/** For a wipe that nobody has asked for: what hasn't arrived at the backend is nowhere else. */
export function clearStorageButUnsentWork(otherKeys: readonly string[] = []): Promise<void> {
  return dangerouslyClearAllStorage([...storageKeysOfUnsentWork, ...otherKeys]);
}

/** Removes everything that the app has stored, and all cookies. */
export function dangerouslyClearAllStorage(keptKeys: readonly string[] = []): Promise<void> {
  return timed('dangerouslyClearAllStorage', async () => {
    if (!(await batchedStorage.current.clear(keptKeys))) return;
    await Promise.all([cookieJars.current.clear('http'), cookieJars.current.clear('web')]);
  });
}

/**
 * For a wipe that somebody asked for: the running app still holds the wiped state, so nothing is saved any more until
 * the restart that has to follow. A wipe that fails leaves the app saving as before.
 */
export async function wipeStorageUntilRestart(): Promise<void> {
  const resumeSaving = batchedStorage.current.stopSaving();
  try {
    await dangerouslyClearAllStorage();
  } catch (error) {
    resumeSaving();
    throw error;
  }
}

/** Writes the value as JSON; one that has no JSON text removes the key. */
export async function setObject(key: string, value: unknown, isForced = false): Promise<void> {
  const text = jsonTextOf(value);
  await (text ? setItem(key, text) : removeItem(key));
  if (isForced) await batchedStorage.current.forceSync();
}

export async function removeObject(key: string, isForced = false): Promise<void> {
  await removeItem(key);
  if (isForced) await batchedStorage.current.forceSync();
}

/** Null where nothing is stored. A text that is no JSON rejects. */
export async function getObject(key: string): Promise<unknown> {
  const text = await getItem(key);
  return text ? JSON.parse(text) : null;
}

export function reportWriteError(error: unknown): void {
  batchedStorage.current.reportOnce(error, (message) =>
    dispatchAction_SPECIAL_USECASE_ONLY(globalAsyncStorageError(message)),
  );
}

const jsonTexts = new WeakMap<object, string | undefined>();

/** What is stored never changes in place, so a text holds for as long as its object: half a year of logs is large. */
export function jsonTextOf(value: unknown): string | undefined {
  if (typeof value !== 'object' || value === null) return JSON.stringify(value);
  if (!jsonTexts.has(value)) jsonTexts.set(value, JSON.stringify(value));
  return jsonTexts.get(value);
}

let wiping: Promise<void> | undefined;

/** Reads that fail together share one wipe: a second would take what was stored after the first. */
function wipeUnreadableStorage(): Promise<void> {
  wiping ??= clearUnreadableRows().finally(() => {
    wiping = undefined;
  });
  return wiping;
}

async function clearUnreadableRows(): Promise<void> {
  await clearStorageButUnsentWork();
  for (const key of storageKeysOfUnsentWork) {
    // One of the kept rows may be the bad one itself, and would fail every read as before.
    await keyValueStorage.current.getItem(key).catch(async (error: unknown) => {
      if (isUnreadable(error)) await keyValueStorage.current.removeItem(key);
    });
  }
}

function isUnreadable(error: unknown): boolean {
  const message = messageOf(error);
  return message.includes(storageErrorTexts.unreadableRow) || message.includes(storageErrorTexts.rowTooBig);
}

async function makeRoomFor(...[key, text, isUnbatched]: Parameters<typeof setItem>): Promise<void> {
  try {
    await clearStorageButUnsentWork();
    await getAsyncStorageImpl(isUnbatched).setItem(key, text);
  } catch (error) {
    reportWriteError(error);
  }
}

async function timed<T>(name: string, access: () => Promise<T>): Promise<T> {
  const stopTimer = storagePerf.start(name);
  try {
    return await access();
  } finally {
    stopTimer();
  }
}
