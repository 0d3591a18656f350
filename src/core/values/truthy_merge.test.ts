/*
 * Checks that falsy stored fields leave current values alone, and by identity (`toBe`) that a
 * merge with nothing to add returns the very same object.
 */
import { expect, test } from 'vitest';
import { truthyMerge } from '#core/values/truthy_merge.ts';

test('only stored fields that say something replace the current ones', () => {
  const current = { url: 'a', count: 3, isOn: true, token: '' };
  expect(truthyMerge(current, { url: 'b', count: 0, isOn: false, token: 't' })).toEqual({
    url: 'b',
    count: 3,
    isOn: true,
    token: 't',
  });
  expect(truthyMerge(current, undefined)).toBe(current);
  expect(truthyMerge(current, { url: '' })).toBe(current);
});
