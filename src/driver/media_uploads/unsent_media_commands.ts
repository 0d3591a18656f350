import type { RootState } from '#app/root_state.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { readStoredMedia } from '#driver/media_uploads/library/stored_media_commands.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';

/** Of both engines: what the one holds is in the store, and what the other holds beside it. */
async function findUnsentMedia({ driverMediaUpload }: RootState): Promise<readonly DriverMediaUploadRecord[]> {
  const { driverMedia, driverMediaUploadQueue, currentlyUploading } = driverMediaUpload;
  const queued = [...driverMediaUploadQueue, ...currentlyUploading].flatMap(
    ({ uuid }) => ownEntry(driverMedia, uuid) ?? [],
  );
  const stored = Object.values(await readStoredMedia()).filter(
    ({ state }) => state !== DriverMediaUploadState.Uploaded,
  );
  return [...queued, ...stored];
}

export async function findDriversWithUnsentFiles(state: RootState): Promise<readonly number[]> {
  return (await findUnsentMedia(state)).map(({ driverId }) => driverId);
}
