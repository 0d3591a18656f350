/** Times of day and lengths, as the seamless page and the activity search pick and show them, in the phone's own zone. */

import { startOfDayMs } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_SECOND, MINUTES_IN_HOUR, SECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';

/** "2:05". Whole hours are dropped, and anything longer than nothing is at least a second. */
export function shortHumanizeDuration(durationMs: number): string {
  const seconds = durationMs < 1 ? 0 : Math.max(1, Math.floor(durationMs / MILLISECONDS_IN_SECOND));
  const minutes = Math.floor(seconds / SECONDS_IN_MINUTE) % MINUTES_IN_HOUR;
  return `${minutes}:${String(seconds % SECONDS_IN_MINUTE).padStart(2, '0')}`;
}

/** The same time of day on another day, counted in the time that has passed since midnight. */
export function applyTimeOfDayOffset(dayMs: number, timeOfDayMs: number): number {
  return startOfDayMs(dayMs) + timeOfDayMs - startOfDayMs(timeOfDayMs);
}

/** Keeps the end that was moved, and lets the other give way to the limits. The bounds come last, and win. */
export function clampRangeChange(
  previous: TimeRange,
  next: TimeRange,
  bounds: TimeRange,
  limits: { readonly min: number; readonly max: number },
): TimeRange {
  const lengthMs = Math.max(limits.min, Math.min(limits.max, timeRangeDuration(next)));
  const startMs = next.startMs === previous.startMs ? next.endMs - lengthMs : next.startMs;
  const keepInBounds = (ms: number) => Math.max(bounds.startMs, Math.min(bounds.endMs, ms));
  return { startMs: keepInBounds(startMs), endMs: keepInBounds(startMs + lengthMs) };
}
