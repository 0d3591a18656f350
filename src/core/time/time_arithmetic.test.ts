/*
 * Pins the rounding, duration text and offset shift of the time arithmetic at their edges:
 * negative input, halves and values just under a unit.
 */
import { expect, test } from 'vitest';
import {
  convertTimeToTimezone,
  floorDays,
  floorMinutes,
  formatDuration,
  roundWithPrecision,
} from '#core/time/time_arithmetic.ts';

test('instants are floored towards the past, also before 1970', () => {
  expect([floorMinutes(59_999), floorMinutes(60_000), floorMinutes(-1)]).toEqual([0, 60_000, -60_000]);
  // The input is 05:00 UTC, so five hours (18_000_000 ms) are taken off.
  expect(floorDays(1_579_064_400_000)).toBe(1_579_046_400_000);
});

test.each([
  [1.25, 1, 1.3],
  [2.5, 0, 3],
  [-2.5, 0, -2],
  [7, -1, 7],
])('%d rounded to %d digits is %d', (value, digits, rounded) => {
  expect(roundWithPrecision(value, digits)).toBe(rounded);
});

// -3_600_000 gives -1 hours, which isn't above 0, so the fallback stands.
test.each([
  [-3_600_000, '-'],
  [59_999, '-'],
  [60_000, '1m'],
  [359_999, '5m'],
  [7_200_000, '2h'],
  [3_660_000, '1h 1m'],
  [90_061_000, '25h 1m'],
])('%d ms reads %s', (ms, text) => {
  expect(formatDuration(ms, '-')).toBe(text);
});

test('a clock reading moves to another offset', () => {
  // -300 - 60 is -360 minutes: 14:00 UTC becomes 08:00, again nine o'clock at +60.
  const nineInNewYork = Date.UTC(2020, 0, 15, 14);
  expect(convertTimeToTimezone(nineInNewYork, -300, 60)).toBe(Date.UTC(2020, 0, 15, 8));
});
