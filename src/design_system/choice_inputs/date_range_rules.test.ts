/*
 * Runs a table of picks against the two range rules, with small integers in place of instants.
 * Each row gives the rule, the picked value, the longest duration and the start and end expected.
 */
import { expect, test } from 'vitest';
import { rangeWithEnd, rangeWithStart } from '#design_system/choice_inputs/date_range_rules.ts';

// Days stand for instants; the range is 11 to 17, six days long.
const range = { startMs: 11, endMs: 17 };

// The rows sit on both sides of the limit: from 1 to 17 is 16, so a limit of 16 keeps the end,
// while a limit of 6 gives an end of 1 + 17 - 11 = 7.
test.each([
  ['a start after the end takes the end with it', rangeWithStart, 20, 90, [20, 20]],
  ['an earlier start keeps the end', rangeWithStart, 1, 90, [1, 17]],
  ['a start that makes the range too long moves it as a whole', rangeWithStart, 1, 6, [1, 7]],
  ['a start that makes it exactly as long as allowed keeps the end', rangeWithStart, 1, 16, [1, 17]],
  ['0 allows any length', rangeWithStart, 1, 0, [1, 17]],
  ['as does no longest duration', rangeWithStart, 1, undefined, [1, 17]],
  ['an end before the start takes the start with it', rangeWithEnd, 5, 90, [5, 5]],
  ['a later end keeps the start', rangeWithEnd, 30, 90, [11, 30]],
  ['an end that makes the range too long moves it as a whole', rangeWithEnd, 30, 6, [24, 30]],
])('%s', (_, rangeWith, pickedMs, maximumMs, [startMs, endMs]) => {
  expect(rangeWith(range, pickedMs, maximumMs)).toEqual({ startMs, endMs });
});
