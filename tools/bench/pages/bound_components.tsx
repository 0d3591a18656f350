// 500 components on a page, bound to the store by our own binding or by the stock one of react-redux.
import type { ComponentType, ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { connect, Provider } from 'react-redux';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { combineSliceReducers } from '#core/store/root_reducer.ts';
import { createSelector } from '#core/store/selectors.ts';
import { makeStore } from '#core/store/store.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { StoreProvider } from '#frame/store_binding.tsx';

/**
 * Draws the same counters twice, in two React roots with a store each, and times a burst of
 * dispatches against either one. The slice keys are shared: they name the reducers, the selectors
 * and the payloads of the action. Both pages are drawn at load, and `measure`, put on `window`,
 * then picks a store by name and returns the milliseconds from the first dispatch until the
 * drawing has had its turns.
 */
const SLICES = 133;
const COMPONENTS = 500;
const DISPATCHES = 100;

const count = makeSimpleActionCreator<string>('BENCH_COUNT');
type Counters = Record<string, { readonly count: number }>;

const keys = Array.from({ length: SLICES }, (_, i) => `slice${i}`);
/**
 * Another key's action gives back the same state object, so one dispatch replaces one slice and
 * leaves the other 132 identical. A binding can tell by reference that they need no drawing.
 */
const reduceCounter = (key: string) => (state: { readonly count: number }, action: Action) =>
  count.guard(action) && action.payload === key ? { count: state.count + 1 } : state;

interface CounterProps {
  readonly count: number;
  readonly onPress: () => void;
}

function Counter({ count, onPress }: CounterProps) {
  return (
    <button type="button" onClick={onPress}>
      {count}
    </button>
  );
}

const selectCount = (key: string) =>
  createSelector(
    `select${key}`,
    (state: RootState) => (state as unknown as Counters)[key],
    (slice) => slice?.count ?? 0,
  );

function bindOwn(key: string): ComponentType {
  return makeConnectedComponent({
    name: `Counter${key}`,
    component: Counter,
    selectors: { count: selectCount(key) },
    mapDispatchToProps: { onPress: () => count(key) },
    mocks: {},
  });
}

function bindStock(key: string): ComponentType {
  // Made once for the key, outside the mapping function, so that the components of one key share a
  // selector and its memory.
  const select = selectCount(key);
  return connect((state: RootState) => ({ count: select(state) }), { onPress: () => count(key) })(Counter);
}

function makePage(id: string, bind: (key: string) => ComponentType, provide: (page: ReactNode) => ReactNode) {
  // One bound type for each key, reused by index: component 133 takes the type of `slice0` again.
  // As 500 is 3 × 133 + 101, the first 101 slices have four components and the others three.
  const bound = keys.map(bind);
  const page = Array.from({ length: COMPONENTS }, (_, i) => {
    const Bound = bound[i % SLICES] as ComponentType;
    // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
    return <Bound key={i} />;
  });
  createRoot(document.getElementById(id) as HTMLElement).render(provide(page));
}

function makeCounterStore() {
  const reducers = Object.fromEntries(keys.map((key) => [key, reduceCounter(key)]));
  const initial = Object.fromEntries(keys.map((key) => [key, { count: 0 }]));
  return makeStore(combineSliceReducers(reducers) as never, initial as unknown as RootState);
}

/**
 * With a store for each page, dispatches to one notify no component of the other.
 */
const stores = { own: makeCounterStore(), stock: makeCounterStore() };
makePage('own', bindOwn, (page) => <StoreProvider store={stores.own}>{page}</StoreProvider>);
makePage('stock', bindStock, (page) => <Provider store={stores.stock as never}>{page}</Provider>);

const laterTask = () => new Promise((resolve) => setTimeout(resolve, 0));

async function measure(which: 'own' | 'stock'): Promise<number> {
  const store = stores[which];
  // Lets work already queued run before the clock starts.
  await laterTask();
  const start = performance.now();
  // With fewer dispatches than slices, each hits a slice of its own, `slice0` to `slice99`. These
  // have four components each, so 400 of the 500 have a new count to show.
  for (let i = 0; i < DISPATCHES; i += 1) store.dispatch(count(keys[i % SLICES] as string));
  // The toolkit draws in a promise turn, before the next task.
  await new Promise((resolve) => queueMicrotask(() => queueMicrotask(() => resolve(undefined))));
  await laterTask();
  return performance.now() - start;
}

Object.assign(window, { measure });
