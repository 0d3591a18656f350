/*
 * Walks day by day through windows of 44 days and checks that the engine, given the name from
 * engineTimezone, starts each day at the same instant as the app, for days that begin at midnight
 * and at noon.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { engineTimezone } from '#driver/hos/calculations/engine_timezone.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { hosCalendar } from '#hos_engine/hos_calendar.ts';

// From November 2026 on, the platform's tables may be a year older than the app's.
test.each([
  'America/Vancouver',
  'America/Edmonton',
  'America/Winnipeg',
  'America/Toronto',
  'America/St_Johns',
  'America/Chicago',
])('the engine starts the days of %s when the app does, whatever the platform knows of it', (timezone) => {
  for (const endMs of [Date.UTC(2026, 9, 31, 20), Date.UTC(2026, 11, 27), Date.UTC(2027, 3, 1)]) {
    const startMs = endMs - 44 * MILLISECONDS_IN_DAY;
    for (const hour of [0, 12]) {
      const calendar = hosCalendar(engineTimezone(timezone, hour, { startMs, endMs }), hour);
      // Goes one day past the window, as far as engineTimezone itself compares the two calendars.
      for (let ms = startMs; ms <= endMs + MILLISECONDS_IN_DAY; ms += MILLISECONDS_IN_DAY) {
        const dayStartMs = calendar.startOf(calendar.dayAt(ms));
        expect(new Date(dayStartMs)).toEqual(new Date(getHosDayStartTime(timezone, ms, 0, hour)));
      }
    }
  }
  // For this earlier window the zone must keep its own name.
  expect(engineTimezone(timezone, 0, { startMs: Date.UTC(2025, 0), endMs: Date.UTC(2025, 3) })).toBe(timezone);
});
