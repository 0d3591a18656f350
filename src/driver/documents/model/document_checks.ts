/** Checks of documents that come from the backend or the disk: all that the selectors and editors rely on. */

import { ownEntry } from '#core/values/own_keys.ts';
import type {
  CurrentDocument,
  DocumentFieldType,
  DocumentsQueryResult,
  DocumentTemplate,
  GraphqlDocument,
} from '#driver/documents/model/document_types.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isFiniteNumber, isRecord, isText, restoreList } from '#frame/persistence/restored_values.ts';

type Check = (value: unknown) => boolean;

/**
 * Keys without a check are ignored, so additional data doesn't make a value fail. A missing key
 * reaches its check as undefined and passes if that check is optional.
 */
const shaped =
  (checks: Readonly<Record<string, Check>>): Check =>
  (value) =>
    isRecord(value) && Object.entries(checks).every(([key, isSound]) => isSound(value[key]));
/**
 * An empty array passes; a missing or null one doesn't, unless the check is wrapped in optional.
 */
const listOf =
  (isEntry: Check): Check =>
  (value) =>
    Array.isArray(value) && value.every(isEntry);
/**
 * The loose comparison covers null and undefined alike, but an empty string or 0 still goes to the
 * inner check.
 */
const optional =
  (isSound: Check): Check =>
  (value) =>
    value == null || isSound(value);

const isDetails = shaped({ label: isText, optionLabels: optional(listOf(shaped({ label: isText }))) });
const isTextValue = shaped({ value: isText });
const isPictures = shaped({ values: listOf(shaped({ uuid: isText, uri: optional(isText) })) });

/**
 * Typed as a record over DocumentFieldType, so a new type won't compile until it has a check here.
 * A number may be null but not missing: isValidNumberFieldInput compares with null alone and would
 * take undefined for an entry.
 */
const valueChecks: Readonly<Record<DocumentFieldType, Check>> = {
  stringFieldType: isTextValue,
  dateTimeFieldType: shaped({ dateTimeMs: optional(isFiniteNumber) }),
  mediaUploadFieldType: isPictures,
  numberFieldType: shaped({ value: (value) => value === null || isFiniteNumber(value) }),
  optionSelectFieldType: shaped({ optionValues: listOf(isTextValue) }),
  signatureFieldType: shaped({ name: isText, uuid: optional(isText) }),
  notesFieldType: isTextValue,
  scannedDocumentFieldType: isPictures,
  barcodeFieldType: shaped({ barcodes: listOf(shaped({ barcodeValue: isText })) }),
};

/**
 * Derives the keys of an input from those of the types: stringFieldType becomes stringFieldInput.
 * Each is optional, as an input needn't fill more than the slot of its own type.
 */
const isInput = shaped(
  Object.fromEntries(
    Object.entries(valueChecks).map(([type, isSound]) => [type.replace(/Type$/, 'Input'), optional(isSound)]),
  ),
);
const isSections = listOf(shaped({ triggeringFieldIndex: isFiniteNumber }));
/**
 * Shared by templates and sent documents, which both describe their fields this way. Entries of a
 * field's type record may be null, for the types that it doesn't have.
 */
const layoutChecks = {
  fieldTypes: listOf((types) => isRecord(types) && Object.values(types).every(optional(isDetails))),
  conditionalFieldSections: isSections,
};

/**
 * The type of the field picks the check for its value. An unknown type finds no check, the
 * optional call gives undefined, and Boolean turns that into a rejection.
 */
const isField: Check = (field) =>
  isRecord(field) && isDetails(field.details) && Boolean(ownEntry(valueChecks, String(field.type))?.(field.value));

export function isDocumentTemplate(value: unknown): value is DocumentTemplate {
  return shaped({ ...layoutChecks, name: isText, uuidString: isText })(value);
}

/**
 * The creation time is required, while the name and the template may be absent. Inputs are checked
 * one by one, but not matched against fieldTypes here.
 */
export function isGraphqlDocument(value: unknown): value is GraphqlDocument {
  return shaped({
    ...layoutChecks,
    uuid: isText,
    name: optional(isText),
    driverCreatedAtMs: isFiniteNumber,
    template: optional(shaped({ name: isText })),
    fieldInputs: listOf(isInput),
  })(value);
}

/**
 * A working copy holds type, details and value together in each field, so it is checked with
 * isField and not with the layout checks above.
 */
export function isCurrentDocument(value: unknown): value is CurrentDocument {
  return shaped({
    fields: listOf(isField),
    templateId: isText,
    templateName: isText,
    name: optional(isText),
    initialMediaUuids: listOf(isText),
    conditionalFieldSections: isSections,
  })(value);
}

/** The backend's answer has the shape of the stored slice. One bad document costs only itself. */
export function readDocumentsQueryResult({ driver, organization }: StoredRecord): DocumentsQueryResult {
  return {
    driver: isRecord(driver) ? { driverDocuments: restoreList(driver.driverDocuments, isGraphqlDocument) } : null,
    organization: isRecord(organization)
      ? { driverDocumentTemplates: restoreList(organization.driverDocumentTemplates, isDocumentTemplate) }
      : null,
  };
}
