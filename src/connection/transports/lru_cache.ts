import { deepEquals } from '#core/values/deep_equality.ts';

/** Keeps the values that were used last. Keys are compared by their content. */
export class LRUCache<K, V> {
  private readonly capacity: number;
  /** The one used last stands last. */
  private entries: readonly (readonly [key: K, value: V])[] = [];

  constructor(capacity: number) {
    this.capacity = capacity;
  }

  find(key: K): V | undefined {
    const entry = this.entries.find(([own]) => deepEquals(own, key));
    if (!entry) return undefined;
    this.add(...entry);
    return entry[1];
  }

  add(key: K, value: V): void {
    const others = this.entries.filter(([own]) => !deepEquals(own, key));
    this.entries = [...others, [key, value] as const].slice(-this.capacity);
  }
}
