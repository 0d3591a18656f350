/*
 * Checks the writing and the reading of differences against each other: what `makeDelta` finds
 * between two values must turn the old one into the current one when `merge` applies it. Fixed
 * cases pin the written form, seeded random values cover the combinations, and hand-made messages
 * check what `merge` ignores or refuses.
 */
import { describe, expect, test } from 'vitest';
import { makeDelta, merge } from '#connection/transports/deltas.ts';
import { seededRandom } from '#local/seeded_random.ts';

describe('a difference', () => {
  test.each([
    ['of a field', { a: 1, b: { c: 2 } }, { a: 1, b: { c: 3 } }, { fields: { b: { fields: { c: { whole: 3 } } } } }],
    ['of a field that is gone', { a: 1, b: 2 }, { a: 1 }, { fields: {}, removed: ['b'] }],
    ['of a list that grows', [1], [1, 2], { items: { 1: { whole: 2 } }, length: 2 }],
    ['of a list that shrinks', [1, 2], [1], { items: {}, length: 1 }],
    ['to another kind', { a: 1 }, null, { whole: null }],
    ['to a record of the same text', { a: [{}] }, { a: {} }, { fields: { a: { whole: {} } } }],
  ])('%s', (_, old, current, delta) => {
    expect(makeDelta(old, current)).toEqual(delta);
    expect(merge(old, JSON.parse(JSON.stringify(delta)))).toEqual(current);
  });

  test('makes every value out of every other one, and on nothing all that it carries', () => {
    const random = seededRandom(7);
    const makeValue = (depth: number): unknown => {
      // Past depth 3 the kinds 0 and 1 are out of range, so no further list or record is made and
      // the recursion ends.
      const kind = random.integer(depth > 3 ? 2 : 0, 4);
      const length = random.integer(0, 4);
      if (kind === 0) return Array.from({ length }, () => makeValue(depth + 1));
      if (kind === 1) {
        return Object.fromEntries(
          Array.from({ length }, () => [random.pick(['a', 'b', 'c', '1', '']), makeValue(depth + 1)]),
        );
      }
      return random.pick([null, 0, 1, '', 'text', true]);
    };
    let old = makeValue(0);
    for (let i = 0; i < 2000; i += 1) {
      const current = makeValue(0);
      const delta = JSON.parse(JSON.stringify(makeDelta(old, current)));
      expect(merge(old, delta)).toEqual(current);
      expect(merge(undefined, { whole: current })).toBe(current);
      old = current;
    }
  });

  test('keeps the objects of what has not changed', () => {
    const old = { kept: { deep: [1] }, changed: 1 };
    expect((merge(old, makeDelta(old, { ...old, changed: 2 })) as typeof old).kept).toBe(old.kept);
  });
});

test('a message reaches no prototype, and one that makes no sense makes no value', () => {
  // Parsed from text, which makes `__proto__` a field of its own; written like that in an object
  // literal, it would set the prototype.
  const delta = JSON.parse(
    '{"fields":{"__proto__":{"whole":{"isAdmin":true}},"constructor":{"whole":1},"a":{"whole":1}}}',
  );
  const merged = merge({}, delta) as Record<string, unknown>;
  expect(Object.keys(merged)).toEqual(['a']);
  expect(merged.isAdmin).toBeUndefined();
  // Place 3 lies past the end of an empty list, so nothing is filled and the length 0 is not 4.
  // Likewise 0 is not 1e9, and no list of that size is made.
  for (const senseless of [null, 5, {}, { items: { 3: { whole: 1 } }, length: 4 }, { items: {}, length: 1e9 }]) {
    expect(() => merge(undefined, senseless)).toThrow('A difference');
  }
});
