/*
 * Covers the two shallow comparisons, which look one level deep and differ on numbers: records go
 * by `Object.is`, list elements by `===`.
 */
import { expect, test } from 'vitest';
import { areArrayContentsShallowEqual, shallowEqual } from '#core/values/shallow_equality.ts';

/**
 * One object used on both sides, because an equal copy would not count as the same.
 */
const shared = {};

// The numbers of keys are compared before ignored keys are skipped, so an extra ignored key still
// makes a difference.
test.each([
  ['records with the same keys and identical values', { a: shared, b: 1 }, { b: 1, a: shared }, [], true],
  ['NaN and NaN', Number.NaN, Number.NaN, [], true],
  ['+0 and -0 in a record', { a: 0 }, { a: -0 }, [], false],
  ['equal but not identical values', { a: {} }, { a: {} }, [], false],
  ['a difference in an ignored key', { a: 1, b: 1 }, { a: 2, b: 1 }, ['a'], true],
  ['an extra key, even an ignored one', { a: 1, b: 1 }, { b: 1 }, ['a'], false],
  ['as many keys, but others', { a: undefined }, { b: undefined }, [], false],
  ['a record and null', { a: 1 }, null, [], false],
])('shallowEqual of %s', (_, a, b, ignored, answer) => expect(shallowEqual(a, b, ignored)).toBe(answer));

test.each([
  ['the same elements', [1, shared], [1, shared], true],
  ['another order', [1, 2], [2, 1], false],
  ['another length', [1], [1, 2], false],
  ['NaN, which differs from itself', [Number.NaN], [Number.NaN], false],
  ['+0 and -0', [0], [-0], true],
])('areArrayContentsShallowEqual of %s', (_, a, b, answer) => expect(areArrayContentsShallowEqual(a, b)).toBe(answer));
