import { afterEach, beforeEach, expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { createCachedSelector } from '#core/store/cached_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { ttlCache } from '#core/time/ttl_cache.ts';
import { deviceClock } from '#device/time/clock.ts';

let nowMs = 1000;
let restoreClock: () => void;

beforeEach(() => {
  nowMs = 1000;
  restoreClock = deviceClock.replace({ ...deviceClock.current, nowMs: () => nowMs });
});

afterEach(() => restoreClock());

test('a kept result lasts for its lifetime, and not longer when the clock is set back', () => {
  let runs = 0;
  const count = ttlCache((step: number) => (runs += step), 100);
  expect([count(1), count(5)]).toEqual([1, 1]);
  nowMs += 100;
  expect(count(5)).toBe(6);
  nowMs -= 60_000;
  expect(count(1)).toBe(7);
});

test('a selector computes anew for another input, and for no other state', () => {
  let runs = 0;
  const select = createSelector(
    'selectIsLate',
    ({ heartbeat }: RootState) => heartbeat,
    (heartbeat) => ({ run: ++runs, isLate: heartbeat > 5 }),
  );
  const state = (heartbeat: number) => ({ heartbeat }) as RootState;
  const first = select(state(1));
  expect(select(state(1))).toBe(first);
  expect([select(state(9)), runs]).toEqual([{ run: 2, isLate: true }, 2]);
});

test('each key has its own answer, which keeps its identity while its fields are the same', () => {
  const state = (heartbeat: number) => ({ heartbeat }) as RootState;
  const make = (name: string) =>
    createCachedSelector(
      name,
      ({ heartbeat }: RootState) => heartbeat,
      (_state, { id }: { id: number }) => id,
      (heartbeat, id) => ({ id, isLate: heartbeat > 5 }),
    );
  const select = make('row');
  const first = select(state(1), { id: 1 });
  expect([first, select(state(1), { id: 2 })]).toEqual([
    { id: 1, isLate: false },
    { id: 2, isLate: false },
  ]);
  expect(select(state(9), { id: 1 })).toBe(first);
  nowMs += 100;
  expect(select(state(2), { id: 1 })).toBe(first);
  nowMs += 100;
  expect(select(state(9), { id: 1 }).isLate).toBe(true);
  // Another selector of the same name shares nothing with it.
  expect(make('row')(state(1), { id: 1 }).isLate).toBe(false);
});
