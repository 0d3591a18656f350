import { newCivilDateFromTime } from '#core/civil_date.ts';
import { wallClockAt } from '#core/date_time.ts';
import { deviceNow } from '#core/synced_clock.ts';
import type { EldSettings } from '#driver/hos/state/driver_hos_eld_types.ts';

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
  const belongsToDayBefore = wallClockAt(timeMs, timezone).hour < dayStartHour;
  const date = newCivilDateFromTime(timeMs, timezone, belongsToDayBefore ? addDays - 1 : addDays);
  return date.dayStartMs(timezone, dayStartHour);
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
