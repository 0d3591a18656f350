import type { TimeRange } from '#core/time/time_ranges.ts';

/**
 * A range with another start. An end before it moves to it; a range that would get longer than allowed moves as a whole.
 * A longest duration of 0 counts as none.
 */
export function rangeWithStart({ startMs, endMs }: TimeRange, newStartMs: number, maximumMs?: number): TimeRange {
  if (endMs < newStartMs) return { startMs: newStartMs, endMs: newStartMs };
  const isTooLong = Boolean(maximumMs) && endMs - newStartMs > Number(maximumMs);
  return { startMs: newStartMs, endMs: isTooLong ? newStartMs + endMs - startMs : endMs };
}

export function rangeWithEnd({ startMs, endMs }: TimeRange, newEndMs: number, maximumMs?: number): TimeRange {
  if (startMs > newEndMs) return { startMs: newEndMs, endMs: newEndMs };
  const isTooLong = Boolean(maximumMs) && newEndMs - startMs > Number(maximumMs);
  return { startMs: isTooLong ? newEndMs - (endMs - startMs) : startMs, endMs: newEndMs };
}
