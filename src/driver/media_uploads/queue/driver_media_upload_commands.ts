import { selectDriverIsImpersonationMode, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { resetDriverMediaUploadBackoff } from '#driver/media_uploads/library/library_run.ts';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';
import { dropStoredMedia, readStoredMedia } from '#driver/media_uploads/library/stored_media_commands.ts';
import { connectForMedia, getMedia, removeMedia } from '#driver/media_uploads/media_backend_commands.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import type { MediaDeletion } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import { driverMediaUploadCheckQueue } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import { driverTellOfLostMediaCommand } from '#driver/media_uploads/queue/lost_media_commands.ts';
import { UploadAttempt } from '#driver/media_uploads/queue/upload_attempt_commands.ts';
import { selectDriverHasBackgroundUploader } from '#frame/feature_flags/driver_features_selectors.ts';

/** Follows the end of every sign-in flow, which a restart runs through as well. */
export const driverInitializeDriverMediaUploadCommand = makeCommand(
  'driverInitializeDriverMediaUploadCommand',
  async (getState, dispatch) => {
    await driverTellOfLostMediaCommand(getState, dispatch);
    dispatch(driverMediaUploadCheckQueue());
    mediaLibrary.init(getState, dispatch);
    // The phone may have died during a visit of support staff, before its end could drop their pictures.
    if (!selectDriverIsImpersonationMode(getState())) await driverDropVisitMediaCommand(getState, dispatch);
    await importLibraryMediaIntoQueue(getState, dispatch);
  },
);

/** So that screens find the library's pictures among the queue's records, should the flag be switched on. */
async function importLibraryMediaIntoQueue(getState: GetState, dispatch: Dispatch): Promise<void> {
  const records = await mediaLibrary.getPendingUploads();
  const orgId = selectDriverOrgId(getState());
  if (!orgId) return;
  // One that the backend doesn't have yet is imported at a later start.
  await Promise.allSettled(records.map(({ uuid, type }) => getMedia(orgId, uuid, type, getState, dispatch)));
}

/** One attempt for each record. Whatever happens, each is completed, failed or deleted when the command ends. */
export const driverMediaUploadProcessUploadCommand = (records: readonly DriverMediaUploadRecord[]) =>
  makeCommand('driverMediaUploadProcessUploadCommand', async (getState, dispatch) => {
    const isInBackground = Boolean(selectDriverHasBackgroundUploader(getState()));
    const startedAtMs = deviceNow();
    const forBackground: UploadAttempt[] = [];
    for (const record of records) {
      const attempt = new UploadAttempt(record, isInBackground, getState, dispatch);
      await attempt.run(startedAtMs, async () => {
        await attempt.presign();
        if (isInBackground && attempt.isPresigned) forBackground.unshift(attempt);
        else await attempt.deliver();
      });
    }
    for (const attempt of forBackground) await attempt.run(deviceNow(), () => attempt.deliver());
  });

export const driverMediaUploadDeleteMediaCommand = ({ orgId, mediaUuid, mediaType, photographer }: MediaDeletion) =>
  makeCommand('driverMediaUploadDeleteMediaCommand', async (getState, dispatch) => {
    try {
      const author = photographer ?? findCurrentPhotographer(getState());
      if (author) await removeMedia(orgId, mediaUuid, mediaType, await connectForMedia(getState, dispatch, author));
    } catch {
      // The backend keeps a file that nothing names.
    }
  });

function findCurrentPhotographer(state: RootState): MediaDeletion['photographer'] {
  const driverId = selectDriverCurrentDriverId(state);
  return driverId ? { driverId, ...(selectDriverIsImpersonationMode(state) && { isVisit: true }) } : undefined;
}

/** What the library holds of a visit of support staff that has ended. */
export const driverDropVisitMediaCommand = makeCommand('driverDropVisitMediaCommand', async () => {
  for (const { uuid, isVisit } of Object.values(await readStoredMedia())) if (isVisit) await dropStoredMedia(uuid);
});

export const driverResetMediaLibraryBackoffCommand = makeCommand('driverResetMediaLibraryBackoffCommand', async () =>
  resetDriverMediaUploadBackoff(),
);
