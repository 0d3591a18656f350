/*
 * Runs pairs of values through the deep comparison, which settles identity first, then the
 * prototype, then the content by kind: lists, dates, sets, maps and finally plain fields.
 */
import { expect, test } from 'vitest';
import { CivilDate } from '#core/time/civil_date.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';

// `{ a: undefined }` and `{ b: undefined }` have one key each, so the key itself must be looked
// up, not just its value. Ordered maps are compared by their field `pairs`, a list, so there the
// order counts.
test.each<[string, unknown, unknown, boolean]>([
  ['nested records in another order of keys', { a: [1, { b: 2 }], c: null }, { c: null, a: [1, { b: 2 }] }, true],
  ['an undefined field and a missing one', { a: undefined }, {}, false],
  ['two different fields that are undefined', { a: undefined }, { b: undefined }, false],
  ['a list and its longer one', [1], [1, undefined], false],
  ['a list and a record', [], {}, false],
  ['null and a record', null, {}, false],
  ['NaN and NaN', { a: Number.NaN }, { a: Number.NaN }, true],
  ['dates of the same day', new CivilDate(2020, 1, 2), new CivilDate(2020, 1, 2), true],
  ['dates of two days', new CivilDate(2020, 1, 2), new CivilDate(2020, 1, 3), false],
  ['maps with equal values', new Map([['a', [1]]]), new Map([['a', [1]]]), true],
  ['maps with different values', new Map([['a', [1]]]), new Map([['a', [2]]]), false],
  ['sets of the same members', new Set([1, 2]), new Set([2, 1]), true],
  [
    'ordered maps with another order',
    new OrderedMap([
      [1, 1],
      [2, 2],
    ]),
    new OrderedMap([
      [2, 2],
      [1, 1],
    ]),
    false,
  ],
])('%s', (_, a, b, areEqual) => {
  // Asked both ways, since the keys are walked from the first value alone.
  expect([deepEquals(a, b), deepEquals(b, a)]).toEqual([areEqual, areEqual]);
});
