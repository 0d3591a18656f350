/** Those who want to hear of something that happens again and again. */
export interface Listeners<T> {
  /** The returned function ends it. */
  add(listen: (value: T) => void): () => void;
  /** Who joins or leaves while the others are told counts from the next time on. */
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
