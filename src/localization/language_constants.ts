/**
 * The languages that have texts. The order counts: a device's language takes the first key that begins with it, so "fr"
 * comes before "fr-ca" and "es-es" before "es-us".
 */
export const LanguageKeys = [
  'en',
  'fr',
  'en-us',
  'en-gb',
  'en-ca',
  'fr-ca',
  'fr-fr',
  'es-es',
  'es-us',
  'nl-nl',
  'de-de',
  'it-it',
] as const;

export type LanguageKey = (typeof LanguageKeys)[number];

/** What a user can choose, in the order of the pickers. Each label is in its own language and never translated. */
export const languageOverrides = {
  Deutsch: 'de-de',
  English: 'en-us',
  'English (United Kingdom)': 'en-gb',
  Español: 'es-es',
  'Español (Latinoamérica)': 'es-us',
  Français: 'fr-fr',
  'Français (Canadien)': 'fr-ca',
  Italiano: 'it-it',
  Nederlands: 'nl-nl',
} as const satisfies Readonly<Record<string, LanguageKey>>;

export function getLanguageLabelFromOverride(language: string): string {
  const found = Object.entries(languageOverrides).find(([, key]) => key === language);
  return found ? found[0] : '';
}
