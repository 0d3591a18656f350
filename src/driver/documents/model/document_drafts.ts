/** Documents that were begun and left without "Discard": for another one, by a co-driver's turn, a sign-out or a restart. */

import { deepEquals } from '#core/values/deep_equality.ts';
import { markViewableFields } from '#driver/documents/model/conditional_sections.ts';
import { isCurrentDocument } from '#driver/documents/model/document_checks.ts';
import { hasUnreadableText, isPictureField, picturesOfField } from '#driver/documents/model/document_fields.ts';
import {
  generateCurrentDocumentFromGraphqlDocument,
  generateCurrentDocumentFromTemplate,
} from '#driver/documents/model/document_opening.ts';
import { splitCurrentDocumentFields } from '#driver/documents/model/document_submissions.ts';
import type {
  ConsolidatedField,
  CurrentDocument,
  DocumentMediaValue,
  DocumentTemplate,
  FieldTypeFeaturesConfiguration,
  GraphqlDocument,
} from '#driver/documents/model/document_types.ts';
import { isFilledIn, placeFields } from '#driver/documents/model/field_places.ts';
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

/** Whether the driver has entered anything, or changed what he had sent before. */
export function isDocumentBegun({ fields, fieldsAsOpened }: CurrentDocument): boolean {
  return fieldsAsOpened ? !haveSameEntries(fields, fieldsAsOpened) : fields.some(isFilledIn);
}

function haveSameEntries(fields: readonly ConsolidatedField[], others: readonly ConsolidatedField[]): boolean {
  return deepEquals(entriesOf(fields), entriesOf(others));
}

/** As they would be sent: an empty number is 0 then, and where the file of a photo lies is nothing that he has entered. */
function entriesOf(fields: readonly ConsolidatedField[]) {
  const { fieldInputsQuery, notes } = splitCurrentDocumentFields({ fields });
  return [fieldInputsQuery, notes, fields.filter(hasUnreadableText)];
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
 * What he had entered, in a document that is opened for the same task. In one that was sent before that is what he has
 * changed: the rest may have been corrected since, from his other phone.
 */
export function resumeDocument(
  fresh: CurrentDocument,
  draft: CurrentDocument,
  editedAtMs = Number.POSITIVE_INFINITY,
): CurrentDocument {
  const formOf = ({ fields, conditionalFieldSections }: CurrentDocument) => [
    conditionalFieldSections,
    ...fields.map(({ type, details }) => [type, details]),
  ];
  const { fieldsAsOpened } = draft;
  const isCorrected = fieldsAsOpened !== undefined && !haveSameEntries(fresh.fields, fieldsAsOpened);
  if (!isCorrected && deepEquals(formOf(fresh), formOf(draft))) return draft;
  const { fields: entered, additions } = placeFields(fresh, draft.fields);
  const former = fieldsAsOpened && placeFields(fresh, fieldsAsOpened).fields;
  const isLater = editedAtMs > (fresh.serverUpdatedAtMs ?? 0);
  const edited = former
    ? entered.map((field, index) => withEdit(fresh.fields[index], field, former[index], isLater))
    : entered;
  // The notes are the last.
  const fields = edited.toSpliced(-1, 0, ...additions);
  return {
    ...fresh,
    ...(draft.orgId && { orgId: draft.orgId }),
    dispatchJobId: draft.dispatchJobId,
    fields: markViewableFields(fields, fresh.conditionalFieldSections),
  };
}

/** Where both have changed the same field the later one wins, but each photo is added or taken away for itself. */
function withEdit(
  latest: ConsolidatedField | undefined,
  edited: ConsolidatedField,
  former: ConsolidatedField | undefined,
  isLater: boolean,
): ConsolidatedField {
  // Where they say the same, the edited one knows the files.
  if (!latest || !former || haveSameEntries([edited], [latest])) return edited;
  if (!isPictureField(edited) || !isPictureField(latest)) {
    const isEdited = !haveSameEntries([edited], [former]);
    return isEdited && (isLater || haveSameEntries([latest], [former])) ? edited : latest;
  }
  const own = edited.value.values;
  const findIn = (pictures: readonly DocumentMediaValue[], { uuid }: DocumentMediaValue) =>
    pictures.find((picture) => picture.uuid === uuid);
  const isOld = (picture: DocumentMediaValue) => findIn(picturesOfField(former), picture) !== undefined;
  const isLatest = (picture: DocumentMediaValue) => findIn(latest.value.values, picture) !== undefined;
  const kept = latest.value.values.flatMap((picture) => findIn(own, picture) ?? (isOld(picture) ? [] : picture));
  return { ...edited, value: { values: [...kept, ...own.filter((one) => !isLatest(one) && !isOld(one))] } };
}

/** Whatever this version can show he has filled in already. */
const allFeatures: FieldTypeFeaturesConfiguration = { ScannedDocument: true, Barcode: true };

interface FormsOfToday {
  readonly templates?: readonly DocumentTemplate[] | undefined;
  readonly features?: FieldTypeFeaturesConfiguration;
  /** When he has submitted it, if that was before. */
  readonly editedAtMs?: number;
}

/** The document in the form that the office gives it by now. `stored` is what it has of it, unless it is a new one. */
export function withFormOfToday(
  document: CurrentDocument,
  stored: GraphqlDocument | undefined,
  { templates, features = allFeatures, editedAtMs }: FormsOfToday = {},
): CurrentDocument {
  const template = document.uuid ? undefined : templates?.find(({ uuidString }) => uuidString === document.templateId);
  try {
    const fresh = template
      ? generateCurrentDocumentFromTemplate(template, features)
      : stored && generateCurrentDocumentFromGraphqlDocument(stored.uuid, [stored], features);
    return fresh ? resumeDocument(fresh, document, editedAtMs) : document;
  } catch {
    // This version can't show a field that is new. What he has filled in goes as it is.
    return document;
  }
}
