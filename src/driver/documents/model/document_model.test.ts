/*
 * Checks the way of a form from template or stored document to working copy and on to what is
 * sent, together with the rules for conditional sections, required fields and typed numbers. The
 * tests on a working copy build it with `documentOf` from the shared sample fields, alter the
 * field in question and compare the outcome. Those on opening start from a mock template or a mock
 * stored document instead. Number reading is tested by itself, on plain text.
 */
import { expect, test } from 'vitest';
import {
  generateViewableDriverDocumentInputFieldIndexes,
  resetTriggerFieldConditionalSectionFields,
  validRequiredFields,
} from '#driver/documents/model/conditional_sections.ts';
import { isCurrentDocument, isGraphqlDocument } from '#driver/documents/model/document_checks.ts';
import { resetField } from '#driver/documents/model/document_fields.ts';
import {
  generateCurrentDocumentFromGraphqlDocument,
  generateCurrentDocumentFromTemplate,
} from '#driver/documents/model/document_opening.ts';
import { splitCurrentDocumentFields } from '#driver/documents/model/document_submissions.ts';
import type {
  ConditionalFieldSection,
  ConsolidatedField,
  CurrentDocument,
  GraphqlDocument,
} from '#driver/documents/model/document_types.ts';
import { emptyFieldInputs, emptyFieldTypes } from '#driver/documents/model/document_types.ts';
import {
  makeMockDocument,
  makeMockDocumentTemplate,
  mockCurrentDocument,
  mockDocumentFields,
} from '#driver/documents/model/sample_documents.ts';
import { readNumberField } from '#driver/documents/model/typed_numbers.ts';

const { string, number, dateTime, optionSelect, signature, barcode, mediaUpload, notes } = mockDocumentFields;
const allFeatures = { ScannedDocument: true, Barcode: true };
/**
 * The trigger is field 0, so a document that uses this needs its choice in first place. Both ends
 * count: `section(1, 1)` covers one field. The sample choice holds 'Damaged', so the default value
 * gives a section that shows and 'Good' one that is hidden.
 */
const section = (first: number, last: number, triggeringFieldValue = 'Damaged'): ConditionalFieldSection => ({
  triggeringFieldIndex: 0,
  triggeringFieldValue,
  conditionalFieldIndexFirst: first,
  conditionalFieldIndexLast: last,
});
/**
 * The notes go last, as in a real working copy, so the section indexes count the given fields from
 * 0 and are not shifted.
 */
const documentOf = (
  fields: readonly ConsolidatedField[],
  conditionalFieldSections: readonly ConditionalFieldSection[] = [],
) => ({
  ...mockCurrentDocument,
  fields: [...fields, notes],
  conditionalFieldSections,
});
const required = <F extends ConsolidatedField>(field: F): F => ({
  ...field,
  details: { ...field.details, isARequiredField: true },
});

// Both sections hang on field 0 and are emptied, whichever value they wait for. The number at
// index 2 lies in neither and keeps its value, as do the choice itself and the notes.
test('a changed choice empties its own sections, a signature with its drawing, and nothing between them', () => {
  const signed = { ...signature, signatureBase64: 'data:image/png;base64,AA', imageNeedsUpload: true, error: true };
  const document = documentOf([optionSelect, string, number, signed], [section(1, 1, 'Good'), section(3, 3)]);
  // `toEqual` takes an undefined key for a missing one, so the upload and error marks of the
  // signature may be gone or undefined, but not still true.
  expect(resetTriggerFieldConditionalSectionFields(document, 0).fields).toEqual([
    optionSelect,
    { ...string, value: { value: '' } },
    number,
    { ...signature, value: { name: '', uuid: null, signedAtMs: null }, signatureBase64: '' },
    notes,
  ]);
});

// Field 2 lies in both sections. The first waits for 'Good' and hides it, though the second would
// show it; field 3 is only in the second and shows, and field 4 is in none.
test('of overlapping sections the first decides what shows', () => {
  const sections = [section(1, 2, 'Good'), section(2, 3)];
  expect(
    generateViewableDriverDocumentInputFieldIndexes([optionSelect, string, string, string, string], sections),
  ).toEqual([0, 3, 4]);
});

// The first two rows differ only in the value that the section waits for: a hidden field doesn't
// hold the document back. A number of 0 is an answer, while a time of 0 is what gets sent for no
// time at all, so it counts as empty.
test.each<[string, CurrentDocument, boolean]>([
  ['an empty field of a hidden section', documentOf([optionSelect, resetField(string)], [section(1, 1, 'Good')]), true],
  ['an empty field of a shown section', documentOf([optionSelect, resetField(string)], [section(1, 1)]), false],
  ['the number 0', documentOf([required({ ...number, value: { value: 0 } })]), true],
  ['the time 0', documentOf([required({ ...dateTime, value: { dateTimeMs: 0 } })]), false],
  [
    'a barcode without text',
    documentOf([required({ ...barcode, value: { barcodes: [{ barcodeValue: '', barcodeType: 'QR_CODE' }] } })]),
    false,
  ],
  [
    'a signature that was not accepted',
    documentOf([{ ...signature, value: { ...signature.value, uuid: null } }]),
    false,
  ],
])('required: %s', (_, document, isValid) => expect(validRequiredFields(document)).toBe(isValid));

test('what is sent has no files, no nulls, and no time for a signature that was only visited', () => {
  // The time without a `uuid` is the state of a signature pad that was used but not accepted.
  const visited = { ...signature, value: { name: 'Pat', uuid: null, signedAtMs: 5 } };
  const document = documentOf([mediaUpload, resetField(number), resetField(dateTime), visited]);
  // Four records for five fields, since the notes travel apart from the inputs. The picture keeps
  // nothing but its `uuid`.
  expect(splitCurrentDocumentFields(document).fieldInputsQuery).toEqual([
    {
      ...emptyFieldInputs,
      mediaUploadFieldInput: { values: [{ uuid: mediaUpload.value.values[0].uuid }] },
    },
    { ...emptyFieldInputs, numberFieldInput: { value: 0 } },
    { ...emptyFieldInputs, dateTimeFieldInput: { dateTimeMs: 0 } },
    { ...emptyFieldInputs, signatureFieldInput: { name: 'Pat', uuid: '', signedAtMs: 0 } },
  ]);
});

test('a stored document opens with its values, also after the disk, and with missing inputs empty', () => {
  const stored = makeMockDocument();
  const open = (document: GraphqlDocument) =>
    generateCurrentDocumentFromGraphqlDocument(stored.uuid, [document], allFeatures);
  expect(open(stored).fields).toEqual(mockCurrentDocument.fields);
  // JSON drops keys that are undefined, so the check has to accept a working copy without them.
  expect([isGraphqlDocument(stored), isCurrentDocument(JSON.parse(JSON.stringify(open(stored))))]).toEqual([
    true,
    true,
  ]);
  // With no inputs at all, the lookup by index gives undefined for each type, and the field opens
  // empty instead of failing.
  expect(open({ ...stored, fieldInputs: [] }).fields[0]?.value).toEqual({ value: '' });
});

// Barcodes are switched off in both rows. The second fails for another reason: its one type record
// has no key set.
test.each([
  ['a kind that is switched off', makeMockDocumentTemplate(), 'documents-phrase-unsupportedFieldType'],
  [
    'a kind that the app does not know',
    makeMockDocumentTemplate({ fieldTypes: [emptyFieldTypes] }),
    'documents-phrase-incompatibleFieldType',
  ],
])('a template with %s says so', (_, template, key) =>
  expect(() => generateCurrentDocumentFromTemplate(template, { ...allFeatures, Barcode: false })).toThrow(key),
);

// Null means nothing entered yet, undefined means text that can't be taken, and `toBe` keeps the
// two apart. Zeros at the end don't use up places: '1.500' passes with 2, '1.25' fails with 1.
// With a point before the decimals, '1,234' is grouped and gives 1234, but '12,5' gives 12.5. Null
// places set no limit here.
test.each<[string, string, number | null, number | null | undefined]>([
  ['405,50', '.', 2, 405.5],
  ['12,5', '.', 1, 12.5],
  ['1.25', '.', 1, undefined],
  ['1.500', '.', 2, 1.5],
  ['3.', '.', 0, 3],
  ['0.0000001', '.', 6, undefined],
  ['0.0000001', '.', null, 1e-7],
  ['1,234', '.', 3, 1234],
  ['1,859', ',', 3, 1.859],
  ['1.859', ',', 3, 1.859],
  ['1.859', ',', 2, undefined],
  ['1.234,5', ',', 1, 1234.5],
  ['2,5,', '.', 2, undefined],
  ['', '.', 0, null],
  ['-,', '.', 0, null],
  ['1e3', '.', 2, undefined],
])('"%s" with "%s" before the decimals and %s places reads as %s', (typed, decimalSeparator, places, value) =>
  expect(readNumberField(typed, decimalSeparator, places)).toBe(value),
);
