import { LanguageKeys } from '#localization/language_constants.ts';
import type { ConvertedValue } from '#localization/unit_conversions.ts';

/** Spain's Spanish is among them, that of Latin America isn't. */
const languagesWithDecimalComma = /^(de|fr|it|nl|es-es)/;

/** "11.5" and its like as the language writes numbers: "11,5". */
export function withDecimalSign(text: string, language: string): string {
  return languagesWithDecimalComma.test(language) ? text.replace('.', ',') : text;
}

/** "61,250 mi": whole units, as the language writes numbers. */
export function formatWholeMeasure(
  { value, label }: Pick<ConvertedValue, 'value' | 'label'>,
  language: string,
): string {
  // The backend names the language, and a malformed name would throw.
  const known = LanguageKeys.find((key) => key === language.toLowerCase()) ?? 'en';
  return `${value.toLocaleString(known, { maximumFractionDigits: 0 })} ${label}`;
}
