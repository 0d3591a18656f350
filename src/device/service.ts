/**
 * A service of the phone: made when first asked for, and replaceable, so that a test gives the program another phone
 * instead of patching globals.
 */
export interface Service<T> {
  readonly current: T;
  /** Puts another implementation in place; the returned function brings the former one back. */
  replace(other: T): () => void;
}

export function makeService<T extends object>(makeDefault: () => T): Service<T> {
  let held: T | undefined;
  return {
    get current() {
      held ??= makeDefault();
      return held;
    },
    replace(other) {
      const former = held;
      held = other;
      return () => {
        held = former;
      };
    },
  };
}
