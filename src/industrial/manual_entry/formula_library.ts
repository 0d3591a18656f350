/**
 * Loaded on its own, see `loadFormulaLibrary`. The maths library reads a formula and has its functions; the way through it
 * is ours. So nothing runs that isn't listed here, and a formula that would keep the screen waiting ends in time.
 */
import type {
  AccessorNode,
  ArrayNode,
  AssignmentNode,
  ConditionalNode,
  ConstantNode,
  FunctionNode,
  MathNode,
  OperatorNode,
  ParenthesisNode,
  RangeNode,
  RelationalNode,
  SymbolNode,
} from 'mathjs';
import { all, create } from 'mathjs';

export type FormulaValues = ReadonlyMap<string, number | string>;

export interface FormulaEvaluator {
  /** Numbers are what the processor makes of them: 0.1 + 0.2 isn't 0.3. */
  evaluate(formula: string, values: FormulaValues): unknown;
  /** For a value that people read: sums and differences are those of decimal numbers. */
  calculate(formula: string, values: FormulaValues): unknown;
}

/** Far more than a formula that somebody has written. */
const MAX_LENGTH = 2000;
/** Numbers in one list. */
const MAX_SIZE = 1000;
/** Numbers that all functions of a formula take together: a few milliseconds. */
const MAX_WORK = 20_000;

/** How many times as long a function takes for a number with units. */
const SLOWNESS_OF_UNITS = 100;

/** These take as long as their arguments have numbers in them. */
const functionNames: ReadonlySet<string> = new Set(
  `
    add subtract multiply divide dotMultiply dotDivide dotPow pow mod unaryMinus unaryPlus
    abs ceil cube cbrt exp expm1 fix floor gcd hypot lcm log log10 log1p log2 nthRoot round sign sqrt square
    acos acosh acot acoth acsc acsch asec asech asin asinh atan atan2 atanh
    cos cosh cot coth csc csch sec sech sin sinh tan tanh
    max min sum prod mean median mode std variance mad quantileSeq corr count cumsum diff dot sort size
    and or not xor nullish bitAnd bitOr bitXor bitNot leftShift rightArithShift rightLogShift
    equal unequal smaller smallerEq larger largerEq compare equalText compareText
    isFinite isInteger isNaN isNegative isNumeric isPositive isZero hasNumericValue
    boolean number numeric string concat unit to re im arg conj erf lgamma norm distance
  `
    .trim()
    .split(/\s+/),
);

/** Of those, the ones that take several times as long for each number. */
const slowness: ReadonlyMap<string, number> = new Map([
  ['ceil', 20],
  ['fix', 20],
  ['floor', 20],
  ['mod', 20],
  ['round', 20],
  // In many small steps.
  ['gcd', 600],
]);

/** What they leave behind the digits of their largest number means nothing. */
const summingFunctionNames: ReadonlySet<string> = new Set(['add', 'mod', 'subtract', 'sum']);

/** These take as long as their arguments are large. */
const countingFunctionNames: ReadonlySet<string> = new Set([
  'combinations',
  'combinationsWithRep',
  'factorial',
  'gamma',
  'isPrime',
  'permutations',
]);

/** These take as long as the table that they make is large. */
const tableFunctionNames: ReadonlySet<string> = new Set(['ones', 'zeros']);

const constants: ReadonlyMap<string, number> = new Map([
  ['pi', Math.PI],
  ['PI', Math.PI],
  ['tau', 2 * Math.PI],
  ['e', Math.E],
  ['E', Math.E],
  ['phi', (1 + Math.sqrt(5)) / 2],
  ['LN2', Math.LN2],
  ['LN10', Math.LN10],
  ['LOG2E', Math.LOG2E],
  ['LOG10E', Math.LOG10E],
  ['SQRT1_2', Math.SQRT1_2],
  ['SQRT2', Math.SQRT2],
  ['Infinity', Number.POSITIVE_INFINITY],
  ['NaN', Number.NaN],
]);

type FormulaNode =
  | AccessorNode
  | ArrayNode
  | AssignmentNode
  | ConditionalNode
  | ConstantNode
  | FunctionNode
  | OperatorNode
  | ParenthesisNode
  | RangeNode
  | RelationalNode
  | SymbolNode;

type LibraryFunction = (...given: readonly unknown[]) => unknown;

export function makeFormulaEvaluator(): FormulaEvaluator {
  const maths = create({ ...all }, { matrix: 'Array' });
  // Where a formula names these, the library gives them its nodes in place of their values, or takes the name for a sign.
  const { and, or, not, nullish, bitAnd, bitOr } = maths as unknown as Readonly<Record<string, LibraryFunction>>;
  // The library compares each number with each where many are equal, unless it is told that they are in order.
  const quantileSeq = (data: unknown, shares: unknown) => {
    // Above 1 it is how many shares there are.
    if (!(Number(shares) <= MAX_SIZE || Array.isArray(shares))) throw new Error('There are too many shares');
    return maths.quantileSeq(sortNumbers([data]), shares as number | number[], true);
  };
  const median = (...given: readonly unknown[]) => quantileSeq(given, 0.5);
  const mad = (...given: readonly unknown[]) => {
    const middle = Number(median(given));
    return median(sortNumbers(given).map((number) => Math.abs(number - middle)));
  };
  // The library's own is made with all that tables need, which takes longer than an operator may wait.
  const norm = (vector: unknown, ...kinds: readonly unknown[]) => {
    if (!Array.isArray(vector) || vector.some(Array.isArray) || kinds.length > 0) throw new Error('This has no norm');
    return Math.hypot(...sortNumbers(vector));
  };
  const functions = new Map<string, LibraryFunction | undefined>([
    ...Object.entries({ and, or, not, nullish, bitAnd, bitOr, mad, median, norm, quantileSeq }),
    ['range', makeRange],
    // The library's own takes nearly equal numbers, and a number and its text, for equal.
    ['equal', (a, b) => a === b],
  ]);

  /** As formulas know it: there a range has its end in it. */
  function findFunction(name: string): LibraryFunction {
    const found: LibraryFunction = functions.get(name) ?? maths.parse(name).evaluate();
    functions.set(name, found);
    return found;
  }

  function run(formula: string, values: FormulaValues, isDecimal: boolean): unknown {
    if (formula.length > MAX_LENGTH) throw new Error('The formula is too long');
    let work = 0;
    /** What "end" stands for: the last place of the list from which something is taken. */
    let lastPlace: number | undefined;

    function spend(amount: number): void {
      work += amount;
      // What isn't a number has no size that could be known before.
      if (!(work <= MAX_WORK)) throw new Error('The formula would take too long');
    }

    function call(name: string, given: readonly unknown[]): unknown {
      spend(costOf(name, given));
      const found = findFunction(name)(...given);
      const result = isDecimal && summingFunctionNames.has(name) ? withoutNoise(found, given) : found;
      if (countOf(result) > MAX_SIZE) throw new Error('The list is too long');
      // Such as a division by zero.
      if (!isComputed(result) && given.every(isComputed)) throw new Error('The formula has no result here');
      return result;
    }

    function read(node: MathNode): unknown {
      // The library's own type of a node says nothing of the kinds that there are.
      const known = node as FormulaNode;
      switch (known.type) {
        case 'ConstantNode':
          return known.value;
        case 'ParenthesisNode':
          return read(known.content);
        case 'SymbolNode':
          return readSymbol(known.name);
        case 'AssignmentNode':
          // "total = a + b" names its result, for people.
          if (known.index) break;
          return read(known.value);
        case 'ArrayNode':
          return known.items.map(read);
        case 'AccessorNode':
          return readItem(known);
        case 'RangeNode':
          return call('range', [known.start, known.end, ...(known.step ? [known.step] : [])].map(read));
        case 'ConditionalNode':
          return read(isTrue(read(known.condition)) ? known.trueExpr : known.falseExpr);
        case 'RelationalNode':
          return readComparisons(known);
        case 'OperatorNode':
          return readOperator(known.fn, known.args);
        case 'FunctionNode':
          return readOperator(known.fn.name, known.args);
      }
      throw new Error(`Formulas have no ${node.type}`);
    }

    function readSymbol(name: string): unknown {
      if (name === 'end' && lastPlace !== undefined) return lastPlace;
      const value = values.get(name) ?? constants.get(name);
      return value ?? maths.unit(name);
    }

    /** "[x, y, z][2]" is y, and "mean(sort([x, y, z, w])[2:end - 1])" leaves out the smallest and the largest. */
    function readItem({ object, index }: AccessorNode): unknown {
      const list = read(object);
      const outerLastPlace = lastPlace;
      let row = list;
      const places = index.dimensions.map((dimension) => {
        lastPlace = Array.isArray(row) ? row.length : 0;
        row = Array.isArray(row) ? row[0] : undefined;
        return read(dimension);
      });
      lastPlace = outerLastPlace;
      spend(places.reduce((product: number, place) => product * countOf(place), 1));
      return takeItems(list, places);
    }

    function readOperator(name: string, args: readonly MathNode[]): unknown {
      const [first, ...others] = args;
      if (first && others.length > 0 && (name === 'and' || name === 'or')) return readConditions(name, first, others);
      return call(name, args.map(read));
    }

    /** What stands behind the answer isn't computed: "y == 0 or x > 100 / y". The library's own take only two. */
    function readConditions(name: 'and' | 'or', first: MathNode, others: readonly MathNode[]): unknown {
      let value = read(first);
      for (const other of others) {
        if (isPlain(value) && isTrue(value) === (name === 'or')) return name === 'or';
        value = call(name, [value, read(other)]);
      }
      return value;
    }

    /** "0 < x < 10" */
    function readComparisons({ conditionals, params }: RelationalNode): boolean {
      const compared = params.map(read);
      return conditionals.every((name, i) => isTrue(call(name, compared.slice(i, i + 2))));
    }

    return read(maths.parse(formula));
  }

  // The library makes most of itself when it is first asked, which would be the operator's first look at a form.
  run('max(1, 2) > 1', new Map(), false);
  return {
    evaluate: (formula, values) => run(formula, values, false),
    calculate: (formula, values) => run(formula, values, true),
  };
}

function costOf(name: string, given: readonly unknown[]): number {
  if (functionNames.has(name)) {
    // A power of a matrix is many products.
    if (name === 'pow' && given.some(Array.isArray)) return Number.POSITIVE_INFINITY;
    // The numbers of two lists may be combined each with each, as a column is with a row.
    const numbers = given.reduce((product: number, value) => product * countOf(value), 1) + given.length;
    return numbers * (slowness.get(name) ?? 1) * (given.some(hasUnits) ? SLOWNESS_OF_UNITS : 1);
  }
  const numbers = given.flat().map(Number);
  if (countingFunctionNames.has(name)) return numbers.reduce((sum, number) => sum + Math.abs(number), 1);
  if (name === 'range') {
    const [start = 0, end = 0, step = 1] = numbers;
    return Math.max((end - start) / step, 0) + 1;
  }
  if (!tableFunctionNames.has(name)) throw new Error(`Formulas have no use of "${name}"`);
  // A table of no columns has its rows all the same.
  const size = numbers.reduce((product, number) => product * Math.max(Math.abs(number), 1), 1);
  return size <= MAX_SIZE ? size : Number.POSITIVE_INFINITY;
}

/** Its end is in it. The library adds the step to a number until it is there, which may be never. */
function makeRange(start: unknown, end: unknown, step: unknown = 1): readonly number[] {
  const isSound = [start, end, step].every((value) => typeof value === 'number');
  const steps = isSound ? Math.floor((Number(end) - Number(start)) / Number(step) + 1e-9) : Number.NaN;
  if (!(steps < MAX_SIZE)) throw new Error('The range is too long');
  return Array.from({ length: Math.max(steps + 1, 0) }, (_, i) => Number(start) + i * Number(step));
}

/** How many numbers a value has in it, or takes as long as. */
function countOf(value: unknown): number {
  if (Array.isArray(value)) return value.reduce((sum: number, item) => sum + countOf(item), 0) || 1;
  return typeof value === 'string' ? Math.ceil(value.length / 100) : 1;
}

function hasUnits(value: unknown): boolean {
  return Array.isArray(value) ? value.some(hasUnits) : typeof value === 'object' && value !== null;
}

/** The first place is that of a row. Several places give a list. */
function takeItems(from: unknown, [place, ...others]: readonly unknown[]): unknown {
  if (place === undefined) return from;
  if (Array.isArray(place)) return place.map((one) => takeItems(from, [one, ...others]));
  const item: unknown = Array.isArray(from) ? from[Number(place) - 1] : undefined;
  if (item === undefined) throw new Error('The list has no such place');
  return takeItems(item, others);
}

function isComputed(value: unknown): boolean {
  return Array.isArray(value) ? value.every(isComputed) : typeof value !== 'number' || Number.isFinite(value);
}

function sortNumbers(given: readonly unknown[]): number[] {
  const numbers = given.flat(Number.POSITIVE_INFINITY);
  if (!numbers.every(isPlain)) throw new Error('These are no numbers');
  return numbers.map(Number).sort((a, b) => a - b);
}

function isPlain(value: unknown): boolean {
  return typeof value === 'number' || typeof value === 'boolean';
}

function isTrue(value: unknown): boolean {
  if (!isPlain(value) && typeof value !== 'string' && value !== null) throw new Error('This is no condition');
  return Boolean(value);
}

/** Numbers have 15 sound digits. A sum has none behind those of its largest part: 1000.1 - 1000 is 0.10000000000002274. */
function withoutNoise(sum: unknown, parts: readonly unknown[]): unknown {
  if (typeof sum !== 'number') return sum;
  const numbers = [sum, ...parts.flat(Number.POSITIVE_INFINITY)];
  const largest = Math.max(...numbers.map((part) => Math.abs(Number(part))));
  const decimals = 14 - Math.floor(Math.log10(largest));
  return decimals >= 0 && decimals <= 100 ? Number(sum.toFixed(decimals)) : sum;
}
