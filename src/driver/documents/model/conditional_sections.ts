/** Fields that depend on a choice. Sections may overlap: the first that contains a field decides about it. */

import {
  chosenOptionOf,
  hasUnreadableText,
  isValidFieldInput,
  resetField,
} from '#driver/documents/model/document_fields.ts';
import type {
  ConditionalFieldSection,
  ConsolidatedField,
  CurrentDocument,
} from '#driver/documents/model/document_types.ts';

type Sections = readonly ConditionalFieldSection[];

/**
 * Both bounds are inclusive. With sections 2–4 and 4–6, field 4 belongs to whichever stands first
 * in the list, so the order of the sections matters. Undefined means that the field depends on no
 * choice.
 */
export function findSectionOf(sections: Sections, index: number): ConditionalFieldSection | undefined {
  return sections.find(
    (section) => section.conditionalFieldIndexFirst <= index && index <= section.conditionalFieldIndexLast,
  );
}

export function isTriggerField(sections: Sections, index: number): boolean {
  return sections.some(({ triggeringFieldIndex }) => triggeringFieldIndex === index);
}

/**
 * A field outside all sections counts as chosen. Otherwise the trigger must be an option select
 * field: another type, or an index past the end of the fields, throws with the message of the
 * caller.
 */
function isChosen(
  fields: readonly ConsolidatedField[],
  sections: Sections,
  index: number,
  wrongTrigger: string,
): boolean {
  const section = findSectionOf(sections, index);
  if (!section) return true;
  const trigger = fields[section.triggeringFieldIndex];
  if (trigger?.type !== 'optionSelectFieldType') throw new Error(wrongTrigger);
  // With nothing selected the option is undefined, which doesn't match a configured value, so the
  // section stays closed.
  return chosenOptionOf(trigger) === section.triggeringFieldValue;
}

/**
 * A trigger is kept even if it lies inside a closed section. The check for triggers comes first,
 * so isChosen doesn't run for them.
 */
export function generateViewableDriverDocumentInputFieldIndexes(
  fields: readonly ConsolidatedField[],
  sections: Sections,
): readonly number[] {
  const wrongTrigger = 'Multiple choice type fields are the only conditional configurable trigger fields.';
  return [...fields.keys()].filter(
    (index) => isTriggerField(sections, index) || isChosen(fields, sections, index, wrongTrigger),
  );
}

/** The notes show whatever a section says that reaches past the template's fields. */
export function markViewableFields(
  fields: readonly ConsolidatedField[],
  sections: Sections,
): readonly ConsolidatedField[] {
  // The notes are taken out before the indexes are worked out. The results fit the full list as
  // long as the notes come last, since removing an earlier field would shift those after it.
  const viewable = generateViewableDriverDocumentInputFieldIndexes(
    fields.filter(({ type }) => type !== 'notesFieldType'),
    sections,
  );
  return fields.map((field, index) => ({
    ...field,
    driverCanViewField: field.type === 'notesFieldType' || viewable.includes(index),
  }));
}

/**
 * An optional field passes at once, unless it is a number with unreadable text: that one must be
 * valid like a required field. Fields of a closed section are excused, as the driver can't fill
 * them in.
 */
export function validRequiredFields({ fields, conditionalFieldSections }: CurrentDocument): boolean {
  const wrongTrigger = 'Triggering field must be an option select field for required field validation';
  return fields.every(
    (field, index) =>
      (!field.details.isARequiredField && !hasUnreadableText(field)) ||
      !isChosen(fields, conditionalFieldSections, index, wrongTrigger) ||
      isValidFieldInput(field),
  );
}

export function resetDocumentFieldsToDefaultValues(
  document: CurrentDocument,
  first: number,
  last: number,
): CurrentDocument {
  // A range that doesn't fit leaves the document untouched and is not cut to size. With 5 fields,
  // the range 3–5 changes nothing, because the last valid index is 4.
  if (first < 0 || first > last || last >= document.fields.length) return document;
  return {
    ...document,
    fields: document.fields.map((field, index) => (first <= index && index <= last ? resetField(field) : field)),
  };
}

/** Empties every section of this choice, the one that now shows too, and nothing between them. */
export function resetTriggerFieldConditionalSectionFields(document: CurrentDocument, index: number): CurrentDocument {
  if (document.fields[index]?.type !== 'optionSelectFieldType') return document;
  // Each step works on the result of the one before, so sections 2–3 and 6–7 of one choice are
  // both emptied while 4 and 5 keep their values. Without matching sections the same document
  // object comes back.
  return document.conditionalFieldSections
    .filter(({ triggeringFieldIndex }) => triggeringFieldIndex === index)
    .reduce(
      (reset, section) =>
        resetDocumentFieldsToDefaultValues(
          reset,
          section.conditionalFieldIndexFirst,
          section.conditionalFieldIndexLast,
        ),
      document,
    );
}

/** The steps that the driver is told of: a section belongs to the step before it. */
export function getTotalDriverDocumentFields({ fields, conditionalFieldSections: sections }: CurrentDocument): number {
  // With six fields and a section 2–3 triggered by field 1, the fields 0, 1, 4 and 5 count, which
  // gives 4. A trigger inside a section still counts as a step of its own. The answers given don't
  // affect the total.
  return fields.filter((_, index) => isTriggerField(sections, index) || !findSectionOf(sections, index)).length;
}
