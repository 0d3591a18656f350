import type { DriverSettings, DriverSwitch } from '#accounts/driver_settings_types.ts';
import { driverSwitches, ThemePreference } from '#accounts/driver_settings_types.ts';
import { isFlag, isOneOf, restoreFields } from '#frame/persistence/restored_values.ts';
import { LanguageKeys } from '#localization/language_constants.ts';

const switchRules = Object.fromEntries(driverSwitches.map((name) => [name, isFlag])) as Record<
  DriverSwitch,
  typeof isFlag
>;

/** The settings in a record from the backend or the disk. A value that this version doesn't know counts as unset. */
export function readDriverSettings(record: unknown): DriverSettings {
  return restoreFields<DriverSettings>({}, record, {
    ...switchRules,
    themePreference: isOneOf(Object.values(ThemePreference)),
    languageOverride: isOneOf(LanguageKeys),
  });
}
