import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { selectDriverDocumentsDocuments } from '#driver/documents/driver_documents_selectors.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import { getLastUpdatedMs } from '#driver/documents/model/document_submissions.ts';
import { readStoredMedia } from '#driver/media_uploads/library/stored_media_commands.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { driverMediaUploadFileLost } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import { selectDriverMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { readMediaNotedSinceMs } from '#driver/media_uploads/queue/waiting_media_commands.ts';
import { selectGlobalInstalledAtMs } from '#frame/phone/device_info_selectors.ts';

/** Another phone that has a network has sent its own pictures by then. */
const OTHER_PHONE_SENDS_WITHIN_MS = 5 * MILLISECONDS_IN_MINUTE;

/**
 * Clearing the app's data while it is closed deletes the records of its pictures too. Only the documents tell then that
 * some of their pictures have never arrived.
 */
export const driverFindLostPicturesCommand = makeCommand(
  'driverFindLostPicturesCommand',
  async (getState, dispatch) => {
    await timeout(OTHER_PHONE_SENDS_WITHIN_MS);
    const state = getState();
    // What was downloaded long ago says nothing of what has arrived since.
    if (!selectGlobalNetInfoIsInternetReachable(state) || selectDriverIsImpersonationMode(state)) return;
    // The phone knows of every later picture, unless another phone took it. Clearing its data makes the app a new one.
    const knownSinceMs = Math.min(selectGlobalInstalledAtMs(state) ?? 0, readMediaNotedSinceMs());
    const known = { ...(await readStoredMedia()), ...selectDriverMediaUploads(state) };
    for (const document of selectDriverDocumentsDocuments(state) ?? []) {
      if (getLastUpdatedMs(document) > knownSinceMs) continue;
      for (const { uuid, state: uploadState } of document.fieldInputs.flatMap(picturesOfInput)) {
        if (uploadState === DriverMediaUploadState.Uploaded || Object.hasOwn(known, uuid)) continue;
        dispatch(
          driverMediaUploadFileLost({ uuid, driverId: document.driverId, createdAtMs: document.driverCreatedAtMs }),
        );
      }
    }
  },
);
