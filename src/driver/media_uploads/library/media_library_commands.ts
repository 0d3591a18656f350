/**
 * The older of the two upload engines, for organizations without the queue. It tries a new file at once, and whatever is
 * left in passes that take each record one step further.
 */

import type { Dispatch, GetState } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { readFileDetails, uriToPath } from '#device/storage/files.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { deviceClock } from '#device/time/clock.ts';
import { logLibraryFailure, logLibraryStep } from '#driver/media_uploads/library/library_log_actions.ts';
import { libraryRun, resetDriverMediaUploadBackoff } from '#driver/media_uploads/library/library_run.ts';
import {
  deleteStoredMedia,
  getLibraryStore,
  presignStoredMedia,
  uploadStoredMedia,
} from '#driver/media_uploads/library/library_steps_commands.ts';
import { changeStoredMedia, readStoredMedia } from '#driver/media_uploads/library/stored_media_commands.ts';
import { fetchMedia } from '#driver/media_uploads/media_backend_commands.ts';
import { createNewMedia, needsPresigning } from '#driver/media_uploads/media_records.ts';
import type {
  ContentType,
  DriverMediaUploadRecord,
  DriverMediaUploadType,
} from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { asTakenNow } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { selectDriverHasBackgroundUploader } from '#frame/feature_flags/driver_features_selectors.ts';

const PASS_INTERVAL_MS = 30 * MILLISECONDS_IN_SECOND;
const MAX_BACKOFF_MS = 5 * MILLISECONDS_IN_MINUTE;

export const mediaLibrary = { init, create, get, remove, upsert, getPendingUploads };

/** Only the first call of a program run counts. */
function init(getState: GetState, dispatch: Dispatch): void {
  const run = libraryRun.current;
  if (run.store) return;
  run.store = { getState, dispatch };
  // Reading finds them gone, and writes them: the next pass may come only after a restart.
  keyValueStorage.current.onLost(() => void readStoredMedia().catch(() => undefined));
  void runLibraryUploadPass(Boolean(selectDriverHasBackgroundUploader(getState())));
}

/** Ends when the record is stored; its upload follows. Fails without a file at the address. */
async function create(
  orgId: number,
  driverId: number,
  type: DriverMediaUploadType,
  contentType: ContentType,
  uri: string,
  uuid?: string,
  uploadTimeout?: number,
  isInBackground = false,
): Promise<DriverMediaUploadRecord> {
  const { store } = libraryRun.current;
  const created = createNewMedia(orgId, driverId, type, contentType, uri, uuid);
  const record = {
    ...(store ? asTakenNow(store.getState(), created) : created),
    ...(uploadTimeout !== undefined && { uploadTimeout }),
  };
  if (!(await readFileDetails(uriToPath(uri))).isFile) throw new Error('not a file');
  logLibraryStep(record, { action: 'create' });
  await upsert(record);
  alone(record, async () => {
    const presigned = await presignStoredMedia(record);
    if (presigned?.state === DriverMediaUploadState.Presigned) await uploadStoredMedia(presigned, isInBackground);
  }).catch(logLibraryFailure);
  return record;
}

/** The stored record; else the backend's, with its file brought to the phone. */
async function get(orgId: number, uuid: string, mediaUploadType: string): Promise<DriverMediaUploadRecord> {
  const known = ownEntry(await readStoredMedia(), uuid);
  if (known) return known;
  const { getState, dispatch } = getLibraryStore();
  const fetched = await fetchMedia(orgId, uuid, mediaUploadType, getState, dispatch);
  return changeStoredMedia(uuid, (stored) => stored ?? fetched);
}

/** Ends when the record is marked; the passes see to it that the backend deletes it. The file stays on the phone. */
async function remove(orgId: number, uuid: string, mediaUploadType: string): Promise<DriverMediaUploadRecord> {
  const orphan = await upsert({ ...(await get(orgId, uuid, mediaUploadType)), state: DriverMediaUploadState.Orphaned });
  deleteStoredMedia(orphan).catch(logLibraryFailure);
  return orphan;
}

function upsert(record: DriverMediaUploadRecord): Promise<DriverMediaUploadRecord> {
  return changeStoredMedia(record.uuid, () => record);
}

/** Every record, uploaded ones too, the newest first. */
async function getPendingUploads(): Promise<readonly DriverMediaUploadRecord[]> {
  return Object.values(await readStoredMedia()).sort((a, b) => b.createdAtMs - a.createdAtMs);
}

async function runLibraryUploadPass(isInBackground: boolean): Promise<void> {
  const run = libraryRun.current;
  let pauseMs = PASS_INTERVAL_MS;
  try {
    await Promise.all(Object.values(await readStoredMedia()).map((record) => takeNextStep(record, isInBackground)));
    resetDriverMediaUploadBackoff();
  } catch (error) {
    logLibraryFailure(error);
    run.backoffCounter += 1;
    pauseMs = Math.min(PASS_INTERVAL_MS * 2 ** run.backoffCounter, MAX_BACKOFF_MS);
  }
  deviceClock.current.setTimeout(() => void runLibraryUploadPass(isInBackground), pauseMs);
}

async function takeNextStep(record: DriverMediaUploadRecord, isInBackground: boolean): Promise<void> {
  if (record.state === DriverMediaUploadState.Orphaned) await deleteStoredMedia(record);
  else if (needsPresigning(record)) await alone(record, () => presignStoredMedia(record));
  else if (record.state === DriverMediaUploadState.Presigned)
    await alone(record, () => uploadStoredMedia(record, isInBackground));
}

/** On a slow line an upload outlasts a pass, and a second one beside it would make it slower still. */
async function alone({ uuid }: DriverMediaUploadRecord, work: () => Promise<unknown>): Promise<void> {
  const { underWay } = libraryRun.current;
  if (underWay.has(uuid)) return;
  underWay.add(uuid);
  try {
    await work();
  } finally {
    underWay.delete(uuid);
  }
}
