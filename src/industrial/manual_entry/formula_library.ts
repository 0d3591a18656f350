/** Loaded on its own, see `loadFormulaLibrary`. */
import type { MathJsInstance } from 'mathjs';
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

/** These take as long as their arguments are large. One slip, as in "sum(1:1e8)", would freeze the form for good. */
const growing = [
  'bellNumbers',
  'catalan',
  'combinations',
  'combinationsWithRep',
  'composition',
  'identity',
  'multinomial',
  'nthRoots',
  'ones',
  'permutations',
  'resize',
  'stirlingS2',
  'zeros',
] as const;

/** Far more than a reading is calculated from, and still done at once, also where each is multiplied with each. */
const MAX_SIZE = 1000;

type LibraryFunction = (...given: readonly unknown[]) => unknown;

function refuse(): never {
  throw new Error('Formulas have no use of this function');
}

export function makeFormulaEvaluator(): (formula: string, scope: ReadonlyMap<string, number | string>) => unknown {
  const maths = create({ ...all });
  const { parse } = maths;
  maths.import(
    {
      ...Object.fromEntries(machinery.map((name) => [name, refuse])),
      ...Object.fromEntries(growing.map((name) => [name, limit(name, multiply)])),
      range: limit('range', countSteps),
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

let untouched: MathJsInstance | undefined;

/** Few formulas use any of these, so the originals are made when the first does. */
function limit(name: string, sizeOf: (given: readonly unknown[]) => number): LibraryFunction {
  return (...given) => {
    // What isn't a number has no size that could be known before.
    if (!(sizeOf(given) <= MAX_SIZE)) refuse();
    untouched ??= create({ ...all });
    // As formulas know it: there a range has its end in it.
    const original: LibraryFunction = untouched.parse(name).evaluate();
    return original(...given);
  };
}

/** The measures of a matrix may also come as a list. */
function multiply(given: readonly unknown[]): number {
  const values = given.flatMap((value) => [Object(value).valueOf()].flat(Number.POSITIVE_INFINITY));
  return values.map(Number).reduce((size, value) => (value > 1 ? size * value : size), 1);
}

function countSteps([start, end, step = 1]: readonly unknown[]): number {
  return Math.abs((Number(end) - Number(start)) / Number(step));
}
