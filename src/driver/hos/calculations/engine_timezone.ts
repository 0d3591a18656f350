/** The name under which the hours engine finds the days of a driver's time zone. */
import { isKnownTimezone, utcOffsetMinutes } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MINUTES_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { hosCalendar } from '#hos_engine/hos_calendar.ts';
import { DAYS_LOOKED_BACK } from '#hos_engine/hos_days.ts';

/**
 * The engine has the platform's tables of time zones, the app and the backend have the app's own. An old phone's tables
 * lack the latest laws, such as those by which western Canada no longer changes its clocks, and the driver's days would
 * start an hour off. A zone that always has his offset then stands for his own.
 */
export function engineTimezone(timezone: string, dayStartHour: number, { startMs, endMs }: TimeRange): string {
  if (!isKnownTimezone(timezone)) return timezone;
  // Tables differ for a whole summer or winter, so where they do within the window, they do at one of its ends.
  const endsMs = [startMs - DAYS_LOOKED_BACK * MILLISECONDS_IN_DAY, endMs + MILLISECONDS_IN_DAY];
  if (endsMs.every((ms) => isStartOfDayShared(timezone, dayStartHour, ms))) return timezone;
  const [minutes = 0, ...others] = new Set(endsMs.map((ms) => utcOffsetMinutes(ms, timezone)));
  if (others.length > 0 || minutes % MINUTES_IN_HOUR !== 0) return timezone;
  // The names of these zones count the hours west of UTC.
  return `Etc/GMT${minutes > 0 ? '-' : '+'}${Math.abs(minutes) / MINUTES_IN_HOUR}`;
}

function isStartOfDayShared(timezone: string, dayStartHour: number, ms: number): boolean {
  try {
    const calendar = hosCalendar(timezone, dayStartHour);
    return calendar.startOf(calendar.dayAt(ms)) === getHosDayStartTime(timezone, ms, 0, dayStartHour);
  } catch {
    // The platform has never heard of the zone.
    return false;
  }
}
