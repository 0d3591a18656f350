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

/**
 * The texts that come closest to a phone's language, such as "de", "de_AT" or "es-MX"; undefined for one without any.
 */
export function findNearestLanguage(tag: string): LanguageKey | undefined {
  const wanted = tag.toLowerCase().replace('_', '-');
  const [language] = wanted.split('-');
  return LanguageKeys.find((key) => key === wanted) ?? LanguageKeys.find((key) => key.split('-')[0] === language);
}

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

const choicesWithSameTexts: Readonly<Partial<Record<string, LanguageKey>>> = {
  en: 'en-us',
  'en-ca': 'en-us',
  fr: 'fr-fr',
};

/**
 * What a picker shows for a language that can't be chosen itself, such as the English of Canada: the choice with the
 * same texts.
 */
export function findLanguageChoice(language: string): string {
  return choicesWithSameTexts[language] ?? language;
}

export function getLanguageLabelFromOverride(language: string): string {
  const found = Object.entries(languageOverrides).find(([, key]) => key === language);
  return found ? found[0] : '';
}
