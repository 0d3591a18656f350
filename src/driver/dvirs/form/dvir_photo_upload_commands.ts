/**
 * The photos of a form. Each is a media upload of its own, which the report names by its uuid: the asynchronous creators
 * make or remove that upload, and only then yield the action that changes the form.
 */

import { makeAsyncActionCreator } from '#core/store/actions.ts';
import type { DvirChecklistKind, DvirFormImage } from '#driver/dvirs/model/dvir_form_types.ts';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';
import { createNewMedia } from '#driver/media_uploads/media_records.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import {
  ContentTypeImgJpeg,
  DriverMediaUploadStringTypeDVIR,
  DriverMediaUploadStringTypeDVIRDefectPhoto,
  DriverMediaUploadType,
} from '#driver/media_uploads/media_upload_types.ts';

interface NewPhoto {
  readonly orgId: number;
  readonly driverId: number;
  readonly uri: string;
  /** False: the older library carries it. */
  readonly useQueue: boolean;
  readonly hasBackgroundUploader: boolean;
}

interface OldPhoto {
  readonly orgId: number;
  readonly removedUuid: string;
  readonly useQueue: boolean;
}

export interface RegisteredDvirPhoto {
  readonly image: DvirFormImage;
  readonly useQueue: boolean;
  readonly media: DriverMediaUploadRecord;
}

interface OfSlot {
  readonly index: number;
}

interface OfDefect {
  readonly defectKey: string;
}

/** A defect's photo too is created with the type of a walk-around's; the backend finds either by its uuid. */
async function register({
  orgId,
  driverId,
  uri,
  useQueue,
  hasBackgroundUploader,
}: NewPhoto): Promise<RegisteredDvirPhoto> {
  const file = [orgId, driverId, DriverMediaUploadType.DVIR, ContentTypeImgJpeg, uri] as const;
  const media = useQueue
    ? createNewMedia(...file)
    : await mediaLibrary.create(...file, undefined, undefined, hasBackgroundUploader);
  return { image: { uuid: media.uuid, createdAtMs: media.createdAtMs, uri }, useQueue, media };
}

/** The queue's records are deleted by an action of the queue. */
async function unregister({ orgId, removedUuid, useQueue }: OldPhoto, mediaType: string): Promise<void> {
  if (!useQueue) await mediaLibrary.remove(orgId, removedUuid, mediaType);
}

function makePhotoActionCreator<Argument, P>(type: string, makePayload: (argument: Argument) => Promise<P>) {
  return makeAsyncActionCreator({
    type,
    actionCreator: async (argument: Argument) => ({ type, payload: await makePayload(argument) }),
  });
}

export const driverReplaceDvirFormWalkaroundPhoto = makePhotoActionCreator(
  'DRIVER_REPLACE_DVIR_FORM_WALKAROUND_PHOTO',
  async (photo: NewPhoto & OfSlot) => ({ index: photo.index, ...(await register(photo)) }),
);

export const driverRemoveDvirFormWalkaroundPhoto = makePhotoActionCreator(
  'DRIVER_REMOVE_DVIR_FORM_WALKAROUND_PHOTO',
  async (photo: OldPhoto & OfSlot) => {
    await unregister(photo, DriverMediaUploadStringTypeDVIR);
    return { index: photo.index, removedUuid: photo.removedUuid };
  },
);

async function addDefectImage(photo: NewPhoto & OfDefect) {
  return { defectKey: photo.defectKey, ...(await register(photo)) };
}

async function removeDefectImage(photo: OldPhoto & OfDefect) {
  await unregister(photo, DriverMediaUploadStringTypeDVIRDefectPhoto);
  return { defectKey: photo.defectKey, removedUuid: photo.removedUuid };
}

/** The new one first: where that fails the form keeps the old photo, whose upload must then still be there. */
async function replaceDefectImage(photo: NewPhoto & OldPhoto & OfDefect) {
  return { ...(await addDefectImage(photo)), ...(await removeDefectImage(photo)) };
}

export const driverAddDvirFormVehicleDefectImage = makePhotoActionCreator(
  'DRIVER_ADD_DVIR_FORM_VEHICLE_DEFECT_IMAGE',
  addDefectImage,
);
export const driverRemoveDvirFormVehicleDefectImage = makePhotoActionCreator(
  'DRIVER_REMOVE_DVIR_FORM_VEHICLE_DEFECT_IMAGE',
  removeDefectImage,
);
export const driverReplaceDvirFormVehicleDefectImage = makePhotoActionCreator(
  'DRIVER_REPLACE_DVIR_FORM_VEHICLE_DEFECT_IMAGE',
  replaceDefectImage,
);
export const driverAddDvirFormTrailerDefectImage = makePhotoActionCreator(
  'DRIVER_ADD_DVIR_FORM_TRAILER_DEFECT_IMAGE',
  addDefectImage,
);
export const driverRemoveDvirFormTrailerDefectImage = makePhotoActionCreator(
  'DRIVER_REMOVE_DVIR_FORM_TRAILER_DEFECT_IMAGE',
  removeDefectImage,
);
export const driverReplaceDvirFormTrailerDefectImage = makePhotoActionCreator(
  'DRIVER_REPLACE_DVIR_FORM_TRAILER_DEFECT_IMAGE',
  replaceDefectImage,
);

export const dvirDefectImageActions = {
  vehicleDefects: {
    add: driverAddDvirFormVehicleDefectImage,
    remove: driverRemoveDvirFormVehicleDefectImage,
    replace: driverReplaceDvirFormVehicleDefectImage,
  },
  trailerDefects: {
    add: driverAddDvirFormTrailerDefectImage,
    remove: driverRemoveDvirFormTrailerDefectImage,
    replace: driverReplaceDvirFormTrailerDefectImage,
  },
} satisfies Record<DvirChecklistKind, unknown>;
