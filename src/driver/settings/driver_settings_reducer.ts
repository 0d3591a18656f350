import type { Action } from '#core/actions.ts';
import { globalResetStateOnSignout } from '#core/global_actions.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import type { DriverSettings } from '#driver/settings/driver_settings_types.ts';
import { ThemePreference } from '#driver/settings/driver_settings_types.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFlag, isOneOf, isRecord, restoreFields } from '#frame/persistence/restored_values.ts';
import { LanguageKeys } from '#localization/language_constants.ts';

export function driverSettingsReducer(state: DriverSettingsState, action: Action): DriverSettingsState {
  if (globalResetStateOnSignout.guard(action)) return initialDriverSettingsState;
  if (globalLoaded.guard(action)) return restoreSettings(action.payload.driverSettings);
  return state;
}

function restoreSettings(stored: unknown): DriverSettingsState {
  if (!isRecord(stored)) return initialDriverSettingsState;
  return restoreFields<DriverSettings>({}, stored, {
    enabledInMotionScreenAutoPopup: isFlag,
    enabledRestModeAutoPopup: isFlag,
    themePreference: isOneOf(Object.values(ThemePreference)),
    languageOverride: isOneOf(LanguageKeys),
  });
}
