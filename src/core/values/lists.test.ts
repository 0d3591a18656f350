/*
 * Checks how the list helpers treat falsy answers and empty lists.
 */
import { expect, test } from 'vitest';
import { firstBy, notEmpty, reverseFind, truthyGuard } from '#core/values/lists.ts';

test('absent, false and empty values are passed over in lists', () => {
  // 0 and 1 answer false, 2 answers '2', and 3 isn't asked.
  expect(firstBy((n) => n > 1 && `${n}`, [0, 1, 2, 3])).toBe('2');
  expect(firstBy((n) => n * 0, [1, 2])).toBeUndefined();
  expect(reverseFind([1, 2, 3, 4], (n) => n % 2 === 1)).toBe(3);
  expect([notEmpty([]), notEmpty([0])]).toEqual([undefined, [0]]);
  expect([0, '', null, undefined, false, Number.NaN, 'a'].filter(truthyGuard)).toEqual(['a']);
});
