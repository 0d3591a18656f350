import { expect, test } from 'vitest';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { hosCalendar } from '#hos_engine/hos_calendar.ts';
import { TIMEZONES } from '#hos_rules/hos_day_constants.ts';

const firstDay = Date.UTC(2025, 0, 1) / MILLISECONDS_IN_DAY;
// Canadian drivers' zones, and one whose clocks change at midnight, where a day has no 00:00 or two of them.
const zones = [...TIMEZONES, 'America/Toronto', 'America/St_Johns', 'America/Whitehorse', 'Africa/Cairo'];

// The app matches the engine's days with its own charts by their bounds.
test.each(zones)('days start when the app says so, for two years: %s', (zone) => {
  for (const hour of [0, 12]) {
    const calendar = hosCalendar(zone, hour);
    for (let day = firstDay; day < firstDay + 730; day += 1) {
      const startMs = calendar.startOf(day);
      const appStartMs = getHosDayStartTime(zone, startMs, 0, hour);
      if (startMs !== appStartMs) expect(new Date(startMs).toISOString()).toBe(new Date(appStartMs).toISOString());
      expect([calendar.dayAt(startMs - 1), calendar.dayAt(startMs)]).toEqual([day - 1, day]);
    }
  }
});
