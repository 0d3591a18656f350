/** From a template or a stored document to a working copy. Both raise where this app can't show it. */

import { markViewableFields } from '#driver/documents/model/conditional_sections.ts';
import {
  createNotesField,
  generateConsolidatedField,
  picturesOfField,
} from '#driver/documents/model/document_fields.ts';
import type {
  CurrentDocument,
  DocumentTemplate,
  FieldTypeFeaturesConfiguration,
  GraphqlDocument,
} from '#driver/documents/model/document_types.ts';

/**
 * The result has no `uuid` and no `driverCreatedAtMs`, which is how sending knows it for a new
 * document and stamps it with the current time.
 */
export function generateCurrentDocumentFromTemplate(
  template: DocumentTemplate,
  features: FieldTypeFeaturesConfiguration,
): CurrentDocument {
  const { conditionalFieldSections } = template;
  // One field that can't be shown raises, so the form never opens in part.
  const fields = template.fieldTypes.map((types) => generateConsolidatedField(types, features));
  // Sections refer to fields by index, so the notes must come behind those of the template.
  return {
    fields: markViewableFields([...fields, createNotesField()], conditionalFieldSections),
    templateId: template.uuidString,
    templateName: template.name,
    dispatchJobId: null,
    initialMediaUuids: [],
    conditionalFieldSections,
    name: null,
  };
}

export function generateCurrentDocumentFromGraphqlDocument(
  uuid: string,
  documents: readonly GraphqlDocument[],
  features: FieldTypeFeaturesConfiguration,
): CurrentDocument {
  const document = documents.find((stored) => stored.uuid === uuid);
  if (!document) throw new Error(`No document exists with a uuid of ${uuid}`);
  // What remains in `facts`, the `uuid` among it, passes unchanged into the working copy and later
  // makes sending an update.
  const { fieldTypes, fieldInputs, template, ...facts } = document;
  if (!template) throw new Error(`Document with UUID of ${uuid} has no template`);
  // Types and inputs belong together by index; a type without an input gets undefined and opens
  // empty.
  const ofForm = fieldTypes.map((types, index) => generateConsolidatedField(types, features, fieldInputs[index]));
  const fields = markViewableFields([...ofForm, createNotesField(facts.notes)], facts.conditionalFieldSections);
  return {
    ...facts,
    fields,
    templateId: template.uuidString,
    templateName: template.name,
    initialMediaUuids: fields.flatMap(picturesOfField).map((picture) => picture.uuid),
  };
}
