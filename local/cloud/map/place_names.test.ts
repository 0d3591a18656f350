/*
 * Checks that a place is named with its state, without one, or as unknown at sea.
 */
import { expect, test } from 'vitest';
import { formatPlace } from './place_names.ts';

test.each([
  [41.52, -88.08, 'Joliet, IL'],
  [50.937, 6.957, 'Köln'],
  [40, -40, 'Location Unknown'],
])('%d, %d is called by its town: %s', (latitude, longitude, name) => {
  expect(formatPlace({ latitude, longitude })).toBe(name);
});
