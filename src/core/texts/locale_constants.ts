export type UnitSystem = 'metric' | 'imperial' | 'british';

export interface Locale {
  /** The country: "us", "ca", "gb". */
  readonly id: string;
  /** "USD" */
  readonly currency: string;
  /** A language key, or whatever tag the device gives: texts and dates fall back to American English. */
  readonly language: string;
  readonly unitSystem: UnitSystem;
  /** Known for the device's own locale only. */
  readonly decimalSeparator?: string;
}

export const defaultLocale: Locale = { id: 'us', currency: 'USD', language: 'en-us', unitSystem: 'imperial' };

export const defaultDecimalSeparator = '.';
