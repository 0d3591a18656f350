/**
 * Looks at the number and not at what was typed, so that "1.50" has one decimal place. A negative maximum accepts
 * nothing.
 */
export function hasDecimalPlacesWithin(value: number, maxNumDecimalPlaces: number | undefined): boolean {
  if (maxNumDecimalPlaces === undefined) return true;
  const [, decimals = ''] = String(value).split('.');
  return decimals.length <= maxNumDecimalPlaces;
}
