/** For a text from outside, which need not be JSON. */
export function parseJsonOrNothing(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Indented JSON in which every object and list is written once: met again it is left out, or null in a list. */
export function circularJsonStringify(value: unknown): string | undefined {
  const written = new WeakSet<object>();
  const once = (_key: string, inner: unknown) => {
    if (typeof inner !== 'object' || inner === null) return inner;
    if (written.has(inner)) return undefined;
    written.add(inner);
    return inner;
  };
  return JSON.stringify(value, once, 2);
}
