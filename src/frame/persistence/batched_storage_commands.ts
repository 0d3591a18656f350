import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { dispatchAction_SPECIAL_USECASE_ONLY } from '#core/store/store_reference.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { tick, timeout } from '#core/time/waits.ts';
import { storagePerf } from '#device/diagnostics/performance_timers.ts';
import { makeService } from '#device/service.ts';
import type { StoredPair } from '#device/storage/key_value_storage.ts';
import { keyValueStorage, storageErrorTexts } from '#device/storage/key_value_storage.ts';
import { deviceClock } from '#device/time/clock.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import {
  MEDIA_LIBRARY_STORAGE_KEY,
  PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY,
  storageKeyOf,
  storageKeysOfUnsentWork,
  storedKeysOfUnsentChanges,
} from '#frame/persistence/persisted_keys_constants.ts';
import {
  globalAsyncStorageError,
  globalPersistenceAsyncStorageBatchSyncError,
  globalPersistenceDangerouslyClearStorage,
} from '#frame/persistence/storage_actions.ts';

/** Between the first change and the write that carries it. */
export const ASYNC_STORAGE_SYNC_INTERVAL_MS = 2 * MILLISECONDS_IN_SECOND;
/** A phone that gives no answer for so long counts as one that refused. */
export const STORAGE_ANSWER_LIMIT_MS = 30 * MILLISECONDS_IN_SECOND;
const PAUSE_AFTER_REMOVALS_MS = 100;

type Texts = ReadonlyMap<string, string>;

/** How the new texts differ from the old ones, by key. */
export function getChanges(old: Texts, current: Texts) {
  const keys = [...current.keys()];
  return {
    updated: keys.filter((key) => old.has(key) && old.get(key) !== current.get(key)),
    deleted: [...old.keys()].filter((key) => !current.has(key)),
    added: keys.filter((key) => !old.has(key)),
  };
}

/**
 * The whole device storage, mirrored in memory. Every slice is saved into it once a second; it compares texts, and the
 * device sees only what changed, at most once every two seconds: the removals first, then all writes as one, for as long as the
 * device takes them.
 */
export class BatchedAsyncStorage {
  /** What the program has stored. */
  private readonly cache = new Map<string, string>();
  /** What the device holds, as far as it has confirmed it. */
  private lastCache: Texts = new Map();
  /** Keys of accesses that failed or got no answer: the device may hold anything under them. */
  private readonly unknownKeys = new Set<string>();
  private isLoaded = false;
  private denial: unknown;
  private loading: Promise<void> | undefined;
  /** The device is changed by one piece of work at a time. */
  private changing: Promise<void> | undefined;
  private wasSyncSkipped = false;
  private timer: number | undefined;
  private isSaving = true;
  private readonly reportedErrors = new Set<string>();
  private driverId: number | undefined;

  constructor() {
    // Somebody clears the device while the app runs: the next write is like the first on a new phone.
    keyValueStorage.current.onLost(() => {
      this.lastCache = new Map();
      this.sync();
    });
  }

  async getItem(key: string): Promise<string | null> {
    if (!this.cache.has(key)) await this.initCache();
    return this.cache.get(key) || null;
  }

  async setItem(key: string, text: string): Promise<void> {
    if (!this.isSaving) return;
    if (this.cache.get(key) === text) {
      // Comparing two equal texts reads both to their ends, comparing a text with itself doesn't: the next time it is
      // itself.
      this.cache.set(key, text);
      return;
    }
    // No wait once the cache is there: a caller that forces a sync relies on what was set before it.
    if (!this.isLoaded) await this.initCache();
    this.cache.set(key, text);
    this.sync();
  }

  async removeItem(key: string): Promise<void> {
    if (!this.isSaving) return;
    if (!this.isLoaded) await this.initCache();
    if (this.cache.delete(key)) this.sync();
  }

  /** Writes everything pending now. Rejects when the device refuses some of it; that is written again by itself. */
  async forceSync(): Promise<void> {
    if (!this.isSaving) return;
    const stopTimer = storagePerf.start('forceSync');
    try {
      // The save that follows a heartbeat brings the current state into the cache.
      dispatchAction_SPECIAL_USECASE_ONLY(globalHeartbeat(deviceNow()));
      await tick();
      deviceClock.current.clearTimeout(this.timer);
      this.timer = undefined;
      await this.initCache();
      await this.changeDevice(() => this.innerSync());
    } finally {
      stopTimer();
    }
  }

  /**
   * Empties the cache and the device, but for the kept keys. What is set from now on is written, also where its text is
   * the same as before. False where there was nothing, or the phone reports no list of keys.
   */
  async clear(keptKeys: readonly string[]): Promise<boolean> {
    // A load under way would bring the old texts back.
    await this.loading?.catch(() => undefined);
    const isKept = (key: string) => keptKeys.includes(key);
    for (const key of this.cache.keys()) {
      if (!isKept(key)) this.cache.delete(key);
    }
    let hasKeys = false;
    await this.changeDevice(async () => {
      const keys = await answerOf(keyValueStorage.current.getAllKeys());
      if (!keys) return;
      hasKeys = keys.length > 0;
      logAction_SPECIAL_USECASE_ONLY(globalPersistenceDangerouslyClearStorage(keys));
      const removed = keys.filter((key) => !isKept(key));
      // A first start has no keys to remove, and a change that waits for the disk takes long.
      if (removed.length > 0) await this.confirm(removed, keyValueStorage.current.multiRemove(removed));
      this.lastCache = new Map([...this.lastCache].filter(([key]) => isKept(key)));
    });
    return hasKeys;
  }

  /**
   * Removes the old texts that a full device has kept because it refused the new ones: the next start would bring back
   * a driver who has signed out. This makes room, too. Unsent work stays as it was last written.
   */
  async removeOutdated(): Promise<void> {
    await this.changeDevice(async () => {
      const outdated = [...this.unknownKeys].filter((key) => !storageKeysOfUnsentWork.includes(key));
      if (outdated.length > 0) await answerOf(keyValueStorage.current.multiRemove(outdated));
    });
  }

  /**
   * Whether the device may hold anything under this key: the last write failed, or the device could not be read so far.
   */
  isUnknown(key: string): boolean {
    return !this.isLoaded || this.unknownKeys.has(key);
  }

  /** From now on nothing reaches the device, until the returned function is called. */
  stopSaving(): () => void {
    this.isSaving = false;
    return () => {
      this.isSaving = true;
    };
  }

  /** A report counts for the present driver alone: another one who signs in on a full disk has his own malfunction. */
  reportFor(driverId: number | undefined): void {
    this.driverId = driverId;
  }

  /**
   * The same error is told once until a write succeeds: a report is queued, and the queue is written to this storage. A
   * failed removal is only logged, and must not keep the failed write that follows it from being told.
   */
  reportOnce(error: unknown, report: (message: string) => void, failed: 'removal' | 'write' = 'write'): void {
    // Some errors of a browser have a name alone.
    const message = messageOf(error) || (error instanceof Error ? error.name : '');
    const reported = `${this.driverId} ${failed} ${message}`;
    if (this.reportedErrors.has(reported)) return;
    this.reportedErrors.add(reported);
    report(message);
  }

  /** One read of the device for all who wait. After a failure the next access reads again, unless it is denied for good. */
  private initCache(): Promise<void> {
    if (this.isLoaded) return Promise.resolve();
    if (this.denial) return Promise.reject(this.denial);
    this.loading ??= this.readDevice().finally(() => {
      this.loading = undefined;
    });
    return this.loading;
  }

  private async readDevice(): Promise<void> {
    const stopTimer = storagePerf.start('BatchedAsyncStorage.initCache');
    try {
      const keys = await answerOf(keyValueStorage.current.getAllKeys());
      const pairs = keys?.length ? await answerOf(keyValueStorage.current.multiGet(keys)) : [];
      for (const [key, text] of pairs) {
        // The media library reads this key on the device itself: a copy would be out of date when everything is written
        // anew.
        if (text !== null && key !== MEDIA_LIBRARY_STORAGE_KEY) this.cache.set(key, text);
      }
      this.lastCache = new Map(this.cache);
      this.isLoaded = true;
    } catch (error) {
      if (isStorageDenied(error)) this.denial = error;
      throw error;
    } finally {
      stopTimer();
    }
  }

  /** Later triggers don't postpone the sync that the first one has called for. */
  private sync(): void {
    this.timer ??= deviceClock.current.setTimeout(() => {
      this.timer = undefined;
      if (this.changing) this.wasSyncSkipped = true;
      // What failed has been reported and is written again.
      else this.changeDevice(() => this.innerSync()).catch(() => undefined);
    }, ASYNC_STORAGE_SYNC_INTERVAL_MS);
  }

  private async changeDevice(change: () => Promise<void>): Promise<void> {
    while (this.changing) await this.changing.catch(() => undefined);
    this.changing = change().finally(() => {
      this.changing = undefined;
      if (this.wasSyncSkipped || this.unknownKeys.size > 0) this.sync();
      this.wasSyncSkipped = false;
    });
    await this.changing;
  }

  private async innerSync(): Promise<void> {
    if (!this.isSaving) return;
    const stopTimer = storagePerf.start('BatchedAsyncStorage.sync.getChanges');
    const texts: Texts = new Map(this.cache);
    const { added, updated, deleted } = getChanges(this.lastCache, texts);
    const keys = new Set([...added, ...updated, ...deleted, ...this.unknownKeys]);
    const removals = [...keys].filter((key) => !texts.has(key));
    const writes = [...texts].filter(([key]) => keys.has(key));
    const failedKeys = new Set(this.unknownKeys);
    this.lastCache = texts;
    this.unknownKeys.clear();
    stopTimer();

    const errors: unknown[] = [];
    /** Answers whether the change went well. */
    const attempt = async (change: () => Promise<void>, changedKeys: readonly string[]): Promise<boolean> => {
      // A device that gives no answer would cost half a minute for each batch, and the next change would wait as long.
      if (errors.some(isSilence)) {
        for (const key of changedKeys) this.unknownKeys.add(key);
        return false;
      }
      try {
        await change();
        return true;
      } catch (error) {
        errors.push(error);
        return false;
      }
    };
    // Without the version code on the device, the next start would clear whatever is written now.
    let versionCode = writes.filter(([key]) => key === PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY);
    const attemptWrite = async (pairs: readonly StoredPair[]) => {
      const batch = [...new Map([...pairs, ...versionCode])];
      const isWritten = await attempt(
        () => this.write(batch),
        batch.map(([key]) => key),
      );
      if (isWritten) versionCode = [];
      return isWritten;
    };

    if (removals.length > 0) await attempt(() => this.remove(removals), removals);
    for (const batch of splitIntoBatches(writes, failedKeys)) {
      const isWritten = await attemptWrite(batch);
      if (isWritten || batch.length === 1 || !batch.some(([key]) => failedKeys.has(key))) continue;
      for (const pair of batch) await attemptWrite([pair]);
    }
    if (errors.length > 0) throw errors[0];
    if (writes.length > 0) this.reportedErrors.clear();
  }

  private async remove(removals: readonly string[]): Promise<void> {
    const stopTimer = storagePerf.start('BatchedAsyncStorage.sync.delete');
    try {
      await this.confirm(removals, keyValueStorage.current.multiRemove(removals));
    } catch (error) {
      this.reportOnce(
        error,
        (message) => logAction_SPECIAL_USECASE_ONLY(globalPersistenceAsyncStorageBatchSyncError({ message })),
        'removal',
      );
      throw error;
    } finally {
      stopTimer();
    }
    await timeout(PAUSE_AFTER_REMOVALS_MS);
  }

  private async write(writes: readonly StoredPair[]): Promise<void> {
    const stopTimer = storagePerf.start('BatchedAsyncStorage.sync.write');
    const keys = writes.map(([key]) => key);
    try {
      await this.confirm(keys, keyValueStorage.current.multiSet(writes));
    } catch (error) {
      this.reportOnce(error, (message) => dispatchAction_SPECIAL_USECASE_ONLY(globalAsyncStorageError(message)));
      throw error;
    } finally {
      stopTimer();
    }
  }

  /** Waits for a change of the device. One that fails leaves its keys unknown. */
  private async confirm(keys: readonly string[], change: Promise<void>): Promise<void> {
    try {
      await answerOf(change);
      for (const key of keys) this.unknownKeys.delete(key);
    } catch (error) {
      for (const key of keys) this.unknownKeys.add(key);
      throw error;
    }
  }
}

/**
 * A batch is written whole or not at all, so one value that the device can't take would stop all saving. After a failure
 * the changes that wait to be sent go first, together; then what has not failed; then the rest. A batch that fails for the
 * second time is tried key by key.
 */
function splitIntoBatches(writes: readonly StoredPair[], failedKeys: ReadonlySet<string>): (readonly StoredPair[])[] {
  const unsentKeys = failedKeys.size > 0 ? storedKeysOfUnsentChanges.map(storageKeyOf) : [];
  const others = writes.filter(([key]) => !unsentKeys.includes(key));
  return [
    writes.filter(([key]) => unsentKeys.includes(key)),
    others.filter(([key]) => !failedKeys.has(key)),
    others.filter(([key]) => failedKeys.has(key)),
  ].filter((batch) => batch.length > 0);
}

export function isStorageDenied(error: unknown): boolean {
  return messageOf(error).includes(storageErrorTexts.denied);
}

const NO_ANSWER = 'The device storage gave no answer';

function isSilence(error: unknown): boolean {
  return messageOf(error) === NO_ANSWER;
}

/**
 * The last part of the 30 seconds, which is waited for by itself: a phone that slept wakes with the time long up,
 * though its storage had none of it.
 */
const AWAKE_MS = 2 * MILLISECONDS_IN_SECOND;

async function answerOf<T>(access: Promise<T>): Promise<T> {
  try {
    return await withTimeLimit(access, STORAGE_ANSWER_LIMIT_MS - AWAKE_MS, NO_ANSWER);
  } catch (error) {
    if (!isSilence(error)) throw error;
    return withTimeLimit(access, AWAKE_MS, NO_ANSWER);
  }
}

/** The one mirror of the process. */
export const batchedStorage = makeService(() => new BatchedAsyncStorage());

/** Whether the last write of this key failed, so that a phone that dies now loses what is new in it. */
export function isWriteFailing(key: string): boolean {
  return batchedStorage.current.isUnknown(storageKeyOf(key));
}

export function forceSync(): Promise<void> {
  return batchedStorage.current.forceSync();
}
