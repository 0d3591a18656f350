/** A number that changes from frame to frame, outside of the store and of renders. */
export interface LiveValue {
  get(): number;
  /** Hears each change. The returned function ends it. */
  addListener(listener: (value: number) => void): () => void;
}

export interface WritableLiveValue extends LiveValue {
  set(value: number): void;
}

export function makeLiveValue(initial: number): WritableLiveValue {
  let current = initial;
  const listeners = new Set<(value: number) => void>();
  return {
    get: () => current,
    set(value) {
      if (value === current) return;
      current = value;
      for (const listener of listeners) listener(value);
    },
    addListener(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
