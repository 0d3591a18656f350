/*
 * Checks how far an edge of a range moves for a given number of minutes: the rounding, the limits
 * and the distance kept from the other edge.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { dragRangeEdge } from '#driver/hos/log_chart/range_dragging.ts';

const at = (clock: string) => Date.parse(`2024-06-03T${clock}Z`);
/**
 * None of these except the start of the day lies on a full five minutes, so a result shows whether
 * it was rounded or stopped by a limit.
 */
const limits = { startMs: at('00:00'), endMs: at('15:41:59.999') };
const range = { startMs: at('09:02'), endMs: at('11:00:30') };

test.each([
  ['an end moves in steps of five minutes', 'endMs', 61, '12:00'],
  ['a start too', 'startMs', -33, '08:30'],
  ['a finger that hardly moves changes nothing', 'startMs', 2, '09:02'],
  ['a start stops at the start of the day', 'startMs', -600, '00:00'],
  ['and in the minute before the end', 'startMs', 600, '10:59'],
  ['an end stops in the minute after the start', 'endMs', -600, '09:03'],
  ['and at the present', 'endMs', 600, '15:41:59.999'],
] as const)('%s', (_, edge, minutes, expected) => {
  // The other edge has to keep its time exactly, seconds included.
  expect(dragRangeEdge(range, edge, minutes * MILLISECONDS_IN_MINUTE, limits)).toEqual({
    ...range,
    [edge]: at(expected),
  });
});

test('in the first minute of a day there is no room for a range', () => {
  const firstSeconds = { startMs: at('00:00'), endMs: at('00:00:20') };
  // Here toBe demands the very same object, not an equal copy.
  expect(dragRangeEdge(firstSeconds, 'endMs', MILLISECONDS_IN_HOUR, firstSeconds)).toBe(firstSeconds);
});
