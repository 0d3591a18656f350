/** The submission that an operator is filling in: what its form shows, and what is sent of it. */
import { ObjectTypes } from '#industrial/industrial_platform_constants.ts';
import type { Calculation, Calculator } from '#industrial/manual_entry/calculated_values.ts';
import { makeCalculator } from '#industrial/manual_entry/calculated_values.ts';
import type { ManualEntrySectionLayout } from '#industrial/manual_entry/manual_entry_fields.ts';
import {
  describeField,
  fitsFieldType,
  holdsText,
  readingUnitsOf,
  validationConfigOf,
} from '#industrial/manual_entry/manual_entry_fields.ts';
import type {
  FormulaScope,
  ManualEntryDataInput,
  ManualEntryEditableField,
  ManualEntryEditableSection,
  ManualEntryFieldValue,
  ManualEntryPoint,
  ManualEntrySubmissionPayload,
  ManualEntrySubmissionValue,
  ManualEntrySubmissionValues,
  ManualEntryValueToSend,
} from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';
import { describeJudged } from '#industrial/manual_entry/value_verdicts.ts';

/** By id. */
export type ManualEntryDataInputs = Readonly<Record<number, ManualEntryDataInput>>;

type ValuesToSend = ManualEntrySubmissionPayload['values'];

/** What was entered for this asset. */
export function keepValuesOfAsset(
  values: ManualEntrySubmissionValues,
  currentUuid: string | null,
): ManualEntrySubmissionValues {
  const own = Object.values(values).filter(({ assetUuid = currentUuid }) => assetUuid === currentUuid);
  return Object.fromEntries(own.map((value) => [value.dataInputId, value]));
}

export function makeEditableSections(
  layouts: readonly ManualEntrySectionLayout[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
): readonly ManualEntryEditableSection[] {
  const calculator = makeCalculator(
    (id) => calculationOf(dataInputs[id]),
    (variable: VariableDataInput) => {
      const dataInput = dataInputs[variable.id];
      const entered = dataInput && findEntered(dataInput, values);
      return entered ? enteredValueOf(dataInput, entered) : latestOf(variable);
    },
  );
  return layouts.map(({ sectionName, sectionId, dataInputs: ids }) => ({
    sectionName,
    sectionId,
    fields: ids.flatMap((id) => {
      const dataInput = dataInputs[id];
      return dataInput ? [makeEditableField(id, dataInput, values, calculator)] : [];
    }),
  }));
}

function makeEditableField(
  dataInputId: number,
  dataInput: ManualEntryDataInput,
  values: ManualEntrySubmissionValues,
  calculator: Calculator,
): ManualEntryEditableField {
  const described = describeField(dataInput);
  const { displayUnits } = dataInput;
  const localCalculatedDataInput = isCalculated(dataInput);
  const entered = findEntered(dataInput, values);
  const field = {
    ...described,
    dataInputId,
    displayUnits,
    localCalculatedDataInput,
    validationFormula: validationConfigOf(dataInput)?.validationFormula || undefined,
    variables: readVariables(dataInput),
    isEntered: entered !== undefined,
    isProposed: entered?.isProposed,
  };
  if (localCalculatedDataInput) {
    const fieldValue = calculator.calculate(dataInputId) ?? '';
    return { ...field, fieldValue, failedValidation: false, isCircular: calculator.isCircular(dataInputId) };
  }
  if (entered?.doubleValue !== undefined && isInOtherUnits(dataInput, entered)) {
    const enteredInFormerUnits = { value: entered.doubleValue, displayUnits: entered.displayUnits ?? '' };
    return { ...field, fieldValue: undefined, failedValidation: true, enteredInFormerUnits };
  }
  const fieldValue = entered ? enteredValueOf(dataInput, entered) : storedValueOf(dataInput, described.fieldType);
  // Only numbers have limits: another editor could neither show a verdict nor take it back. An empty one breaks none.
  const hasVerdict =
    described.fieldType === ManualEntryFieldType.number && !described.previousRef && fieldValue !== undefined;
  const verdict = hasVerdict ? values[dataInputId] : undefined;
  const isJudged = verdict?.judged === undefined || verdict.judged === describeJudged({ ...field, fieldValue });
  return { ...field, fieldValue, failedValidation: verdict?.failedValidation === true && isJudged };
}

function isCalculated({ lastMapping }: ManualEntryDataInput): boolean {
  return lastMapping?.objectType === ObjectTypes.otMachineInput;
}

function calculationOf(dataInput: ManualEntryDataInput | undefined): Calculation<VariableDataInput> | undefined {
  if (!dataInput || !isCalculated(dataInput)) return undefined;
  const { formula, variables = [] } = dataInput.lastMapping?.mappingConfig ?? {};
  return { formula: formula ?? '', variables };
}

/** Such an editor takes nothing, so what was entered before the field became a reference could never be corrected. */
function isLocked(dataInput: ManualEntryDataInput): boolean {
  const { fieldType, previousRef } = describeField(dataInput);
  return previousRef && (fieldType === ManualEntryFieldType.number || fieldType === ManualEntryFieldType.boolean);
}

/** Nothing where the form has changed so that the value has no place in it any more. */
function findEntered(
  dataInput: ManualEntryDataInput,
  values: ManualEntrySubmissionValues,
): ManualEntrySubmissionValue | undefined {
  const value = values[dataInput.id];
  if (!value || isCalculated(dataInput) || isLocked(dataInput)) return undefined;
  const { fieldType } = describeField(dataInput);
  // Another kind of field proposes something else, or nothing.
  if (value.isProposed && (value.fieldType !== fieldType || storedValueOf(dataInput, fieldType))) return undefined;
  return value.leaveBlank || fitsFieldType(value, fieldType) ? value : undefined;
}

function isInOtherUnits({ displayUnits }: ManualEntryDataInput, entered: ManualEntrySubmissionValue): boolean {
  return entered.displayUnits !== undefined && entered.displayUnits !== displayUnits;
}

/** Nothing to calculate with where the operator is asked anew. */
function enteredValueOf(dataInput: ManualEntryDataInput, value: ManualEntrySubmissionValue): ManualEntryFieldValue {
  return value.leaveBlank || isInOtherUnits(dataInput, value) ? undefined : (value.doubleValue ?? value.stringValue);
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

/**
 * What is sent: the entered values, the stored ones of the other fields that ask for a value, and the calculated ones.
 * Fields that only show a former value are left out. So are values that were entered for another asset's form.
 */
export function makeValuesToSend(
  sections: readonly ManualEntryEditableSection[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
): ValuesToSend {
  const toSend: Record<number, ManualEntryValueToSend> = {};
  for (const { dataInputId: id, localCalculatedDataInput, fieldValue } of sections.flatMap(({ fields }) => fields)) {
    const dataInput = dataInputs[id];
    if (!dataInput) continue;
    const value = localCalculatedDataInput
      ? makeCalculatedValue(dataInput, fieldValue)
      : findEntered(dataInput, values);
    if (value) toSend[id] = value;
    else if (!localCalculatedDataInput && asksForValue(dataInput)) toSend[id] = makeStoredValue(dataInput);
  }
  return toSend;
}

function asksForValue(dataInput: ManualEntryDataInput): boolean {
  const config = validationConfigOf(dataInput);
  return config !== undefined && !config.previousRef;
}

/** Nothing without a result: the operator saw none. */
function makeCalculatedValue(
  { id: dataInputId, displayUnits }: ManualEntryDataInput,
  result: ManualEntryFieldValue,
): ManualEntryValueToSend | undefined {
  if (result === undefined || result === '') return undefined;
  return typeof result === 'number'
    ? { dataInputId, doubleValue: result, displayUnits }
    : { dataInputId, stringValue: result };
}

function makeStoredValue(dataInput: ManualEntryDataInput): ManualEntryValueToSend {
  const { id: dataInputId, lastPoint } = dataInput;
  const displayUnits = readingUnitsOf(dataInput);
  const { fieldType } = describeField(dataInput);
  const stringValue = lastPoint[0]?.protoValue?.manualEntryStringValue ?? undefined;
  const doubleValue = stringValue ? undefined : (lastPoint[0]?.doubleValue ?? undefined);
  return { dataInputId, stringValue, doubleValue, displayUnits, fieldType, isFormer: true };
}

/** By data input id: what the asset's history shows until the backend has the submission. */
export function makeSubmissionPoints(
  layouts: readonly ManualEntrySectionLayout[],
  dataInputs: ManualEntryDataInputs,
  valuesToSend: ValuesToSend,
): Readonly<Record<number, ManualEntryPoint>> {
  const points: Record<number, ManualEntryPoint> = {};
  for (const id of layouts.flatMap((layout) => layout.dataInputs)) {
    const dataInput = dataInputs[id] ?? null;
    const value = valuesToSend[id];
    const isEntered = value !== undefined && !value.isFormer;
    if (dataInput !== null && isCalculated(dataInput) && !value) continue;
    points[id] = {
      machineInputId: id,
      dataInput: dataInput && isCalculated(dataInput) && value?.stringValue ? describeAsText(dataInput) : dataInput,
      proto: isEntered ? protoOf(value) : latestProtoOf(dataInput),
    };
  }
  return points;
}

/** A formula may give "high" or "low", where the field of a number would show 0. */
function describeAsText(dataInput: ManualEntryDataInput): ManualEntryPoint['dataInput'] {
  const validationConfig = {
    dataType: ManualEntryFieldType.text,
    previousRef: false,
    validationFormula: null,
    enumOptions: null,
  };
  return { ...dataInput, lastMapping: { objectType: ObjectTypes.otMachineInput, mappingConfig: { validationConfig } } };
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
