/*
 * Pins down how a driver's place is read from codes and logs, which ruleset follows from it, and
 * how distances are measured and written. The cases dwell on the edges: blank codes, the 60th
 * parallel, the ends of time ranges and opposite points on the globe.
 */
import { expect, test } from 'vitest';
import {
  driverHosCurrentLatitude,
  driverHosCurrentlyInUnitedStates,
  driverRulesetForTimeMs,
  normalizeJurisdictionForCanada,
  rulesetForGeoState,
} from '#driver/hos/geo/current_place.ts';
import { makeCommonHosLogEntry } from '#driver/hos/logs/hos_log_entry.ts';
import { formatDistance, getDistanceFromLatLonInKm } from '#driver/vehicle_locations/distance.ts';
import {
  driverHosCurrentGeoState,
  getCurrentGeoState,
  getState,
  getStateAbbrev,
  isInCanada,
  isInUnitedStates,
} from '#hos_rules/state_codes.ts';

test('a code tells the country', () => {
  // An empty code gives null and not false for the United States. That lets the caller below tell
  // an unknown place from a foreign one and fall back to true.
  expect(['DC', 'ON', 'CS', ''].map(isInUnitedStates)).toEqual([true, false, false, null]);
  expect(['QC', 'CN', 'TX', ''].map(isInCanada)).toEqual([true, true, false, false]);
  expect([undefined, ' ', ' TX ', 'BC'].map(driverHosCurrentlyInUnitedStates)).toEqual([true, true, true, false]);
  expect([getState('NY'), getStateAbbrev('NEW YORK')]).toEqual(['NEW YORK', 'NY']);
});

// Exactly 60 degrees still belongs to the south, and so does a missing latitude, which counts as
// 0. Outside Canada the latitude changes nothing.
test.each([
  ['BC', 60, 'CS'],
  ['BC', 60.5, 'CN'],
  ['BC', undefined, 'CS'],
  ['WA', 70, 'WA'],
])('at %s, latitude %s, the rules of %s hold', (code, latitude, expected) => {
  expect(normalizeJurisdictionForCanada(code, latitude)).toBe(expected);
});

test('the place is that of the last log that names one', () => {
  // The last log has a blank state and no latitude, so both searches pass over it. The null
  // latitude of the second log does count as an answer, so 30 is not returned, and the state comes
  // back untrimmed.
  const logs = [
    { logAtMs: 1, locState: 'TX', locLat: 30 },
    { logAtMs: 2, locState: ' ON ', locLat: null },
    { logAtMs: 3, locState: '  ' },
  ];
  expect([driverHosCurrentGeoState(logs), driverHosCurrentLatitude(logs)]).toEqual([' ON ', null]);
  const entry = (log_ms: number, state: string) =>
    makeCommonHosLogEntry({ log_ms, location: { geolocation: { city: null, state } } });
  // At 25 the blank entry of 20 is skipped in favor of TX, and at 5 no entry has begun yet.
  const entries = { logs: [entry(10, 'TX'), entry(20, ''), entry(30, 'OK')] };
  expect([5, 25, 30].map((ms) => getCurrentGeoState(entries, ms))).toEqual(['', 'TX', 'OK']);
});

test('a jurisdiction without a ruleset of its own has the default', () => {
  // The entry under the empty key must never be chosen, and neither may the inherited name
  // "constructor".
  const rulesets = { default: 'federal', TX: 'Texas', '': 'never' };
  expect(['TX', '', 'OK', 'constructor', undefined].map((code) => rulesetForGeoState(rulesets, code))).toEqual([
    'Texas',
    'federal',
    'federal',
    'federal',
    'federal',
  ]);
  // The start of a range belongs to it and the end does not: 10 and 19 are in Texas, 20 is not.
  const ranges = [{ StartMs: 10, EndMs: 20, Key: { GeoState: 'TX' } }];
  expect([9, 10, 19, 20].map((ms) => driverRulesetForTimeMs(ranges, rulesets, ms))).toEqual([
    'federal',
    'Texas',
    'Texas',
    'federal',
  ]);
});

test('distances', () => {
  // Opposite points lie half a circumference apart, the longest distance possible.
  expect(getDistanceFromLatLonInKm(0, 0, 0, 180)).toBeCloseTo(Math.PI * 6371, 6);
  expect(getDistanceFromLatLonInKm(52.52, 13.405, 48.8566, 2.3522)).toBeCloseTo(877.5, 0);
  expect([0.009, 0.5, 4.24, 12.6].map((distance) => formatDistance(distance, 'km'))).toEqual([
    '< 0.01 km',
    '0.50 km',
    '4.2 km',
    '13 km',
  ]);
});
