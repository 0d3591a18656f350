import type { Delta } from '#connection/wire_types.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

/**
 * The one module that knows how differences are written; the backend's stand-in makes them here too. Unchanged parts of
 * a merged value are the same objects as before, so that what was selected from them needs no second look.
 */

type PlainRecord = Readonly<Record<string, unknown>>;

/** Names that would reach a record's prototype instead of a field. */
const forbiddenKeys: ReadonlySet<string> = new Set(['__proto__', 'constructor', 'prototype']);

/**
 * The value that the difference makes out of the base. With an undefined base, it is all that the difference carries.
 */
export function merge(base: unknown, delta: unknown): unknown {
  if (isRecord(delta)) {
    if (Object.hasOwn(delta, 'whole')) return delta.whole;
    if (isRecord(delta.fields)) return mergeFields(base, delta.fields, delta.removed);
    if (isRecord(delta.items)) return mergeItems(base, delta.items, delta.length);
  }
  throw new Error('A difference of an unknown kind');
}

function mergeFields(base: unknown, fields: PlainRecord, removed: unknown): PlainRecord {
  const merged = new Map(isRecord(base) ? Object.entries(base) : []);
  for (const key of Array.isArray(removed) ? removed : []) merged.delete(key);
  for (const [key, delta] of Object.entries(fields)) {
    if (!forbiddenKeys.has(key)) merged.set(key, merge(merged.get(key), delta));
  }
  return Object.fromEntries(merged);
}

function mergeItems(base: unknown, items: PlainRecord, length: unknown): readonly unknown[] {
  const old: readonly unknown[] = Array.isArray(base) ? base : [];
  const merged = typeof length === 'number' ? old.slice(0, length) : [];
  // In the order of their places, since these keys are whole numbers.
  for (const [place, delta] of Object.entries(items)) {
    const index = Number(place);
    if (index > merged.length) break;
    merged[index] = merge(old[index], delta);
  }
  if (merged.length !== length) throw new Error('A difference that leaves places of a list empty');
  return merged;
}

/** What `merge` needs to make `current` out of `old`. */
export function makeDelta(old: unknown, current: unknown): Delta {
  return findDelta(old, current) ?? (isRecord(current) ? { fields: {} } : { whole: current });
}

/** Undefined where the two are the same. */
function findDelta(old: unknown, current: unknown): Delta | undefined {
  if (Object.is(old, current)) return undefined;
  if (Array.isArray(old) && Array.isArray(current)) {
    const items = findDeltas(current, (index) => index in old, old);
    return items.length === 0 && old.length === current.length
      ? undefined
      : { items: Object.fromEntries(items), length: current.length };
  }
  if (isRecord(old) && isRecord(current)) {
    const fields = findDeltas(current, (key) => Object.hasOwn(old, key), old);
    const removed = Object.keys(old).filter((key) => !Object.hasOwn(current, key));
    if (fields.length === 0 && removed.length === 0) return undefined;
    return { fields: Object.fromEntries(fields), ...(removed.length > 0 && { removed }) };
  }
  return { whole: current };
}

function findDeltas(
  current: object,
  isOld: (key: string) => boolean,
  old: PlainRecord | readonly unknown[],
): (readonly [string, Delta])[] {
  return Object.entries(current).flatMap(([key, value]) => {
    const delta = isOld(key) ? findDelta((old as PlainRecord)[key], value) : { whole: value };
    return delta ? [[key, delta] as const] : [];
  });
}
