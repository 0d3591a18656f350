/** A list of shipping ids travels as one text with commas between them, so no id can hold a comma. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { truthyGuard } from '#core/values/lists.ts';

/** The pieces without the blanks around them, and without those that are then empty. */
export function splitStringSafely(separator: string, text: string | null | undefined): readonly string[] {
  if (!text || separator === '') return EMPTY_ARRAY;
  return text
    .split(separator)
    .map((piece) => piece.trim())
    .filter(truthyGuard);
}

export function splitShippingIdsIntoArray(text: string | null | undefined): readonly string[] {
  return splitStringSafely(',', text);
}

export function joinArrayIntoShippingIds(shippingIds: readonly string[] | null | undefined): string {
  return shippingIds?.join(', ') ?? '';
}
