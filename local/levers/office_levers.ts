import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { drivers } from '../cloud/demo/drivers.ts';
import { organizations } from '../cloud/demo/organizations.ts';
import { mediaUploads, readMediaFile } from '../cloud/storage/media_uploads.ts';

export type OfficeDriver = ReturnType<typeof officeLevers.listOfficeDrivers>[number];

/** What every desk of the office looks up. */
export const officeLevers = {
  listOfficeDrivers: () =>
    drivers.all().map(({ id, name, organizationId, isDeactivated, isEligibleForRatingPrompt }) => ({
      id,
      name,
      organizationId,
      organizationName: organizations.get(organizationId).name,
      isDeactivated,
      isEligibleForRatingPrompt,
    })),

  /** The uuids of the driver's pictures that have arrived. */
  listUploadedMedia: ({ driverId }: { driverId: number }) =>
    mediaUploads
      .all()
      .flatMap((media) =>
        media.driverId === driverId && media.state === DriverMediaUploadState.Uploaded ? media.id : [],
      ),

  /** `file` is null until its bytes have arrived. */
  readMediaUpload({ uuid }: { uuid: string }) {
    const media = mediaUploads.get(uuid);
    const file = readMediaFile(media);
    return { ...media, file: file ? { contentType: file.contentType, base64: file.bytes.toString('base64') } : null };
  },
};
