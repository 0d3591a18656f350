/*
 * Pins the exact wording of durations, odometer readings, names, audit log actions, numbered lists
 * and addresses. The first test is a table of finished texts beside what they should read; the
 * second builds log entries with ever less known about the place and follows the order in which
 * the sources of an address are tried.
 */
import { expect, test } from 'vitest';
import { auditLogAction } from '#driver/hos/audit_log.ts';
import { makeCommonHosLogEntry } from '#driver/hos/logs/hos_log_entry.ts';
import {
  getLocationString,
  getLocStateAbbreviationFromHosLog,
  hosLogAddress,
} from '#driver/hos/texts/log_location_texts.ts';
import { formatOdometerMeters } from '#driver/hos/texts/odometer_texts.ts';
import { enumerate, getFirstName, getLastName } from '#driver/hos/texts/report_texts.ts';
import {
  getDurationString,
  msToDaysOrHoursMinutesString,
  msToGreaterThan7DaysOrHoursMinutesString,
  msToHoursMinutesSecondsString,
  msToHoursMinutesString,
  msToHoursString,
} from '#localization/hos_duration_texts.ts';

// The calls run while the table is built, so one that throws stops the file from loading instead
// of failing its own row. Neighbouring rows mark the boundaries: 3,599,999 ms is 0:59 rounded down
// but 1:00 with 'up', and 604,800,000 ms is exactly seven days, which still reads 168:00 until one
// millisecond is added. For the odometer, 1999 m gives 1 km because kilometres are cut off, and 1
// mi because 1.24 is rounded.
test.each([
  [msToHoursMinutesString(0), '0:00'],
  [msToHoursMinutesString(-1), '-'],
  [msToHoursMinutesString(3_599_999), '0:59'],
  [msToHoursMinutesString(3_599_999, 'up'), '1:00'],
  [msToHoursMinutesSecondsString(59_999), '0:00:59'],
  [msToHoursMinutesSecondsString(3_609_000), '1:00:09'],
  [getDurationString(3_599_999), '1:00'],
  [getDurationString(0, true), '00:00'],
  [getDurationString(-1), '-'],
  [msToHoursString(5_400_000), '1.5'],
  [msToDaysOrHoursMinutesString(-1), '-'],
  [msToDaysOrHoursMinutesString(0), '0'],
  [msToDaysOrHoursMinutesString(30_000), '0:01'],
  [msToDaysOrHoursMinutesString(1_799_999), '0:29'],
  [msToDaysOrHoursMinutesString(1_800_000), '1'],
  [msToGreaterThan7DaysOrHoursMinutesString(604_800_000), '168:00'],
  [msToGreaterThan7DaysOrHoursMinutesString(604_800_001), '> 7 days'],
  [msToGreaterThan7DaysOrHoursMinutesString(undefined), '-'],
  [formatOdometerMeters(1999, true), '1 km'],
  [formatOdometerMeters(1999, false), '1 mi'],
  [formatOdometerMeters(0, true), ''],
  [`${getFirstName('Doe, John')} ${getLastName('Doe, John')}`, 'John Doe'],
  [`${getFirstName('John Q Doe')} ${getLastName(' John Q Doe ')}`, 'John Doe'],
  [auditLogAction(0), 'Created'],
  [auditLogAction(22), 'Team Driver Vehicle Assignments Swapped'],
  [`${auditLogAction(23)}${auditLogAction(-1)}`, '--'],
  [enumerate(['a']), 'a'],
  [enumerate(['a', 'b']), '1) a\n2) b'],
])('"%s" reads "%s"', (text, expected) => expect(text).toBe(expected));

/**
 * 2414 m is 1.5 miles to one decimal, and 2 km without decimals.
 */
const metadata = {
  metersFromNearestCity: 2414,
  headingFromNearestCity: 'E',
  nearestCity: { city: 'Springfield', state: 'OR' },
};

test('an address is the best that is known', () => {
  const known = {
    eldLocationMetadata: metadata,
    eldLocation: '2mi E Springfield',
    geolocation: { city: 'Springfield', state: 'Oregon' },
  };
  // Even with an empty location the entry must carry a geolocation object, since the address
  // functions destructure it.
  const entry = (location: Partial<typeof known>, locOverride?: string) =>
    makeCommonHosLogEntry({ log_ms: 0, location, locOverride });
  expect(hosLogAddress(entry(known), undefined, false, true)).toBe('1.5 mi E Springfield, OR');
  expect(hosLogAddress(entry(known), undefined, true, true)).toBe('2 km E Springfield, OR');
  // Without the preference for metadata, the text of the ELD comes first, ahead of the
  // geolocation.
  expect(hosLogAddress(entry(known))).toBe('2mi E Springfield');
  // A known city and state outrank the override, which counts only when the location itself yields
  // nothing.
  expect(hosLogAddress(entry({ geolocation: known.geolocation }, 'Depot'))).toBe('Springfield, Oregon');
  expect(hosLogAddress(entry({}, 'Depot'))).toBe('Depot');
  expect(hosLogAddress(entry({}), 'Unknown')).toBe('Unknown');
  // With no fallback given, a dash stands in, whereas getLocationString answers null for the same
  // entry.
  expect(hosLogAddress(entry({}))).toBe('-');
  // The code comes from the geolocation, not from the metadata: "Oregon" is put in capitals and
  // looked up.
  expect(getLocStateAbbreviationFromHosLog(entry(known))).toBe('OR');
  expect(getLocationString(entry({}).location)).toBeNull();
});
