/** From a working copy to what is sent, and to the copy that the list shows until the backend has it. */

import { deepEquals } from '#core/values/deep_equality.ts';
import { filledBarcodesOf, mapPicturesOfInput } from '#driver/documents/model/document_fields.ts';
import type {
  ConsolidatedField,
  CurrentDocument,
  FieldInputRecord,
  FieldTypeRecord,
  GraphqlDocument,
  NotesField,
} from '#driver/documents/model/document_types.ts';
import { DocumentState, emptyFieldInputs, emptyFieldTypes } from '#driver/documents/model/document_types.ts';

/**
 * Without the notes, the switch in `toInput` covers each remaining kind and needs no default.
 */
type TemplateField = Exclude<ConsolidatedField, NotesField>;

/** Hidden fields are among them, with whatever they hold. */
export function splitCurrentDocumentFields({ fields }: Pick<CurrentDocument, 'fields'>) {
  const templateFields = fields.filter((field) => field.type !== 'notesFieldType');
  const fieldInputs = templateFields.map((field): FieldInputRecord => ({ ...emptyFieldInputs, ...toInput(field) }));
  // Inputs and types come from the same filtered list, so index 2 in one belongs to index 2 in the
  // other; opening a stored document relies on that. `fieldInputs` keeps the upload state and file
  // of each picture for the app's own copy, while `fieldInputsQuery` is the form for the backend.
  return {
    fieldInputs,
    fieldInputsQuery: fieldInputs.map(toSentInput),
    fieldTypes: templateFields.map(({ type, details }): FieldTypeRecord => ({ ...emptyFieldTypes, [type]: details })),
    notes: fields.find((field) => field.type === 'notesFieldType')?.value.value ?? '',
  };
}

/**
 * Gives only the key of the field's own kind; the caller spreads it over `emptyFieldInputs`, which
 * leaves the others null. Inside an input, a missing number or time becomes 0 and a missing
 * signature `uuid` an empty string.
 */
function toInput(field: TemplateField): Partial<FieldInputRecord> {
  switch (field.type) {
    case 'stringFieldType':
      return { stringFieldInput: field.value };
    case 'optionSelectFieldType':
      return { optionSelectFieldInput: field.value };
    case 'numberFieldType':
      return { numberFieldInput: { value: field.value.value ?? 0 } };
    case 'dateTimeFieldType':
      return { dateTimeFieldInput: { dateTimeMs: field.value.dateTimeMs ?? 0 } };
    case 'mediaUploadFieldType':
      return { mediaUploadFieldInput: field.value };
    case 'scannedDocumentFieldType':
      return { scannedDocumentFieldInput: field.value };
    case 'barcodeFieldType':
      return { barcodeFieldInput: { barcodes: filledBarcodesOf(field) } };
    case 'signatureFieldType': {
      const { name, uuid, signedAtMs } = field.value;
      // Clearing the pad stamps the time too: only an accepted signature has been signed.
      return { signatureFieldInput: { name, uuid: uuid ?? '', signedAtMs: uuid ? (signedAtMs ?? 0) : 0 } };
    }
  }
}

/**
 * Rebuilds each picture from its `uuid` alone, so a property added to pictures later stays on the
 * phone unless it is named here.
 */
function toSentInput(input: FieldInputRecord): FieldInputRecord {
  return mapPicturesOfInput(input, ({ uuid }) => ({ uuid }));
}

export function generateGraphqlInputFromCurrentDocument(
  orgId: number,
  driverId: number,
  document: CurrentDocument,
  currentTimeMs: number,
) {
  const { fieldInputsQuery: fieldInputs, notes } = splitCurrentDocumentFields(document);
  // The default applies to a new document. A stored one must keep its own time, because that and
  // the driver's id name it in an update.
  const { dispatchJobId, driverCreatedAtMs = currentTimeMs } = document;
  const input = {
    dispatchJobId,
    driverCreatedAtMs,
    driverId,
    fieldInputs,
    notes,
    orgId,
    state: DocumentState.submitted,
  };
  // Only a new document says which template it comes from.
  return document.uuid
    ? { updateInputObject: input }
    : { createInputObject: { ...input, driverDocumentTemplateUuid: document.templateId } };
}

/**
 * Builds the copy in the shape of a stored document, so it can be opened again like one from the
 * backend. For a new document, pass the same `currentTimeMs` as for the input, or the two will
 * differ in `driverCreatedAtMs`.
 */
export function generateGraphqlOutputFromCurrentDocument(
  orgId: number,
  driverId: number,
  document: CurrentDocument,
  currentTimeMs: number,
  newUuid: string,
): GraphqlDocument {
  const { fieldInputs, fieldTypes, notes } = splitCurrentDocumentFields(document);
  return {
    uuid: document.uuid ?? newUuid,
    name: document.name,
    orgId,
    driverId,
    driverCreatedAtMs: document.driverCreatedAtMs ?? currentTimeMs,
    serverCreatedAtMs: document.serverCreatedAtMs ?? 0,
    serverUpdatedAtMs: document.serverUpdatedAtMs ?? 0,
    dispatchJobId: document.dispatchJobId,
    notes,
    state: DocumentState.submitted,
    template: { name: document.templateName, uuidString: document.templateId },
    fieldTypes,
    fieldInputs,
    conditionalFieldSections: document.conditionalFieldSections,
  };
}

/** How far a picture is on its way, and where its file lies, is nothing that the driver has said. */
export function sayTheSame(a: GraphqlDocument, b: GraphqlDocument): boolean {
  // Inputs are compared as they would be sent, so a picture that has gone from waiting to uploaded
  // makes no difference. Their order does.
  return (
    a.state === b.state &&
    a.notes === b.notes &&
    deepEquals(a.fieldInputs.map(toSentInput), b.fieldInputs.map(toSentInput))
  );
}

export function getLastUpdatedMs({ serverCreatedAtMs, serverUpdatedAtMs, driverCreatedAtMs }: GraphqlDocument): number {
  // Server times of 0 mean that the backend doesn't have the document yet. Created 100 and updated
  // 250 give 250; with 0 and 0 the driver's own time is used.
  return (serverCreatedAtMs && serverUpdatedAtMs) || driverCreatedAtMs;
}
