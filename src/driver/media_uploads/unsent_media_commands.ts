import type { RootState } from '#app/root_state.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { readStoredMedia } from '#driver/media_uploads/library/stored_media_commands.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';

/** Of both engines: what the one holds is in the store, and what the other holds beside it. */
export async function findDriversWithUnsentFiles({ driverMediaUpload }: RootState): Promise<readonly number[]> {
  const { driverMedia, driverMediaUploadQueue, currentlyUploading } = driverMediaUpload;
  const queued = [...driverMediaUploadQueue, ...currentlyUploading].flatMap(
    ({ uuid }) => ownEntry(driverMedia, uuid) ?? [],
  );
  const stored = Object.values(await readStoredMedia()).filter(
    ({ state }) => state !== DriverMediaUploadState.Uploaded,
  );
  return [...queued, ...stored].map(({ driverId }) => driverId);
}
