import type { DeviceLocale } from '#device/system/locale.ts';

/** What somebody typed, as a number: blanks count as 0, and nothing infinite counts. */
export function readTypedNumber(text: string): number | undefined {
  const value = Number(text);
  return Number.isFinite(value) ? value : undefined;
}

/** A dot between a digit and exactly three digits. No number begins with a group of a lone 0. */
const dotBetweenThousands = /(?<=\d)(?<!(?:^|\D)0)\.(?=\d{3}(?!\d))/g;

/** A number in the phone's own spelling, ready to be read: on a German phone "123.456,5" becomes "123456.5". */
export function withPlainSigns(text: string, signs: Pick<DeviceLocale, 'decimalSeparator' | 'groupSeparator'>): string {
  return text
    .replace(dotBetweenThousands, (dot) => (signs.groupSeparator() === dot ? '' : dot))
    .replace(signs.decimalSeparator(), '.');
}
