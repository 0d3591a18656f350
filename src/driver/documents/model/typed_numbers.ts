/** What a number field accepts while the driver types. */

const beginnings: readonly string[] = ['.', '-', '-.'];
/** No exponents, no hexadecimals, no "Infinity". */
const plainDecimal = /^-?(\d+\.?\d*|\.\d+)$/;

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

/** Null: the text is empty, or the beginning of a number. Nothing: it is refused. */
export function readTypedNumber(
  typed: string,
  separator: string,
  numDecimalPlaces: number | null | undefined,
): number | null | undefined {
  const text = typed.replace(separator, '.');
  if (text === '' || beginnings.includes(text)) return null;
  // Adding 0 turns a typed "-0" into 0.
  const parsed = plainDecimal.test(text) ? Number(text) + 0 : Number.NaN;
  return isValidDecimalNumberInput(text, numDecimalPlaces, parsed) ? parsed : undefined;
}
