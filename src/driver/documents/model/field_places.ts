/** What stands in the fields of one form, in those of another. The office changes templates while drivers fill them in. */

import { formatDateTime } from '#core/time/date_time.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { markViewableFields } from '#driver/documents/model/conditional_sections.ts';
import {
  chosenOptionOf,
  createPicturesAddition,
  createSignatureAddition,
  filledBarcodesOf,
  isPictureField,
  picturesOfField,
  resetField,
} from '#driver/documents/model/document_fields.ts';
import type { ConsolidatedField, CurrentDocument } from '#driver/documents/model/document_types.ts';

export function isFilledIn(field: ConsolidatedField): boolean {
  if (field.type === 'notesFieldType') return field.value.value !== '';
  if (field.type === 'numberFieldType' && field.unreadableText) return true;
  return !deepEquals(resetField(field).value, field.value);
}

interface PlacedFields {
  /** Those of the form, one by one. */
  readonly fields: readonly ConsolidatedField[];
  /** Pictures and signatures that have no place in it. They stay with the document, behind its fields. */
  readonly additions: readonly ConsolidatedField[];
}

/**
 * Each value goes to the field of its name, pictures to another field for pictures, a signature to the one in its place, and
 * what can be told in words to the notes.
 */
export function placeFields(
  { fields: form, conditionalFieldSections }: CurrentDocument,
  filled: readonly ConsolidatedField[],
): PlacedFields {
  const blank = form.map(emptied);
  const left = filled.filter(isFilledIn);
  const takeUp = (fields: readonly ConsolidatedField[], isPlaceOf: typeof isNamesake) =>
    fields.map((field) => {
      const at = isFilledIn(field) ? -1 : left.findIndex((one) => isPlaceOf(field, one));
      return at < 0 ? field : withValueOf(field, ...left.splice(at, 1));
    });
  // Several may have one name, say "Remark" for each part of the load: they keep their order.
  const inOrder = takeUp(
    blank,
    (field, former) => isNamesake(field, former) && rankIn(blank, field) === rankIn(filled, former),
  );
  const named = markViewableFields(takeUp(inOrder, isNamesake), conditionalFieldSections);
  // Whoever has signed may be gone: his hand stays where only the name of its field has changed.
  const isInPlace = (field: ConsolidatedField, former: ConsolidatedField) =>
    field.type === 'signatureFieldType' &&
    (field.details.labelId !== undefined || named.indexOf(field) === filled.indexOf(former));
  // Where a choice hides a field, nobody would see what has come into it.
  const carried = takeUp(
    named,
    (field, former) =>
      field.driverCanViewField &&
      kindOf(field) === kindOf(former) &&
      (isPictureField(field) || isInPlace(field, former)),
  );
  const lastPictures = carried.filter(isPictureField).findLast(({ driverCanViewField }) => driverCanViewField);
  const pictures = left.flatMap(picturesOfField);
  const signatures = left.filter((field) => field.type === 'signatureFieldType').filter(({ value }) => value.uuid);
  const texts = left.flatMap((field) => {
    const text = signatures.some((one) => one === field) ? undefined : describeValue(field);
    return text ? `${field.details.label}: ${text}` : [];
  });
  const fields = carried.map((field): ConsolidatedField => {
    if (field.type === 'notesFieldType')
      return { ...field, value: { value: [field.value.value, ...texts].filter(Boolean).join('; ') } };
    if (field !== lastPictures) return field;
    return { ...lastPictures, value: { values: [...lastPictures.value.values, ...pictures] } };
  });
  return {
    fields,
    additions: [
      ...(!lastPictures && pictures.length > 0 ? [createPicturesAddition(pictures)] : []),
      ...signatures.map((field) => withValueOf(createSignatureAddition(field.value), field)),
    ],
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
