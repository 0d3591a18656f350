import { areArrayContentsShallowEqual, shallowEqual } from '#core/shallow_equality.ts';

/**
 * Whether a box or touchable may skip a render: a new style array with the same elements counts as unchanged, since
 * screens write such arrays in place.
 */
export function haveEqualProps(previous: { readonly style?: unknown }, next: { readonly style?: unknown }): boolean {
  const [before, after] = [previous.style, next.style];
  if (before !== after && Array.isArray(before) && Array.isArray(after)) {
    return areArrayContentsShallowEqual(before, after) && shallowEqual(previous, next, ['style']);
  }
  return shallowEqual(previous, next);
}
