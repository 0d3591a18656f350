import { addCalendarDays, startOfDayMs } from '#core/time/date_time.ts';

/** The lists of routes reach so many days ahead, and the calendar as many back. */
export const DAY_RANGE_FOR_ROUTES_LIST = 2;

/** Whole days of the phone's own zone; the end is the last millisecond of the last one. */
export function getCalendarStartAndEndMs(atMs: number, includesPastDays: boolean) {
  const startOfDayIn = (days: number) => startOfDayMs(addCalendarDays(atMs, days));
  return {
    startMs: startOfDayIn(includesPastDays ? -DAY_RANGE_FOR_ROUTES_LIST : 0),
    endMs: startOfDayIn(DAY_RANGE_FOR_ROUTES_LIST + 1) - 1,
  };
}

/** The start of each day of the calendar. Days are counted, not hours: around a change of the clocks one has 23 or 25. */
export function getDriverDispatchRoutesCalendarListDays(nowMs: number): readonly number[] {
  return Array.from({ length: 2 * DAY_RANGE_FOR_ROUTES_LIST + 1 }, (_, i) =>
    startOfDayMs(addCalendarDays(nowMs, i - DAY_RANGE_FOR_ROUTES_LIST)),
  );
}

/** `dayMs` is any instant of the day. A route without an end counts only on the day of its start. */
export function isRouteScheduledForDay(dayMs: number, scheduledStartMs: number, scheduledEndMs: number): boolean {
  const day = startOfDayMs(dayMs);
  const [startDay, endDay] = [startOfDayMs(scheduledStartMs), startOfDayMs(scheduledEndMs)];
  return startDay === day || endDay === day || (startDay <= day && day <= endDay);
}
