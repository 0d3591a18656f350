/** Loaded on its own, see `loadFormulaLibrary`. */
import { all, create } from 'mathjs';

/** With these a formula could change the library for all others, or run for ever. */
const machinery = [
  'import',
  'createUnit',
  'evaluate',
  'parse',
  'compile',
  'parser',
  'simplify',
  'simplifyConstant',
  'simplifyCore',
  'derivative',
  'rationalize',
  'symbolicEqual',
  'resolve',
  'reviver',
  'replacer',
  'help',
] as const;

function refuse(): never {
  throw new Error('Formulas have no use of this function');
}

export function makeFormulaEvaluator(): (formula: string, scope: ReadonlyMap<string, number | string>) => unknown {
  const maths = create({ ...all });
  const { parse } = maths;
  maths.import(
    {
      ...Object.fromEntries(machinery.map((name) => [name, refuse])),
      // The library's own takes nearly equal numbers, and a number and its text, for equal.
      equal: (a: unknown, b: unknown) => a === b,
    },
    { override: true },
  );
  // The library itself calls these two, so that a name of the formula's own hides them.
  const hidden = new Map<string, unknown>([
    ['config', refuse],
    ['typed', refuse],
  ]);
  return (formula, scope) => parse(formula).evaluate(new Map([...hidden, ...scope]));
}
