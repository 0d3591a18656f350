import { ThemePreference } from '#accounts/driver_settings_types.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverSettingsState = createSelector(
  'selectDriverSettingsState',
  selectState,
  ({ driverSettings }) => driverSettings,
);

export const selectDriverThemePreference = createSelector(
  'selectDriverThemePreference',
  selectDriverSettingsState,
  (settings) => settings && (settings.themePreference ?? ThemePreference.auto),
);

export const selectDriverLanguageOverride = createSelector(
  'selectDriverLanguageOverride',
  selectDriverSettingsState,
  (settings) => settings?.languageOverride || null,
);

export const selectDriverEnabledInMotionScreenAutoPopup = createSelector(
  'selectDriverEnabledInMotionScreenAutoPopup',
  selectDriverSettingsState,
  (settings) => settings?.enabledInMotionScreenAutoPopup ?? true,
);

export const selectDriverEnabledRestModeAutoPopup = createSelector(
  'selectDriverEnabledRestModeAutoPopup',
  selectDriverSettingsState,
  (settings) => settings?.enabledRestModeAutoPopup ?? true,
);

export const selectDriverPersistableSettings = createSelector(
  'selectDriverPersistableSettings',
  selectDriverSettingsState,
  (settings) => settings,
);
