/**
 * A map that keeps the order of insertion, for short histories: setting a key again makes it the newest. It never
 * changes in place, and its JSON is the list of its pairs, oldest first, from which it is built again.
 */
export class OrderedMap<K, V> implements Iterable<readonly [K, V]> {
  readonly pairs: readonly (readonly [K, V])[];

  constructor(pairs: Iterable<readonly [K, V]> = []) {
    const newest = new Map<K, V>();
    for (const [key, value] of pairs) {
      newest.delete(key);
      newest.set(key, value);
    }
    this.pairs = [...newest];
  }

  get size(): number {
    return this.pairs.length;
  }

  has(key: K): boolean {
    return this.pairs.some(([own]) => own === key);
  }

  get(key: K): V | undefined {
    return this.pairs.find(([own]) => own === key)?.[1];
  }

  keys(): K[] {
    return this.pairs.map(([key]) => key);
  }

  push(key: K, value: V): OrderedMap<K, V> {
    return new OrderedMap([...this.pairs, [key, value]]);
  }

  /** Only the newest `count` pairs. */
  lastN(count: number): OrderedMap<K, V> {
    return new OrderedMap(count > 0 ? this.pairs.slice(-count) : []);
  }

  [Symbol.iterator](): Iterator<readonly [K, V]> {
    return this.pairs[Symbol.iterator]();
  }

  toJSON(): readonly (readonly [K, V])[] {
    return this.pairs;
  }
}
