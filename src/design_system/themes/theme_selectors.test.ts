/*
 * Checks how the clock, the driver's preference, a forced night, an inversion and the phone's own
 * appearance combine into one theme, and how a themed object is built from the two color tables.
 * The theme cases call the selector's combining function directly, so they need no store state;
 * only the time zone offset comes from the fake phone's clock.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { ThemePreference } from '#accounts/driver_settings_types.ts';
import { selectGlobalTheme } from '#design_system/themes/theme_selectors.ts';
import type { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import type { ColorScheme } from '#device/system/appearance.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { deviceClock } from '#device/time/clock.ts';

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

/**
 * What one case knows. Whatever it leaves out gets a default in the test: noon, no preference,
 * nothing forced or inverted, no appearance.
 */
interface Known {
  readonly at?: string;
  readonly preference?: ThemePreference | null;
  readonly isNightForced?: boolean;
  readonly isInverted?: boolean;
  readonly appearance?: ColorScheme | null;
}

// The clock cases sit on both edges of the night: 06:30 still belongs to it and 06:31 does not,
// 19:59 is day and 20:00 is night.
test.each<[string, Known, Theme]>([
  ['by the clock: 05:59', { at: '05:59', preference: 'auto' }, 'night'],
  ['by the clock: 06:30', { at: '06:30', preference: 'auto' }, 'night'],
  ['by the clock: 06:31', { at: '06:31', preference: 'auto' }, 'day'],
  ['by the clock: 19:59', { at: '19:59', preference: 'auto' }, 'day'],
  ['by the clock: 20:00', { at: '20:00', preference: 'auto' }, 'night'],
  ['by the clock, inverted at noon', { at: '12:00', preference: 'auto', isInverted: true }, 'night'],
  ['by the clock, inverted at night', { at: '22:00', preference: 'auto', isInverted: true }, 'day'],
  ['chosen', { at: '12:00', preference: 'night' }, 'night'],
  ['chosen against the clock', { at: '22:00', preference: 'day' }, 'day'],
  ['a forced night is not inverted', { preference: 'day', isNightForced: true, isInverted: true }, 'night'],
  ['as the phone, which is dark', { preference: 'device', appearance: 'dark' }, 'night'],
  ['as the phone, which is light', { at: '22:00', preference: 'device', appearance: 'light' }, 'day'],
  ['as the phone, which says nothing', { at: '22:00', preference: 'device', appearance: null }, 'day'],
  ['before the settings are known', { at: '22:00', preference: null }, 'day'],
])(
  '%s',
  (_, { at = '12:00', preference = null, isNightForced = false, isInverted = false, appearance = null }, theme) => {
    const utcMs = Date.parse(`2024-06-03T${at}:00Z`);
    // The selector subtracts the offset to get wall time, so it is added here first and `at` is
    // what the phone's clock shows in any zone. With an offset of 300 minutes, 06:30 becomes 11:30
    // UTC, which the selector turns back into 06:30.
    const nowMs = utcMs + deviceClock.current.timezoneOffsetMinutes(utcMs) * 60_000;
    expect(selectGlobalTheme.resultFunc(nowMs, preference, isNightForced, isInverted, appearance)).toBe(theme);
  },
);

// At night `colors.white` is black, while the second argument still gives the white of the day.
test('a themed object can keep a color of the day at night', () => {
  const themed = createThemedObject((colors, day, theme) => `${theme}: ${colors.white} on ${day.white}`);
  expect(themed).toEqual({ day: 'day: #ffffff on #ffffff', night: 'night: #000000 on #ffffff' });
});
