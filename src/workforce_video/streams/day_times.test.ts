/*
 * Checks the pure time helpers: how a length is read out, how a time of day moves to another day,
 * and how a changed range is kept within its limits and bounds. The cases are tables of input and
 * expected result, built from times on one March day.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { applyTimeOfDayOffset, clampRangeChange, shortHumanizeDuration } from '#workforce_video/streams/day_times.ts';

/**
 * With no zone in the string, the time is read in the local zone, as the helpers count midnight.
 * The day is a single digit.
 */
const at = (time: string, day = 5) => new Date(`2024-03-0${day}T${time}`).getTime();
const range = (start: string, end: string) => ({ startMs: at(start), endMs: at(end) });

test.each([
  [-5, '0:00'],
  [0, '0:00'],
  [500, '0:01'],
  [59_999, '0:59'],
  [61_000, '1:01'],
  [3_725_000, '2:05'],
])('%d ms read %s', (durationMs, text) => expect(shortHumanizeDuration(durationMs)).toBe(text));

test('a time of day moves to another day', () => {
  expect(applyTimeOfDayOffset(at('03:00'), at('14:30:15', 2))).toBe(at('14:30:15'));
});

// In the first case 5 s are stretched to 10 s, so the end becomes 10:10:05. In the last, 10 s from
// 10:59:55 would end at 11:00:05, and the bounds cut it to 11:00.
test.each([
  ['a start that comes too close pushes the end', range('10:09:55', '10:10'), range('10:09:55', '10:10:05')],
  ['a start that goes too far pulls the end', range('09:30', '10:10'), range('09:30', '10:00')],
  ['an end before the start pushes the start', range('10:00', '09:50'), range('09:49:50', '09:50')],
  ['an end that goes too far pulls the start', range('10:00', '10:45'), range('10:15', '10:45')],
  ['the bounds win over the shortest length', range('10:59:55', '10:10'), range('10:59:55', '11:00')],
])('%s', (_, next, clamped) => {
  const limits = { min: 10_000, max: 30 * MILLISECONDS_IN_MINUTE };
  expect(clampRangeChange(range('10:00', '10:10'), next, range('09:00', '11:00'), limits)).toEqual(clamped);
});
