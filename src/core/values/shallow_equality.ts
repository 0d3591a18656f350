import { EMPTY_ARRAY } from '#core/store/selectors.ts';

/**
 * The same value, or records with the same keys and the same values. Ignored keys still count for the number of keys.
 */
export function shallowEqual(a: unknown, b: unknown, ignoredKeys: readonly string[] = EMPTY_ARRAY): boolean {
  if (Object.is(a, b)) return true;
  if (!isObject(a) || !isObject(b)) return false;
  const keys = Object.keys(a);
  if (keys.length !== Object.keys(b).length) return false;
  return keys.every((key) => ignoredKeys.includes(key) || (Object.hasOwn(b, key) && Object.is(a[key], b[key])));
}

export function areArrayContentsShallowEqual(a: readonly unknown[], b: readonly unknown[]): boolean {
  return a.length === b.length && a.every((element, index) => element === b[index]);
}

function isObject(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null;
}
