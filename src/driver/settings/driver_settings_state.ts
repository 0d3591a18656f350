import type { DriverSettings } from '#accounts/driver_settings_types.ts';

/** Null until the settings have been downloaded or restored. */
export type DriverSettingsState = DriverSettings | null;

export const initialDriverSettingsState: DriverSettingsState = null;

export const mockDriverSettingsState: DriverSettings = {
  enabledInMotionScreenAutoPopup: true,
  enabledRestModeAutoPopup: false,
  themePreference: 'auto',
  languageOverride: 'en-us',
};
