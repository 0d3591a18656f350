/** How many photos and pages are still on their way: by what a document says of them, or by the queue's records. */

import { ownEntry } from '#core/values/own_keys.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { DocumentMediaValue, GraphqlDocument } from '#driver/documents/model/document_types.ts';
import type { DriverMediaByUuid, DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';

export function countPendingUploads(pictures: readonly (Pick<DocumentMediaValue, 'state'> | undefined)[]): number {
  return pictures.filter((picture) => picture && picture.state !== DriverMediaUploadState.Uploaded).length;
}

/** One count a field. */
export function getDocumentPendingUploads({ fieldInputs }: GraphqlDocument): readonly number[] {
  return fieldInputs.map((input) => countPendingUploads(picturesOfInput(input)));
}

export function getDocumentPendingUploadsCount({ fieldInputs }: GraphqlDocument): number {
  return countPendingUploads(fieldInputs.flatMap(picturesOfInput));
}

/** With a gap for each picture that the queue doesn't know. */
export function findMediaRecords(
  pictures: readonly DocumentMediaValue[],
  media: DriverMediaByUuid,
): readonly (DriverMediaUploadRecord | undefined)[] {
  return pictures.map(({ uuid }) => ownEntry(media, uuid));
}
