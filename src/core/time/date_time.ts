/**
 * The one module that knows the date library. Instants go in and come out as milliseconds, so that none of the
 * library's objects, which change in place, can reach the store.
 *
 * A time zone is a name of the time-zone database. Without one, and with a name that the database lacks, the device's
 * zone counts.
 */
import moment from 'moment-timezone/moment-timezone.js';
import 'moment/locale/de';
import 'moment/locale/en-ca';
import 'moment/locale/en-gb';
import 'moment/locale/es';
import 'moment/locale/es-us';
import 'moment/locale/fr';
import 'moment/locale/fr-ca';
import 'moment/locale/it';
import 'moment/locale/nl';
import type { DatePatterns } from '#core/time/date_locale_constants.ts';
import { americanDateLocale, dateLocales } from '#core/time/date_locale_constants.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { timeZones } from '#core/time/time_zones.generated.ts';

export interface WallClock {
  readonly year: number;
  /** 1 to 12. */
  readonly month: number;
  readonly day: number;
  /** 0 to 23. */
  readonly hour: number;
  readonly minute: number;
  readonly second: number;
  /** 0 is Sunday. */
  readonly weekday: number;
}

let datePatterns: DatePatterns = americanDateLocale.patterns;

// Each import of a locale has switched to it.
updateMomentLocale('en-us');

/** Switches the dates of the whole program to a language; a key without a row of its own gives American dates. */
export function updateMomentLocale(languageKey: string): void {
  const { libraryLocale, longDateFormats, patterns } = dateLocales.get(languageKey) ?? americanDateLocale;
  datePatterns = patterns;
  moment.updateLocale(libraryLocale, { longDateFormat: longDateFormats });
  moment.locale(libraryLocale);
}

/** For `formatDateTime`, in the order that the program's current date language has. */
export function datePattern(name: keyof DatePatterns): string {
  return datePatterns[name];
}

/** The instant written with a pattern ("LT", "LLL z", "YYYY-MM-DD") in the program's current date language. */
export function formatDateTime(ms: number, pattern: string, timezone?: string | null): string {
  return inZone(ms, timezone).format(pattern);
}

/** The same with English names of months and days, whatever the date language. */
export function formatEnglishDateTime(ms: number, pattern: string, timezone?: string | null): string {
  return inZone(ms, timezone).locale('en').format(pattern);
}

/**
 * The instant of a text that `formatDateTime` has written with the pattern, in the current date language or in English;
 * undefined for any other text. Strictly: left to guess, the library reads a foreign month as January.
 */
export function readDateTime(text: string, pattern: string): number | undefined {
  return [moment.locale(), 'en']
    .map((locale) => moment(text, pattern, locale, true))
    .find((date) => date.isValid())
    ?.valueOf();
}

/** "5 minutes ago", in the program's current date language. */
export function formatRelativeTime(ms: number, nowMs: number): string {
  return moment(ms).from(nowMs);
}

/** What a clock in the zone shows at the instant. */
export function wallClockAt(ms: number, timezone?: string | null): WallClock {
  // From the offset alone: the library's objects are dear, and the hours page dates six months of charts as it opens.
  const date = new Date(ms + Math.round(utcOffsetMinutes(ms, timezone) * MILLISECONDS_IN_MINUTE));
  return {
    year: date.getUTCFullYear(),
    month: date.getUTCMonth() + 1,
    day: date.getUTCDate(),
    hour: date.getUTCHours(),
    minute: date.getUTCMinutes(),
    second: date.getUTCSeconds(),
    weekday: date.getUTCDay(),
  };
}

/**
 * The instant at which a clock in the zone shows the hour of the date. An hour that the clock jumps over gives the
 * instant right after the jump's length (02:00 becomes 03:00), an hour that comes twice its first time.
 */
export function wallClockHourMs(
  { year, month, day }: Pick<WallClock, 'year' | 'month' | 'day'>,
  hour: number,
  timezone?: string | null,
): number {
  const fields = [year, month - 1, day, hour];
  return isKnownTimezone(timezone) ? moment.tz(fields, timezone).valueOf() : moment(fields).valueOf();
}

/** The first instant of the calendar day in which the instant lies. */
export function startOfDayMs(ms: number, timezone?: string | null): number {
  return inZone(ms, timezone).startOf('day').valueOf();
}

export function startOfNextDayMs(ms: number, timezone?: string | null): number {
  return inZone(ms, timezone).endOf('day').valueOf() + 1;
}

/** Moves by whole calendar days: the clock in the zone shows the same time, whatever daylight saving does between. */
export function addCalendarDays(ms: number, days: number, timezone?: string | null): number {
  return inZone(ms, timezone).add(days, 'days').valueOf();
}

/** Minutes east of UTC at the instant. */
export function utcOffsetMinutes(ms: number, timezone?: string | null): number {
  const zone = findZone(timezone);
  const minutesWest = zone ? zone.utcOffset(ms) : new Date(ms).getTimezoneOffset();
  // Not a plain minus, which would make UTC "-0".
  return 0 - minutesWest;
}

export function isKnownTimezone(timezone: string | null | undefined): timezone is string {
  return findZone(timezone) !== null;
}

let areZonesLoaded = false;

/** No first screen names a zone, so the database is loaded when the first is asked for. */
function findZone(timezone: string | null | undefined): moment.MomentZone | null {
  if (typeof timezone !== 'string') return null;
  if (!areZonesLoaded) moment.tz.load(timeZones);
  areZonesLoaded = true;
  return moment.tz.zone(timezone);
}

function inZone(ms: number, timezone: string | null | undefined): moment.Moment {
  return isKnownTimezone(timezone) ? moment.tz(ms, timezone) : moment(ms);
}
