/**
 * HOS days: each starts when the clock in the driver's home terminal shows the day-start hour, and lasts 23 or 25 hours
 * when the clocks change (49 CFR 395.2 "24-hour period"; SOR/2005-313, s. 1).
 */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';

/** Days are numbered by their calendar date: 0 is 1970-01-01. */
export interface HosCalendar {
  dayAt(ms: number): number;
  startOf(day: number): number;
}

/** Time-zone look-ups are the only costly step of a calculation, and every run asks for the same days. */
const calendars = new Map<string, HosCalendar>();

/** Throws for a time zone that the platform doesn't know. */
export function hosCalendar(timezone: string, dayStartHour: number): HosCalendar {
  const key = `${dayStartHour} ${timezone}`;
  const known = calendars.get(key);
  if (known) return known;
  const made = makeCalendar(timezone, dayStartHour);
  calendars.set(key, made);
  return made;
}

/** The first look-up of a program loads the platform's tables of dates, which takes as long as several calculations. */
export async function loadCalendarTables(): Promise<void> {
  makeOffsetLookup('UTC')(0);
}

function makeCalendar(timezone: string, dayStartHour: number): HosCalendar {
  const offsetAt = makeOffsetLookup(timezone);
  const starts = new Map<number, number>();

  function startOf(day: number): number {
    const known = starts.get(day);
    if (known !== undefined) return known;
    const wallMs = day * MILLISECONDS_IN_DAY + dayStartHour * MILLISECONDS_IN_HOUR;
    const startMs = instantOf(wallMs, offsetAt);
    starts.set(day, startMs);
    return startMs;
  }

  function dayAt(ms: number): number {
    const day = Math.floor((ms + offsetAt(ms) - dayStartHour * MILLISECONDS_IN_HOUR) / MILLISECONDS_IN_DAY);
    // Where a clock change moves the start of the day, the clock alone can be a day off.
    if (ms < startOf(day)) return day - 1;
    return ms < startOf(day + 1) ? day : day + 1;
  }

  return { dayAt, startOf };
}

/** A time that comes twice is its first; one that the clocks jump over moves forward by the jump. */
function instantOf(wallMs: number, offsetAt: (ms: number) => number): number {
  const offsetBefore = offsetAt(wallMs - MILLISECONDS_IN_DAY);
  const early = wallMs - offsetBefore;
  const offset = offsetAt(early);
  if (offset === offsetBefore) return early;
  const late = wallMs - offset;
  return offsetAt(late) === offset ? late : early;
}

/** How far the zone's clock is ahead of UTC. */
function makeOffsetLookup(timezone: string): (ms: number) => number {
  if (typeof timezone !== 'string' || timezone === '') throw new Error('The driver has no time zone.');
  const format = new Intl.DateTimeFormat('en-US', {
    timeZone: timezone,
    hour12: false,
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric',
  });
  return (ms) => {
    const wall: Partial<Record<Intl.DateTimeFormatPartTypes, number>> = {};
    for (const { type, value } of format.formatToParts(ms)) wall[type] = Number(value);
    const { year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0 } = wall;
    // Some platforms write midnight as 24:00.
    const wallMs = Date.UTC(year, month - 1, day, hour % 24, minute, second);
    return wallMs - Math.floor(ms / 1000) * 1000;
  };
}
