/** The pictures of the demo's documents and inspections. */
import { readFileSync } from 'node:fs';
import {
  ContentTypeImgJpeg,
  ContentTypeImgPng,
  DriverMediaUploadState,
} from '#driver/media_uploads/media_upload_types.ts';
import type { MediaUpload } from '../storage/media_uploads.ts';
import type { StoredObject } from '../storage/objects.ts';

/**
 * Supplies the demo's pictures in two halves: the stored bytes, and the upload record that refers
 * to them by file name. Both take the content type from the same function, so they can't disagree.
 */
export type DemoPicture =
  | 'worn_tire.jpg'
  | 'broken_lamp.jpg'
  | 'pallets.jpg'
  | 'damaged_carton.jpg'
  | 'receipt.jpg'
  | 'bill_of_lading.jpg'
  | 'signature.png';

function contentTypeOf(picture: DemoPicture): string {
  return picture.endsWith('.png') ? ContentTypeImgPng : ContentTypeImgJpeg;
}

/**
 * Reads the file synchronously at each call, from the folder beside this module, and throws if it
 * is absent.
 */
export function readDemoPicture(picture: DemoPicture): StoredObject {
  return { contentType: contentTypeOf(picture), bytes: readFileSync(`${import.meta.dirname}/pictures/${picture}`) };
}

/** The record of such a picture, as if a driver had uploaded it. */
export function makeDemoUpload(
  demoPicture: DemoPicture,
  upload: Pick<MediaUpload, 'id' | 'orgId' | 'driverId' | 'type' | 'createdAtMs'>,
): MediaUpload {
  return {
    ...upload,
    demoPicture,
    name: demoPicture,
    contentType: contentTypeOf(demoPicture),
    state: DriverMediaUploadState.Uploaded,
  };
}
