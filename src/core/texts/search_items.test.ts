import { expect, test } from 'vitest';
import { containsTyped, searchItems } from '#core/texts/search_items.ts';

const items = [
  ['Gary Express', null],
  ['Express to Gary', 'Dock 4'],
  ['Aurora', 4],
] as const;

test.each([
  ['  ', [0, 1, 2]],
  ['""', [0, 1, 2]],
  ['EXPRESS gary', [0, 1]],
  ['"gary express"', [0]],
  ['dock "to ga', [1]],
  ['gary" e"x', [0]],
  ['4', [1, 2]],
  ['null', []],
])('%s finds the items %j', (query, found) => {
  expect(searchItems(items, query, (item) => item)).toEqual(found.map((i) => items[i]));
});

test.each([
  ['truck 17 ', true],
  [' TRUCK', true],
  ['  ', true],
  ['truck  17', false],
])('"%s" finds Truck 17: %s', (typed, isFound) => expect(containsTyped('Truck 17', typed)).toBe(isFound));
