import {
  MILLISECONDS_IN_DAY,
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
} from '#core/time/time_constants.ts';

export const floorSeconds = (ms: number): number => floorTo(MILLISECONDS_IN_SECOND, ms);
export const floorMinutes = (ms: number): number => floorTo(MILLISECONDS_IN_MINUTE, ms);
export const floorHours = (ms: number): number => floorTo(MILLISECONDS_IN_HOUR, ms);
/** Down to midnight in UTC; a `CivilDate` knows the midnights of a zone. */
export const floorDays = (ms: number): number => floorTo(MILLISECONDS_IN_DAY, ms);

function floorTo(unitMs: number, ms: number): number {
  return Math.floor(ms / unitMs) * unitMs;
}

/** The name by which screens and log edits ask for `floorMinutes`. */
export const floorMsToNearestMinuteMs = floorMinutes;

/** Rounds to that many decimals, halves upwards (-2.5 gives -2); a negative number of them rounds nothing. */
export function roundWithPrecision(value: number, digits: number): number {
  if (digits < 0) return value;
  const factor = 10 ** digits;
  return Math.round(value * factor) / factor;
}

/** "25h 1m", or the fallback below one minute. */
export function formatDuration(ms: number, fallback: string): string {
  const hours = Math.floor(ms / MILLISECONDS_IN_HOUR);
  const minutes = Math.floor((ms % MILLISECONDS_IN_HOUR) / MILLISECONDS_IN_MINUTE);
  const parts = [];
  if (hours > 0) parts.push(`${hours}h`);
  if (minutes > 0) parts.push(`${minutes}m`);
  return parts.join(' ') || fallback;
}

/** The instant that shows under the second offset (minutes east of UTC) what `ms` shows under the first. */
export function convertTimeToTimezone(ms: number, fromOffsetMinutes: number, toOffsetMinutes: number): number {
  return ms + (fromOffsetMinutes - toOffsetMinutes) * MILLISECONDS_IN_MINUTE;
}
