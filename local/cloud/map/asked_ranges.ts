import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { worldNowMs } from '../../world_clock.ts';
import { Refusal } from '../records.ts';
import { watchedNowMs } from './position_notices.ts';

const LONGEST_RANGE_DAYS = 31;

/** The range that a query names by its end and length. It never reaches into the future, and one that runs up to now stays live. */
export function askedRange(durationMs: number, endMs: number | null | undefined): TimeRange {
  if (durationMs > LONGEST_RANGE_DAYS * MILLISECONDS_IN_DAY) {
    throw new Refusal(`No more than ${LONGEST_RANGE_DAYS} days are told at once`, 'invalid');
  }
  const isPast = typeof endMs === 'number' && endMs < worldNowMs();
  const untilMs = isPast ? endMs : watchedNowMs();
  return { startMs: Math.min(untilMs, (endMs ?? untilMs) - durationMs), endMs: untilMs };
}
