/*
 * Pins how ranges are written: the zone's name after them, and the end cut short when both
 * instants share a calendar day in the given zone.
 */
import { expect, test } from 'vitest';
import { localizedRange, localizedRangeWithShortSameDayFormat } from '#localization/date_ranges.ts';

const losAngeles = 'America/Los_Angeles';

test('a range names the zone in which it ends', () => {
  const nineToFive = [Date.UTC(2024, 6, 5, 16), Date.UTC(2024, 6, 6, 0)] as const;
  expect(localizedRange(...nineToFive, 'LT', losAngeles)).toBe('9:00 AM - 5:00 PM PDT');
  // Clocks go forward this night: 08:00 UTC is midnight at UTC-8, 12:00 UTC is 5:00 AM at UTC-7.
  // Four hours pass, five are read, and the name is that of the end.
  const overSpringNight = [Date.UTC(2024, 2, 10, 8), Date.UTC(2024, 2, 10, 12)] as const;
  expect(localizedRange(...overSpringNight, 'LT', losAngeles)).toBe('12:00 AM - 5:00 AM PDT');
});

test('a range without a zone, or with an unknown one, names none', () => {
  const [startMs, endMs] = [new Date(2024, 2, 5, 9).getTime(), new Date(2024, 2, 5, 17).getTime()];
  expect(localizedRange(startMs, endMs, 'LT')).toBe('9:00 AM - 5:00 PM');
  expect(localizedRange(startMs, endMs, 'LT', 'Mars/Olympus')).toBe('9:00 AM - 5:00 PM');
});

test.each([
  ['a millisecond before the next midnight', Date.UTC(2024, 2, 6, 8) - 1, 'Mar 5, 9:00 AM - 11:59 PM'],
  ['at the next midnight', Date.UTC(2024, 2, 6, 8), 'Mar 5, 9:00 AM - Mar 6, 12:00 AM'],
])('the end is written short on the same day: %s', (_, endMs, text) => {
  // 9:00 AM at UTC-8, so this local day ends at 08:00 UTC on March 6.
  const startMs = Date.UTC(2024, 2, 5, 17);
  expect(localizedRangeWithShortSameDayFormat(startMs, endMs, 'LLL', 'LLL', 'LT', losAngeles)).toBe(text);
});
