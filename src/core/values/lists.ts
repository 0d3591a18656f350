type Falsy = false | 0 | '' | null | undefined;

/** For `filter`: drops false, 0, NaN, the empty text and what is absent. */
export function truthyGuard<T>(value: T): value is Exclude<T, Falsy> {
  return Boolean(value);
}

export function notEmpty<L extends readonly unknown[]>(list: L): L | undefined {
  return list.length > 0 ? list : undefined;
}

/** The first answer of the function that is truthy. */
export function firstBy<T, R>(fn: (item: T) => R, items: readonly T[]): Exclude<R, Falsy> | undefined {
  for (const item of items) {
    const answer = fn(item);
    if (truthyGuard(answer)) return answer;
  }
  return undefined;
}

export function reverseFind<T>(list: readonly T[], fn: (item: T) => boolean): T | undefined {
  return list.findLast(fn);
}

/**
 * How many elements a list starts with for which the question holds, found by halving. The question must hold for none
 * behind the first one that it fails for: in a list of logs by time, "is it before noon?".
 */
export function countLeading<T>(list: readonly T[], holds: (element: T) => boolean): number {
  let low = 0;
  let high = list.length;
  while (low < high) {
    const middle = (low + high) >>> 1;
    if (holds(list[middle] as T)) low = middle + 1;
    else high = middle;
  }
  return low;
}

/** For `sort`: in plain character order, whatever the language. */
export function byName(a: { readonly name: string }, b: { readonly name: string }): number {
  if (a.name === b.name) return 0;
  return a.name < b.name ? -1 : 1;
}

/** Of the items with one key, the first. */
export function uniqueBy<T>(items: readonly T[], keyOf: (item: T) => unknown): T[] {
  const seen = new Set<unknown>();
  return items.filter((item) => {
    const key = keyOf(item);
    return !seen.has(key) && seen.add(key);
  });
}

/** The groups stand in the order of their first items. */
export function groupBy<T, Key>(items: readonly T[], keyOf: (item: T) => Key): ReadonlyMap<Key, readonly T[]> {
  const groups = new Map<Key, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

/** Of several with the greatest value, the first. */
export function greatestBy<T>(items: readonly T[], valueFor: (item: T) => number): T | undefined {
  return items.length === 0 ? undefined : items.reduce((best, item) => (valueFor(item) > valueFor(best) ? item : best));
}

/** Without the element where the list has it, else with it at the end. */
export function withToggled<T>(list: readonly T[], element: T): T[] {
  return list.includes(element) ? list.filter((other) => other !== element) : [...list, element];
}
