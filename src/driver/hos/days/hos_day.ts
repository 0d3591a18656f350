import type { CivilDate } from '#core/time/civil_date.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { addCalendarDays, wallClockAt } from '#core/time/date_time.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { EldSettings } from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * The start of the driver's day that holds the instant, moved by whole days. It begins at an hour of the driver's own
 * (midnight or noon) in the driver's zone, and lasts 23 or 25 hours where daylight saving starts or ends.
 */
export function getHosDayStartTime(
  timezone: string | null | undefined,
  timeMs: number,
  addDays: number,
  dayStartHour: number,
): number {
  if (!timezone) throw new Error('no timezone provided to getHosDayStartTime');
  return getHosDayCivilDate(timezone, timeMs, dayStartHour, addDays).dayStartMs(timezone, dayStartHour);
}

/** The last millisecond of that day. */
export function getHosDayEndTime(
  timezone: string | null | undefined,
  timeMs: number,
  addDays: number,
  dayStartHour: number,
): number {
  return getHosDayStartTime(timezone, timeMs, addDays + 1, dayStartHour) - 1;
}

export function timeMsIsCurrentDay(
  { timezone, dayStartHour }: Pick<EldSettings, 'timezone' | 'dayStartHour'>,
  timeMs: number,
  nowMs = deviceNow(),
): boolean {
  const startOfDayMs = (ms: number) => getHosDayStartTime(timezone, ms, 0, dayStartHour ?? 0);
  return startOfDayMs(nowMs) === startOfDayMs(timeMs);
}

/** The backend's setting can hold any number, but a driver's day starts at midnight or at noon. */
export function numberToDayStartHour(hour: number | null | undefined): 0 | 12 {
  return hour === 12 ? 12 : 0;
}

/** The date of the driver's day that holds the instant: before noon, on days that start at noon, the date before. */
export function getHosDayCivilDate(timezone: string, timeMs: number, dayStartHour: number, addDays = 0): CivilDate {
  const belongsToDayBefore = wallClockAt(timeMs, timezone).hour < dayStartHour;
  return newCivilDateFromTime(timeMs, timezone, belongsToDayBefore ? addDays - 1 : addDays);
}

/** The instant of that day at which its zone's clocks show the same time. */
export function moveIntoHosDay(timeMs: number, day: TimeRange, timezone: string): number {
  const onDate = (daysLater: number) => addCalendarDays(timeMs, daysLater, timezone);
  // A change of the clocks in between, or a day from noon to noon, can put this guess off by one.
  const guess = Math.ceil((day.startMs - timeMs) / MILLISECONDS_IN_DAY);
  return [guess, guess - 1, guess + 1].map(onDate).find((ms) => day.startMs <= ms && ms < day.endMs) ?? day.startMs;
}
