/*
 * Checks the half-open rule of time ranges and what cutting and merging make of it. The cases are
 * written as short texts such as "0-5 7-9", which `ranges` turns into ranges and `written` turns
 * back, so that a row shows its input and outcome at a glance.
 */
import { expect, test } from 'vitest';
import type { TimeRange } from '#core/time/time_ranges.ts';
import {
  containsMs,
  cutMultipleRangesFromTimeRanges,
  mergeSortedTimeRangeArrays,
  timeRangesAreAdjacent,
  timeRangesOverlap,
  truncateTimeRange,
} from '#core/time/time_ranges.ts';

/**
 * The text form splits at "-", so it can't hold negative instants.
 */
const range = (startMs: number, endMs: number): TimeRange => ({ startMs, endMs });
/** "0-5 7-9" */
const ranges = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((part) => range(...(part.split('-').map(Number) as [number, number])));
const written = (list: readonly TimeRange[]) => list.map(({ startMs, endMs }) => `${startMs}-${endMs}`).join(' ');

test('ranges that only touch are adjacent and do not overlap', () => {
  expect(timeRangesOverlap(range(0, 5), range(5, 9))).toBe(false);
  expect(timeRangesAreAdjacent(range(5, 9), range(0, 5))).toBe(true);
  expect(timeRangesOverlap(range(0, 6), range(5, 9))).toBe(true);
  // The ranges share no instant, so `transform` isn't called.
  expect(truncateTimeRange(range(0, 5), range(5, 9), (part) => part)).toBeUndefined();
  expect(truncateTimeRange(range(0, 8), range(5, 9), (part) => part)).toEqual(range(5, 8));
});

test('the end belongs to a range only when asked for', () => {
  expect([0, 5].map((ms) => containsMs(range(0, 5), ms))).toEqual([true, false]);
  expect([0, 5, 6].map((ms) => containsMs(range(0, 5), ms, true))).toEqual([true, true, false]);
});

// In the cut over several ranges, 4-6 takes 4-5 out of 0-5 and 4-6 out of 3-9, and both lists are
// then sorted by start. The cuts 0-5 and 5-9 are joined to 0-9 first, so 2-9 is removed whole.
test.each([
  ['no cut', '0-5 7-9', '', '0-5 7-9', ''],
  ['a cut that is the range', '0-5 7-9', '0-5', '7-9', '0-5'],
  ['a cut that only touches', '0-5', '5-9', '0-5', ''],
  ['a cut from the middle', '0-9', '3-5', '0-3 5-9', '3-5'],
  ['a cut over several ranges', '0-5 3-9', '4-6', '0-4 3-4 6-9', '4-5 4-6'],
  ['a cut given twice', '0-9', '3-5 3-5', '0-3 5-9', '3-5'],
  ['cuts that cover a range together', '2-9', '0-5 5-9', '', '2-9'],
  ['a range without length', '3-3 4-4 7-7', '3-3 5-8', '4-4', '3-3 7-7'],
])('%s', (_, from, cuts, remaining, removed) => {
  const result = cutMultipleRangesFromTimeRanges(ranges(from), ranges(cuts), (own) => ({ ...own }));
  expect([written(result.remaining), written(result.removed)]).toEqual([remaining, removed]);
});

test('two sorted lists become one, the first list going first', () => {
  // Both 4-5 and 4-6 start at 4; the stable sort keeps the first list's ahead.
  const merged = mergeSortedTimeRangeArrays(ranges('1-2 4-5'), ranges('0-9 4-6'));
  expect(written(merged)).toBe('0-9 1-2 4-5 4-6');
});
