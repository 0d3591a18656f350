/** The submission that an operator is filling in: what its form shows, and what is sent of it. */
import { ObjectTypes } from '#industrial/industrial_platform_constants.ts';
import type { Calculation, Calculator } from '#industrial/manual_entry/calculated_values.ts';
import { makeCalculator } from '#industrial/manual_entry/calculated_values.ts';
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

/** By id. */
export type ManualEntryDataInputs = Readonly<Record<number, ManualEntryDataInput>>;

/**
 * Joins the layout, the data inputs and the entered values into what the form shows. One
 * calculator serves all sections, so a formula can use a field of another section.
 */
export function makeEditableSections(
  layouts: readonly ManualEntrySectionLayout[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
): readonly ManualEntryEditableSection[] {
  const calculator = makeCalculator(
    (id) => calculationOf(dataInputs[id]),
    (variable: VariableDataInput) => {
      // An entered value goes before the stored one, so results follow the typing. With 120 stored
      // and 118 entered the formula gets 118; with the field left blank it gets undefined, not
      // 120. A variable that isn't among `dataInputs` falls back on its own last point.
      const dataInput = dataInputs[variable.id];
      const entered = dataInput && findEntered(dataInput, values);
      return entered ? enteredValueOf(entered) : latestOf(variable);
    },
  );
  return layouts.map(({ sectionName, sectionId, dataInputs: ids }) => ({
    sectionName,
    sectionId,
    fields: ids.flatMap((id) => {
      // An id without a data input is dropped, but its section stays, if need be without fields.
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
  // `variables` holds the stored values only, unlike the calculator's, which prefer the entered
  // ones. An empty validation formula becomes undefined, so that it counts as none below.
  const field = {
    ...described,
    dataInputId,
    displayUnits,
    localCalculatedDataInput,
    validationFormula: validationConfigOf(dataInput)?.validationFormula || undefined,
    variables: readVariables(dataInput),
    isEntered: entered !== undefined,
  };
  if (localCalculatedDataInput) {
    // The empty text stands for "no result", and `makeCalculatedValue` later leaves such a field
    // out of what is sent.
    const fieldValue = calculator.calculate(dataInputId) ?? '';
    return { ...field, fieldValue, failedValidation: false, isCircular: calculator.isCircular(dataInputId) };
  }
  // A field left blank on purpose still counts as entered, so its stored value doesn't come back.
  const fieldValue = entered ? enteredValueOf(entered) : storedValueOf(dataInput, described.fieldType);
  // Where the office has taken the formula away, nothing would check the value anew.
  const failedValidation = field.validationFormula !== undefined && entered?.failedValidation === true;
  return { ...field, fieldValue, failedValidation };
}

function isCalculated({ lastMapping }: ManualEntryDataInput): boolean {
  return lastMapping?.objectType === ObjectTypes.otMachineInput;
}

function calculationOf(dataInput: ManualEntryDataInput | undefined): Calculation<VariableDataInput> | undefined {
  if (!dataInput || !isCalculated(dataInput)) return undefined;
  // A calculated data input without a mapping config still yields a calculation, with an empty
  // formula. Undefined is kept for those that aren't calculated at all.
  const { formula, variables = [] } = dataInput.lastMapping?.mappingConfig ?? {};
  return { formula: formula ?? '', variables };
}

/** Undefined where the office has since changed the field's kind, so that the value has no place in it. */
function findEntered(
  dataInput: ManualEntryDataInput,
  values: ManualEntrySubmissionValues,
): ManualEntrySubmissionValue | undefined {
  const value = values[dataInput.id];
  if (!value || isCalculated(dataInput)) return undefined;
  // If a field has become a text but the value holds only `doubleValue: 5`, nothing fits and the
  // value is ignored. A blank one has no kind and is kept in either case.
  const fitting = holdsText(describeField(dataInput).fieldType) ? value.stringValue : value.doubleValue;
  return value.leaveBlank || fitting !== undefined ? value : undefined;
}

function enteredValueOf({ leaveBlank, doubleValue, stringValue }: ManualEntrySubmissionValue): ManualEntryFieldValue {
  // `??` keeps an entered 0, which `||` would pass over.
  return leaveBlank ? undefined : (doubleValue ?? stringValue);
}

function storedValueOf({ lastPoint }: ManualEntryDataInput, fieldType: string): ManualEntryFieldValue {
  const [latest] = lastPoint;
  if (!latest) return undefined;
  // A point without a number shows as 0 here, whereas `latestOf` gives a formula undefined for the
  // same point.
  return holdsText(fieldType) ? (latest.protoValue?.manualEntryStringValue ?? '') : (latest.doubleValue ?? 0);
}

/** The stored values that a formula's variables stand for. Undefined for a data input without any formula. */
function readVariables({ lastMapping }: ManualEntryDataInput): FormulaScope | undefined {
  const variables = lastMapping?.mappingConfig?.variables;
  return variables && Object.fromEntries(variables.map(({ variable, dataInput }) => [variable, latestOf(dataInput)]));
}

type VariableDataInput = Pick<ManualEntryDataInput, 'id' | 'dataInputFormat' | 'lastPoint'>;

function latestOf(dataInput: VariableDataInput | null): ManualEntryFieldValue {
  const latest = dataInput?.lastPoint[0];
  if (!latest) return undefined;
  // Formats other than these two give no value to a formula.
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
 * Fields that only show a former value are left out.
 */
export function makeValuesToSend(
  sections: readonly ManualEntryEditableSection[],
  dataInputs: ManualEntryDataInputs,
  values: ManualEntrySubmissionValues,
): ManualEntrySubmissionValues {
  const toSend: Record<number, ManualEntrySubmissionValue> = {};
  // The sections have to be built from the same `dataInputs` and `values`: calculated results are
  // taken from the section's `fieldValue`, all others are looked up again in `values`.
  for (const { dataInputId: id, localCalculatedDataInput, fieldValue } of sections.flatMap(({ fields }) => fields)) {
    const dataInput = dataInputs[id];
    if (!dataInput) continue;
    const value = localCalculatedDataInput
      ? makeCalculatedValue(dataInput, fieldValue)
      : findEntered(dataInput, values);
    // A blank value is an object and so is sent as blank, not replaced by the stored one in the
    // next branch. That branch skips calculated fields, so one without a result is absent
    // altogether.
    if (value) toSend[id] = value;
    else if (!localCalculatedDataInput && asksForValue(dataInput)) toSend[id] = makeStoredValue(dataInput);
  }
  return toSend;
}

function asksForValue(dataInput: ManualEntryDataInput): boolean {
  const config = validationConfigOf(dataInput);
  // A data input without a validation config asks for nothing either.
  return config !== undefined && !config.previousRef;
}

/** Undefined without a result, since the operator saw none. */
function makeCalculatedValue(
  { id: dataInputId }: ManualEntryDataInput,
  result: ManualEntryFieldValue,
): ManualEntrySubmissionValue | undefined {
  // A result of 0 is a result and is sent.
  if (result === undefined || result === '') return undefined;
  return typeof result === 'number' ? { dataInputId, doubleValue: result } : { dataInputId, stringValue: result };
}

function makeStoredValue({ id: dataInputId, lastPoint: [latest] }: ManualEntryDataInput): ManualEntrySubmissionValue {
  const stringValue = latest?.protoValue?.manualEntryStringValue ?? undefined;
  // Sends the number only where there is no text: a point with "120" and 0 gives just the text.
  // Without any point both stay undefined, which `protoOf` turns into null.
  return { dataInputId, stringValue, doubleValue: stringValue ? undefined : (latest?.doubleValue ?? undefined) };
}

/** By data input id: what the asset's history shows until the backend has the submission. */
export function makeSubmissionPoints(
  layouts: readonly ManualEntrySectionLayout[],
  dataInputs: ManualEntryDataInputs,
  valuesToSend: ManualEntrySubmissionValues,
): Readonly<Record<number, ManualEntryPoint>> {
  const points: Record<number, ManualEntryPoint> = {};
  for (const id of layouts.flatMap((layout) => layout.dataInputs)) {
    const dataInput = dataInputs[id] ?? null;
    const value = valuesToSend[id];
    // Without a result a calculated field gets no point, since falling through would show its
    // former result as if it belonged to this submission.
    if (dataInput !== null && isCalculated(dataInput) && !value) continue;
    // Fields that aren't sent, such as those showing a former value, appear with their latest
    // point. An unknown id keeps its point too, with a null data input.
    points[id] = { machineInputId: id, dataInput, proto: value ? protoOf(value) : latestProtoOf(dataInput) };
  }
  return points;
}

function protoOf({ doubleValue, stringValue }: ManualEntrySubmissionValue): ManualEntryPoint['proto'] {
  if (doubleValue === undefined && stringValue === undefined) return null;
  const protoValue = stringValue ? { manualEntryStringValue: stringValue } : null;
  // A text leaves both numbers at 0: "120" gives 0, 0 and the text, the same shape as in the mock
  // state.
  return { intValue: doubleValue ?? 0, doubleValue: doubleValue ?? 0, protoValue };
}

function latestProtoOf(dataInput: ManualEntryDataInput | null): ManualEntryPoint['proto'] {
  const latest = dataInput?.lastPoint[0];
  // A missing number stays null here, so that it isn't taken for a reading of 0.
  return { intValue: 0, doubleValue: latest?.doubleValue ?? null, protoValue: latest?.protoValue ?? null };
}
