// What the store adds to the reducers themselves: a plain loop over the same reducers is the measure.

import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { makeRootReducer } from '#app/store.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { makeStore } from '#core/store/store.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { sliceReducers } from '#test/apps/every_app.ts';
import { median, millisecondsOf } from './timing.ts';

export const name = 'store';

const SLICES = 133;
const DISPATCHES = 20_000;
const RUNS = 20;

type Table = Record<string, Reducer<unknown>>;

/** The program's own slices, filled up with ones that answer to a few actions as most do. */
function makeTable(): { reducers: Table; initial: Record<string, unknown> } {
  // A copy, because the loop below adds to it and the imported table must keep its own slices.
  const reducers: Table = { ...(sliceReducers as unknown as Table) };
  const initial: Record<string, unknown> = { ...defaultReduxState };
  // Counting on from the number of real slices fills the table up to 133. With 100 real ones, the
  // keys zBench100 to zBench132 are added.
  for (let i = Object.keys(reducers).length; i < SLICES; i += 1) {
    const types = [`BENCH_A_${i}`, `BENCH_B_${i}`, `BENCH_C_${i}`];
    const key = `zBench${i}`;
    // For any other type the same object comes back, which is how a reducer tells the store that
    // nothing changed.
    reducers[key] = (state, action) => (types.includes(action.type) ? { changed: true } : state);
    initial[key] = {};
  }
  return { reducers, initial };
}

export async function run() {
  const { reducers, initial } = makeTable();
  const store = makeStore(makeRootReducer({ ...joinLogic(), reducers }), initial as unknown as RootState);
  const action: Action = { type: 'BENCH_NOTHING', payload: {}, meta: { happenedAtMs: 0, happenedAtDeviceMs: 0 } };
  // Listed once, outside the timed part, so that the plain loop pays for the reducer calls alone.
  const rows = Object.entries(reducers);

  const plain = () => {
    for (let i = 0; i < DISPATCHES; i += 1) {
      // The result is dropped and each call gets the initial state again. That matches the store
      // only as long as no reducer answers to the action, so its type must stay one that none of
      // them knows.
      for (const [key, reducer] of rows) reducer(initial[key], action);
    }
  };
  const dispatched = () => {
    for (let i = 0; i < DISPATCHES; i += 1) store.dispatch(action);
  };

  const times = { plain: [] as number[], dispatched: [] as number[] };
  // One run of each in turn, so both medians are taken under the same conditions. A run makes
  // 20,000 dispatches over at least 133 slices, or 2,660,000 reducer calls.
  for (let i = 0; i < RUNS; i += 1) {
    times.plain.push(await millisecondsOf(plain));
    times.dispatched.push(await millisecondsOf(dispatched));
  }
  // At the limit of 2 the store may cost as much again as its reducers: 40 ms for the plain loop
  // allows 80 ms for the dispatches.
  return [
    {
      figure: 'a dispatch that changes nothing, against a plain loop over the same reducers',
      value: median(times.dispatched) / median(times.plain),
      limit: 2,
    },
  ];
}
