import { expect, test } from 'vitest';
import {
  dateGuideParts,
  formatHourGuide,
  isEndOfDay,
  isFullyBuffered,
  isStartOfDay,
  isStartOfHour,
} from '#workforce_video/streams/stream_times.ts';

const local = (hour: number, minute = 0) => new Date(2024, 2, 5, hour, minute).getTime();

test('the guides of a time line', () => {
  expect([11, 12, 15].map((hour) => formatHourGuide(local(hour)))).toEqual(['11A', '12P', '3P']);
  expect(dateGuideParts(local(9))).toEqual(['Tue', '\n', '5']);
  const instants = [local(0) - 1, local(0), local(1), local(1, 30)];
  expect(instants.map(isEndOfDay)).toEqual([true, false, false, false]);
  expect(instants.map(isStartOfDay)).toEqual([false, true, false, false]);
  expect(instants.map(isStartOfHour)).toEqual([false, true, true, false]);
});

test.each([
  [99, 100, true],
  [98, 100, false],
  [5, 0, false],
  [0, 0, false],
])('%d of %d seconds are all of a video: %s', (playableDuration, seekableDuration, expected) => {
  expect(isFullyBuffered({ playableDuration, seekableDuration })).toBe(expected);
});
