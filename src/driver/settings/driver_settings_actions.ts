/*
 * Actions that change a driver's settings one by one, replace them as a whole, or ask for an app
 * update to be downloaded or installed. A map leads from a setting's name to its action, and its
 * `satisfies` clause makes a setting without an action a compile error, so a new field in
 * `DriverSettings` needs an entry there.
 */
import type { DriverSettings, ThemePreference } from '#accounts/driver_settings_types.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import type { LanguageKey } from '#localization/language_constants.ts';

export const driverUpdateSettingEnabledInMotionScreenAutoPopup = makeSimpleActionCreator<boolean>(
  'DRIVER_UPDATE_SETTING_ENABLED_IN_MOTION_SCREEN_AUTO_POPUP',
);
export const driverUpdateSettingEnabledRestModeAutoPopup = makeSimpleActionCreator<boolean>(
  'DRIVER_UPDATE_SETTING_ENABLED_REST_MODE_AUTO_POPUP',
);
export const driverUpdateSettingThemePreference = makeSimpleActionCreator<ThemePreference>(
  'DRIVER_UPDATE_SETTING_THEME_PREFERENCE',
);
export const driverUpdateSettingLanguageOverride = makeSimpleActionCreator<LanguageKey>(
  'DRIVER_UPDATE_SETTING_LANGUAGE_OVERRIDE',
);

/** What changes each setting. */
export const driverSettingActions = {
  enabledInMotionScreenAutoPopup: driverUpdateSettingEnabledInMotionScreenAutoPopup,
  enabledRestModeAutoPopup: driverUpdateSettingEnabledRestModeAutoPopup,
  themePreference: driverUpdateSettingThemePreference,
  languageOverride: driverUpdateSettingLanguageOverride,
} satisfies Record<keyof DriverSettings, unknown>;

/**
 * Replaces all settings at once. The payload may be null, which leaves the state without settings,
 * as before the first download.
 */
export const driverReplaceSettingsState = makeSimpleActionCreator<DriverSettingsState>('DRIVER_REPLACE_SETTINGS_STATE');

export const driverManuallyDownloadAppUpdate = makePayloadlessActionCreator('DRIVER_MANUALLY_DOWNLOAD_APP_UPDATE');
export const driverManuallyInstallAppUpdate = makePayloadlessActionCreator('DRIVER_MANUALLY_INSTALL_APP_UPDATE');
