/*
 * Checks `keepPlaces` with letters that serve as both row and key, placed as 'abcd' before:
 * 'xabcd' still shows 'abcd', since x stands above the last placed row.
 */
import { expect, test } from 'vitest';
import { keepPlaces } from '#design_system/lists/row_places.ts';

test.each([
  ['a row that moves to the top stays where the user reads it', 'cabd', 'abcd'],
  ['so does the last row', 'dabc', 'abcd'],
  ['a new row above waits', 'xabcd', 'abcd'],
  ['a further page follows', 'abcdef', 'abcdef'],
  ['a row that the list has lost goes', 'acd', 'acd'],
  ['other rows than before are all shown', 'xyz', 'xyz'],
])('%s', (_, rows, shown) => {
  const places = keepPlaces([...rows], (row) => row, [...'abcd']);
  expect(places.join('')).toBe(shown);
});
