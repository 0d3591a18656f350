/**
 * Loaded on its own, see `loadFormulaLibrary`. All of the maths library's functions may stand in a formula, but those that
 * reach its insides. Each call is guarded, since some would keep the screen waiting for ever.
 */
import type { MathNode } from 'mathjs';
import {
  all,
  create,
  isAssignmentNode,
  isFunctionAssignmentNode,
  isFunctionNode,
  isObjectNode,
  isSymbolNode,
} from 'mathjs';

export type FormulaValues = ReadonlyMap<string, number | string>;

export interface FormulaEvaluator {
  /** Computes with numbers as the processor does: 0.1 + 0.2 isn't 0.3. */
  evaluate(formula: string, values: FormulaValues): unknown;
  /** For a value that people read: sums and differences are those of decimal numbers. */
  calculate(formula: string, values: FormulaValues): unknown;
}

/** Far longer than any formula that somebody has written. */
const MAX_LENGTH = 2000;
/** How many numbers one list may have. */
const MAX_SIZE = 1000;
/** How many numbers all functions of a formula may take together: a few milliseconds. */
const MAX_WORK = 20_000;
/**
 * Limits for the functions that may take as long as their numbers are large, or far longer for each one more in a list.
 */
const MAX_NUMBER = 200;
const MAX_NUMBERS = 10;
const SLOWNESS = 100;

const toNames = (text: string): ReadonlySet<string> => new Set(text.trim().split(/\s+/));

const machinery = toNames(`
  compile config createUnit derivative evaluate help leafCount parse parser rationalize replacer resolve reviver simplify
  simplifyConstant simplifyCore symbolicEqual typed
`);

/** These functions take as long as their arguments have numbers in them, however large. */
const quick = toNames(`
  add subtract multiply divide dotMultiply dotDivide dotPow pow mod unaryMinus unaryPlus
  abs ceil cube cbrt exp expm1 fix floor hypot log log10 log1p log2 nthRoot round sign sqrt square
  acos acosh acot acoth acsc acsch asec asech asin asinh atan atan2 atanh
  cos cosh cot coth csc csch sec sech sin sinh tan tanh
  max min sum prod mean median mode std variance mad corr count cumsum diff dot sort size index
  not xor bitNot leftShift rightArithShift rightLogShift
  equal unequal smaller smallerEq larger largerEq compare equalText compareText
  isFinite isInteger isNaN isNegative isNumeric isPositive isZero hasNumericValue
  boolean number string concat unit to re im arg conj erf lgamma norm distance
`);

/** These functions make a table, and take its numbers of rows and columns. */
const tables = toNames('identity ones random randomInt resize zeros');

/** What these functions leave behind the digits of their largest number means nothing. */
const summing = toNames('add mod subtract sum');

type LibraryFunction = ((...given: readonly unknown[]) => unknown) & { readonly rawArgs?: boolean };

export function makeFormulaEvaluator(): FormulaEvaluator {
  const maths = create({ ...all }, { matrix: 'Array' });
  let work = 0;
  let isDecimal = false;

  function spend(amount: number): void {
    work += amount;
    // A cost that isn't a number is refused too: nobody could know it before.
    if (!(work <= MAX_WORK)) throw new Error('The formula would take too long');
  }

  function guard(name: string, original: LibraryFunction): LibraryFunction {
    // Functions with raw arguments compute these themselves, by functions that are guarded: "y == 0 || x > 100 / y".
    const { rawArgs = false } = original;
    const guarded = (...given: readonly unknown[]) => {
      if (!rawArgs) spend(costOf(name, given));
      const found = original(...given);
      const result = isDecimal && summing.has(name) ? withoutNoise(found, given) : found;
      const size = countOf(result);
      if (size > MAX_SIZE) throw new Error('The list is too long');
      spend(size);
      // A division by zero, for instance, has no result.
      if (!isComputed(result) && given.every(isComputed)) throw new Error('The formula has no result here');
      return result;
    };
    return Object.assign(guarded, { rawArgs });
  }

  // What formulas see of the library; its functions know each other by another way.
  const { mathWithTransform: seen } = (maths as unknown as { expression: { mathWithTransform: object } }).expression;
  for (const [name, { get, value }] of Object.entries(Object.getOwnPropertyDescriptors(seen))) {
    if (machinery.has(name)) continue;
    let guarded: unknown;
    const read = () => {
      // The library's own `equal` takes nearly equal numbers, and a number and its text, for equal.
      const original = name === 'equal' ? (a: unknown, b: unknown) => a === b : (get?.() ?? value);
      return typeof original === 'function' ? guard(name, original) : original;
    };
    Object.defineProperty(seen, name, { get: () => (guarded ??= read()) });
  }

  function run(formula: string, values: FormulaValues, asDecimal: boolean): unknown {
    if (formula.length > MAX_LENGTH) throw new Error('The formula is too long');
    const parsed = maths.parse(formula);
    parsed.traverse(checkNode);
    work = 0;
    isDecimal = asDecimal;
    return parsed.evaluate(new Map(values));
  }

  // The library makes most of itself when it is first asked, which would be the operator's first look at a form.
  run('max(1, 2) > 1', new Map(), false);
  return {
    evaluate: (formula, values) => run(formula, values, false),
    calculate: (formula, values) => run(formula, values, true),
  };
}

/**
 * Refuses the parts that a formula may not have. A function of its own might call itself, and the others reach what
 * isn't a function of the library.
 */
function checkNode(node: MathNode): void {
  const isMethod = isFunctionNode(node) && !isSymbolNode(node.fn);
  const isWrite = isAssignmentNode(node) && node.index;
  const isMachinery = isSymbolNode(node) && machinery.has(node.name);
  if (isFunctionAssignmentNode(node) || isObjectNode(node) || isMethod || isWrite || isMachinery)
    throw new Error(`Formulas have no ${node}`);
}

function costOf(name: string, given: readonly unknown[]): number {
  // The numbers of two lists may be combined each with each, as a column is with a row.
  const cost = given.reduce((product: number, value) => product * countOf(value), 1) + given.length;
  // A power of a matrix is many products.
  if (quick.has(name) && !(name === 'pow' && countOf(given[0]) > 1)) return cost;
  const numbers = given.flatMap(listNumbers);
  if (name === 'range') return countSteps(numbers);
  if (tables.has(name)) return numbers.reduce((size: number, side) => size * Math.max(Number(side), 1), 1);
  return numbers.length <= MAX_NUMBERS && numbers.every(isSmall) ? SLOWNESS * cost : Number.POSITIVE_INFINITY;
}

function countSteps(numbers: readonly unknown[]): number {
  const [start = 0, end = 0, step = 1] = numbers.map(Number);
  // A step that is lost in the digits of the numbers never arrives.
  return end + step === end ? Number.POSITIVE_INFINITY : Math.abs((end - start) / step);
}

/** A text may be read as a number. */
function isSmall(value: unknown): boolean {
  return typeof value === 'string' ? !/\d/.test(value) : !(Math.abs(Number(value)) > MAX_NUMBER);
}

function listNumbers(value: unknown): readonly unknown[] {
  if (Array.isArray(value)) return value.flatMap(listNumbers);
  return Object(value).isMatrix ? listNumbers(Object(value).toArray()) : [value];
}

/** How many numbers a value has in it, or takes as long as. */
function countOf(value: unknown): number {
  return listNumbers(value).reduce((sum: number, item) => sum + lengthOf(item), 0) || 1;
}

function lengthOf(value: unknown): number {
  if (typeof value === 'string') return Math.ceil(value.length / 100);
  // The digits of these kinds of number have no end.
  const isEndless = typeof value === 'bigint' || Object(value).isFraction || Object(value).isBigNumber;
  return isEndless ? Number.POSITIVE_INFINITY : 1;
}

function isComputed(value: unknown): boolean {
  return listNumbers(value).every((item) => typeof item !== 'number' || Number.isFinite(item));
}

/** Numbers have 15 sound digits. A sum has none behind those of its largest part: 1000.1 - 1000 is 0.10000000000002274. */
function withoutNoise(sum: unknown, parts: readonly unknown[]): unknown {
  if (typeof sum !== 'number') return sum;
  const numbers = [sum, ...parts.flatMap(listNumbers)];
  const largest = Math.max(...numbers.map((part) => Math.abs(Number(part))));
  const decimals = 14 - Math.floor(Math.log10(largest));
  return decimals >= 0 && decimals <= 100 ? Number(sum.toFixed(decimals)) : sum;
}
