/*
 * Mounts connected components on a small store and checks what they draw, when they draw again and
 * what their handlers dispatch. `makeCounter` supplies the component under test, the list of
 * counts it was drawn with and a way to press it, while `setFields` changes the store from
 * outside. State changes run inside `act`, so that React has settled before an expectation reads
 * the result. The samples and the naming rules are tested without a store.
 */
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { makeStore } from '#core/store/store.ts';
import {
  connectedComponentToDumbComponent,
  makeConnectedComponent,
  makeDumbComponent,
} from '#design_system/component_factory.tsx';
import { automaticallyTagComponentByName } from '#design_system/component_registry.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

const setFields = makeSimpleActionCreator<Record<string, unknown>>('TEST_SET_FIELDS');

/** A store whose state is whatever the test puts into it. */
function makeTestStore(initial: Record<string, unknown>) {
  // The payload is merged over the state, so a test can change one field and leave the others
  // alone.
  const reducer = (state: RootState, action: Action) =>
    setFields.guard(action) ? { ...state, ...action.payload } : state;
  return makeStore(reducer, initial as unknown as RootState);
}

/**
 * A field that the state lacks reads as 0.
 */
const field = (name: string) => (state: RootState) => (state as unknown as Record<string, number>)[name] ?? 0;

interface CounterProps {
  readonly count: number;
  readonly label: string;
  readonly onPress: (by: number, from: string) => void;
}

/**
 * Each call makes a new component with its own `seen` and `press`, so no counts leak from one test
 * into the next.
 */
function makeCounter(
  options: { throttleMs?: number; followsLater?: boolean; shouldFreezeComponent?: (state: RootState) => boolean } = {},
) {
  // Gets one entry for each render of the inner component, so it also reveals which dispatches
  // caused none.
  const seen: number[] = [];
  let press: CounterProps['onPress'] = () => {};
  const Counter = makeConnectedComponent({
    name: 'GlobalCounter',
    component: (props: CounterProps) => {
      seen.push(props.count);
      press = props.onPress;
      return `${props.label}: ${props.count}`;
    },
    selectors: { count: field('count') },
    mapDispatchToProps: { onPress: (by: number, from: string) => (by ? setFields({ count: by, from }) : undefined) },
    mocks: {},
    ...options,
  });
  // `press` is wrapped because the variable is filled only during a render. Returned directly, it
  // would stay the empty function it is at this moment.
  return { Counter, seen, press: (by: number, from: string) => press(by, from) };
}

test('a connected component gets own props, selected values and functions that dispatch what they make', () => {
  const store = makeTestStore({ count: 1 });
  const { Counter, seen, press } = makeCounter();
  const screen = render(
    <StoreProvider store={store}>
      <Counter label="Trailers" />
    </StoreProvider>,
  );
  expect(screen.container.textContent).toBe('Trailers: 1');

  act(() => press(5, 'button'));
  expect(screen.container.textContent).toBe('Trailers: 5');
  expect(store.getState()).toMatchObject({ from: 'button' });

  // For 0 the creator returns undefined, so nothing is dispatched. The next line does dispatch,
  // but changes a field that no selector reads. Neither may cause a render, hence just 1 and 5 in
  // `seen`.
  act(() => press(0, 'nothing'));
  act(() => store.dispatch(setFields({ other: 1 })));
  expect(seen).toEqual([1, 5]);
});

test('a frozen component shows the old value, and the current one as soon as it wakes', () => {
  const store = makeTestStore({ count: 1, hidden: 0 });
  const { Counter } = makeCounter({ shouldFreezeComponent: (state) => field('hidden')(state) === 1 });
  const screen = render(
    <StoreProvider store={store}>
      <Counter label="n" />
    </StoreProvider>,
  );
  act(() => store.dispatch(setFields({ hidden: 1 })));
  act(() => store.dispatch(setFields({ count: 2 })));
  expect(screen.container.textContent).toBe('n: 1');
  // Only `hidden` changes here, yet the text must go to 2: waking up has to catch up with the
  // count that changed during the freeze.
  act(() => store.dispatch(setFields({ hidden: 0 })));
  expect(screen.container.textContent).toBe('n: 2');
});

test('a burst moves a throttled component at most twice, the last time to the last state', () => {
  vi.useFakeTimers();
  const store = makeTestStore({ count: 0 });
  const { Counter, seen } = makeCounter({ throttleMs: 500 });
  render(
    <StoreProvider store={store}>
      <Counter label="n" />
    </StoreProvider>,
  );
  // The fake clock stands still during the loop, so all ten dispatches fall within one wait of 500
  // ms.
  for (let count = 1; count <= 10; count += 1) act(() => store.dispatch(setFields({ count })));
  act(() => {
    vi.advanceTimersByTime(500);
  });
  // Three renders are the first one with 0 and at most two for the burst. The last must show 10,
  // or the end of the burst would be lost.
  expect(seen.length).toBeLessThanOrEqual(3);
  expect(seen.at(-1)).toBe(10);
});

test('a component that follows later stands still during the dispatches, and then shows the last state', () => {
  vi.useFakeTimers();
  const store = makeTestStore({ count: 0 });
  const { Counter, seen } = makeCounter({ followsLater: true });
  render(
    <StoreProvider store={store}>
      <Counter label="n" />
    </StoreProvider>,
  );
  for (const count of [1, 2]) act(() => store.dispatch(setFields({ count })));
  expect(seen).toEqual([0]);
  // Advancing by 0 runs the timers that are already due. The two dispatches have merged by then,
  // so 1 is never drawn.
  act(() => {
    vi.advanceTimersByTime(0);
  });
  expect(seen).toEqual([0, 2]);
});

test('without a store a connected component shows its samples, and can be pressed', () => {
  const { Counter, press } = makeCounter();
  const Sample = connectedComponentToDumbComponent(Counter, new Map());
  const screen = render(<Sample count={3} label="n" />);
  // The press reaches a handler that does nothing, so the count stays at the 3 given as a prop.
  act(() => press(5, 'button'));
  expect(screen.container.textContent).toBe('n: 3');
});

test('a sample can be pressed whose handler would read the own props', () => {
  let press = () => {};
  const Button = makeConnectedComponent({
    name: 'GlobalBatch',
    component: ({ onPress }: { readonly steps: readonly number[]; readonly onPress: () => void }) => {
      press = onPress;
      return null;
    },
    selectors: {},
    // The idle handlers are found by calling this function with empty props, so `steps` is
    // undefined there and looping over it would throw. It does no harm, because only the keys of
    // the result are used, each with a function that does nothing.
    mapDispatchToProps: (dispatch, { steps }) => ({
      onPress: () => {
        for (const count of steps) dispatch(setFields({ count }));
      },
    }),
    mocks: {},
  });
  const Sample = connectedComponentToDumbComponent(Button, new Map());
  render(<Sample steps={[1]} />);
  expect(() => press()).not.toThrow();
});

test('names and tags', () => {
  // An arrow function written directly after `component:` would take the name "component". One
  // returned from a call has no name, which is the case needed here.
  const anonymous = () =>
    makeDumbComponent({
      component: (
        () => () =>
          null
      )(),
      mocks: {},
    }).displayName;
  // The counter is shared by the whole module, so these numbers hold only as long as no other
  // nameless component is made earlier.
  expect([anonymous(), anonymous()]).toEqual(['Unknown 1', 'Unknown 2']);
  expect(automaticallyTagComponentByName('GlobalSpinner')).toEqual(new Set(['global']));
  // The prefix is matched with its capital letter, so `driverSpinner` gets no tag.
  expect(automaticallyTagComponentByName('driverSpinner')).toEqual(new Set());
});
