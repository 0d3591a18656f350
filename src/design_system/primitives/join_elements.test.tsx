/*
 * Checks that separators stand only between neighbors and that keys are dealt out anew.
 */
import { expect, test } from 'vitest';
import { joinElements } from '#design_system/primitives/join_elements.tsx';

// Three elements and two separators make five entries, numbered 0 to 4.
test.each([
  [0, []],
  [1, ['0 b']],
  [3, ['0 b', '1 i', '2 b', '3 i', '4 b']],
])('%i elements are joined by separators between them', (count, expected) => {
  // All elements start with the same key, so distinct keys in the result can only come from
  // `joinElements`.
  const elements = Array.from({ length: count }, () => <b key="same" />);
  expect(joinElements(elements, <i />).map(({ key, type }) => `${key} ${type}`)).toEqual(expected);
});
