/** Whether an entered value keeps the limits that the customer has set. */
import { validateManualEntryFormula } from '#industrial/manual_entry/formulas.ts';
import type {
  FormulaScope,
  ManualEntryEditableField,
  ManualEntryFieldValue,
} from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';

interface LimitedValue {
  readonly fieldValue: ManualEntryFieldValue;
  readonly validationFormula: string;
  readonly variables: FormulaScope;
}

/** Only a formula that says no makes a value fail; one that has no answer lets it pass. Nothing where a value is missing. */
export function judgeValue({ fieldValue, validationFormula, variables }: LimitedValue): boolean | undefined {
  if (fieldValue === undefined || fieldValue === '' || Object.values(variables).includes(undefined)) return undefined;
  return validateManualEntryFormula(validationFormula, { ...variables, x: fieldValue }) !== false;
}

/** The same by the limits in force; nothing for a field that has none, or that can't be corrected. */
export function judgeField(field: ManualEntryEditableField): boolean | undefined {
  const { fieldType, previousRef, localCalculatedDataInput, validationFormula, variables } = field;
  // A calculated field shows no refusal: "Confirm" would do nothing, and not say why.
  const isEntered = !previousRef && !localCalculatedDataInput;
  const hasLimits = fieldType === ManualEntryFieldType.number && isEntered && validationFormula && variables;
  return hasLimits ? judgeValue({ ...field, validationFormula, variables }) : undefined;
}

/**
 * What a verdict holds for: the limits, and a value that nobody has entered. An entered one keeps its verdict while it is
 * being corrected, until it is checked again.
 */
export function describeJudged({
  fieldValue,
  validationFormula,
  variables,
  isEntered,
}: Pick<ManualEntryEditableField, 'fieldValue' | 'validationFormula' | 'variables' | 'isEntered'>): string {
  return JSON.stringify([validationFormula, variables, isEntered ? null : fieldValue]);
}
