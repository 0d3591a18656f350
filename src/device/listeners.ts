/** Those who want to hear of something that happens again and again. */
export interface Listeners<T> {
  /** The returned function ends it. */
  add(listen: (value: T) => void): () => void;
  /** A listener that is added or ended meanwhile counts from the next value on. */
  tell(value: T): void;
}

export function makeListeners<T>(): Listeners<T> {
  const listeners = new Set<(value: T) => void>();
  return {
    add(listen) {
      listeners.add(listen);
      return () => {
        listeners.delete(listen);
      };
    },
    tell(value) {
      for (const listen of [...listeners]) listen(value);
    },
  };
}
