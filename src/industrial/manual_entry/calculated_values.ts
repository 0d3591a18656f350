/** Data inputs whose values formulas give, also from each other: "Cost = lost * 2", where "lost = fed - returned". */
import { calculateManualEntryValue } from '#industrial/manual_entry/formulas.ts';
import type { FormulaScope, ManualEntryFieldValue } from '#industrial/manual_entry/manual_entry_types.ts';

export interface Calculation<DataInput> {
  readonly formula: string;
  readonly variables: readonly { readonly variable: string; readonly dataInput: DataInput | null }[];
}

export interface Calculator {
  /** Undefined for a data input whose formula has no result. */
  calculate(dataInputId: number): ManualEntryFieldValue;
  /** Whether the data input's formula refers to itself, mostly through others. It then never has a result. */
  isCircular(dataInputId: number): boolean;
}

/** Each value is calculated once, after those that it refers to. */
export function makeCalculator<DataInput extends { readonly id: number }>(
  findCalculation: (dataInputId: number) => Calculation<DataInput> | undefined,
  readValue: (dataInput: DataInput) => ManualEntryFieldValue,
): Calculator {
  const results = new Map<number, ManualEntryFieldValue>();

  function calculate(id: number): ManualEntryFieldValue {
    const calculation = findCalculation(id);
    if (!calculation || results.has(id)) return results.get(id);
    const result = isCircular(id) ? undefined : calculateManualEntryValue(calculation.formula, readScope(calculation));
    results.set(id, result);
    return result;
  }

  function readScope({ variables }: Calculation<DataInput>): FormulaScope {
    return Object.fromEntries(
      variables.map(({ variable, dataInput }) => [variable, dataInput ? read(dataInput) : undefined]),
    );
  }

  function read(dataInput: DataInput): ManualEntryFieldValue {
    return findCalculation(dataInput.id) ? calculate(dataInput.id) : readValue(dataInput);
  }

  function isCircular(id: number): boolean {
    const reached = new Set<number>([id]);
    // A set also goes through what is added meanwhile.
    for (const from of reached) {
      for (const { dataInput } of findCalculation(from)?.variables ?? []) {
        if (dataInput?.id === id) return true;
        if (dataInput) reached.add(dataInput.id);
      }
    }
    return false;
  }

  return { calculate, isCircular };
}
