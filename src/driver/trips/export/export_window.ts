import { startOfDayMs, startOfNextDayMs } from '#core/time/date_time.ts';
import { TRIPS_DURATION_EXPORT } from '#driver/trips/trips_constants.ts';

/** Whole days of the phone's zone, but never beyond now. */
export function exportWindowOf(startDateMs: number | undefined, endDateMs: number | undefined, nowMs: number) {
  const endMs = endDateMs === undefined ? nowMs : Math.min(nowMs, startOfNextDayMs(endDateMs));
  const startMs = startOfDayMs(startDateMs ?? endMs - TRIPS_DURATION_EXPORT);
  return { endMs, durationMs: Math.max(0, endMs - startMs) };
}
