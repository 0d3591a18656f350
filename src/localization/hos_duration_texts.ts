/** How durations read on logs, dials and reports. A clock that doesn't apply is negative and reads "-". */
import {
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
  MILLISECONDS_IN_WEEK,
} from '#core/time/time_constants.ts';
import { msToHourMin } from '#localization/duration_texts.ts';

export const durationRoundingModeUp = 'up';
export const durationRoundingModeDown = 'down';
export type DurationRoundingMode = typeof durationRoundingModeUp | typeof durationRoundingModeDown;

/** "3:07". The end of a day is its last millisecond, which must not cost a minute: 23:59:59.999 reads 24:00. */
export function getDurationString(ms: number, padHours = false): string {
  return ms < 0 ? '-' : msToHourMin(ms + 1, padHours);
}

/** "1.5" */
export function msToHoursString(ms: number, digits = 1): string {
  return ms < 0 ? '-' : (ms / MILLISECONDS_IN_HOUR).toFixed(digits);
}

/** "1:05" */
export function msToHoursMinutesString(ms: number, rounding: DurationRoundingMode = durationRoundingModeDown): string {
  if (ms < 0) return '-';
  const isRoundedUp = rounding === durationRoundingModeUp;
  return msToHourMin(isRoundedUp ? Math.ceil(ms / MILLISECONDS_IN_MINUTE) * MILLISECONDS_IN_MINUTE : ms);
}

/** "1:05:09" */
export function msToHoursMinutesSecondsString(ms: number): string {
  if (ms < 0) return '-';
  // Rounded, but never up to the next minute, which the text before it would not show.
  const seconds = Math.min(59, Math.round((ms % MILLISECONDS_IN_MINUTE) / MILLISECONDS_IN_SECOND));
  return `${msToHoursMinutesString(ms)}:${String(seconds).padStart(2, '0')}`;
}

/** Whole hours ("12"), and below half an hour the minutes ("0:29"), of which there is at least one. */
export function msToDaysOrHoursMinutesString(ms: number): string {
  if (ms < 0) return '-';
  const hours = Math.round(ms / MILLISECONDS_IN_HOUR);
  if (hours !== 0 || ms === 0) return String(hours);
  return ms < MILLISECONDS_IN_MINUTE ? '0:01' : msToHoursMinutesString(ms);
}

export function msToGreaterThan7DaysOrHoursMinutesString(ms: number | null | undefined): string {
  if (!ms || ms < 0) return '-';
  return ms <= MILLISECONDS_IN_WEEK ? msToHoursMinutesString(ms) : '> 7 days';
}
