import type { ResultOf } from '#documents/operations.ts';

type ManualEntryResult = ResultOf<'BrixManualEntry'>;

export type ManualEntryUser = NonNullable<ManualEntryResult['currentUser']>;
export type ManualEntryAsset = NonNullable<ManualEntryResult['organization']>['assets'][number];
/** One field of an asset's form. */
export type ManualEntryConfig = ManualEntryAsset['assetManualEntryConfigs'][number];
/** The series that a field's values belong to. */
export type ManualEntryDataInput = NonNullable<ManualEntryConfig['dataInput']>;
/** What a point needs to say of its data input in order to be shown. */
export type ManualEntryDescribedDataInput = Omit<ManualEntryDataInput, 'lastPoint' | 'lastMapping'> & {
  readonly lastMapping: {
    readonly objectType: number;
    readonly mappingConfig: Pick<
      NonNullable<NonNullable<ManualEntryDataInput['lastMapping']>['mappingConfig']>,
      'validationConfig'
    > | null;
  } | null;
};
export type ManualEntrySubmission = ManualEntryAsset['assetManualEntrySubmissions'][number];
export type ManualEntryPoint = ManualEntrySubmission['points'][number];

/** By the backend's names. Fields of any other type are shown nowhere. */
export const ManualEntryFieldType = {
  text: 'Text',
  number: 'Number',
  boolean: 'Boolean',
  enum: 'Enum',
  /** A text: "January 2, 2021". */
  date: 'Date',
  /** Milliseconds after midnight on the clock. */
  time: 'Time',
} as const;

export type ManualEntryFieldValue = number | string | undefined;

/** What the operator entered for one data input. */
export interface ManualEntrySubmissionValue {
  readonly dataInputId: number;
  readonly doubleValue?: number | undefined;
  readonly stringValue?: string | undefined;
  readonly leaveBlank?: boolean | undefined;
  /** Undefined until the value has been checked. */
  readonly failedValidation?: boolean | undefined;
}

/** By data input id. */
export type ManualEntrySubmissionValues = Readonly<Record<number, ManualEntrySubmissionValue>>;

export interface ManualEntrySubmissionPayload {
  /** As the submission stands in the asset's history until the backend has it. */
  readonly points: readonly ManualEntryPoint[];
  readonly values: ManualEntrySubmissionValues;
  readonly createdAtMs: number;
  readonly assetUuid: string;
  readonly createdBy: ManualEntryUser;
  readonly orgId: number;
}

/** What the variables of a formula stand for. One without a value keeps the formula from having a result. */
export type FormulaScope = Readonly<Record<string, number | string | undefined>>;

interface DescribedField {
  readonly fieldName: string;
  /** One of `ManualEntryFieldType`, or something newer. */
  readonly fieldType: string;
  readonly fieldOptions: readonly string[] | undefined;
  /** Shows the data input's former value and asks for none. */
  readonly previousRef: boolean;
}

/** A field of the form that is being filled in. */
export interface ManualEntryEditableField extends DescribedField {
  readonly fieldValue: ManualEntryFieldValue;
  /** Whether the value is the operator's own. It is also where he has taken the value away. */
  readonly isEntered?: boolean;
  /** Whether the phone calculates the value. */
  readonly localCalculatedDataInput: boolean;
  readonly displayUnits: string;
  readonly dataInputId: number;
  readonly validationFormula: string | undefined;
  readonly variables: FormulaScope | undefined;
  readonly failedValidation: boolean;
  /** Whether the field's formula refers to itself, mostly through others. */
  readonly isCircular?: boolean;
}

/** A field to be read. */
export interface ManualEntryField extends DescribedField {
  /** The value as it is displayed, with its units. */
  readonly fieldValue: string;
}

interface Section<Field> {
  readonly sectionName: string;
  readonly sectionId: number;
  readonly fields: readonly Field[];
}

export type ManualEntryEditableSection = Section<ManualEntryEditableField>;
export type ManualEntrySection = Section<ManualEntryField>;
