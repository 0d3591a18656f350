import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import {
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsCurrentDocumentHasBeenSubmitted,
  selectDriverDocumentsCurrentDocumentInitialMedia,
  selectDriverDocumentsDocuments,
  selectDriverDocumentsStoredCopyOfCurrentDocument,
} from '#driver/documents/driver_documents_selectors.ts';
import { picturesOfField, picturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { DocumentMediaValue, GraphqlDocument } from '#driver/documents/model/document_types.ts';
import {
  countPendingUploads,
  findMediaRecords,
  getDocumentPendingUploads,
  getDocumentPendingUploadsCount,
} from '#driver/documents/pictures/pending_uploads.ts';
import { selectDriverDocumentsCurrentDocumentCurrentField } from '#driver/documents/steps/document_step_selectors.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { selectDriverMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { selectDriverDocumentsCurrentMultiStepIndex } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverHasUseDriverMediaUploadQueue } from '#frame/feature_flags/driver_features_selectors.ts';

/** By field, as the stored copy says. */
export const selectDriverDocumentPendingUploadsCountsForCurrentDocument = createSelector(
  'selectDriverDocumentPendingUploadsCountsForCurrentDocument',
  selectDriverDocumentsStoredCopyOfCurrentDocument,
  (state: RootState) => selectDriverDocumentsCurrentDocument(state)?.fields.length ?? 0,
  (stored, fieldCount): readonly number[] =>
    stored ? getDocumentPendingUploads(stored) : Array.from({ length: fieldCount }, () => 0),
);

/** By field, the queue's records. */
export const selectDriverDocumentMediaForCurrentDocument = createSelector(
  'selectDriverDocumentMediaForCurrentDocument',
  selectDriverDocumentsCurrentDocument,
  selectDriverMediaUploads,
  (document, media) => document?.fields.map((field) => findMediaRecords(picturesOfField(field), media)) ?? EMPTY_ARRAY,
);

export const selectDriverDocumentUploadStatusForCurrentField = createSelector(
  'selectDriverDocumentUploadStatusForCurrentField',
  selectDriverDocumentsStoredCopyOfCurrentDocument,
  selectDriverDocumentsCurrentMultiStepIndex,
  (stored, index): Readonly<Record<string, DocumentMediaValue['state']>> => {
    const input = stored?.fieldInputs[index];
    return input ? Object.fromEntries(picturesOfInput(input).map(({ uuid, state }) => [uuid, state])) : EMPTY_OBJECT;
  },
);

export type UploadMark = 'uploaded' | 'waiting';

/** By picture. One that was added since the document was opened has none. */
export const selectDriverDocumentUploadMarksForCurrentField = createSelector(
  'selectDriverDocumentUploadMarksForCurrentField',
  selectDriverDocumentsCurrentDocumentCurrentField,
  selectDriverDocumentUploadStatusForCurrentField,
  selectDriverMediaUploads,
  selectDriverHasUseDriverMediaUploadQueue,
  selectDriverDocumentsCurrentDocumentHasBeenSubmitted,
  selectDriverDocumentsCurrentDocumentInitialMedia,
  (field, storedStates, media, usesQueue, hasBeenSubmitted, initialMedia): readonly (UploadMark | undefined)[] =>
    (field ? picturesOfField(field) : []).map(({ uuid }) => {
      const state = usesQueue ? ownEntry(media, uuid)?.state : ownEntry(storedStates, uuid);
      if (state === DriverMediaUploadState.Uploaded) return 'uploaded';
      return hasBeenSubmitted && initialMedia.includes(uuid) ? 'waiting' : undefined;
    }),
  { outputsAreEqual: deepEquals },
);

function countPendingByDocument(
  documents: readonly GraphqlDocument[] | undefined,
  findRecords: (pictures: readonly DocumentMediaValue[]) => readonly (Pick<DocumentMediaValue, 'state'> | undefined)[],
): Readonly<Record<string, number>> {
  return Object.fromEntries(
    (documents ?? []).map(({ uuid, fieldInputs }) => [
      uuid,
      countPendingUploads(findRecords(fieldInputs.flatMap(picturesOfInput))),
    ]),
  );
}

/** By document, as the queue's records say. */
export const selectDriverDocumentsPendingUploadsForEachDocument = createSelector(
  'selectDriverDocumentsPendingUploadsForEachDocument',
  selectDriverDocumentsDocuments,
  selectDriverMediaUploads,
  (documents, media) => countPendingByDocument(documents, (pictures) => findMediaRecords(pictures, media)),
  { outputsAreEqual: shallowEqual },
);

/** The same with those that the queue doesn't know, such as another phone's, and lost ones: of them the document tells. */
export const selectDriverDocumentsMissingPictures = createSelector(
  'selectDriverDocumentsMissingPictures',
  selectDriverDocumentsDocuments,
  selectDriverMediaUploads,
  (documents, media) =>
    countPendingByDocument(documents, (pictures) =>
      pictures.map((picture) => ownEntry(media, picture.uuid) ?? picture),
    ),
  { outputsAreEqual: shallowEqual },
);

export const selectDriverDocumentsPendingUploadsForAllDocuments = createSelector(
  'selectDriverDocumentsPendingUploadsForAllDocuments',
  selectDriverDocumentsPendingUploadsForEachDocument,
  (counts) => Object.values(counts).reduce((sum, count) => sum + count, 0),
);

export const selectDriverHasDocumentsMediaUploads = createSelector(
  'selectDriverHasDocumentsMediaUploads',
  selectDriverDocumentsDocuments,
  (documents) => Boolean(documents?.some((document) => getDocumentPendingUploadsCount(document) > 0)),
);
