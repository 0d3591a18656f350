import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import { formatOdometerReading, isStaleSubmission, parseOdometerMeters } from '#driver/odometer/odometer_readings.ts';

beforeEach(() => deviceLocale.replace(makeLocale(['en-US'], 'UTC')));

test.each([
  ['100', 'us', 160_934],
  ['100', 'ca', 100_000],
  [' 007', 'de', 7000],
  ['12.7', 'ca', 12_000],
  ['123,456', 'ca', 123_456_000],
  ["1'234 567", 'ca', 1_234_567_000],
  ['12,7', 'ca', 12_000],
  ['12,3456', 'ca', 12_000],
  ['', 'us', undefined],
  ['0', 'us', undefined],
  ['-5', 'us', undefined],
  ['km', 'us', undefined],
])('"%s" in "%s" is %s m', (text, localeId, meters) => expect(parseOdometerMeters(text, localeId)).toBe(meters));

test.each([
  ['de-DE', '123.456', 123_456_000],
  ['de-DE', '123.4', 123_000],
  ['en-CA', '123.456', 123_000],
])('on a phone in %s "%s" is %s m', (language, text, meters) => {
  onTestFinished(deviceLocale.replace(makeLocale([language], 'UTC')));
  expect(parseOdometerMeters(text, 'ca')).toBe(meters);
});

test.each([
  [12_345, 'us', 'en', '8 mi'],
  [472_419_000, 'us', 'en', '293,548 mi'],
  [472_419_000, 'de', 'de-de', '472.419 km'],
  [499, 'ca', 'en', '-'],
  [undefined, 'ca', 'en', '-'],
])('%s m in "%s" read, in %s, "%s"', (meters, localeId, language, text) => {
  expect(formatOdometerReading(meters, localeId, language)).toBe(text);
});

test('a submission is stale after 30 days', () => {
  const nowMs = Date.UTC(2024, 5, 30, 12);
  expect(['2024-05-30T12:00:00Z', '2024-06-01T12:00:00Z'].map((at) => isStaleSubmission(at, nowMs))).toEqual([
    true,
    false,
  ]);
});
