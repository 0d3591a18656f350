/** The three things that the library does with a stored record. Each fails with a `LibraryFailure`. */

import { deviceNow } from '#core/time/synced_clock.ts';
import type { LibraryLogDetails } from '#driver/media_uploads/library/library_log_actions.ts';
import { LibraryFailure, logLibraryStep } from '#driver/media_uploads/library/library_log_actions.ts';
import type { LibraryRun } from '#driver/media_uploads/library/library_run.ts';
import { libraryRun } from '#driver/media_uploads/library/library_run.ts';
import {
  changeStoredMedia,
  dropStoredMedia,
  readStoredMedia,
} from '#driver/media_uploads/library/stored_media_commands.ts';
import {
  connectForMedia,
  preSignAndUpsertMedia,
  removeMedia,
  updateMediaState,
} from '#driver/media_uploads/media_backend_commands.ts';
import type { StorageAnswer } from '#driver/media_uploads/media_transfers.ts';
import {
  hasMediaFile,
  isAddressRefused,
  isStored,
  makeStorageError,
  uploadMedia,
  uploadMediaInBackground,
} from '#driver/media_uploads/media_transfers.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { driverMediaUploadFileLost } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';

const { Created, Presigned, Uploaded, Orphaned } = DriverMediaUploadState;

/**
 * Throws until `init` has set the store. `create` can store a record before that: its presigning
 * then fails here, and the record stays Created for a later pass.
 */
export function getLibraryStore(): NonNullable<LibraryRun['store']> {
  const { store } = libraryRun.current;
  if (!store) throw new Error('the media library is not started');
  return store;
}

function connectFor(record: DriverMediaUploadRecord) {
  const { getState, dispatch } = getLibraryStore();
  return connectForMedia(getState, dispatch, record);
}

/** Gives the record as it is stored afterwards. Undefined where it has been removed meanwhile. */
export function presignStoredMedia(record: DriverMediaUploadRecord): Promise<DriverMediaUploadRecord | undefined> {
  return failingAs('presign', record, async () => {
    const connection = await connectFor(record);
    // The backend answers first, then address and state are stored together. Where the stored
    // record is already Uploaded or Orphaned, `advance` writes nothing and gives that record back,
    // so callers must look at the state before they upload.
    const stored = await advance(record, { ...(await preSignAndUpsertMedia(record, connection)), state: Presigned });
    // Its deletion may have reached the backend before this registration.
    if (!stored) await removeMedia(record.orgId, record.uuid, record.type, connection);
    return stored;
  });
}

/**
 * The order is bytes, then the backend's state, then the stored one. If the backend can't be told,
 * the stored record stays Presigned and a later pass sends the file again.
 */
export async function uploadStoredMedia(record: DriverMediaUploadRecord, isInBackground: boolean): Promise<void> {
  // These checks lie outside `failingAs`, so their failures carry the record but no `action`.
  if (!record.s3PresignedPutUrl) throw new LibraryFailure(record, 's3PresignedPutUrl does not exist.');
  if (!record.uri) throw new LibraryFailure(record, 'Driver media upload URI does not exist.');
  if (!(await hasMediaFile(record))) {
    // `record` may be older than the table, so the state is read afresh before anybody is told of
    // a lost file.
    const { [record.uuid]: stored } = await readStoredMedia();
    // The driver may have removed it.
    if (stored?.state === Presigned) getLibraryStore().dispatch(driverMediaUploadFileLost(stored));
    // The next pass finds the record Orphaned and has it deleted, instead of trying a file that
    // isn't there again and again.
    await advance(record, { state: Orphaned });
    throw new LibraryFailure(record, 'Image does not exist on device at URI.');
  }
  await put(record, isInBackground);
  await failingAs('upload.mutate', record, async () =>
    updateMediaState({ ...record, state: Uploaded }, await connectFor(record)),
  );
  await advance(record, { state: Uploaded });
}

/**
 * Returns only after a status of 200; every other end is a `LibraryFailure`.
 */
async function put(record: DriverMediaUploadRecord, bgupload: boolean): Promise<void> {
  const startedAtMs = deviceNow();
  // A function, so that the time is taken when the transfer ends or fails: started at 1000 and
  // ended at 4500, it gives a duration of 3500.
  const describe = () => ({ action: 'upload', duration: deviceNow() - startedAtMs }) as const;
  const answer = await (bgupload ? putInBackground(record) : uploadMedia(record)).catch((error: unknown) => {
    throw new LibraryFailure(record, error, describe());
  });
  const details = { ...describe(), status: answer.status };
  // A background answer is logged whatever its status, a foreground one only when the file is
  // stored. Other foreground statuses reach the log through the failure thrown below, which
  // carries the same details.
  if (bgupload || isStored(answer)) logLibraryStep(record, { ...details, bgupload });
  if (isStored(answer)) return;
  // Created makes `needsPresigning` true, so the next pass asks for a new address. After a 500 the
  // record stays Presigned and the same address is used again.
  if (isAddressRefused(answer)) await advance(record, { state: Created });
  throw new LibraryFailure(record, makeStorageError(answer), details);
}

/**
 * Brings the uploader's event into the form of a foreground answer, so that `put` can judge both
 * alike. An 'error' event has no status to judge and becomes a rejection.
 */
async function putInBackground(record: DriverMediaUploadRecord): Promise<StorageAnswer> {
  const event = await uploadMediaInBackground(record);
  if (event.kind === 'error') throw new Error(`upload failed with: ${event.error}`);
  return { status: event.responseCode, responseText: event.responseBody };
}

/**
 * The backend comes first: if it fails, the record is still in the table, and since callers pass
 * only records marked Orphaned, later passes try again.
 */
export function deleteStoredMedia(record: DriverMediaUploadRecord): Promise<void> {
  return failingAs('remove', record, async () => {
    await removeMedia(record.orgId, record.uuid, record.type, await connectFor(record));
    await dropStoredMedia(record.uuid);
  });
}

/** A step that ends late neither brings back what the driver has removed, nor undoes an upload. */
function advance({ uuid }: DriverMediaUploadRecord, changes: Partial<DriverMediaUploadRecord>) {
  // Decided inside the turn of `changeStoredMedia`, so the state tested is the latest one.
  // Undefined leaves the table as it is: `{ state: Uploaded }` arriving at an Orphaned record
  // changes nothing.
  return changeStoredMedia(uuid, (stored) =>
    stored?.state === Created || stored?.state === Presigned ? { ...stored, ...changes } : undefined,
  );
}

async function failingAs<T>(
  action: NonNullable<LibraryLogDetails['action']>,
  record: DriverMediaUploadRecord,
  step: () => Promise<T>,
): Promise<T> {
  try {
    // Without this `await` the promise would leave the `try` before it fails, and the error would
    // pass by unwrapped.
    return await step();
  } catch (error) {
    throw new LibraryFailure(record, error, { action });
  }
}
