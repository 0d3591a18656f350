/*
 * Derives what the summary page shows from the current document: display values per field, then
 * the visible rows, then the number of required fields still open. Each selector builds on the one
 * before, so the count covers the same rows the driver sees. Media records and pending counts are
 * matched to fields by position, which is why the document's index is kept on each row.
 */
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { selectDriverDocumentsCurrentDocument } from '#driver/documents/driver_documents_selectors.ts';
import {
  selectDriverDocumentMediaForCurrentDocument,
  selectDriverDocumentPendingUploadsCountsForCurrentDocument,
} from '#driver/documents/pictures/document_pictures_selectors.ts';
import { countPendingUploads } from '#driver/documents/pictures/pending_uploads.ts';
import type { DriverDocumentFieldDisplayValues } from '#driver/documents/summary/field_display_values.ts';
import { formatSummaryCount, getFieldDisplayValues } from '#driver/documents/summary/field_display_values.ts';
import {
  selectDriverHasDocumentConditionalFields,
  selectDriverHasUseDriverMediaUploadQueue,
} from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * Without a document the result is the shared EMPTY_ARRAY, so its identity stays the same between
 * runs and dependents see no change. A position without media or a stored count passes undefined,
 * which the defaults in getFieldDisplayValues replace.
 */
export const selectDriverDocumentsCurrentDocumentSummaryFields = createSelector(
  'selectDriverDocumentsCurrentDocumentSummaryFields',
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentPendingUploadsCountsForCurrentDocument,
  selectDriverLanguage,
  selectDriverHasUseDriverMediaUploadQueue,
  selectDriverDocumentMediaForCurrentDocument,
  (document, pendingCounts, language, usesQueue, media): readonly DriverDocumentFieldDisplayValues[] =>
    document?.fields.map((field, index) =>
      getFieldDisplayValues(field, language, Boolean(usesQueue), media[index], pendingCounts[index]),
    ) ?? EMPTY_ARRAY,
);

export interface SummaryRow extends DriverDocumentFieldDisplayValues {
  /** In the document, which is not its place on the screen where fields are hidden. */
  readonly fieldIndex: number;
  /**
   * Counted from the media records when the upload queue is in use, otherwise the stored count;
   * zero when the position has neither.
   */
  readonly pendingUploads: number;
}

/**
 * The index is attached before filtering, and the order matters: if field 0 of three is hidden,
 * the rows keep 1 and 2. Filtering first would renumber them and pair them with the wrong media.
 * Fields are hidden only while the conditional-fields flag is on.
 */
export const selectDriverDocumentSummaryRows = createSelector(
  'selectDriverDocumentSummaryRows',
  selectDriverDocumentsCurrentDocumentSummaryFields,
  selectDriverHasDocumentConditionalFields,
  selectDriverHasUseDriverMediaUploadQueue,
  selectDriverDocumentMediaForCurrentDocument,
  selectDriverDocumentPendingUploadsCountsForCurrentDocument,
  (fields, hasSections, usesQueue, media, pendingCounts): readonly SummaryRow[] =>
    fields
      .map((field, fieldIndex) => ({
        ...field,
        fieldIndex,
        pendingUploads: usesQueue ? countPendingUploads(media[fieldIndex] ?? []) : (pendingCounts[fieldIndex] ?? 0),
      }))
      .filter(({ driverCanViewField }) => driverCanViewField || !hasSections),
);

export const selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete = createSelector(
  'selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete',
  selectDriverDocumentSummaryRows,
  selectDriverLanguage,
  (rows, language) => {
    // Works on the filtered rows, so a required field that is hidden does not count.
    const numFieldsToComplete = rows.filter(({ isARequiredField, complete }) => isARequiredField && !complete).length;
    return {
      numFieldsToComplete,
      fieldsToCompleteLabel: formatSummaryCount('fieldsToComplete', numFieldsToComplete, language) || null,
    };
  },
  { outputsAreEqual: shallowEqual },
);
