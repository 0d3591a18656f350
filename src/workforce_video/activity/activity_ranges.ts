/** How the pickers change the searched period. */

import { startOfDayMs, startOfNextDayMs } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { applyTimeOfDayOffset, clampRangeChange } from '#workforce_video/streams/day_times.ts';

const LENGTH_LIMITS = { min: MILLISECONDS_IN_MINUTE, max: MILLISECONDS_IN_DAY - 1 };

/** From its first millisecond to its last. */
export function wholeDayAround(ms: number): TimeRange {
  return { startMs: startOfDayMs(ms), endMs: startOfNextDayMs(ms) - 1 };
}

/** The range on another day. Its end keeps its time of day; where that lies behind midnight, the length is kept. */
export function moveRangeToStart(range: TimeRange, startMs: number): TimeRange {
  const crossesMidnight = range.endMs >= startOfNextDayMs(range.startMs);
  const endMs = crossesMidnight ? startMs + timeRangeDuration(range) : applyTimeOfDayOffset(startMs, range.endMs);
  return { startMs, endMs };
}

/** The range with another time of day for one of its ends, all of it on the day of its start. */
export function withTimeOfDay(range: TimeRange, end: keyof TimeRange, pickedMs: number): TimeRange {
  // The picker of an end behind midnight answers on the next day.
  const next = { ...range, [end]: applyTimeOfDayOffset(range.startMs, pickedMs) };
  return clampRangeChange(range, next, wholeDayAround(range.startMs), LENGTH_LIMITS);
}
