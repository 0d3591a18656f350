import { beforeAll, describe, expect, test } from 'vitest';
import {
  evaluateManualEntryFormula,
  loadFormulaLibrary,
  validateManualEntryFormula,
} from '#industrial/manual_entry/formulas.ts';
import type { FormulaScope } from '#industrial/manual_entry/manual_entry_types.ts';

beforeAll(() => loadFormulaLibrary());

test.each<[formula: string, scope: FormulaScope, result: unknown]>([
  ['x >= max(y, z)', { x: 3, y: 1, z: 3 }, true],
  ['x < 2 || x > 8', { x: 5 }, false],
  ['x > 2&&!(x > 8)', { x: 5 }, true],
  ['x ** 2 + 1', { x: 3 }, 10],
  ['x != 4', { x: 4 }, false],
  // Exactly equal, and of one kind.
  ['0.1 + 0.2 == 0.3', {}, false],
  ['x == "12"', { x: 12 }, false],
  ['x == "open"', { x: 'open' }, true],
  ['x + 0', { x: 0 }, 0],
  ['x + 1', { x: 1, other: '' }, undefined],
  ['x + 1', { x: 1, other: undefined }, undefined],
  ['x +', { x: 1 }, undefined],
  ['unknown + x', { x: 1 }, undefined],
  ['sum(1:4) + sum(zeros(2, 3)) + combinations(5, 2)', {}, 20],
  // Each of these would keep the phone busy for seconds, or for ever.
  ['sum(1:x)', { x: 1e8 }, undefined],
  ['sum(0:1e-8:1)', {}, undefined],
  ['sum(range("1:1e8"))', {}, undefined],
  ['sum(zeros([1e3, 1e3, 1e3]))', {}, undefined],
  ['catalan(1e8)', {}, undefined],
])('%s with %j', (formula, scope, result) => {
  expect(evaluateManualEntryFormula(formula, scope)).toBe(result);
});

test('only a yes or a no is a verdict', () => {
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
    // Its `clear` would leave the library without a single type.
    'typed.create()',
    'max.constructor("return 1")()',
  ])('%s', (formula) => {
    expect(evaluateManualEntryFormula(formula, {})).toBeUndefined();
    expect(evaluateManualEntryFormula('max(1, 2) + 0.5', {})).toBe(2.5);
  });

  test('and a formula leaves nothing behind for the next one', () => {
    const scope = { x: 1 };
    expect(evaluateManualEntryFormula('x = 5', scope)).toBe(5);
    expect(evaluateManualEntryFormula('x', scope)).toBe(1);
    evaluateManualEntryFormula('leftOver = 5', {});
    expect(evaluateManualEntryFormula('leftOver', {})).toBeUndefined();
  });
});
