import type { ReactNode } from 'react';
import { createElement, Fragment } from 'react';

/** A phone may start a new line after a slash. A browser takes "Status/Origin" for one word, and cuts it anywhere. */
export function withBreaksAfterSlashes(text: string): ReactNode {
  const end = text.indexOf('/') + 1;
  if (end === 0) return text;
  // Unlike a blank without width, the element leaves the text as it is for whoever searches or copies it.
  const chance = createElement('wbr');
  return createElement(Fragment, null, text.slice(0, end), chance, withBreaksAfterSlashes(text.slice(end)));
}
