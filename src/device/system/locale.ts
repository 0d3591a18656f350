import { makeService } from '#device/service.ts';

export interface PreferredLocale {
  /** Such as "en-US". */
  readonly languageTag: string;
  /** Such as "US". */
  readonly countryCode: string;
}

/** Language, region and formats that the phone's owner chose. */
export interface DeviceLocale {
  /** The preferred one first. */
  preferredLocales(): readonly PreferredLocale[];
  /** Such as "USD"; empty when the phone doesn't say. */
  currencies(): readonly string[];
  decimalSeparator(): string;
  /** Between the thousands. */
  groupSeparator(): string;
  /** Such as "America/New_York". */
  timezone(): string;
}

/** A browser names no currency: that of the preferred country, for the countries in whose languages the apps speak. */
const currenciesByCountry: Readonly<Record<string, string>> = {
  AT: 'EUR',
  BE: 'EUR',
  CA: 'CAD',
  CH: 'CHF',
  DE: 'EUR',
  ES: 'EUR',
  FR: 'EUR',
  GB: 'GBP',
  IE: 'EUR',
  IT: 'EUR',
  LU: 'EUR',
  MX: 'MXN',
  NL: 'EUR',
  US: 'USD',
};

/** Of the languages in which the apps speak: a phone asks its tables of formats for any other. */
export const decimalSeparators: Readonly<Record<string, string>> = {
  'de-DE': ',',
  'en-CA': '.',
  'en-GB': '.',
  'en-US': '.',
  'es-ES': ',',
  'es-MX': '.',
  'es-US': '.',
  'fr-CA': ',',
  'fr-FR': ',',
  'it-IT': ',',
  'nl-NL': ',',
};

const countryOf = (languageTag: string) =>
  /^\w+-([A-Z]{2})$/.exec(languageTag)?.[1] ?? new Intl.Locale(languageTag).maximize().region ?? '';

/**
 * Without a zone, the browser's. Its tables of formats take a cheap phone a tenth of a second to open, so nobody asks
 * them before he needs to.
 */
export function makeLocale(languageTags: readonly string[], timezone?: string): DeviceLocale {
  const locales = languageTags.map((languageTag) => ({
    languageTag,
    get countryCode() {
      return countryOf(languageTag);
    },
  }));
  let parts: readonly Intl.NumberFormatPart[] | undefined;
  const signOf = (wanted: 'decimal' | 'group') => {
    parts ??= new Intl.NumberFormat(languageTags[0]).formatToParts(1_234_567.5);
    return parts.find(({ type }) => type === wanted)?.value;
  };
  return {
    preferredLocales: () => locales,
    currencies() {
      const currency = currenciesByCountry[locales[0]?.countryCode ?? ''];
      return currency ? [currency] : [];
    },
    decimalSeparator: () => decimalSeparators[languageTags[0] ?? ''] ?? signOf('decimal') ?? '.',
    groupSeparator: () => signOf('group') ?? ',',
    timezone: () => timezone ?? Intl.DateTimeFormat().resolvedOptions().timeZone,
  };
}

export const deviceLocale = makeService<DeviceLocale>(() => makeLocale(navigator.languages));
