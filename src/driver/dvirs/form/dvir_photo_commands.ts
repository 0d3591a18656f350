import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { isSameDvirForm, selectDriverDvirFormWalkaroundPhotos } from '#driver/dvirs/form/dvir_form_selectors.ts';
import type { DvirPhotoPlace } from '#driver/dvirs/form/dvir_photo_actions.ts';
import type { RegisteredDvirPhoto } from '#driver/dvirs/form/dvir_photo_upload_commands.ts';
import {
  driverRemoveDvirFormWalkaroundPhoto,
  driverReplaceDvirFormWalkaroundPhoto,
  dvirDefectImageActions,
} from '#driver/dvirs/form/dvir_photo_upload_commands.ts';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';
import { DriverMediaUploadStringTypeDVIR, DriverMediaUploadType } from '#driver/media_uploads/media_upload_types.ts';
import { driverMediaUploadDeleteMedia } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import {
  selectDriverHasBackgroundUploader,
  selectDriverHasUseDriverMediaUploadQueue,
} from '#frame/feature_flags/driver_features_selectors.ts';

export function makePickDvirPhotoCommand(place: DvirPhotoPlace, uri: string): Command {
  return makeCommand('driverDvirPickPhotoCommand', async (getState, dispatch) => {
    const state = getState();
    const [orgId, driverId] = [selectDriverOrgId(state), selectDriverCurrentDriverId(state)];
    if (!orgId || !driverId) return;
    const useQueue = Boolean(selectDriverHasUseDriverMediaUploadQueue(state));
    const photo = {
      orgId,
      driverId,
      uri,
      useQueue,
      hasBackgroundUploader: Boolean(selectDriverHasBackgroundUploader(state)),
    };

    const register = (): Promise<Action<RegisteredDvirPhoto>> => {
      // The upload of a walk-around photo that this one replaces stays.
      if (place.kind === 'walkaround') return driverReplaceDvirFormWalkaroundPhoto({ ...photo, index: place.index });
      const { kind, defectKey, uuid } = place;
      if (!uuid) return dvirDefectImageActions[kind].add({ ...photo, defectKey });
      if (useQueue)
        dispatch(
          driverMediaUploadDeleteMedia({ orgId, mediaUuid: uuid, mediaType: DriverMediaUploadType.DVIRDefectPhoto }),
        );
      return dvirDefectImageActions[kind].replace({ ...photo, defectKey, removedUuid: uuid });
    };
    const action = await register();
    if (isSameDvirForm(state, getState())) dispatch(action);
    else await makeDeleteUnusedDvirPhotoCommand(action.payload)(getState, dispatch);
  });
}

export function makeDiscardDvirPhotoCommand(place: DvirPhotoPlace): Command {
  return makeCommand('driverDvirDiscardPhotoCommand', async (getState, dispatch) => {
    const state = getState();
    const orgId = selectDriverOrgId(state);
    const isWalkaround = place.kind === 'walkaround';
    const removedUuid = isWalkaround
      ? selectDriverDvirFormWalkaroundPhotos(state)[place.index]?.image?.uuid
      : place.uuid;
    if (!orgId || !removedUuid) return;
    const useQueue = Boolean(selectDriverHasUseDriverMediaUploadQueue(state));
    const mediaType = isWalkaround ? DriverMediaUploadType.DVIR : DriverMediaUploadType.DVIRDefectPhoto;
    if (useQueue) dispatch(driverMediaUploadDeleteMedia({ orgId, mediaUuid: removedUuid, mediaType }));
    const photo = { orgId, removedUuid, useQueue };
    dispatch(
      isWalkaround
        ? await driverRemoveDvirFormWalkaroundPhoto({ ...photo, index: place.index })
        : await dvirDefectImageActions[place.kind].remove({ ...photo, defectKey: place.defectKey }),
    );
  });
}

/** For a photo whose place is gone. The library has begun to upload it; the queue has not heard of it yet. */
export function makeDeleteUnusedDvirPhotoCommand({ media, useQueue }: RegisteredDvirPhoto): Command {
  return makeCommand('driverDvirDeleteUnusedPhotoCommand', async () => {
    if (!useQueue) await mediaLibrary.remove(media.orgId, media.uuid, DriverMediaUploadStringTypeDVIR);
  });
}
