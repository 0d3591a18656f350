/*
 * Checks that repeated objects are left out of the JSON text.
 */
import { expect, test } from 'vitest';
import { circularJsonStringify } from '#core/values/json_texts.ts';

test('what is shared or circular is written once', () => {
  const shared = { n: 1 };
  const value: Record<string, unknown> = { first: shared, second: shared, list: [shared, 2] };
  // The root is marked as written first, so `self` is dropped.
  value.self = value;
  expect(circularJsonStringify(value)).toBe(JSON.stringify({ first: { n: 1 }, list: [null, 2] }, null, 2));
});
