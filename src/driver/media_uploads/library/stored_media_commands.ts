/** The library's records: one JSON table under a key of its own, on the device itself and not in the store. */

import { ownEntry } from '#core/values/own_keys.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { libraryRun } from '#driver/media_uploads/library/library_run.ts';
import { isMediaRecord } from '#driver/media_uploads/media_records.ts';
import type { DriverMediaByUuid, DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { STORAGE_ANSWER_LIMIT_MS } from '#frame/persistence/batched_storage_commands.ts';
import { getItem, mergeItem } from '#frame/persistence/device_storage_commands.ts';
import { MEDIA_LIBRARY_STORAGE_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isRecord, restoreTable, restoreValue } from '#frame/persistence/restored_values.ts';

export function readStoredMedia(): Promise<DriverMediaByUuid> {
  return inTurn(readTable);
}

/**
 * `decide` sees the record as it is at that moment, and returns undefined to leave it so. Gives what is stored then.
 */
export function changeStoredMedia<Decided extends DriverMediaUploadRecord | undefined>(
  uuid: string,
  decide: (stored: DriverMediaUploadRecord | undefined) => Decided,
): Promise<Decided | DriverMediaUploadRecord> {
  return inTurn(async () => {
    const stored = ownEntry(await readTable(), uuid);
    const decided = decide(stored);
    if (decided) {
      await mergeItem(MEDIA_LIBRARY_STORAGE_KEY, JSON.stringify({ [uuid]: decided }));
      const run = libraryRun.current;
      run.records = { ...run.records, [uuid]: decided };
    }
    return decided ?? stored ?? decided;
  });
}

export function dropStoredMedia(uuid: string): Promise<void> {
  return inTurn(async () => {
    const { [uuid]: _, ...others } = await readTable();
    await writeTable(others);
    libraryRun.current.records = others;
  });
}

/** Each access reads and then writes: two at once would lose one's change. */
function inTurn<T>(access: () => Promise<T>): Promise<T> {
  const run = libraryRun.current;
  const outcome = run.lastAccess.then(() =>
    withTimeLimit(access(), STORAGE_ANSWER_LIMIT_MS, 'the storage gave no answer'),
  );
  // Its caller hears of a failure; the next access only waits for it.
  run.lastAccess = outcome.catch(() => undefined);
  return outcome;
}

async function readTable(): Promise<DriverMediaByUuid> {
  const run = libraryRun.current;
  const table = parseTable(await getItem(MEDIA_LIBRARY_STORAGE_KEY, true));
  // Where somebody clears the phone under the running app, this run still knows what waited, and whom to tell.
  const records = table ? restoreTable(table, isMediaRecord) : run.records;
  // Nothing can be merged into a damaged text.
  if (!table) await writeTable(records);
  run.records = records;
  run.hasRead = true;
  return records;
}

function writeTable(records: DriverMediaByUuid): Promise<void> {
  return keyValueStorage.current.setItem(MEDIA_LIBRARY_STORAGE_KEY, JSON.stringify(records));
}

function parseTable(text: string | null): StoredRecord | undefined {
  if (text === null) return undefined;
  try {
    return restoreValue(JSON.parse(text), isRecord, undefined);
  } catch {
    return undefined;
  }
}
