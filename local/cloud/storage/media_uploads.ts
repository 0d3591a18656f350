/** The photos, scanned pages and signatures that drivers have registered, and where their files lie. */
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { makeDemoMedia } from '../demo/demo_media.ts';
import type { DemoPicture } from '../demo/demo_pictures.ts';
import { readDemoPicture } from '../demo/demo_pictures.ts';
import { organizations } from '../demo/organizations.ts';
import { makeTable } from '../records.ts';
import type { ObjectPlace, StoredObject } from './objects.ts';
import { hasObject, placeIn, readObject, writeObject } from './objects.ts';

export const mediaBucket = 'driver-media';

export interface MediaUpload {
  /** Its uuid. */
  readonly id: string;
  readonly orgId: number;
  readonly driverId: number;
  readonly type: number;
  readonly createdAtMs: number;
  readonly contentType: string;
  readonly name: string;
  readonly state: DriverMediaUploadState;
  /** Of demo data: its file is put into the storage when somebody first wants it. */
  readonly demoPicture?: DemoPicture;
}

export const mediaUploads = makeTable<MediaUpload>('media upload', makeDemoMedia);

/** Documents and inspections may name a file before it is registered. Another organization's is none of theirs. */
export function findMediaOf(orgId: number, uuid: string): MediaUpload | undefined {
  const media = mediaUploads.find(uuid);
  return media?.orgId === orgId ? media : undefined;
}

export function mediaStateOf(orgId: number, uuid: string): DriverMediaUploadState {
  return findMediaOf(orgId, uuid)?.state ?? DriverMediaUploadState.Created;
}

export function placeOfMedia({ id, orgId }: MediaUpload): ObjectPlace {
  return placeIn(mediaBucket, `${orgId}/${id}`, organizations.get(orgId).region);
}

/** Undefined until the phone has sent the file, and once it is deleted. */
export function readMediaFile(media: MediaUpload): StoredObject | undefined {
  if (media.state === DriverMediaUploadState.Orphaned) return undefined;
  const place = placeOfMedia(media);
  if (media.demoPicture && !hasObject(place)) writeObject(place, readDemoPicture(media.demoPicture));
  return readObject(place);
}
