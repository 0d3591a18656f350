/*
 * Reads the driver's settings out of the state and fills in defaults for what he hasn't chosen.
 * The other selectors build on `selectDriverSettingsState`, whose value may be missing.
 */
import type { DriverSwitch } from '#accounts/driver_settings_types.ts';
import { driverSwitches, ThemePreference } from '#accounts/driver_settings_types.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverSettingsState = createSelector(
  'selectDriverSettingsState',
  selectState,
  ({ driverSettings }) => driverSettings,
);

/**
 * Missing settings are passed on as they are, not as `auto`; only settings without a choice of
 * theme give `auto`.
 */
export const selectDriverThemePreference = createSelector(
  'selectDriverThemePreference',
  selectDriverSettingsState,
  (settings) => settings && (settings.themePreference ?? ThemePreference.auto),
);

/**
 * Null when there is no override, which lets `selectDriverLanguage` fall through to the locale's
 * language.
 */
export const selectDriverLanguageOverride = createSelector(
  'selectDriverLanguageOverride',
  selectDriverSettingsState,
  (settings) => settings?.languageOverride || null,
);

/**
 * `??` keeps a stored false: with only `enabledRestModeAutoPopup: false` stored, that switch is
 * off and the other on.
 */
export const selectDriverSwitches = createSelector(
  'selectDriverSwitches',
  selectDriverSettingsState,
  (settings) =>
    Object.fromEntries(driverSwitches.map((name) => [name, settings?.[name] ?? true])) as Record<DriverSwitch, boolean>,
);

export const selectDriverEnabledInMotionScreenAutoPopup = createSelector(
  'selectDriverEnabledInMotionScreenAutoPopup',
  selectDriverSwitches,
  ({ enabledInMotionScreenAutoPopup }) => enabledInMotionScreenAutoPopup,
);

export const selectDriverEnabledRestModeAutoPopup = createSelector(
  'selectDriverEnabledRestModeAutoPopup',
  selectDriverSwitches,
  ({ enabledRestModeAutoPopup }) => enabledRestModeAutoPopup,
);

export const selectDriverPersistableSettings = createSelector(
  'selectDriverPersistableSettings',
  selectDriverSettingsState,
  (settings) => settings,
);
