import type { LanguageKey } from '#localization/language_constants.ts';
import { LanguageKeys } from '#localization/language_constants.ts';

/** The app's language that comes closest to a locale of the phone, such as "de_AT" or "es-MX". */
export function findOsLanguage(deviceLocaleTag: string | undefined): LanguageKey {
  const tag = (deviceLocaleTag || 'en').toLowerCase().replace('_', '-');
  const [language = ''] = tag.split('-');
  return LanguageKeys.find((key) => key === tag) ?? LanguageKeys.find((key) => key.startsWith(language)) ?? 'en';
}
