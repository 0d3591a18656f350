/*
 * Checks what formulas yield, how calculated values are rounded, how circular references are
 * found, and that costly or intrusive formulas are stopped. All formula tests share the library
 * loaded at the start, so a formula that changed it would also affect the tests after it. A
 * formula that is refused or has no result gives undefined rather than an exception, which is why
 * many cases expect just that.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { makeCalculator } from '#industrial/manual_entry/calculated_values.ts';
import {
  calculateManualEntryValue,
  evaluateManualEntryFormula,
  loadFormulaLibrary,
  validateManualEntryFormula,
} from '#industrial/manual_entry/formulas.ts';
import type { FormulaScope } from '#industrial/manual_entry/manual_entry_types.ts';

// The tests evaluate formulas synchronously, so the library must be there before the first of
// them. Vitest waits for a promise returned here.
beforeAll(() => loadFormulaLibrary());

// Each row is a formula, its variables and the exact result. An empty variable makes the result
// undefined even if the formula doesn't use it, as `other` shows. A percentage after a plus is
// taken of what stands before it: with x = 5, `x % 3 + x mod 3` is 4, and adding 50% gives 6.
// Lists count from 1, so the second of the sorted 2, 5, 9 is 5. `median` of three conditions works
// as a majority vote: two of three hold, which gives 1.
test.each<[formula: string, scope: FormulaScope, result: unknown]>([
  ['x >= max(y, z)', { x: 3, y: 1, z: 3 }, true],
  ['x < 2 || x > 8', { x: 5 }, false],
  ['x > 2&&!(x > 8)', { x: 5 }, true],
  ['x ** 2 + 1', { x: 3 }, 10],
  ['x != 4', { x: 4 }, false],
  // Two values are equal only if they are exactly so, and of one kind.
  ['0.1 + 0.2 == 0.3', {}, false],
  ['x == "12"', { x: 12 }, false],
  ['x == "open"', { x: 'open' }, true],
  ['x + 0', { x: 0 }, 0],
  ['x + 1', { x: 1, other: '' }, undefined],
  ['x + 1', { x: 1, other: undefined }, undefined],
  ['x +', { x: 1 }, undefined],
  ['unknown + x', { x: 1 }, undefined],
  ['sum(1:4) + sum(zeros(2, 3)) + combinations(5, 2)', {}, 20],
  // Formulas as plants write them.
  ['0 < x < 10', { x: 5 }, true],
  ['x > 2 ? "high" : "low"', { x: 5 }, 'high'],
  ['x % 3 + x mod 3 + 50%', { x: 5 }, 6],
  ['round(x / 3, 2) + abs(-1) + sqrt(16) + 2x', { x: 5 }, 16.67],
  ['mean([x, y, 3]) + median(1, 2, 9) + std([1, 2, 3]) + max([1, x; 3, 4])', { x: 5, y: 1 }, 11],
  ['sum([x, y] .* [2, 3]) / count([x, y])', { x: 5, y: 2 }, 8],
  ['median(1:1000) + max(1:1000)', {}, 1500.5],
  ['sort([x, 9, y])[2] + norm([3, 4]) + distance([0, 0], [6, 8])', { x: 5, y: 2 }, 20],
  ['[x, y][3] > 1', { x: 5, y: 2 }, undefined],
  ['mean(sort([x, 9, y, 4, 1])[2:end - 1]) + [x, y; 3, 4][2, 1]', { x: 5, y: 2 }, 11 / 3 + 3],
  ['and(x > 0, y > 3)', { x: 5, y: 2 }, false],
  ['or(x < 0, y > 1)', { x: 5, y: 2 }, true],
  ['median(x > 1, y > 1, y > 3)', { x: 5, y: 2 }, 1],
  ['isFinite(x) and x < lgamma(9)', { x: 5 }, true],
  ['total = x + y', { x: 5, y: 2 }, 7],
  ['number(x degF, degC)', { x: 50 }, 10],
  ['number(x gal + y l, l) < 21', { x: 5, y: 2 }, true],
  // With y = 0, nobody can say whether the first three of these hold.
  ['x < 100 / y', { x: 5, y: 0 }, undefined],
  ['x > y / y', { x: 5, y: 0 }, undefined],
  ['x > log(y)', { x: 5, y: 0 }, undefined],
  ['y == 0 || x < 100 / y', { x: 5, y: 0 }, true],
  ['y != 0 && x < 100 / y', { x: 5, y: 0 }, false],
])('%s with %j', (formula, scope, result) => {
  // `toBe` allows no tolerance and no conversion, so true and 1 are different results here.
  expect(evaluateManualEntryFormula(formula, scope)).toBe(result);
});

// These values are read by people, so binary noise must not show. For 392.1 - 357.2 the largest
// part has three digits before the point, which leaves 14 - 2 = 12 decimals; rounded to these, the
// difference is 34.9. A condition counts as a number here: `a > b` gives 1.
test.each<[formula: string, scope: FormulaScope, result: number | undefined]>([
  ['a - b', { a: 392.1, b: 357.2 }, 34.9],
  ['a - b', { a: 1000.1, b: 1000 }, 0.1],
  ['a * 3', { a: 0.1 }, 0.3],
  ['a / b * b', { a: 1, b: 3 }, 1],
  ['a + b', { a: 123456789012, b: 0.34 }, 123456789012.34],
  ['a / b', { a: 123456789.1234, b: 1e6 }, 123.4567891234],
  ['sum([a, -b])', { a: 1000.1, b: 1000 }, 0.1],
  ['a % 1', { a: 1000.1 }, 0.1],
  ['a > b', { a: 2, b: 1 }, 1],
  ['a / b', { a: 2, b: 0 }, undefined],
])('%s with %j is calculated as people do', (formula, scope, result) => {
  expect(calculateManualEntryValue(formula, scope)).toBe(result);
});

// Being circular and having no value are different things: a field may be without a value only
// because it refers to a circle.
test('whatever refers to itself is told, in whichever order it is asked for', () => {
  // 1, 2 and 3 form a circle, and 4 is in one through 3, 1 and 2. 5 refers to 1, but nothing
  // refers back to 5. 6 leads to 7, which has no references.
  const references: Readonly<Record<number, readonly number[]>> = { 1: [2], 2: [3, 4], 3: [1], 4: [3], 5: [1], 6: [7] };
  const { isCircular, calculate } = makeCalculator(
    (id) => {
      // The formula adds up the references: for 2 it is "v3+v4". An id without references gets no
      // formula, and its value comes from the second function, which returns the id itself.
      const variables = references[id]?.map((other) => ({ variable: `v${other}`, dataInput: { id: other } }));
      return variables && { formula: variables.map(({ variable }) => variable).join('+'), variables };
    },
    ({ id }) => id,
  );
  const ids = Object.keys(references).map(Number);
  // 5 has no value although it isn't circular, and 6 takes over the 7 of its reference.
  expect(ids.map(calculate)).toEqual([undefined, undefined, undefined, undefined, undefined, 7]);
  // The circles are asked for after all values were calculated, and 5 must not be among them.
  expect(ids.filter(isCircular)).toEqual([1, 2, 3, 4]);
});

/** A formula that repeats a part as often as it fits. */
const fill = (part: string, end = '1') => part.repeat(1980 / part.length) + end;

// Each formula would be slow by size, repetition or nesting. The filled ones repeat a part up to
// 1980 characters, which stays below the library's limit of 2000, so the length check alone
// doesn't refuse them. `sum(1:1e8)` shows the guard at work: the range would take 99,999,999 steps
// against an allowance of 20,000, so it is refused before the list is made.
test.each([
  ['a long range', 'sum(1:1e8)'],
  ['a range of small steps', 'sum(0:1e-8:1)'],
  ['a range in a text', 'sum(range("1:1e8"))'],
  ['a large table', 'sum(zeros([1e3, 1e3, 1e3]))'],
  ['a large number of ways', 'catalan(1e8) + combinations(1e15, 5e14)'],
  ['all sets', 'setPowerset(1:24)'],
  ['a list that grows', 'a=[1]; a[1e8]=2'],
  ['a function that calls itself', 'f(x)=f(x); f(1)'],
  ['products of products', 'kron(kron(1:900, 1:900), 1:900)'],
  ['a range for each number of a range', 'map(1:1000, f(x) = sum(1:1000))'],
  ['a row by a column', 'sum((1:1000) .* ones(900, 1))'],
  ['a power of a matrix', 'ones(31, 31)^1e9'],
  ['a large prime number', 'isPrime(9007199254740881)'],
  ['a large number of digits', 'factorial(bignumber(1e5))'],
  ['many ranges', fill('sum(1:1000)+')],
  ['many equal numbers', fill('median(ones(1,90))+')],
  ['many units', fill('cm*')],
  ['many sums of units', fill('3 lb+')],
  ['many places of a list', 'sum((1:900)[1 + zeros(1, 900)][1 + zeros(1, 900)])'],
  ['many places of a table', 'ones(30, 30)[1 + zeros(1, 900), 1 + zeros(1, 900)]'],
  ['many divisors', fill('sum(gcd(2,1:30))+')],
  ['divisors that are hard to find', fill('gcd(4807526976,2971215073)+')],
  ['many round numbers', fill('sum(ceil(2,ones(900,1)))+')],
  ['many brackets', fill('(')],
  ['many lists', fill('[')],
  ['a number with endless digits', 'numeric(1e300, "Fraction") + numeric(1e300, "bigint")'],
  ['numbers that no step reaches', 'sum(1e300:1e300)'],
  ['each for each for each', 'a = 1:900; map(a, map(a, map(a, x)))'],
  ['a text that grows', `t = "12345678"; ${fill('t=concat(t,t);', 't')}`],
  ['a method of a text', '"ab".repeat(5e8)'],
  ['a list of many ranges', `[${fill('1:999,')}]`],
  ['many powers', fill('9^')],
])('%s doesn’t keep the screen waiting', (_, formula) => {
  // Takes the smaller of elapsed time and the process's own computing time, both in milliseconds;
  // `cpuUsage` counts in microseconds, hence the division. What the formula yields doesn't matter
  // here, only that it ends soon.
  const time = () => {
    const startMs = performance.now();
    const { user } = process.cpuUsage();
    evaluateManualEntryFormula(formula, {});
    return Math.min(performance.now() - startMs, (process.cpuUsage().user - user) / 1000);
  };
  // On a busy machine more time goes by than the formula takes, and now and then its own is longer, too.
  expect(Math.min(time(), time(), time(), time())).toBeLessThan(100);
});

test('only a yes or a no is a verdict', () => {
  // The formula yields 2, which is neither true nor false, so there is no verdict. A failed
  // condition, in contrast, must give false and not undefined.
  expect(validateManualEntryFormula('x + 1', { x: 1 })).toBeUndefined();
  expect(validateManualEntryFormula('x > 1', { x: 1 })).toBe(false);
});

describe('the machinery of the maths library is out of reach', () => {
  test.each([
    'import({max: 1}, {override: true})',
    'createUnit("litre2")',
    'evaluate("1")',
    'parse("1")',
    'compile("1")',
    'parser()',
    'simplify("x")',
    'derivative("x^2", "x")',
    'resolve("x")',
    'reviver()',
    'config({number: "BigNumber"})',
    // The `clear` of what this creates would leave the library without a single type.
    'typed.create()',
    'max.constructor("return 1")()',
    '"a"["constructor"]',
    'f = parse; f("1")',
  ])('%s', (formula) => {
    // The refusal alone isn't enough. The second formula shows that the shared library still works
    // after the attempt: had `max` been replaced by 1, for instance, the result wouldn't be 2.5.
    expect(evaluateManualEntryFormula(formula, {})).toBeUndefined();
    expect(evaluateManualEntryFormula('max(1, 2) + 0.5', {})).toBe(2.5);
  });

  // Assignments are allowed within a formula, but the evaluator runs on a copy of the values. So x
  // is 5 inside the first formula and still 1 in the caller's scope, and a newly assigned name is
  // unknown to the next formula.
  test('and a formula leaves nothing behind for the next one', () => {
    const scope = { x: 1 };
    expect(evaluateManualEntryFormula('x = 5', scope)).toBe(5);
    expect(evaluateManualEntryFormula('x', scope)).toBe(1);
    evaluateManualEntryFormula('leftOver = 5', {});
    expect(evaluateManualEntryFormula('leftOver', {})).toBeUndefined();
  });
});
