import { selectDriverLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { isDriverApp } from '#core/build/app_identity.ts';
import { createSelector } from '#core/store/selectors.ts';
import type { Locale, UnitSystem } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectGlobalDeviceLocale } from '#frame/phone/device_info_selectors.ts';
import { findNearestLanguage } from '#localization/language_constants.ts';
import { selectGlobalCurrentApp } from '#navigation/navigator_selectors.ts';
import { selectGlobalCurrentUserOrgLocale } from '#organizations/current_org_selectors.ts';
import { selectGlobalCurrentUser } from '#organizations/current_user_selectors.ts';

/** The organization's locale, or else the device's, in the language that the user chose. */
export const selectGlobalCurrentUserLocale = createSelector(
  'selectGlobalCurrentUserLocale',
  selectGlobalCurrentUser,
  selectGlobalCurrentUserOrgLocale,
  selectGlobalDeviceLocale,
  (user, orgLocale, deviceLocale): Locale => {
    const fallback = deviceLocale ?? defaultLocale;
    const locale = orgLocale ? completeLocale(orgLocale, fallback) : fallback;
    return inNearestLanguage(user?.languageOverride ? { ...locale, language: user.languageOverride } : locale);
  },
);

/** The language, units and date formats of the screen: in the driver app the driver's, elsewhere the user's. */
export const selectGlobalCurrentLocale = createSelector(
  'selectGlobalCurrentLocale',
  selectGlobalCurrentApp,
  selectGlobalDeviceLocale,
  selectGlobalCurrentUserLocale,
  selectDriverLocale,
  (app, deviceLocale, userLocale, driverLocale): Locale => {
    if (!isDriverApp(app)) return userLocale;
    const fallback = deviceLocale ?? defaultLocale;
    return inNearestLanguage(driverLocale ? completeLocale(driverLocale, fallback) : fallback);
  },
  // Every download brings a new record; an equal one must not draw each text again.
  { outputsAreEqual: deepEquals },
);

export const selectGlobalCurrentLanguage = createSelector(
  'selectGlobalCurrentLanguage',
  selectGlobalCurrentLocale,
  ({ language }) => language,
);

interface BackendLocale {
  readonly id: string;
  readonly currency?: string | null;
  readonly language?: string | null;
  readonly unitSystem?: string | null;
}

/** The backend may leave out all but the country. */
function completeLocale(locale: BackendLocale, fallback: Locale): Locale {
  return {
    id: locale.id,
    currency: locale.currency || fallback.currency,
    language: locale.language || fallback.language,
    unitSystem: unitSystems.find((unitSystem) => unitSystem === locale.unitSystem) ?? fallback.unitSystem,
  };
}

/**
 * The locale in the nearest language that has texts, since a phone names every variety of a language. One without any
 * texts stays, and shows English.
 */
function inNearestLanguage(locale: Locale): Locale {
  const language = findNearestLanguage(locale.language) ?? locale.language;
  return language === locale.language ? locale : { ...locale, language };
}

const unitSystems: readonly UnitSystem[] = ['metric', 'imperial', 'british'];
