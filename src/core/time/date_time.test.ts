import { afterEach, expect, test } from 'vitest';
import {
  addCalendarDays,
  datePattern,
  formatDateTime,
  formatRelativeTime,
  isKnownTimezone,
  readDateTime,
  startOfDayMs,
  updateMomentLocale,
  utcOffsetMinutes,
  wallClockAt,
  wallClockHourMs,
} from '#core/time/date_time.ts';

const newYork = 'America/New_York';
const march5 = Date.UTC(2024, 2, 5, 15, 7, 9);

afterEach(() => updateMomentLocale('en-us'));

test.each([
  ['en-us', 'L', '03/05/2024'],
  ['en-us', 'LL', 'Tue, Mar 5'],
  ['en-us', 'LLL', 'Mar 5, 3:07 PM'],
  ['en-us', 'lll', 'Mar 5, 3:07:09 PM'],
  ['en-us', 'll', 'Mar 5, 2024'],
  ['en-ca', 'L', '2024-03-05'],
  ['en-ca', 'LLL', 'Mar 5 3:07 PM'],
  ['en-gb', 'LLLL', '5 Mar 2024 15:07'],
  ['en-gb', 'LL', 'Tue, 5 Mar'],
  ['de-de', 'L', '05.03.2024'],
  ['de-de', 'LL', 'Di., 5. März'],
  ['es-us', 'L l', '03/05/2024 5 de mar.'],
  ['fr-ca', 'L LL', '2024-03-05 mar. 5 mars'],
  ['it-it', 'LL', 'mar 5 mar'],
  ['nl-nl', 'L', '05-03-2024'],
  ['fr', 'LLL', 'Mar 5, 3:07 PM'],
  ['constructor', 'L', '03/05/2024'],
])('in %s, %s is written %s', (language, pattern, text) => {
  updateMomentLocale('de-de');
  updateMomentLocale(language);
  expect(formatDateTime(march5, pattern, 'UTC')).toBe(text);
});

test.each([
  ['en-us', 'Tuesday, Mar 5th, 2024 03:07 pm', 'Tuesday, March 5', 'Mar 5, 3:07pm'],
  ['en-gb', 'Tuesday, 5 Mar 2024 15:07', 'Tuesday, 5 Mar', '5 Mar 15:07'],
  ['de-de', 'Dienstag, 5. März 2024 15:07', 'Dienstag, 5. März', '5. März 15:07'],
  ['fr-ca', 'mardi 5 mars 2024 15:07', 'mardi 5 mars', '5 mars 15:07'],
  ['es-es', 'martes, 5 de mar. de 2024 15:07', 'martes, 5 de mar.', '5 de mar. 15:07'],
])('in %s, a day is written in the order of the language', (language, ...texts) => {
  updateMomentLocale(language);
  const patterns = [datePattern('fullDateAndTime'), datePattern('dayOfWeek'), datePattern('moment')];
  expect(patterns.map((pattern) => formatDateTime(march5, pattern, 'UTC'))).toEqual(texts);
});

test('a zone shows its clock and its abbreviation; an unknown one is the zone of the device', () => {
  expect(formatDateTime(march5, 'LT z', 'America/Los_Angeles')).toBe('7:07 AM PST');
  expect(formatDateTime(Date.UTC(2024, 6, 5), 'LT z', 'America/Los_Angeles')).toBe('5:00 PM PDT');
  for (const zone of [undefined, null, '', 'Mars/Olympus', 'constructor']) {
    expect(formatDateTime(march5, 'L LT z', zone)).toBe(formatDateTime(march5, 'L LT '));
    expect(startOfDayMs(march5, zone)).toBe(new Date(2024, 2, new Date(march5).getDate()).getTime());
  }
});

test.each([
  ['that the clock jumps over is an hour later', [2024, 3, 10, 2], '2024-03-10T07:00:00.000Z'],
  ['that comes twice is its first time', [2024, 11, 3, 1], '2024-11-03T05:00:00.000Z'],
])('an hour %s', (_, [year = 0, month = 0, day = 0, hour = 0], iso) => {
  expect(new Date(wallClockHourMs({ year, month, day }, hour, newYork)).toISOString()).toBe(iso);
});

test('days are those of the calendar', () => {
  const noonBeforeSpring = Date.UTC(2024, 2, 9, 17);
  expect(addCalendarDays(noonBeforeSpring, 1, newYork)).toBe(Date.UTC(2024, 2, 10, 16));
  expect(startOfDayMs(Date.UTC(2024, 2, 10, 16), newYork)).toBe(Date.UTC(2024, 2, 10, 5));
  expect(utcOffsetMinutes(noonBeforeSpring, newYork)).toBe(-300);
});

test('a distance to now is told in words', () => {
  expect(formatRelativeTime(march5 - 5 * 60_000, march5)).toBe('5 minutes ago');
  updateMomentLocale('de-de');
  expect(formatRelativeTime(march5 - 5 * 60_000, march5)).toBe('vor 5 Minuten');
});

test.each([
  ['de-de', 'December 24, 2026', new Date(2026, 11, 24)],
  ['de-de', 'Dezember 24, 2026', new Date(2026, 11, 24)],
  ['fr-fr', 'December 4, 2026', new Date(2026, 11, 4)],
  ['fr-fr', 'août 4, 2026', new Date(2026, 7, 4)],
  ['es-es', 'diciembre 24, 2026', new Date(2026, 11, 24)],
  ['en-us', 'Dezember 24, 2026', undefined],
  ['de-de', 'diciembre 24, 2026', undefined],
  ['en-us', 'February 30, 2026', undefined],
  ['en-us', 'since 2026', undefined],
])('in %s, "%s" is read as %o', (language, text, date) => {
  updateMomentLocale(language);
  expect(readDateTime(text, 'MMMM D, YYYY')).toBe(date?.getTime());
});

test('every zone that a device can be in is known, also one that shares its rules with another', () => {
  const names = [...Intl.supportedValuesOf('timeZone'), 'America/Montreal', 'Canada/Eastern'];
  expect(names.filter((name) => !isKnownTimezone(name))).toEqual([]);
  expect(wallClockAt(Date.UTC(2024, 5, 3, 3, 30), 'America/Toronto')).toMatchObject({ day: 2, hour: 23, minute: 30 });
});
