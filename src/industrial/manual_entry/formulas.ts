/**
 * The formulas of data inputs: conditions that an entered value must satisfy ("x >= max(y, z)"), and calculations. They
 * come from the customer's own set-up, so they get the maths library's functions and nothing of its machinery.
 */
import type { FormulaEvaluator } from '#industrial/manual_entry/formula_library.ts';
import type { FormulaScope } from '#industrial/manual_entry/manual_entry_types.ts';

/** How many digits of a calculated value mean something: a binary fraction has no more. */
const SIGNIFICANT_DIGITS = 15;

let library: FormulaEvaluator | undefined;

/**
 * The library is half of what the app would otherwise load at its start. Until it is loaded, no formula has a result.
 */
export async function loadFormulaLibrary(): Promise<void> {
  library ??= (await import('#industrial/manual_entry/formula_library.ts')).makeFormulaEvaluator();
}

/** Undefined where the formula can't be computed, or a value is missing. */
export function evaluateManualEntryFormula(formula: string, scope: FormulaScope): unknown {
  return run('evaluate', formula, scope);
}

/** Whether the condition holds. Undefined where the formula is no condition. */
export function validateManualEntryFormula(formula: string, scope: FormulaScope): boolean | undefined {
  const result = evaluateManualEntryFormula(formula, scope);
  return typeof result === 'boolean' ? result : undefined;
}

/** A data input's value as its formula gives it: a number, also for yes and no, or a text. */
export function calculateManualEntryValue(formula: string, scope: FormulaScope): number | string | undefined {
  const result = run('calculate', formula, scope);
  if (typeof result === 'boolean') return Number(result);
  if (typeof result === 'string') return result;
  return typeof result === 'number' && Number.isFinite(result)
    ? Number(result.toPrecision(SIGNIFICANT_DIGITS))
    : undefined;
}

function run(way: keyof FormulaEvaluator, formula: string, scope: FormulaScope): unknown {
  const values = new Map<string, number | string>();
  for (const [name, value] of Object.entries(scope)) {
    if (value === undefined || value === '') return undefined;
    values.set(name, value);
  }
  try {
    return library?.[way](inWordsOfLibrary(formula), values);
  } catch {
    // A formula with a mistake in it must not keep the operator from entering what he reads.
    return undefined;
  }
}

/** Formulas are written with the operators of programming languages. */
function inWordsOfLibrary(formula: string): string {
  return formula
    .replaceAll('||', ' or ')
    .replaceAll('&&', ' and ')
    .replaceAll('**', '^')
    .replaceAll(/!(?!=)/g, ' not ');
}
