/** Documents that were begun and left without "Discard": for another one, by a co-driver's turn, a sign-out or a restart. */

import { deepEquals } from '#core/values/deep_equality.ts';
import { markViewableFields } from '#driver/documents/model/conditional_sections.ts';
import { isCurrentDocument } from '#driver/documents/model/document_checks.ts';
import { resetField } from '#driver/documents/model/document_fields.ts';
import { generateGraphqlOutputFromCurrentDocument, sayTheSame } from '#driver/documents/model/document_submissions.ts';
import type { ConsolidatedField, CurrentDocument, GraphqlDocument } from '#driver/documents/model/document_types.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

export interface DocumentDraft {
  readonly driverId: number | null;
  readonly document: CurrentDocument;
}

export function isDocumentDraft(value: unknown): value is DocumentDraft {
  return (
    isRecord(value) && (value.driverId === null || isFiniteNumber(value.driverId)) && isCurrentDocument(value.document)
  );
}

function isFilledIn(field: ConsolidatedField): boolean {
  if (field.type === 'notesFieldType') return field.value.value !== '';
  if (field.type === 'numberFieldType' && field.unreadableText) return true;
  return !deepEquals(resetField(field).value, field.value);
}

/** Whether the driver has entered anything; `stored` is the document as it was sent before, or as the office asks for it. */
export function isDocumentBegun(document: CurrentDocument, stored: GraphqlDocument | undefined): boolean {
  if (!stored?.fieldInputs.length) return document.fields.some(isFilledIn);
  const edited = generateGraphqlOutputFromCurrentDocument(stored.orgId, stored.driverId, document, 0, stored.uuid);
  return !sayTheSame({ ...edited, state: stored.state }, stored);
}

/**
 * What he had entered, in a document that is opened for the same task. The office may have changed the template since: each
 * value then goes to the field of its name, and a text that has none any more to the notes.
 */
export function resumeDocument(fresh: CurrentDocument, draft: CurrentDocument): CurrentDocument {
  const detailsOf = ({ fields }: CurrentDocument) => fields.map(({ type, details }) => [type, details]);
  if (fresh.uuid || deepEquals(detailsOf(fresh), detailsOf(draft))) return draft;
  const left = draft.fields.filter(isFilledIn);
  const carried = fresh.fields.map((field) => {
    const at = left.findIndex(({ type, details }) => type === field.type && details.label === field.details.label);
    return at < 0 ? field : withValueOf(field, ...left.splice(at, 1));
  });
  const texts = left.flatMap(({ type, details, value }) =>
    type === 'stringFieldType' || type === 'numberFieldType' ? `${details.label}: ${value.value}` : [],
  );
  const fields = carried.map((field) =>
    field.type === 'notesFieldType'
      ? { ...field, value: { value: [field.value.value, ...texts].filter(Boolean).join('; ') } }
      : field,
  );
  return {
    ...fresh,
    dispatchJobId: draft.dispatchJobId,
    fields: markViewableFields(fields, fresh.conditionalFieldSections),
  };
}

function withValueOf(field: ConsolidatedField, former?: ConsolidatedField): ConsolidatedField {
  if (field.type === 'optionSelectFieldType' && former?.type === 'optionSelectFieldType') {
    const chosen = former.value.optionValues.find(({ selected }) => selected)?.value;
    const optionValues = field.value.optionValues.map(({ value }) => ({ value, selected: value === chosen }));
    return { ...field, value: { optionValues } };
  }
  return former ? ({ ...former, details: field.details } as ConsolidatedField) : field;
}
