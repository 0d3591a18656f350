/** Data inputs whose values formulas give, also from each other: "Cost = lost * 2", where "lost = fed - returned". */
import { calculateManualEntryValue } from '#industrial/manual_entry/formulas.ts';
import type { ManualEntryFieldValue } from '#industrial/manual_entry/manual_entry_types.ts';

export interface Calculation<DataInput> {
  readonly formula: string;
  readonly variables: readonly { readonly variable: string; readonly dataInput: DataInput | null }[];
}

export interface Calculator {
  /** Nothing without a result. */
  calculate(dataInputId: number): ManualEntryFieldValue;
  /** It refers to itself, mostly through others, and never has a result. */
  isCircular(dataInputId: number): boolean;
}

/** Each value is calculated once, after those that it refers to. */
export function makeCalculator<DataInput extends { readonly id: number }>(
  findCalculation: (dataInputId: number) => Calculation<DataInput> | undefined,
  readValue: (dataInput: DataInput) => ManualEntryFieldValue,
): Calculator {
  const results = new Map<number, ManualEntryFieldValue>();
  const circularIds = new Set<number>();
  const path: number[] = [];

  function calculate(id: number): ManualEntryFieldValue {
    const calculation = findCalculation(id);
    if (!calculation || results.has(id)) return results.get(id);
    if (path.includes(id)) {
      for (const other of path.slice(path.indexOf(id))) circularIds.add(other);
      return undefined;
    }
    path.push(id);
    const scope = calculation.variables.map(({ variable, dataInput }) => [variable, dataInput && read(dataInput)]);
    path.pop();
    const result = circularIds.has(id)
      ? undefined
      : calculateManualEntryValue(calculation.formula, Object.fromEntries(scope));
    results.set(id, result);
    return result;
  }

  function read(dataInput: DataInput): ManualEntryFieldValue {
    return findCalculation(dataInput.id) ? calculate(dataInput.id) : readValue(dataInput);
  }

  return {
    calculate,
    isCircular(id) {
      calculate(id);
      return circularIds.has(id);
    },
  };
}
