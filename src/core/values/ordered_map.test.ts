/*
 * Checks that an ordered map is never changed in place, that its newest key stands last, and that
 * its JSON can rebuild it.
 */
import { expect, test } from 'vitest';
import { OrderedMap } from '#core/values/ordered_map.ts';

test('a key set again becomes the newest, and the former map stays as it was', () => {
  const map = new OrderedMap([
    ['home', 'none'],
    ['logs', 'in'],
  ]);
  const pushed = map.push('home', 'out');
  expect([pushed.keys(), pushed.get('home'), pushed.has('menu')]).toEqual([['logs', 'home'], 'out', false]);
  expect(map.keys()).toEqual(['home', 'logs']);
  // `slice(-0)` would give the whole list, so a count of 0 is handled apart; 9 gives both pairs.
  expect([pushed.lastN(1).keys(), pushed.lastN(0).size, pushed.lastN(9).size]).toEqual([['home'], 0, 2]);
});

test('an ordered map comes back from its JSON in the same order', () => {
  const map = new OrderedMap([
    [2, 'b'],
    [1, 'a'],
  ]);
  const text = JSON.stringify({ map });
  expect(text).toBe('{"map":[[2,"b"],[1,"a"]]}');
  expect([...new OrderedMap(JSON.parse(text).map)]).toEqual([...map]);
});
