/*
 * Checks that durations are cut down, never rounded up, and that times of day follow both the zone
 * and the date language.
 */
import { afterEach, expect, test } from 'vitest';
import { updateMomentLocale } from '#core/time/date_time.ts';
import {
  msToHourMin,
  msToHourMinDuration,
  msToHourMinSec,
  msToHourMinSecWithAmPm,
  msToHourMinWithAmPm,
} from '#localization/duration_texts.ts';

// The date language is shared by the whole process, so the switch to en-gb below would otherwise
// leak into later tests.
afterEach(() => updateMomentLocale('en-us'));

const MINUTE = 60_000;

// After the milliseconds come the plain, padded, with-seconds and "h m" texts, in the order of the
// calls below.
test.each([
  [0, '0:00', '00:00', '0:00:00', '0h 0m'],
  [59_999, '0:00', '00:00', '0:00:59', '0h 0m'],
  [60 * MINUTE - 1, '0:59', '00:59', '0:59:59', '0h 59m'],
  [61 * MINUTE + 1000, '1:01', '01:01', '1:01:01', '1h 1m'],
  [(36 * 60 + 7) * MINUTE, '36:07', '36:07', '36:07:00', '36h 7m'],
  [100 * 60 * MINUTE, '100:00', '100:00', '100:00:00', '100h 0m'],
])('%d ms', (ms, ...texts) => {
  expect([msToHourMin(ms), msToHourMin(ms, true), msToHourMinSec(ms), msToHourMinDuration(ms)]).toEqual(texts);
});

test('a time of day follows the zone and the date language', () => {
  const ms = Date.UTC(2024, 2, 5, 20, 7, 9);
  expect(msToHourMinWithAmPm(ms, 'America/New_York')).toBe('3:07 PM');
  expect(msToHourMinSecWithAmPm(ms, 'America/Chicago')).toBe('2:07:09 PM');
  updateMomentLocale('en-gb');
  expect(msToHourMinWithAmPm(ms, 'America/New_York')).toBe('15:07');
});
