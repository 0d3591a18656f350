/** What a number field makes of what the driver types. */

import { readTypedNumber } from '#core/texts/typed_number.ts';

const beginnings: readonly string[] = ['.', '-', '-.'];

/** In its shortest form, with "." and never with an exponent. */
export function formatPlainDecimal(value: number): string {
  return value.toLocaleString('en-US', { useGrouping: false, maximumSignificantDigits: 21 });
}

export function numberOfDecimals(value: number): number {
  return formatPlainDecimal(value).split('.')[1]?.length ?? 0;
}

export function isValidDecimalNumberInput(
  text: string,
  numDecimalPlaces: number | null | undefined,
  parsed: number,
): boolean {
  if (beginnings.includes(text)) return true;
  return Number.isFinite(parsed) && numberOfDecimals(parsed) <= (numDecimalPlaces ?? Number.POSITIVE_INFINITY);
}

/**
 * Null for an empty text, or the beginning of a number. Undefined for a text that is no number, or has too many decimal
 * places. A lone dot always begins the decimals: a price of 1.859 stays one, also where the dot could stand between
 * thousands.
 */
export function readNumberField(
  typed: string,
  decimalSeparator: string,
  numDecimalPlaces: number | null | undefined,
): number | null | undefined {
  const text = typed.trim().replace(',', '.');
  if (text === '' || beginnings.includes(text)) return null;
  const parsed = readTypedNumber(typed, decimalSeparator === ',' ? '' : ',') ?? Number.NaN;
  return isValidDecimalNumberInput(text, numDecimalPlaces, parsed) ? parsed : undefined;
}
