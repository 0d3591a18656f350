/*
 * Decides whether the app is drawn in its day or night look. `selectGlobalTheme` gathers the time,
 * the driver's preference, two overrides and the phone's appearance; a forced night wins at once,
 * otherwise `prefersNight` answers and the rest mode pop-up may turn that answer around. The clock
 * is consulted only for the preference 'auto'.
 */
import { selectDriverThemePreference } from '#accounts/driver_settings_selectors.ts';
import type { ThemePreference } from '#accounts/driver_settings_types.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE, MINUTES_IN_DAY, MINUTES_IN_HOUR } from '#core/time/time_constants.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import type { ColorScheme } from '#device/system/appearance.ts';
import { deviceClock } from '#device/time/clock.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectInternalIsNightModeOverrideEnabled } from '#frame/toggles/toggles_selectors.ts';

export const selectGlobalDeviceAppearance = createSelector(
  'selectGlobalDeviceAppearance',
  (state: RootState) => state.appearanceListener.appearance,
  (appearance) => appearance,
);

/** The pop-up for a resting driver shows the other theme, until he leaves it. */
export const selectDriverDrivingRestModeIsThemeOverridden = createSelector(
  'selectDriverDrivingRestModeIsThemeOverridden',
  (state: RootState) => state.driverDrivingRestModePopup,
  (popup) => popup.isThemeOverridden,
);

/**
 * The parameters of the last function follow the order of the selectors above it, so the two lists
 * have to change together.
 */
export const selectGlobalTheme = createSelector(
  'selectGlobalTheme',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverThemePreference,
  selectInternalIsNightModeOverrideEnabled,
  selectDriverDrivingRestModeIsThemeOverridden,
  selectGlobalDeviceAppearance,
  (nowMs, preference, isNightForced, isInverted, appearance): Theme => {
    // Comes before the inversion, so a forced night stays night under the pop-up too.
    if (isNightForced) return Theme.night;
    const isNight = prefersNight(preference, nowMs, appearance);
    // Equal flags give day: a day that is not inverted, or a night that is. Night at 22:00 with
    // the inversion on is true and true, hence day.
    return isNight === isInverted ? Theme.day : Theme.night;
  },
);

function prefersNight(preference: ThemePreference | null, nowMs: number, appearance: ColorScheme | null): boolean {
  switch (preference) {
    case 'auto':
      return isNightHour(nowMs);
    case 'device':
      // A phone that reports no appearance counts as light.
      return appearance === 'dark';
    default:
      // Also takes null, the preference before the settings are known, which gives day.
      return preference === 'night';
  }
}

const nightStartsAtMinute = 20 * MINUTES_IN_HOUR;
/**
 * Inclusive: minute 390 is still night, so day begins at 06:31.
 */
const nightLastsThroughMinute = 6 * MINUTES_IN_HOUR + 30;

/** By the phone's own wall clock, whatever zone the driver's logs are kept in. */
function isNightHour(nowMs: number): boolean {
  // The offset is UTC minus local time, hence the subtraction. Rounding down to whole minutes
  // first keeps 06:30:59 in the night.
  const localMinute = Math.floor(nowMs / MILLISECONDS_IN_MINUTE) - deviceClock.current.timezoneOffsetMinutes(nowMs);
  const minuteOfDay = localMinute % MINUTES_IN_DAY;
  // Joined by "or" because the night runs across midnight: 22:00 is minute 1320 and passes the
  // first test, 05:59 is minute 359 and passes the second.
  return minuteOfDay >= nightStartsAtMinute || minuteOfDay <= nightLastsThroughMinute;
}
