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

/** For a field that a restart begins anew, whether it is stored or not. */
export const notRestored = 'not restored';

/**
 * Makes a field's value from the stored one, where it has to be built, or only its sound parts are taken. Where `read`
 * gives undefined, the initial value stays.
 */
interface Reader<T> {
  readonly read: (value: unknown, stored: StoredRecord) => T | undefined;
}

export function readBy<T>(read: Reader<T>['read']): Reader<T> {
  return { read };
}

/** The sound entries, as `restoreList` takes them. */
export function soundListOf<T>(isEntry: Check<T>): Reader<readonly T[]> {
  return { read: (value) => restoreList(value, isEntry) };
}

/** The sound entries, as `restoreTable` takes them. */
export function soundTableOf<T>(isEntry: Check<T>): Reader<Readonly<Record<string, T>>> {
  return { read: (value) => restoreTable(value, isEntry) };
}

/** How each field comes back. One that is left out would be lost at the next start, so the compiler asks for it. */
export type FieldRules<S> = { readonly [K in keyof S]-?: Check<S[K]> | Reader<S[K]> | typeof notRestored };

/** The initial state with every field taken from the stored record where it is sound, as its rule says. */
export function restoreFields<S extends object>(initial: S, stored: unknown, rules: FieldRules<S>): S {
  if (!isRecord(stored)) return initial;
  const restored: Partial<S> = {};
  for (const key in rules) {
    const rule = rules[key];
    if (rule === notRestored) continue;
    const value = Object.hasOwn(stored, key) ? stored[key] : undefined;
    if (typeof rule === 'function') {
      if (rule(value)) restored[key] = value;
    } else {
      const made = rule.read(value, stored);
      if (made !== undefined) restored[key] = made;
    }
  }
  return { ...initial, ...restored };
}

/** The fields that come back. A slice whose form holds these alone can't store one too few. */
export function restoredPartOf<S extends object>(state: S, rules: FieldRules<S>): Partial<S> {
  const part: Partial<S> = {};
  for (const key in rules) {
    if (rules[key] !== notRestored && Object.hasOwn(state, key)) part[key] = state[key];
  }
  return part;
}
