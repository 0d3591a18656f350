/** How elapsed and remaining times and times of day are written. Nothing is rounded up. */
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

/** Whole hours, not capped at a day, and the whole minutes left within the last one. */
export function getHoursMinutesFromMs(ms: number): { hours: number; minutes: number } {
  return {
    hours: Math.floor(ms / MILLISECONDS_IN_HOUR),
    minutes: Math.trunc((ms % MILLISECONDS_IN_HOUR) / MILLISECONDS_IN_MINUTE),
  };
}

/** "1:30", or "01:30" with padded hours. */
export function msToHourMin(ms: number, padHours = false): string {
  const { hours, minutes } = getHoursMinutesFromMs(ms);
  return `${padHours ? twoDigits(hours) : hours}:${twoDigits(minutes)}`;
}

/** "1:30:00" */
export function msToHourMinSec(ms: number, padHours = false): string {
  const seconds = Math.trunc((ms % MILLISECONDS_IN_MINUTE) / MILLISECONDS_IN_SECOND);
  return `${msToHourMin(ms, padHours)}:${twoDigits(seconds)}`;
}

/** "1h 30m" */
export function msToHourMinDuration(ms: number): string {
  const { hours, minutes } = getHoursMinutesFromMs(ms);
  return `${hours}h ${minutes}m`;
}

/** The time of day, as the current date language writes it: "3:07 PM" or "15:07". */
export function msToHourMinWithAmPm(ms: number, timezone?: string | null): string {
  return formatDateTime(ms, 'LT', timezone);
}

export function msToHourMinSecWithAmPm(ms: number, timezone?: string | null): string {
  return formatDateTime(ms, 'LTS', timezone);
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
