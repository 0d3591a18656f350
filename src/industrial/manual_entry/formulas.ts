/**
 * The formulas of data inputs: conditions that an entered value must satisfy ("x >= max(y, z)"), and calculations. They
 * come from the customer's own set-up, so they get the maths library's functions and nothing of its machinery.
 */
import type { FormulaScope } from '#industrial/manual_entry/manual_entry_types.ts';

type Evaluate = (formula: string, scope: ReadonlyMap<string, number | string>) => unknown;

let evaluate: Evaluate | undefined;

/** Half of what the app would otherwise load at its start. Without it no formula has a result. */
export async function loadFormulaLibrary(): Promise<void> {
  evaluate ??= (await import('#industrial/manual_entry/formula_library.ts')).makeFormulaEvaluator();
}

/** Nothing where the formula can't be computed, or a value is missing. */
export function evaluateManualEntryFormula(formula: string, scope: FormulaScope): unknown {
  const values = new Map<string, number | string>();
  for (const [name, value] of Object.entries(scope)) {
    if (value === undefined || value === '') return undefined;
    values.set(name, value);
  }
  try {
    return evaluate?.(inWordsOfLibrary(formula), values);
  } catch {
    // A formula with a mistake in it must not keep the operator from entering what he reads.
    return undefined;
  }
}

/** Whether the condition holds; nothing where the formula is none. */
export function validateManualEntryFormula(formula: string, scope: FormulaScope): boolean | undefined {
  const result = evaluateManualEntryFormula(formula, scope);
  return typeof result === 'boolean' ? result : undefined;
}

/** Formulas are written with the operators of programming languages. */
function inWordsOfLibrary(formula: string): string {
  return formula
    .replaceAll('||', ' or ')
    .replaceAll('&&', ' and ')
    .replaceAll('**', '^')
    .replaceAll(/!(?!=)/g, ' not ');
}
