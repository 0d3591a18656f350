/*
 * Checks the arithmetic of a driver's days: where they start and end, how long they last, and how
 * a time of day is carried from one into another. The day boundaries are walked through a whole
 * year in three zones, for midnight and noon starts, so that both changes of the clocks are met.
 * Smaller tables then cover the six-month window, the overlap of ranges and the tabs of a day's
 * log.
 */
import { describe, expect, test } from 'vitest';
import { CivilDate } from '#core/time/civil_date.ts';
import { addCalendarDays, formatDateTime } from '#core/time/date_time.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import {
  getHosDayEndTime,
  getHosDayStartTime,
  moveIntoHosDay,
  numberToDayStartHour,
} from '#driver/hos/days/hos_day.ts';
import { getTabIndex, TAB_DOCUMENTS, TAB_LOG } from '#driver/hos/days/log_tab_constants.ts';
import { getStartingCivilDateFor6MonthTimeWindow } from '#driver/hos/days/six_month_window.ts';
import { getTimerangesOverlapMs } from '#driver/hos/days/time_range_overlap.ts';

const HOUR = 3_600_000;

/** Offsets of whole, half and quarter hours, with the dates on which the clocks change. */
const zones: { timezone: string; shortDate: CivilDate; longDate: CivilDate }[] = [
  { timezone: 'America/Chicago', shortDate: new CivilDate(2024, 3, 10), longDate: new CivilDate(2024, 11, 3) },
  { timezone: 'America/St_Johns', shortDate: new CivilDate(2024, 3, 10), longDate: new CivilDate(2024, 11, 3) },
  { timezone: 'Pacific/Chatham', shortDate: new CivilDate(2024, 9, 29), longDate: new CivilDate(2024, 4, 7) },
];

// Three zones with two start hours each make six runs of the tests inside.
describe.each(zones.flatMap((zone) => [0, 12].map((hour) => ({ ...zone, hour }))))(
  'in $timezone, from hour $hour',
  ({ timezone, hour, shortDate, longDate }) => {
    test('a day holds its start, and everything up to the start of the next', () => {
      let startMs = getHosDayStartTime(timezone, Date.UTC(2024, 0, 1), 0, hour);
      for (let day = 0; day < 366; day += 1) {
        // The next start comes from the calendar and not from adding 24 hours, so the walk stays
        // on 00:00 or 12:00 after the clocks change.
        const nextMs = getHosDayStartTime(timezone, startMs, 1, hour);
        expect(formatDateTime(startMs, 'HH:mm:ss', timezone)).toBe(hour === 0 ? '00:00:00' : '12:00:00');
        expect(getHosDayStartTime(timezone, startMs, 0, hour)).toBe(startMs);
        // Together with the line before, this fixes the limits: the first millisecond of a day and
        // the last one before the next both lead back to the same start.
        expect(getHosDayStartTime(timezone, nextMs - 1, 0, hour)).toBe(startMs);
        expect(getHosDayStartTime(timezone, nextMs, -1, hour)).toBe(startMs);
        expect(getHosDayEndTime(timezone, startMs + HOUR, 0, hour)).toBe(nextMs - 1);
        startMs = nextMs;
      }
    });

    test('a chart lasts 23 or 25 hours where the clocks change', () => {
      const hours = [shortDate, longDate].map((date) => {
        // A day that starts at noon holds the night after its date.
        const chartDate = hour === 12 ? date.addDays(-1) : date;
        const { startMs, endMs } = newMaterializedDriverHosChartFragment(chartDate, timezone, hour);
        // A chart ends where the next day starts. With the last millisecond as its end, the
        // division would give a little less than 23 or 25.
        return (endMs - startMs) / HOUR;
      });
      expect(hours).toEqual([23, 25]);
    });
  },
);

test('with a noon start, the morning belongs to the day before', () => {
  // The fixed offset is Chicago's standard time, which holds for these dates because the clocks go
  // forward only on 03-10.
  const at = (text: string) => Date.parse(`${text}:00-06:00`);
  const dayOf = (text: string) => getHosDayStartTime('America/Chicago', at(text), 0, 12);
  expect(dayOf('2024-03-05T10:00')).toBe(at('2024-03-04T12:00'));
  expect(dayOf('2024-03-05T13:00')).toBe(at('2024-03-05T12:00'));
});

test('a day needs a zone, and starts at midnight or noon', () => {
  expect(() => getHosDayStartTime('', 0, 0, 0)).toThrow('no timezone provided to getHosDayStartTime');
  // Other hours are not rounded to the nearer of the two: 6 becomes 0, as do -1, null and
  // undefined.
  expect([0, 12, 6, -1, null, undefined].map(numberToDayStartHour)).toEqual([0, 12, 0, 0, 0, 0]);
});

// Counting back 183 days from 07-01, with 29 February among them, gives 2023/12/31; the extra day
// in UTC gives 12/30.
test('the six-month window starts 184 days back in UTC, 183 elsewhere', () => {
  const date = new CivilDate(2024, 7, 1);
  expect(getStartingCivilDateFor6MonthTimeWindow(date, 'UTC').hashCode()).toBe('2023/12/30');
  expect(getStartingCivilDateFor6MonthTimeWindow(date, 'America/Chicago').hashCode()).toBe('2023/12/31');
});

// The second row needs a corrected guess. From 11-20 23:30 to the start of 11-03 is 18 days and
// half an hour, so the guess is 18 days back, which is 11-02. The try one day later lands on 11-03
// 23:30, inside the day.
test.each([
  [
    'months back, over a change of the clocks',
    '2024-06-03T09:15-05:00',
    '2024-01-20T00:00-06:00',
    '2024-01-20T09:15-06:00',
  ],
  ['late in a day of 25 hours', '2024-11-20T23:30-06:00', '2024-11-03T00:00-05:00', '2024-11-03T23:30-06:00'],
  ['early in the day after one of 23', '2024-03-09T00:30-06:00', '2024-03-11T00:00-05:00', '2024-03-11T00:30-05:00'],
  [
    'the morning of a day that starts at noon',
    '2024-06-03T10:00-05:00',
    '2024-06-03T12:00-05:00',
    '2024-06-04T10:00-05:00',
  ],
  ['a time that lies in the day', '2024-06-03T00:00-05:00', '2024-06-03T00:00-05:00', '2024-06-03T00:00-05:00'],
])('a time of day moves into a day: %s', (_, time, dayStart, expected) => {
  const startMs = Date.parse(dayStart);
  // A calendar day is added so that 11-03 keeps its 25 hours. After 24 hours it would end at
  // 23:00, and 23:30 would no longer lie in it.
  const day = { startMs, endMs: addCalendarDays(startMs, 1, 'America/Chicago') };
  expect(moveIntoHosDay(Date.parse(time), day, 'America/Chicago')).toBe(Date.parse(expected));
});

// Each result is the earlier end less the later start, as in 10 - 6 = 4. A gap gives a negative
// number, 10 - 15 = -5, so a caller that sums overlaps has to leave such results out.
test.each([
  ['that overlap', [0, 10, 6, 20], 4],
  ['of which one holds the other', [0, 10, 3, 5], 2],
  ['that touch', [0, 10, 10, 20], 0],
  ['with a gap', [15, 20, 0, 10], -5],
] as const)('two ranges %s', (_, [aStartMs, aEndMs, bStartMs, bEndMs], overlapMs) => {
  expect(getTimerangesOverlapMs(aStartMs, aEndMs, bStartMs, bEndMs)).toBe(overlapMs);
});

test("a day's log opens with its first tab, unless its documents are asked for", () => {
  expect([TAB_LOG, TAB_DOCUMENTS, ''].map(getTabIndex)).toEqual([0, 1, 0]);
});
