import type {
  FormulaScope,
  ManualEntryEditableField,
  ManualEntryFieldValue,
} from '#industrial/manual_entry/manual_entry_types.ts';

export interface ManualEntryFieldRowProps extends ManualEntryEditableField {
  readonly onChange: (value: ManualEntryFieldValue) => void;
  /** Asks for the value to be checked. */
  readonly onValidate: (variables: FormulaScope, validationFormula: string, value: number) => void;
}
