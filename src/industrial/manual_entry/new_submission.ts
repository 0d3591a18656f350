/** The submission that an operator is filling in: what its form shows, and what is sent of it. */
import { ObjectTypes } from '#industrial/industrial_platform_constants.ts';
import { evaluateManualEntryFormula } from '#industrial/manual_entry/formulas.ts';
import type { ManualEntrySectionLayout } from '#industrial/manual_entry/manual_entry_fields.ts';
import { describeField, holdsText, validationConfigOf } from '#industrial/manual_entry/manual_entry_fields.ts';
import type {
  FormulaScope,
  ManualEntryDataInput,
  ManualEntryEditableField,
  ManualEntryEditableSection,
  ManualEntryFieldValue,
  ManualEntryPoint,
  ManualEntrySubmissionValue,
  ManualEntrySubmissionValues,
} from '#industrial/manual_entry/manual_entry_types.ts';

/** Of a calculated value. Beyond them stands the noise of binary fractions: 392.1 - 357.2 is 34.900000000000034. */
const SIGNIFICANT_DIGITS = 12;

/** By id. */
export type ManualEntryDataInputs = Readonly<Record<number, ManualEntryDataInput>>;

export function makeEditableSections(
  layouts: readonly ManualEntrySectionLayout[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
): readonly ManualEntryEditableSection[] {
  return layouts.map(({ sectionName, sectionId, dataInputs: ids }) => ({
    sectionName,
    sectionId,
    fields: ids.flatMap((id) => {
      const dataInput = dataInputs[id];
      return dataInput ? [makeEditableField(id, dataInput, values)] : [];
    }),
  }));
}

function makeEditableField(
  dataInputId: number,
  dataInput: ManualEntryDataInput,
  values: ManualEntrySubmissionValues,
): ManualEntryEditableField {
  const field = describeField(dataInput);
  const localCalculatedDataInput = isCalculated(dataInput);
  const value = localCalculatedDataInput ? undefined : values[dataInputId];
  return {
    ...field,
    dataInputId,
    displayUnits: dataInput.displayUnits,
    localCalculatedDataInput,
    validationFormula: validationConfigOf(dataInput)?.validationFormula || undefined,
    variables: readVariables(dataInput),
    failedValidation: value?.failedValidation === true,
    isEntered: value !== undefined,
    fieldValue: localCalculatedDataInput
      ? calculate(dataInput, values)
      : value
        ? enteredValueOf(value)
        : storedValueOf(dataInput, field.fieldType),
  };
}

function isCalculated({ lastMapping }: ManualEntryDataInput): boolean {
  return lastMapping?.objectType === ObjectTypes.otMachineInput;
}

export function enteredValueOf(value: ManualEntrySubmissionValue): ManualEntryFieldValue {
  return value.leaveBlank ? undefined : (value.doubleValue ?? value.stringValue);
}

function storedValueOf({ lastPoint }: ManualEntryDataInput, fieldType: string): ManualEntryFieldValue {
  const [latest] = lastPoint;
  if (!latest) return undefined;
  return holdsText(fieldType) ? (latest.protoValue?.manualEntryStringValue ?? '') : (latest.doubleValue ?? 0);
}

/** The stored values that a formula's variables stand for; nothing for a data input without any formula. */
function readVariables({ lastMapping }: ManualEntryDataInput): FormulaScope | undefined {
  const variables = lastMapping?.mappingConfig?.variables;
  return variables && Object.fromEntries(variables.map(({ variable, dataInput }) => [variable, latestOf(dataInput)]));
}

type VariableDataInput = Pick<ManualEntryDataInput, 'id' | 'dataInputFormat' | 'lastPoint'>;

function latestOf(dataInput: VariableDataInput | null): ManualEntryFieldValue {
  const latest = dataInput?.lastPoint[0];
  if (!latest) return undefined;
  switch (dataInput.dataInputFormat) {
    case 'Number':
      return latest.doubleValue ?? undefined;
    case 'String':
      return latest.protoValue?.manualEntryStringValue ?? '';
    default:
      return undefined;
  }
}

/** With what the operator has entered so far in place of the stored values. */
function calculate({ lastMapping }: ManualEntryDataInput, values: ManualEntrySubmissionValues): number | string {
  const { formula, variables = [] } = lastMapping?.mappingConfig ?? {};
  const scope = variables.map(({ variable, dataInput }) => {
    const entered = dataInput ? values[dataInput.id] : undefined;
    return [variable, entered ? enteredValueOf(entered) : latestOf(dataInput)];
  });
  const result = evaluateManualEntryFormula(formula ?? '', Object.fromEntries(scope));
  if (typeof result === 'boolean') return Number(result);
  if (typeof result === 'string') return result;
  return typeof result === 'number' && Number.isFinite(result) ? Number(result.toPrecision(SIGNIFICANT_DIGITS)) : '';
}

/**
 * What is sent: the entered values, the stored ones of the other fields that ask for a value, and the calculated ones.
 * Fields that only show a former value are left out. So are values that were entered for another asset's form.
 */
export function makeValuesToSend(
  sections: readonly ManualEntryEditableSection[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
): ManualEntrySubmissionValues {
  const toSend: Record<number, ManualEntrySubmissionValue> = {};
  for (const { dataInputId: id, localCalculatedDataInput, fieldValue } of sections.flatMap(({ fields }) => fields)) {
    const dataInput = dataInputs[id];
    const value = localCalculatedDataInput ? makeCalculatedValue(id, fieldValue) : values[id];
    if (value) toSend[id] = value;
    else if (dataInput && !localCalculatedDataInput && asksForValue(dataInput))
      toSend[id] = makeStoredValue(id, dataInput);
  }
  return toSend;
}

function asksForValue(dataInput: ManualEntryDataInput): boolean {
  const config = validationConfigOf(dataInput);
  return config !== undefined && !config.previousRef;
}

/** Nothing without a result: the operator saw none. */
function makeCalculatedValue(
  dataInputId: number,
  result: ManualEntryFieldValue,
): ManualEntrySubmissionValue | undefined {
  if (result === undefined || result === '') return undefined;
  return typeof result === 'number' ? { dataInputId, doubleValue: result } : { dataInputId, stringValue: result };
}

function makeStoredValue(dataInputId: number, { lastPoint }: ManualEntryDataInput): ManualEntrySubmissionValue {
  const stringValue = lastPoint[0]?.protoValue?.manualEntryStringValue ?? undefined;
  return { dataInputId, stringValue, doubleValue: stringValue ? undefined : (lastPoint[0]?.doubleValue ?? undefined) };
}

/** By data input id: what the asset's history shows until the backend has the submission. */
export function makeSubmissionPoints(
  layouts: readonly ManualEntrySectionLayout[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
  valuesToSend: ManualEntrySubmissionValues,
): Readonly<Record<number, ManualEntryPoint>> {
  const points: Record<number, ManualEntryPoint> = {};
  for (const id of layouts.flatMap((layout) => layout.dataInputs)) {
    const dataInput = dataInputs[id] ?? null;
    const hasCalculatedValue = dataInput !== null && isCalculated(dataInput);
    const value = hasCalculatedValue ? valuesToSend[id] : values[id];
    if (hasCalculatedValue && !value) continue;
    points[id] = { machineInputId: id, dataInput, proto: value ? protoOf(value) : latestProtoOf(dataInput) };
  }
  return points;
}

function protoOf({ leaveBlank, doubleValue = 0, stringValue }: ManualEntrySubmissionValue): ManualEntryPoint['proto'] {
  if (leaveBlank) return null;
  const protoValue = stringValue ? { manualEntryStringValue: stringValue } : null;
  return { intValue: doubleValue, doubleValue, protoValue };
}

function latestProtoOf(dataInput: ManualEntryDataInput | null): ManualEntryPoint['proto'] {
  const latest = dataInput?.lastPoint[0];
  return { intValue: 0, doubleValue: latest?.doubleValue ?? null, protoValue: latest?.protoValue ?? null };
}
