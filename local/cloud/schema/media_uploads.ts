/** Any driver of the organization may deliver a file: a phone goes on with what the last one has left on it. */

import { isMediaState } from '#driver/media_uploads/media_records.ts';
import {
  ContentTypeImgJpeg,
  ContentTypeImgPng,
  DriverMediaUploadState,
} from '#driver/media_uploads/media_upload_types.ts';
import { authorIn, belongsTo } from '../access.ts';
import { drivers, hasWorkedFor } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import type { MediaUpload } from '../storage/media_uploads.ts';
import { findMediaOf, mediaBucket, mediaUploads, placeOfMedia, readMediaFile } from '../storage/media_uploads.ts';
import { hasObject, removeObjectAt, signAddress } from '../storage/objects.ts';

/**
 * These are numbers, and the update below compares them by size, so their order in the enum has a
 * meaning.
 */
const { Presigned, Uploaded, Orphaned } = DriverMediaUploadState;

export const resolvers = {
  Organization: {
    // An asker from outside the organization gets no file and no error.
    driverMediaUpload: ({ id }: Organization, { uuid }: { uuid: string }, asker: Asker) =>
      belongsTo(asker, id) ? findMediaOf(id, uuid) : undefined,
  },
  DriverMediaUpload: {
    uuid: ({ id }: MediaUpload) => id,
    // Measured on the stored file, so it is 0 as long as none can be read.
    contentLength: (media: MediaUpload) => readMediaFile(media)?.bytes.length ?? 0,
    contentMd5: () => '',
    metadataJson: () => '',
    s3BucketName: () => mediaBucket,
    s3ObjectKey: (media: MediaUpload) => placeOfMedia(media).key,
    // An address is signed only when there is a file to read at that place.
    s3PresignedGetUrl: (media: MediaUpload) =>
      readMediaFile(media) ? signAddress(placeOfMedia(media), { method: 'GET' }) : '',
  },
  Mutation: {
    createDriverMediaUpload(_: unknown, args: ArgsOf<'CreateDriverMediaUpload'>, asker: Asker) {
      const { uuid: id, orgId, driverId, type, createdAtMs, contentType, name } = args;
      authorIn(orgId, asker);
      const known = mediaUploads.find(id);
      // The asker has passed his own check, and this one is for the driver named in the request. A
      // uuid already in use must also belong to the same organization, or a request could reach
      // another one's file by its id.
      if (!hasWorkedFor(drivers.get(driverId), orgId) || (known && known.orgId !== orgId)) {
        throw new Refusal('Not of this organization', 'unauthorized');
      }
      if (contentType !== ContentTypeImgJpeg && contentType !== ContentTypeImgPng)
        throw new Refusal(`"${contentType}" is no picture`);
      // Asking again with a known uuid keeps the record and its state, and merely signs a new
      // address. A phone can therefore repeat the request after a failure.
      const media =
        known ?? mediaUploads.put({ id, orgId, driverId, type, createdAtMs, contentType, name, state: Presigned });
      const place = placeOfMedia(media);
      // The content type comes from the record: if a repeated request names another type, the
      // first one still holds.
      const s3PresignedPutUrl = signAddress(place, { method: 'PUT', contentType: media.contentType });
      return { s3BucketName: mediaBucket, s3ObjectKey: place.key, s3PresignedPutUrl };
    },

    updateDriverMediaUploadState(_: unknown, { uuid, state }: ArgsOf<'UpdateDriverMediaUploadState'>, asker: Asker) {
      const media = mediaUploads.get(uuid);
      authorIn(media.orgId, asker);
      // Has to precede the comparison, which would let any large number through.
      if (!isMediaState(state)) throw new Refusal(`There is no state ${state}`);
      // States only move upwards. A repeated or late report of a lower state changes nothing and
      // is still answered with true, so the phone need not send it again.
      if (state <= media.state) return true;
      // The word of the phone is not enough here: the file must lie in the storage.
      if (state === Uploaded && !hasObject(placeOfMedia(media))) throw new Refusal('The file has not arrived');
      mediaUploads.change(uuid, { state });
      return true;
    },

    deleteDriverMediaUpload(_: unknown, { uuid }: ArgsOf<'DeleteDriverMediaUpload'>, asker: Asker) {
      const media = mediaUploads.find(uuid);
      // The phone took the file back before it had registered it.
      if (!media) return true;
      authorIn(media.orgId, asker);
      // The record stays, or a registration that is still under way would bring it back.
      if (media.state !== Orphaned) mediaUploads.change(uuid, { state: Orphaned });
      // Done even if the record was orphaned before, so a second call also removes a file that
      // arrived after the first.
      removeObjectAt(placeOfMedia(media));
      return true;
    },
  },
} satisfies Resolvers;
