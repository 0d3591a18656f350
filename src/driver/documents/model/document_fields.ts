/** One field of a working copy: how it is made, emptied and found complete. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type {
  BarcodeField,
  ConsolidatedField,
  DateTimeField,
  DocumentBarcode,
  DocumentFieldType,
  DocumentMediaValue,
  FieldInputRecord,
  FieldTypeFeaturesConfiguration,
  FieldTypeRecord,
  MediaUploadField,
  NotesField,
  NumberField,
  OptionSelectField,
  PictureField,
  ScannedDocumentField,
  SignatureField,
  StringField,
} from '#driver/documents/model/document_types.ts';
import { emptyFieldInputs } from '#driver/documents/model/document_types.ts';

/** A document that this app can't open, for a reason that the driver is told. */
export class UnopenableDocumentError extends Error {
  /**
   * Holds a translation key, not a finished text. The same key is also passed on as the error's
   * message.
   */
  readonly errorMessageTranslationKey: string;

  constructor(errorMessageTranslationKey: string) {
    super(errorMessageTranslationKey);
    this.errorMessageTranslationKey = errorMessageTranslationKey;
  }
}

/**
 * Stands for "not signed" both in a new field and after a reset, so the two look the same.
 */
const emptySignature = { name: '', uuid: null, signedAtMs: null };

/**
 * Turns a field's type record into a working field of one type. The checks run in order and the
 * first type that is set wins. The input is read from the slot of that same type; if it is
 * missing, an empty value takes its place. Throws UnopenableDocumentError if the field can't be
 * shown.
 */
export function generateConsolidatedField(
  types: FieldTypeRecord,
  features: FieldTypeFeaturesConfiguration,
  input: FieldInputRecord = emptyFieldInputs,
): ConsolidatedField {
  // Fields start out hidden, and markViewableFields decides later which of them are shown. The
  // type parameters keep type, details and value tied together in the result.
  const make = <Type extends DocumentFieldType, Details, Value>(type: Type, details: Details, value: Value) => ({
    type,
    details,
    value,
    driverCanViewField: false,
  });
  if (types.stringFieldType)
    return make('stringFieldType', types.stringFieldType, input.stringFieldInput ?? { value: '' });
  if (types.dateTimeFieldType)
    return make('dateTimeFieldType', types.dateTimeFieldType, input.dateTimeFieldInput ?? { dateTimeMs: null });
  if (types.mediaUploadFieldType)
    return make('mediaUploadFieldType', types.mediaUploadFieldType, input.mediaUploadFieldInput ?? { values: [] });
  if (types.scannedDocumentFieldType) {
    // Runs before the input is looked at, so with the feature off even a field that has pictures
    // already can't be opened.
    assertSupported(features.ScannedDocument);
    return make(
      'scannedDocumentFieldType',
      types.scannedDocumentFieldType,
      input.scannedDocumentFieldInput ?? { values: [] },
    );
  }
  if (types.numberFieldType)
    return make('numberFieldType', types.numberFieldType, input.numberFieldInput ?? { value: null });
  if (types.optionSelectFieldType) {
    // The label doubles as the value of the option. That value is what chosenOptionOf returns and
    // what a section compares with its triggeringFieldValue.
    const optionValues = types.optionSelectFieldType.optionLabels.map(({ label }) => ({
      value: label,
      selected: false,
    }));
    // A saved input replaces the whole list of options; it is not merged with the labels of the
    // type.
    return make('optionSelectFieldType', types.optionSelectFieldType, input.optionSelectFieldInput ?? { optionValues });
  }
  if (types.barcodeFieldType) {
    assertSupported(features.Barcode);
    return make('barcodeFieldType', types.barcodeFieldType, input.barcodeFieldInput ?? { barcodes: [] });
  }
  if (types.signatureFieldType) {
    // Without a signing time the saved signature is dropped as a whole, so a name or uuid on its
    // own doesn't survive as half a signature.
    const value = input.signatureFieldInput?.signedAtMs ? input.signatureFieldInput : emptySignature;
    // The drawing starts out blank even when a saved signature is taken over, because it is not
    // read from the input.
    return { ...make('signatureFieldType', types.signatureFieldType, value), signatureBase64: '' };
  }
  // Reached when none of the types above is set, for instance when the field has a type that this
  // code doesn't handle.
  throw new UnopenableDocumentError('documents-phrase-incompatibleFieldType');
}

function assertSupported(isSwitchedOn: boolean): void {
  if (!isSwitchedOn) throw new UnopenableDocumentError('documents-phrase-unsupportedFieldType');
}

/**
 * Null and undefined both become an empty text. Unlike the other fields, the notes are visible
 * from the start and never required.
 */
export function createNotesField(notes?: string | null): NotesField {
  return {
    type: 'notesFieldType',
    details: { label: 'Notes', isARequiredField: false },
    value: { value: notes ?? '' },
    driverCanViewField: true,
  };
}

/**
 * Returns a copy without the entry; label, requirement and visibility stay as they are. The switch
 * names each type, so one that is added without a case fails to compile under strict checks.
 */
export function resetField(field: ConsolidatedField): ConsolidatedField {
  switch (field.type) {
    case 'stringFieldType':
      return { ...field, value: { value: '' } };
    case 'numberFieldType':
      // The unreadable text has to go as well. Otherwise hasUnreadableText would stay true, and
      // validRequiredFields would hold back an optional field that was just emptied.
      return { ...field, value: { value: null }, unreadableText: undefined };
    case 'optionSelectFieldType':
      // The options themselves are kept and merely deselected, so the driver can choose again.
      return {
        ...field,
        value: { optionValues: field.value.optionValues.map(({ value }) => ({ value, selected: false })) },
      };
    case 'dateTimeFieldType':
      return { ...field, value: { dateTimeMs: null } };
    case 'mediaUploadFieldType':
    case 'scannedDocumentFieldType':
      return { ...field, value: { values: [] } };
    case 'signatureFieldType': {
      // With the drawing left in place the next signer would accept another's hand.
      const { type, details, driverCanViewField } = field;
      // Built from the properties to keep instead of a spread, so anything else that the field
      // carried is dropped too.
      return { type, details, driverCanViewField, value: emptySignature, signatureBase64: '' };
    }
    case 'barcodeFieldType':
      return { ...field, value: { barcodes: [] } };
    // Notes are handed back unchanged, as the same object.
    case 'notesFieldType':
      return field;
  }
}

export function hasUnreadableText(field: ConsolidatedField): boolean {
  return field.type === 'numberFieldType' && Boolean(field.unreadableText);
}

export function isPictureField(field: ConsolidatedField): field is PictureField {
  return field.type === 'mediaUploadFieldType' || field.type === 'scannedDocumentFieldType';
}

/**
 * Fields of other types give a shared empty array, so callers can loop over the result without
 * checking the type first.
 */
export function picturesOfField(field: ConsolidatedField): readonly DocumentMediaValue[] {
  return isPictureField(field) ? field.value.values : EMPTY_ARRAY;
}

/**
 * The media upload slot wins if both are set, even when its list is empty, because the fallback
 * applies to null and undefined alone.
 */
export function picturesOfInput(input: FieldInputRecord): readonly DocumentMediaValue[] {
  return (input.mediaUploadFieldInput ?? input.scannedDocumentFieldInput)?.values ?? EMPTY_ARRAY;
}

/**
 * Uses the same precedence as picturesOfInput, so the changed pictures go back into the slot they
 * came from. The input is not modified, and one without a picture slot is returned as it is.
 */
export function mapPicturesOfInput(
  input: FieldInputRecord,
  change: (picture: DocumentMediaValue) => DocumentMediaValue,
): FieldInputRecord {
  const values = picturesOfInput(input).map(change);
  if (input.mediaUploadFieldInput) return { ...input, mediaUploadFieldInput: { values } };
  return input.scannedDocumentFieldInput ? { ...input, scannedDocumentFieldInput: { values } } : input;
}

/**
 * Returns the first selected option, or undefined if there is none. It doesn't check that just one
 * is selected; isValidOptionSelectFieldInput does that.
 */
export function chosenOptionOf({ value }: OptionSelectField): string | undefined {
  return value.optionValues.find(({ selected }) => selected)?.value;
}

/** An entry whose text was deleted stays in the editor, and counts nowhere else. */
export function filledBarcodesOf({ value }: BarcodeField): readonly DocumentBarcode[] {
  return value.barcodes.filter(({ barcodeValue }) => barcodeValue);
}

export const isValidDateTimeFieldInput = ({ value }: DateTimeField) => Boolean(value.dateTimeMs);
/**
 * Compares with the empty text without trimming, so a single space counts as filled in.
 */
export const isValidStringFieldInput = ({ value }: StringField) => value.value !== '';
export const isValidMediaFieldInput = ({ value }: MediaUploadField) => value.values.length > 0;
export const isValidScannedDocumentFieldInput = ({ value }: ScannedDocumentField) => value.values.length > 0;
/**
 * Compares with null and not by truthiness, so that 0 is a valid entry.
 */
export const isValidNumberFieldInput = ({ value }: NumberField) => value.value !== null;
/**
 * Exactly one option must be selected: none fails, and so do two.
 */
export const isValidOptionSelectFieldInput = ({ value }: OptionSelectField) =>
  value.optionValues.filter(({ selected }) => selected).length === 1;
/**
 * A signature needs its time, the name and the uuid together; the drawing in signatureBase64 plays
 * no part here.
 */
export const isValidSignatureFieldInput = ({ value }: SignatureField) =>
  Boolean(value.signedAtMs && value.name && value.uuid);

/** Whether it would do as a required field. */
export function isValidFieldInput(field: ConsolidatedField): boolean {
  // Doesn't look at isARequiredField, so an empty optional field gives false here.
  // validRequiredFields decides whether that matters.
  switch (field.type) {
    case 'dateTimeFieldType':
      return isValidDateTimeFieldInput(field);
    case 'stringFieldType':
      return isValidStringFieldInput(field);
    case 'mediaUploadFieldType':
      return isValidMediaFieldInput(field);
    case 'numberFieldType':
      return isValidNumberFieldInput(field);
    case 'optionSelectFieldType':
      return isValidOptionSelectFieldInput(field);
    case 'signatureFieldType':
      return isValidSignatureFieldInput(field);
    case 'scannedDocumentFieldType':
      return isValidScannedDocumentFieldInput(field);
    case 'barcodeFieldType':
      // Entries with deleted text don't count: a list with one empty barcode has length 1 but is
      // still incomplete.
      return filledBarcodesOf(field).length > 0;
    case 'notesFieldType':
      return true;
  }
}
