/** What the summary says of one field. */

import { formatDateTime } from '#core/time/date_time.ts';
import { chosenOptionOf, filledBarcodesOf, hasUnreadableText } from '#driver/documents/model/document_fields.ts';
import type { ConsolidatedField } from '#driver/documents/model/document_types.ts';
import { formatPlainDecimal } from '#driver/documents/model/typed_numbers.ts';
import { countPendingUploads } from '#driver/documents/pictures/pending_uploads.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { withDecimalSign } from '#localization/measure_texts.ts';
import { translate } from '#localization/translate.ts';

/**
 * The selectors extend this with the field's index and pending uploads to form a summary row.
 */
export interface DriverDocumentFieldDisplayValues {
  readonly header: string;
  /**
   * The formatted value, or for an open required field the reason it is open; null for an optional
   * field left empty.
   */
  readonly subheader: string | null;
  readonly isARequiredField: boolean;
  readonly complete: boolean;
  readonly driverCanViewField: boolean;
}

/** For one, and for any other count. */
const countKeys = {
  images: ['driverDocuments-documentSummary-imageSingular', 'driverDocuments-documentSummary-imagesPlural'],
  pages: ['driverDocuments-documentSummary-numPagesSingular', 'driverDocuments-documentSummary-numPagesPlural'],
  barcodes: [
    'driverDocuments-documentSummary-numBarcodesSingular',
    'driverDocuments-documentSummary-numBarcodesPlural',
  ],
  pendingUploads: [
    'driverDocuments-documentSummary-pendingUploadSingular',
    'driverDocuments-documentSummary-pendingUploadsPlural',
  ],
  fieldsToComplete: [
    'driverDocuments-documentSummary-fieldsToCompleteSingular',
    'driverDocuments-documentSummary-fieldsToCompletePlural',
  ],
} as const;

/**
 * Indexed by whether the field's text is unreadable: 0 for merely missing, 1 for a number to
 * check.
 */
const missingKeys = ['reusable-verb-required', 'reusable-error-checkNumber'] as const;

/** Empty for none. */
export function formatSummaryCount(what: keyof typeof countKeys, count: number, language: string): string {
  // Callers rely on this: an empty string marks a media or barcode field as not filled in, and
  // becomes null for the heading's label.
  if (count === 0) return '';
  // The text for barcodes has a placeholder of its own.
  return translate(language, countKeys[what][count === 1 ? 0 : 1], { number: count, num: count });
}

/**
 * Starts with a space because it is appended straight to the image or page count.
 */
export function getPendingUploadsText(count: number, language: string): string {
  return count > 0 ? ` (${formatSummaryCount('pendingUploads', count, language)})` : '';
}

export function getFieldDisplayValues(
  field: ConsolidatedField,
  language: string,
  usesQueue: boolean,
  mediaRecords: readonly (DriverMediaUploadRecord | undefined)[] = [],
  storedPendingCount = 0,
): DriverDocumentFieldDisplayValues {
  const isUnreadable = hasUnreadableText(field);
  // An optional field with unreadable text is treated as required, so while its formatted value is
  // empty it keeps the document from being submitted.
  const isARequiredField = field.details.isARequiredField || isUnreadable;
  // The media records and the stored count are alternatives and are not added together.
  // Completeness follows from this text alone, so a change in formatting can change what counts as
  // filled in.
  const text = formatFieldValue(field, language, usesQueue ? countPendingUploads(mediaRecords) : storedPendingCount);
  return {
    header: field.type === 'notesFieldType' ? translate(language, 'reusable-label-notes') : field.details.label,
    subheader: text || (isARequiredField ? translate(language, missingKeys[isUnreadable ? 1 : 0]) : null),
    isARequiredField,
    complete: text !== '',
    driverCanViewField: field.driverCanViewField,
  };
}

/** Empty while the field is not filled in. */
function formatFieldValue(field: ConsolidatedField, language: string, pendingCount: number): string {
  switch (field.type) {
    case 'mediaUploadFieldType':
    case 'scannedDocumentFieldType': {
      const count = formatSummaryCount(
        field.type === 'mediaUploadFieldType' ? 'images' : 'pages',
        field.value.values.length,
        language,
      );
      // With no media the empty string is returned before pending uploads are looked at. Three
      // images with one pending give the plural image text, then the singular pending text in
      // parentheses.
      return count && count + getPendingUploadsText(pendingCount, language);
    }
    case 'barcodeFieldType':
      // Blank barcode entries do not count, so a field holding only those stays incomplete.
      return formatSummaryCount('barcodes', filledBarcodesOf(field).length, language);
    case 'stringFieldType':
    case 'notesFieldType':
      return field.value.value;
    case 'numberFieldType':
      // Compared with null rather than tested for truth, because 0 is a valid entry and must count
      // as filled in.
      return field.value.value === null ? '' : withDecimalSign(formatPlainDecimal(field.value.value), language);
    case 'optionSelectFieldType':
      return chosenOptionOf(field) ?? '';
    case 'signatureFieldType':
      return field.value.uuid ? translate(language, 'driverDocuments-documentSummaryPage-signatureSubmitted') : '';
    case 'dateTimeFieldType':
      return field.value.dateTimeMs ? formatDateTime(field.value.dateTimeMs, 'LLL') : '';
  }
}
