import type { ReactElement } from 'react';
import { cloneElement } from 'react';

/** The elements with a copy of the separator between each two neighbors, each with a key of its own. */
export function joinElements(elements: readonly ReactElement[], separator: ReactElement): readonly ReactElement[] {
  const joined = elements.flatMap((element, i) => (i === 0 ? [element] : [separator, element]));
  return joined.map((element, key) => cloneElement(element, { key }));
}
