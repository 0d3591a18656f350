/** Forms that an organization defines and a driver fills in: as the backend sends them, and as the app edits one. */

/** Each but the notes is also the key of its kind in a `FieldTypeRecord`. */
export const DocumentFieldType = {
  StringFieldType: 'stringFieldType',
  DateTimeFieldType: 'dateTimeFieldType',
  MediaUploadFieldType: 'mediaUploadFieldType',
  NumberFieldType: 'numberFieldType',
  OptionSelectFieldType: 'optionSelectFieldType',
  SignatureFieldType: 'signatureFieldType',
  NotesFieldType: 'notesFieldType',
  ScannedDocumentFieldType: 'scannedDocumentFieldType',
  BarcodeFieldType: 'barcodeFieldType',
} as const;
export type DocumentFieldType = (typeof DocumentFieldType)[keyof typeof DocumentFieldType];

export const DocumentState = { submitted: 0, required: 1 } as const;
export type DocumentState = (typeof DocumentState)[keyof typeof DocumentState];

/** The kinds of field that need a feature flag. */
export const FieldTypeFeatures = { ScannedDocument: 'ScannedDocument', Barcode: 'Barcode' } as const;
export type FieldTypeFeaturesConfiguration = Readonly<Record<keyof typeof FieldTypeFeatures, boolean>>;

/** The two steps of a signature field. */
export const SignatureSubField = { name: 0, signature: 1 } as const;

/** In the place of the symbology, once the driver has changed a barcode's text. */
export const manualBarcodeType = 'manual entry';

export interface FieldDetails {
  readonly label: string;
  readonly isARequiredField: boolean;
}

interface DetailsByKind {
  readonly stringFieldType: FieldDetails;
  readonly dateTimeFieldType: FieldDetails;
  readonly mediaUploadFieldType: FieldDetails;
  readonly numberFieldType: FieldDetails & { readonly numDecimalPlaces?: number | null };
  readonly optionSelectFieldType: FieldDetails & { readonly optionLabels: readonly { readonly label: string }[] };
  readonly signatureFieldType: FieldDetails & { readonly legalText: string };
  readonly scannedDocumentFieldType: FieldDetails;
  readonly barcodeFieldType: FieldDetails;
}

/** One key is set. None: a kind that is newer than this app. */
export type FieldTypeRecord = { readonly [K in keyof DetailsByKind]: DetailsByKind[K] | null };

export const emptyFieldTypes: FieldTypeRecord = Object.freeze({
  stringFieldType: null,
  dateTimeFieldType: null,
  mediaUploadFieldType: null,
  numberFieldType: null,
  optionSelectFieldType: null,
  signatureFieldType: null,
  scannedDocumentFieldType: null,
  barcodeFieldType: null,
});

/** A photo or a scanned page. */
export interface DocumentMediaValue {
  /** Also that of its media record. */
  readonly uuid: string;
  /** A `DriverMediaUploadState`; null until the picture is handed to an upload engine. */
  readonly state?: number | null;
  /** Its file on this phone. Never sent. */
  readonly uri?: string;
  readonly removed?: boolean;
}

export interface DocumentBarcode {
  readonly barcodeValue: string;
  readonly barcodeType: string;
}

interface InputsByKind {
  readonly stringFieldInput: { readonly value: string };
  readonly dateTimeFieldInput: { readonly dateTimeMs: number | null };
  readonly mediaUploadFieldInput: { readonly values: readonly DocumentMediaValue[] };
  readonly numberFieldInput: { readonly value: number | null };
  readonly optionSelectFieldInput: {
    readonly optionValues: readonly { readonly value: string; readonly selected: boolean }[];
  };
  /** `uuid` names the picture of an accepted signature; `signedAtMs` is the time of its last stroke. */
  readonly signatureFieldInput: {
    readonly name: string;
    readonly uuid: string | null;
    readonly signedAtMs: number | null;
  };
  readonly scannedDocumentFieldInput: { readonly values: readonly DocumentMediaValue[] };
  readonly barcodeFieldInput: { readonly barcodes: readonly DocumentBarcode[] };
}

/** One key is set. */
export type FieldInputRecord = { readonly [K in keyof InputsByKind]: InputsByKind[K] | null };

export const emptyFieldInputs: FieldInputRecord = Object.freeze({
  stringFieldInput: null,
  dateTimeFieldInput: null,
  mediaUploadFieldInput: null,
  numberFieldInput: null,
  optionSelectFieldInput: null,
  signatureFieldInput: null,
  scannedDocumentFieldInput: null,
  barcodeFieldInput: null,
});

/** Fields, from the first to the last index, that show only while a choice has this value. */
export interface ConditionalFieldSection {
  readonly triggeringFieldIndex: number;
  readonly triggeringFieldValue: string;
  readonly conditionalFieldIndexFirst: number;
  readonly conditionalFieldIndexLast: number;
}

export interface DocumentTemplate {
  readonly name: string;
  readonly uuidString: string;
  readonly fieldTypes: readonly FieldTypeRecord[];
  readonly conditionalFieldSections: readonly ConditionalFieldSection[];
}

interface StoredDocumentFacts {
  readonly uuid: string;
  readonly orgId: number;
  readonly driverId: number;
  /** With the driver's id it names the document in an update. */
  readonly driverCreatedAtMs: number;
  /** Both are 0 on the app's own copy of a document that the backend doesn't have yet. */
  readonly serverCreatedAtMs: number;
  readonly serverUpdatedAtMs: number;
  readonly notes: string;
  readonly state: DocumentState;
}

export interface GraphqlDocument extends StoredDocumentFacts {
  readonly name: string | null;
  readonly dispatchJobId: number | null;
  readonly template: Pick<DocumentTemplate, 'name' | 'uuidString'> | null;
  readonly fieldTypes: readonly FieldTypeRecord[];
  /** By the index of their type. */
  readonly fieldInputs: readonly FieldInputRecord[];
  readonly conditionalFieldSections: readonly ConditionalFieldSection[];
}

export interface DocumentsQueryResult {
  readonly driver: { readonly driverDocuments: readonly GraphqlDocument[] } | null;
  readonly organization: { readonly driverDocumentTemplates: readonly DocumentTemplate[] } | null;
}

interface Field<Type extends DocumentFieldType, Input extends keyof InputsByKind> {
  readonly type: Type;
  readonly details: Type extends keyof DetailsByKind ? DetailsByKind[Type] : FieldDetails;
  readonly value: InputsByKind[Input];
  readonly driverCanViewField: boolean;
}

export type StringField = Field<'stringFieldType', 'stringFieldInput'>;
export type DateTimeField = Field<'dateTimeFieldType', 'dateTimeFieldInput'>;
export type MediaUploadField = Field<'mediaUploadFieldType', 'mediaUploadFieldInput'>;
export interface NumberField extends Field<'numberFieldType', 'numberFieldInput'> {
  /**
   * What the driver has typed, where it is no number that the field takes. The document waits until it is put right.
   */
  readonly unreadableText?: string | undefined;
}
export type OptionSelectField = Field<'optionSelectFieldType', 'optionSelectFieldInput'>;
export type ScannedDocumentField = Field<'scannedDocumentFieldType', 'scannedDocumentFieldInput'>;
export type BarcodeField = Field<'barcodeFieldType', 'barcodeFieldInput'>;
export type NotesField = Field<'notesFieldType', 'stringFieldInput'>;
export type PictureField = MediaUploadField | ScannedDocumentField;

export interface SignatureField extends Field<'signatureFieldType', 'signatureFieldInput'> {
  /** What is shown: the data URL of the drawing, or the file of a stored signature. Empty without either. */
  readonly signatureBase64: string;
  readonly imageNeedsUpload?: boolean;
  /** The stored picture could not be fetched. */
  readonly error?: boolean;
}

export type ConsolidatedField =
  | StringField
  | DateTimeField
  | PictureField
  | NumberField
  | OptionSelectField
  | SignatureField
  | BarcodeField
  | NotesField;

/** The working copy. Without a `uuid` it is a new document. */
export interface CurrentDocument extends Partial<StoredDocumentFacts> {
  /** Those of the template, then the notes. */
  readonly fields: readonly ConsolidatedField[];
  readonly templateId: string;
  readonly templateName: string;
  readonly dispatchJobId: number | null;
  /** The photos and pages that it had when it was opened. */
  readonly initialMediaUuids: readonly string[];
  readonly conditionalFieldSections: readonly ConditionalFieldSection[];
  readonly name: string | null;
}
