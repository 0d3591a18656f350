import type { LanguageKey } from '#localization/language_constants.ts';

/** The driver's choice; `selectGlobalTheme` makes a theme of it. */
export const ThemePreference = { day: 'day', night: 'night', auto: 'auto', device: 'device' } as const;
export type ThemePreference = (typeof ThemePreference)[keyof typeof ThemePreference];

export const ThemePreferenceTranslateKey = {
  day: 'reusable-noun-day',
  night: 'reusable-noun-night',
  auto: 'reusable-noun-auto',
  device: 'theme-type-device-label',
} as const satisfies Record<ThemePreference, string>;

/** The switches, each with what the backend calls it when it is changed. One that the driver has never touched is on. */
const driverSwitchTypes = {
  enabledInMotionScreenAutoPopup: 'in_motion_screen_auto_popup',
  enabledRestModeAutoPopup: 'rest_mode_auto_popup',
} as const;

export type DriverSwitch = keyof typeof driverSwitchTypes;
export const driverSwitches = Object.keys(driverSwitchTypes) as readonly DriverSwitch[];

/** A driver's settings as the backend keeps them; each is unset until the driver chooses a value. */
export interface DriverSettings extends Readonly<Partial<Record<DriverSwitch, boolean | null>>> {
  readonly themePreference?: ThemePreference | null;
  readonly languageOverride?: LanguageKey | null;
}

/** What the backend calls each setting when it is changed. */
export const driverSettingTypes = {
  ...driverSwitchTypes,
  themePreference: 'theme_preference',
  languageOverride: 'language_override',
} as const satisfies Record<keyof DriverSettings, string>;
