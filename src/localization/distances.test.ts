/*
 * Checks which unit a country gets, that an explicit unit beats it, and how metres round to whole
 * units.
 */
import { expect, test } from 'vitest';
import {
  GlobalDistanceTarget,
  globalDistanceConvertToMeters,
  globalDistanceGetDisplayedVal,
  globalDistanceGetUnit,
} from '#localization/distances.ts';

// The half mile is the edge: 2414 m is 1.49999 mi and shows 1, 2415 m is 1.5006 and shows 2. Ids
// match in lower case only, and "constructor" must not find an inherited property.
test.each([
  ['us', 1609.344, 1, 'mi'],
  ['us', 2414, 1, 'mi'],
  ['us', 2415, 2, 'mi'],
  ['gb', 0, 0, 'mi'],
  ['ca', 1500, 2, 'km'],
  ['ca', 1499, 1, 'km'],
  ['fr', 1000, 1, 'km'],
  ['US', 1000, 1, 'km'],
  ['constructor', 1000, 1, 'km'],
  [undefined, undefined, undefined, 'km'],
])('in %s, %d metres are shown as %d %s', (localeId, meters, shown, unit) => {
  expect([globalDistanceGetDisplayedVal(meters, localeId), globalDistanceGetUnit(localeId)]).toEqual([shown, unit]);
});

test('a unit that is asked for goes before that of the country', () => {
  expect(globalDistanceGetUnit('us', GlobalDistanceTarget.km)).toBe('km');
  expect(globalDistanceGetDisplayedVal(3219, 'ca', GlobalDistanceTarget.mi)).toBe(2);
  expect(globalDistanceConvertToMeters(2, GlobalDistanceTarget.mi)).toBe(3218.688);
});
