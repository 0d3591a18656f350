/*
 * Checks a UUID built from a fixed instant and a given random one.
 */
import { expect, test } from 'vitest';
import { makeTimeBasedUuid } from '#core/values/time_based_uuid.ts';

test('the example of RFC 9562 has its time, and its node is marked as random', () => {
  const uuid = makeTimeBasedUuid(Date.UTC(2022, 1, 22, 19, 22, 22), '919108f7-52d1-4320-b3c8-9e6bdeced846');
  // 9e becomes 9f.
  expect(uuid).toBe('c232ab00-9414-11ec-b3c8-9f6bdeced846');
});
