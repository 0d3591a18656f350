/** Where the ends of a range go when a finger drags them. The limits are those of the time pickers. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';

export type RangeEdge = 'startMs' | 'endMs';

/** On a phone one point of the grid is about five minutes; the pickers give the minutes between. */
const STEP_MS = 5 * MILLISECONDS_IN_MINUTE;

/** `limits` runs from the day's start to the latest end that an edit may have. */
export function dragRangeEdge(range: TimeRange, edge: RangeEdge, byMs: number, limits: TimeRange): TimeRange {
  // A finger that rests, or comes back, leaves a time that lies between the steps as it was.
  if (Math.abs(byMs) < STEP_MS / 2) return range;
  const steppedMs = limits.startMs + Math.round((range[edge] + byMs - limits.startMs) / STEP_MS) * STEP_MS;
  // The two ends never share a minute.
  const [minMs, maxMs] =
    edge === 'startMs'
      ? [limits.startMs, floorMinutes(range.endMs) - MILLISECONDS_IN_MINUTE]
      : [floorMinutes(range.startMs) + MILLISECONDS_IN_MINUTE, limits.endMs];
  return minMs > maxMs ? range : { ...range, [edge]: Math.min(Math.max(steppedMs, minMs), maxMs) };
}
