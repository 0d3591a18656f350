/** What no person should read: the words of a program that has nothing to say, and texts that nobody has written. */
import { english } from '#localization/translations/english.ts';

const programWords = /\bundefined\b|\bNaN\b|\bInfinity\b|\bInvalid [Dd]ate\b|\[object \w+\]/;
const emptyPlaceholder = /\{[a-z]\w*\}/i;
const textKey = /^([a-z]+)(-\w+){2,}$/i;
const textAreas = new Set(Object.keys(english).map((key) => key.split('-')[0]));

export function isOddText(text: string): boolean {
  const [, area] = textKey.exec(text) ?? [];
  return programWords.test(text) || emptyPlaceholder.test(text) || (area !== undefined && textAreas.has(area));
}
