import { expect, test } from 'vitest';
import { formatDateTime } from '#core/time/date_time.ts';
import {
  generateViewableDriverDocumentInputFieldIndexes,
  resetTriggerFieldConditionalSectionFields,
  validRequiredFields,
} from '#driver/documents/model/conditional_sections.ts';
import { isCurrentDocument, isGraphqlDocument } from '#driver/documents/model/document_checks.ts';
import { resumeDocument } from '#driver/documents/model/document_drafts.ts';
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

const { string, number, dateTime, optionSelect, signature, barcode, mediaUpload, scannedDocument, notes } =
  mockDocumentFields;
const allFeatures = { ScannedDocument: true, Barcode: true };
const section = (first: number, last: number, triggeringFieldValue = 'Damaged'): ConditionalFieldSection => ({
  triggeringFieldIndex: 0,
  triggeringFieldValue,
  conditionalFieldIndexFirst: first,
  conditionalFieldIndexLast: last,
});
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

test('a changed choice empties its own sections, a signature with its drawing, and nothing between them', () => {
  const signed = { ...signature, signatureBase64: 'data:image/png;base64,AA', imageNeedsUpload: true, error: true };
  const document = documentOf([optionSelect, string, number, signed], [section(1, 1, 'Good'), section(3, 3)]);
  expect(resetTriggerFieldConditionalSectionFields(document, 0).fields).toEqual([
    optionSelect,
    { ...string, value: { value: '' } },
    number,
    { ...signature, value: { name: '', uuid: null, signedAtMs: null }, signatureBase64: '' },
    notes,
  ]);
});

test('of overlapping sections the first decides what shows', () => {
  const sections = [section(1, 2, 'Good'), section(2, 3)];
  expect(
    generateViewableDriverDocumentInputFieldIndexes([optionSelect, string, string, string, string], sections),
  ).toEqual([0, 3, 4]);
});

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
  const visited = { ...signature, value: { name: 'Pat', uuid: null, signedAtMs: 5 } };
  const document = documentOf([mediaUpload, resetField(number), resetField(dateTime), visited]);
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

test('where the office has changed the template, photos go to the field that is left for them, a signature stays in its place, and the rest goes to the notes', () => {
  const renamed = { ...mediaUpload, details: { ...mediaUpload.details, label: 'Pictures' } };
  const resigned = { ...signature, details: { ...signature.details, label: 'Receiver' } };
  const unlike = { ...optionSelect, value: { optionValues: [{ value: 'Fine', selected: false }] } };
  const unreadable = { ...resetField(number), unreadableText: '12,5,' } as ConsolidatedField;
  const fresh = documentOf([resetField(renamed), unlike, resetField(resigned)]);
  const draft = documentOf([string, unreadable, signature, mediaUpload, optionSelect, barcode, dateTime]);
  expect(
    resumeDocument({ ...fresh, fields: [...fresh.fields.slice(0, -1), { ...notes, value: { value: '' } }] }, draft)
      .fields,
  ).toEqual([
    renamed,
    unlike,
    resigned,
    {
      ...notes,
      value: {
        value: `Dock 4; Order number: PO-20418; Weight in tons: 12,5,; Condition: Damaged; Seals: A12; Delivered at: ${formatDateTime(dateTime.value.dateTimeMs, 'L LT')}`,
      },
    },
  ]);
});

test('a field that the template shows in another case by now is shown in that', () => {
  const former = documentOf([optionSelect, { ...string, driverCanViewField: false }], [section(1, 1, 'Good')]);
  const fresh = documentOf(former.fields.slice(0, -1).map(resetField), [section(1, 1)]);
  expect(resumeDocument(fresh, former).fields[1]).toEqual({ ...string, driverCanViewField: true });
});

test.each<[string, string, string, number, string]>([
  ['what only he has changed is his', 'Dock 9', 'Dock 4', 1, 'Dock 9'],
  ['what only another phone has changed is from there', 'Dock 4', 'Dock 5', 3, 'Dock 5'],
  ['of two changes the later one wins', 'Dock 9', 'Dock 5', 3, 'Dock 9'],
  ['also where the earlier one arrives last', 'Dock 9', 'Dock 5', 1, 'Dock 5'],
])('an edit of a sent document: %s', (_, edited, latest, editedAtMs, outcome) => {
  const withNotes = (value: string) => documentOf([string]).fields.with(-1, { ...notes, value: { value } });
  const document = documentOf([string]);
  const draft = { ...document, fields: withNotes(edited), fieldsAsOpened: withNotes('Dock 4') };
  const fresh = { ...document, fields: withNotes(latest), serverUpdatedAtMs: 2 };
  expect(resumeDocument(fresh, draft, editedAtMs).fields).toEqual(withNotes(outcome));
});

test('photos and a signature for which the template has no field that shows stay behind its fields', () => {
  const fresh = documentOf([optionSelect, resetField(scannedDocument)], [section(1, 1, 'Good')]);
  const resumed = resumeDocument(fresh, documentOf([mediaUpload, signature, optionSelect])).fields;
  expect(resumed.map(({ value, driverCanViewField }) => [value, driverCanViewField])).toEqual([
    [optionSelect.value, true],
    [{ values: [] }, false],
    [mediaUpload.value, true],
    [signature.value, true],
    [notes.value, true],
  ]);
});

test.each<[string, readonly ConsolidatedField[], readonly ConsolidatedField[], readonly object[]]>([
  [
    'of two fields with one name each keeps its own value',
    [resetField(string), { ...string, value: { value: 'Dock 9' } }],
    [number, string, string],
    [{ value: null }, { value: '' }, { value: 'Dock 9' }],
  ],
  [
    'the one that is left takes what was in either',
    [resetField(string), string],
    [number, string],
    [{ value: null }, string.value],
  ],
  ['photos are as well scanned pages', [mediaUpload], [scannedDocument], [mediaUpload.value]],
  [
    'where the office has joined two fields for photos, all are in the one',
    [mediaUpload, string, scannedDocument],
    [mediaUpload],
    [{ values: [...mediaUpload.value.values, ...scannedDocument.value.values] }],
  ],
])('another template: %s', (_, former, today, values) => {
  const fresh = documentOf(today.map(resetField));
  const resumed = resumeDocument(fresh, documentOf(former)).fields;
  expect(resumed.slice(0, -1).map(({ value }) => value)).toEqual(values);
  expect(resumed.map(({ type, details }) => [type, details])).toEqual(
    fresh.fields.map(({ type, details }) => [type, details]),
  );
});

test('a stored document opens with its values, also after the disk, and with missing inputs empty', () => {
  const stored = makeMockDocument();
  const open = (document: GraphqlDocument) =>
    generateCurrentDocumentFromGraphqlDocument(stored.uuid, [document], allFeatures);
  expect(open(stored).fields).toEqual(mockCurrentDocument.fields);
  expect([isGraphqlDocument(stored), isCurrentDocument(JSON.parse(JSON.stringify(open(stored))))]).toEqual([
    true,
    true,
  ]);
  expect(open({ ...stored, fieldInputs: [] }).fields[0]?.value).toEqual({ value: '' });
});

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

test.each<[string, string, number | null, number | null | undefined]>([
  ['405,50', ',', 2, 405.5],
  ['12,5', ',', 1, 12.5],
  ['1.25', ',', 1, undefined],
  ['1.500', ',', 2, 1.5],
  ['3.', ',', 0, 3],
  ['0.0000001', ',', 6, undefined],
  ['0.0000001', ',', null, 1e-7],
  ['1.234', '.', 0, 1234],
  ['2,5,', ',', 2, undefined],
  ['', ',', 0, null],
  ['-,', ',', 0, null],
  ['1e3', ',', 2, undefined],
])('"%s" with "%s" between thousands and %s places reads as %s', (typed, groupSeparator, places, value) =>
  expect(readNumberField(typed, groupSeparator, places)).toBe(value),
);
