/**
 * Checks for what comes back from the disk. It may be old or damaged, and a reducer that throws on it would throw at
 * every start: each slice takes field by field what these let through, and its initial value for the rest.
 */

export type StoredRecord = Readonly<Record<string, unknown>>;
type Check<T> = (value: unknown) => value is T;

export function isRecord(value: unknown): value is StoredRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export const isText: Check<string> = (value) => typeof value === 'string';
export const isFlag: Check<boolean> = (value) => typeof value === 'boolean';
/** JSON has no other numbers, but a damaged slice may have been built from one. */
export const isFiniteNumber: Check<number> = (value): value is number => Number.isFinite(value);

export function isOneOf<T>(values: readonly T[]): Check<T> {
  return (value): value is T => (values as readonly unknown[]).includes(value);
}

export function isListOf<T>(isEntry: Check<T>): Check<readonly T[]> {
  return (value): value is readonly T[] => Array.isArray(value) && value.every(isEntry);
}

/** The value where it has the right kind, otherwise the fallback. */
export function restoreValue<T, F>(value: unknown, isValid: Check<T>, fallback: F): T | F {
  return isValid(value) ? value : fallback;
}

/** The entries that are sound; one bad row costs only itself. */
export function restoreList<T>(value: unknown, isEntry: Check<T>): readonly T[] {
  return Array.isArray(value) ? value.filter(isEntry) : [];
}

/** The entries of a table by key that are sound. */
export function restoreTable<T>(value: unknown, isEntry: Check<T>): Readonly<Record<string, T>> {
  if (!isRecord(value)) return {};
  return Object.fromEntries(Object.entries(value).filter((entry): entry is [string, T] => isEntry(entry[1])));
}

/**
 * The initial state with every field that `checks` names taken from the stored record where it is sound. Fields without
 * a check are not restored.
 */
export function restoreFields<S extends object>(
  initial: S,
  stored: unknown,
  checks: { readonly [K in keyof S]?: Check<S[K]> },
): S {
  if (!isRecord(stored)) return initial;
  const restored: Partial<S> = {};
  for (const key in checks) {
    const isValid = checks[key];
    const value = Object.hasOwn(stored, key) ? stored[key] : undefined;
    if (isValid?.(value)) restored[key] = value;
  }
  return { ...initial, ...restored };
}
