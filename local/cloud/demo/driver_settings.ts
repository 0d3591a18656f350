import type { DriverSettings } from '#accounts/driver_settings_types.ts';
import { ThemePreference } from '#accounts/driver_settings_types.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import { LanguageKeys } from '#localization/language_constants.ts';
import { makeTable } from '../records.ts';
import type { Driver } from './drivers.ts';
import { drivers } from './drivers.ts';
import { organizations, smallFirm } from './organizations.ts';

/** What each driver has chosen for himself, by his id. */
export const driverSettings = makeTable<DriverSettings & { readonly id: number }>("driver's settings", () =>
  drivers.all().map(({ id, organizationId }) => ({
    id,
    // Left open, the theme would follow the hour of the day.
    themePreference: ThemePreference.device,
    // The app offers the choice of a language only to a driver who has one.
    languageOverride:
      organizationId === smallFirm
        ? null
        : (LanguageKeys.find((key) => key === organizations.get(organizationId).locale.language) ?? null),
  })),
);

/** The firm's, in the driver's own language. */
export function localeOf({ id, organizationId }: Driver): Locale {
  const { locale } = organizations.get(organizationId);
  return { ...locale, language: driverSettings.find(id)?.languageOverride ?? locale.language };
}
