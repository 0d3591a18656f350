/*
 * Derives what the document lists show from the stored documents and the queue of changes still to
 * be sent. The queue is boiled down to two sets of keys, which mark rows as pending, while the
 * documents are sorted and turned into row values. Pending pictures are counted in one of two
 * ways, depending on the media upload queue flag: from the document while its row is built, or
 * from the queue's counts in a later step.
 */
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { selectDriverDocumentsDocuments } from '#driver/documents/driver_documents_selectors.ts';
import type {
  DriverDocumentPendingActionsMap,
  DriverDocumentRowValues,
} from '#driver/documents/list/document_row_values.ts';
import {
  getDriverDocumentRowValues,
  updateKeyOf,
  withPendingUploads,
} from '#driver/documents/list/document_row_values.ts';
import { getLastUpdatedMs } from '#driver/documents/model/document_submissions.ts';
import type { GraphqlDocument } from '#driver/documents/model/document_types.ts';
import {
  selectDriverDocumentsMissingPictures,
  selectDriverDocumentsPendingUploadsForAllDocuments,
  selectDriverHasDocumentsMediaUploads,
} from '#driver/documents/pictures/document_pictures_selectors.ts';
import { selectDriverCurrentDriverDispatchJob } from '#driver/routes/driver_route_params_selectors.ts';
import {
  selectDriverHasBackgroundUploader,
  selectDriverHasConnectivityBanner,
  selectDriverHasUseDriverMediaUploadQueue,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

/**
 * Latest change first; where that is equal the difference is 0 and the newer document wins, so of
 * two changed at 500 and created at 100 and 300, the one from 300 leads. `toSorted` returns a
 * copy, which matters because the array belongs to the store.
 */
export const selectDriverDocumentsOrderedByLastModified = createSelector(
  'selectDriverDocumentsOrderedByLastModified',
  selectDriverDocumentsDocuments,
  (documents): readonly GraphqlDocument[] =>
    documents?.toSorted(
      (a, b) => getLastUpdatedMs(b) - getLastUpdatedMs(a) || b.driverCreatedAtMs - a.driverCreatedAtMs,
    ) ?? EMPTY_ARRAY,
);

/**
 * Falls back to the shared `EMPTY_ARRAY`, not a fresh one, so that a missing queue does not look
 * like a change to whatever compares by reference.
 */
export const selectDriverDocumentsPendingActionsQueue = createSelector(
  'selectDriverDocumentsPendingActionsQueue',
  selectGlobalPendingActionsQueuesMap,
  (queues) => queues[QueueId.driverDocuments] ?? EMPTY_ARRAY,
);

/**
 * Creations and updates are kept apart because they are matched by different keys. An update by
 * driver "7" of a document created at 1000 is stored as "7-1000", and a row looks itself up with
 * the same function, so the two sides can't drift apart. Several updates of one document fall
 * together into one key.
 */
export const selectDriverDocumentsPendingActionsMap = createSelector(
  'selectDriverDocumentsPendingActionsMap',
  selectDriverDocumentsPendingActionsQueue,
  (queue): DriverDocumentPendingActionsMap => {
    const created = new Set<string>();
    const updated = new Set<string>();
    // What the disk has given back may be damaged: such a change tells of no document.
    const sound: readonly unknown[] = queue.filter(({ mutation }) => isRecord(mutation.variables.input));
    // Runs over the filtered list because the code below reads fields of `input`, which would
    // throw if it were missing. Mutations of other kinds match neither guard and are passed over.
    for (const pending of sound) {
      if (guardPendingAction('BrixDriverCreateDriverDocument', pending))
        created.add(pending.mutation.variables.input.uuid);
      if (guardPendingAction('BrixDriverUpdateDriverDocument', pending))
        updated.add(updateKeyOf(pending.mutation.variables.input));
    }
    return { created, updated };
  },
);

/**
 * With the media queue on, these rows carry a picture count of 0 and are pending only through
 * their own mutation; the selector below adds the queue's counts. With it off they are already
 * complete.
 */
export const selectDriverDocumentsForListPage = createSelector(
  'selectDriverDocumentsForListPage',
  selectDriverDocumentsOrderedByLastModified,
  selectDriverDocumentsPendingActionsMap,
  selectDriverLanguage,
  selectDriverHasUseDriverMediaUploadQueue,
  (documents, pending, language, usesQueue): readonly DriverDocumentRowValues[] =>
    documents.map((document) => getDriverDocumentRowValues(document, language, pending, Boolean(usesQueue))),
);

/** With the pending pictures counted by whichever engine carries them. */
export const selectDriverDocumentListRows = createSelector(
  'selectDriverDocumentListRows',
  selectDriverDocumentsForListPage,
  selectDriverHasUseDriverMediaUploadQueue,
  selectDriverDocumentsMissingPictures,
  selectDriverLanguage,
  (rows, usesQueue, counts, language) =>
    usesQueue ? rows.map((row) => withPendingUploads(row, ownEntry(counts, row.uuid) ?? 0, language)) : rows,
);

/**
 * Warns only where the banner is enabled, nothing uploads in the background and pictures are
 * waiting. With the banner on and two pictures in the media queue that gives true, and false as
 * soon as the background uploader is on.
 */
export const selectDriverDocumentListWarnsOfUploads = createSelector(
  'selectDriverDocumentListWarnsOfUploads',
  selectDriverHasConnectivityBanner,
  selectDriverHasBackgroundUploader,
  selectDriverHasUseDriverMediaUploadQueue,
  selectDriverDocumentsPendingUploadsForAllDocuments,
  selectDriverHasDocumentsMediaUploads,
  (hasBanner, uploadsInBackground, usesQueue, queuedCount, hasPendingPictures) =>
    Boolean(hasBanner) && !uploadsInBackground && (usesQueue ? queuedCount > 0 : hasPendingPictures),
);

/**
 * Keeps the stored order, unlike the list page, and stays undefined while there are no documents
 * in the store, so a caller can tell that from a job without any. Pending pictures are counted
 * from the document itself here, as the last argument is left at its default.
 */
export const selectDriverDocumentsForDispatchJob = createSelector(
  'selectDriverDocumentsForDispatchJob',
  selectDriverCurrentDriverDispatchJob,
  selectDriverDocumentsDocuments,
  selectDriverDocumentsPendingActionsMap,
  selectDriverLanguage,
  (jobId, documents, pending, language) =>
    documents
      ?.filter(({ dispatchJobId }) => dispatchJobId === jobId)
      .map((document) => getDriverDocumentRowValues(document, language, pending)),
);
