import { areArrayContentsShallowEqual, shallowEqual } from '#core/values/shallow_equality.ts';

/**
 * Makes the rule by which a memoized component skips a render. The list under `listKey` counts as unchanged while it
 * has the same elements, since screens write such lists in place.
 */
export function equalityWithList<K extends string>(listKey: K) {
  type Props = { readonly [key in K]?: unknown };
  return (previous: Props, next: Props): boolean => {
    const [before, after] = [previous[listKey], next[listKey]];
    if (before !== after && Array.isArray(before) && Array.isArray(after)) {
      return areArrayContentsShallowEqual(before, after) && shallowEqual(previous, next, [listKey]);
    }
    return shallowEqual(previous, next);
  };
}

/** For boxes and touchables. */
export const haveEqualProps = equalityWithList('style');
