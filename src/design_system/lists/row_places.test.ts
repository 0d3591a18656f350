import { expect, test } from 'vitest';
import { keepPlaces } from '#design_system/lists/row_places.ts';

test.each([
  ['one that moves to the top stays where he reads it', 'cabd', 'abcd'],
  ['so does the last', 'dabc', 'abcd'],
  ['a new one above waits', 'xabcd', 'abcd'],
  ['a further page follows', 'abcdef', 'abcdef'],
  ['one that is gone goes', 'acd', 'acd'],
  ['other rows than before are all shown', 'xyz', 'xyz'],
])('%s', (_, rows, shown) => {
  const places = keepPlaces([...rows], (row) => row, [...'abcd']);
  expect(places.join('')).toBe(shown);
});
