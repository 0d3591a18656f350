/** Documents that were begun and left without "Discard": for another one, by a co-driver's turn, a sign-out or a restart. */

import { formatDateTime } from '#core/time/date_time.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { markViewableFields } from '#driver/documents/model/conditional_sections.ts';
import { isCurrentDocument } from '#driver/documents/model/document_checks.ts';
import {
  chosenOptionOf,
  filledBarcodesOf,
  isPictureField,
  picturesOfField,
  resetField,
} from '#driver/documents/model/document_fields.ts';
import {
  generateCurrentDocumentFromGraphqlDocument,
  generateCurrentDocumentFromTemplate,
} from '#driver/documents/model/document_opening.ts';
import {
  generateGraphqlOutputFromCurrentDocument,
  sayTheSame,
  splitCurrentDocumentFields,
} from '#driver/documents/model/document_submissions.ts';
import type {
  ConsolidatedField,
  CurrentDocument,
  DocumentTemplate,
  FieldTypeFeaturesConfiguration,
  GraphqlDocument,
} from '#driver/documents/model/document_types.ts';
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

/** What a document is opened for: a stop or none, as a wizard's step or from the list. */
interface DocumentTask {
  readonly orgId: number | null | undefined;
  readonly dispatchJobId: number | null;
  readonly isWizard: boolean;
}

/** One that was begun at a stop can be finished from the list, once the stop's tasks are closed. */
export function mayFinishDraft(draft: CurrentDocument, { orgId, dispatchJobId, isWizard }: DocumentTask): boolean {
  // He may have changed firms. Drafts that older versions have stored don't tell.
  if (draft.uuid || (draft.orgId && draft.orgId !== orgId)) return false;
  return draft.dispatchJobId === dispatchJobId || (dispatchJobId === null && !isWizard);
}

export function isDraftOfTemplate(draft: CurrentDocument, { uuidString, name }: DocumentTemplate): boolean {
  return draft.templateId === uuidString || draft.templateName === name;
}

/** The template as it was when the document was begun. */
export function templateOfDraft(draft: CurrentDocument): DocumentTemplate {
  return {
    name: draft.templateName,
    uuidString: draft.templateId,
    fieldTypes: splitCurrentDocumentFields(draft).fieldTypes,
    conditionalFieldSections: draft.conditionalFieldSections,
  };
}

/**
 * What he had entered, in a document that is opened for the same task. The office may have changed the template since: each
 * value then goes to the field of its name, pictures to another field for pictures, a signature to the one in its place, and
 * what has no place any more is told in the notes.
 */
export function resumeDocument(fresh: CurrentDocument, draft: CurrentDocument): CurrentDocument {
  const formOf = ({ fields, conditionalFieldSections }: CurrentDocument) => [
    conditionalFieldSections,
    ...fields.map(({ type, details }) => [type, details]),
  ];
  if (deepEquals(formOf(fresh), formOf(draft))) return draft;
  // What it says already he has seen, and left or changed.
  const blank = fresh.fields.map(emptied);
  const left = draft.fields.filter(isFilledIn);
  const takeUp = (fields: readonly ConsolidatedField[], isPlaceOf: typeof isNamesake) =>
    fields.map((field) => {
      const at = isFilledIn(field) ? -1 : left.findIndex((one) => isPlaceOf(field, one));
      return at < 0 ? field : withValueOf(field, ...left.splice(at, 1));
    });
  // Several may have one name, say "Remark" for each part of the load: they keep their order.
  const inOrder = takeUp(
    blank,
    (field, former) => isNamesake(field, former) && rankIn(blank, field) === rankIn(draft.fields, former),
  );
  const named = takeUp(inOrder, isNamesake);
  // Whoever has signed may be gone: his hand stays where only the name of its field has changed.
  const isInPlace = (field: ConsolidatedField, former: ConsolidatedField) =>
    field.type === 'signatureFieldType' && named.indexOf(field) === draft.fields.indexOf(former);
  const carried = takeUp(
    named,
    (field, former) => kindOf(field) === kindOf(former) && (isPictureField(field) || isInPlace(field, former)),
  );
  const texts = left.flatMap((field) => {
    const text = describeValue(field);
    return text ? `${field.details.label}: ${text}` : [];
  });
  const lastPictures = carried.findLast(isPictureField);
  const fields = carried.map((field): ConsolidatedField => {
    if (field.type === 'notesFieldType')
      return { ...field, value: { value: [field.value.value, ...texts].filter(Boolean).join('; ') } };
    if (field !== lastPictures) return field;
    return { ...field, value: { values: [field, ...left].flatMap(picturesOfField) } };
  });
  return {
    ...fresh,
    ...(draft.orgId && { orgId: draft.orgId }),
    dispatchJobId: draft.dispatchJobId,
    fields: markViewableFields(fields, fresh.conditionalFieldSections),
  };
}

function emptied(field: ConsolidatedField): ConsolidatedField {
  return field.type === 'notesFieldType' ? { ...field, value: { value: '' } } : resetField(field);
}

/** A photo may as well be a scanned page. */
function kindOf(field: ConsolidatedField): string {
  return isPictureField(field) ? 'pictures' : field.type;
}

/** Its place among those of its name. */
function rankIn(fields: readonly ConsolidatedField[], field: ConsolidatedField): number {
  return fields
    .filter((one) => kindOf(one) === kindOf(field) && one.details.label === field.details.label)
    .indexOf(field);
}

/** The document in the form that the office gives it by now. `stored` is what it has of it, unless it is a new one. */
export function withFormOfToday(
  document: CurrentDocument,
  stored: GraphqlDocument | undefined,
  templates: readonly DocumentTemplate[] | undefined,
  features: FieldTypeFeaturesConfiguration,
): CurrentDocument {
  const template = document.uuid ? undefined : templates?.find(({ uuidString }) => uuidString === document.templateId);
  try {
    const fresh = template
      ? generateCurrentDocumentFromTemplate(template, features)
      : stored && generateCurrentDocumentFromGraphqlDocument(stored.uuid, [stored], features);
    return fresh ? resumeDocument(fresh, document) : document;
  } catch {
    // This version can't show a field that is new. What he has filled in goes as it is.
    return document;
  }
}

/** A choice that is offered no longer has no place there. */
function isNamesake(field: ConsolidatedField, former: ConsolidatedField): boolean {
  if (kindOf(field) !== kindOf(former) || field.details.label !== former.details.label) return false;
  if (field.type !== 'optionSelectFieldType' || former.type !== 'optionSelectFieldType') return true;
  return field.value.optionValues.some(({ value }) => value === chosenOptionOf(former));
}

function describeValue(field: ConsolidatedField): string | undefined {
  if (field.type === 'stringFieldType') return field.value.value;
  if (field.type === 'numberFieldType') return field.unreadableText ?? String(field.value.value);
  if (field.type === 'optionSelectFieldType') return chosenOptionOf(field);
  // What was sent without a time says 0.
  if (field.type === 'dateTimeFieldType')
    return field.value.dateTimeMs ? formatDateTime(field.value.dateTimeMs, 'L LT') : undefined;
  if (field.type === 'signatureFieldType') return field.value.name;
  if (field.type !== 'barcodeFieldType') return undefined;
  return filledBarcodesOf(field)
    .map(({ barcodeValue }) => barcodeValue)
    .join(', ');
}

function withValueOf(field: ConsolidatedField, former?: ConsolidatedField): ConsolidatedField {
  if (field.type === 'optionSelectFieldType' && former?.type === 'optionSelectFieldType') {
    const chosen = chosenOptionOf(former);
    const optionValues = field.value.optionValues.map(({ value }) => ({ value, selected: value === chosen }));
    return { ...field, value: { optionValues } };
  }
  if (isPictureField(field) && former && isPictureField(former)) return { ...field, value: former.value };
  return former ? ({ ...former, details: field.details } as ConsolidatedField) : field;
}
