import { useEffect } from 'react';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch } from '#core/store/actions.ts';
import type { AnySelector } from '#core/store/selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import type { Store } from '#core/store/store.ts';
import { watchChanges } from '#core/store/store_changes.ts';
import { useStore } from '#frame/store_binding.tsx';

type InputSelectors = Readonly<Record<string, AnySelector>>;
type InputsOf<S extends InputSelectors> = { readonly [K in keyof S]: ReturnType<S[K]> };

interface ListenerOptions<S extends InputSelectors> {
  readonly name: string;
  readonly inputs: S;
  /** While this holds, the listener hears nothing, and afterwards only of the next change. */
  readonly until?: (state: RootState) => boolean | undefined;
  /**
   * One dispatch can make many updates, which are told afterwards. A listener that reports changes hears each. All
   * others see the store as it is by then: an update from before their own answer would have them answer twice.
   */
  readonly hearsEachUpdate?: boolean;
  /**
   * The input that names the driver to whom the others belong: they are compared with his own last values, not with a
   * co-driver's.
   */
  readonly owner?: keyof S;
  readonly check: (dispatch: Dispatch, inputs: InputsOf<S>, previous: InputsOf<S>) => void;
}

export interface Listener {
  (): null;
  readonly displayName: string;
  /** What mounting it does, for a store without screens. The returned function ends it. */
  readonly listenTo: (store: Store) => () => void;
}

/** A component that draws nothing, and runs its check after every change of one of its inputs; never at first. */
export function makeListener<S extends InputSelectors>(options: ListenerOptions<S>): Listener {
  const { name, inputs, until, hearsEachUpdate, owner, check } = options;
  const names = Object.keys(inputs);
  const selectInputs = createSelector(
    `select${name}Inputs`,
    ...Object.values(inputs),
    (...values: unknown[]) => Object.fromEntries(names.map((key, i) => [key, values[i]])) as InputsOf<S>,
  );

  function listenTo(store: Store): () => void {
    const read = (told: RootState) => {
      const state = hearsEachUpdate ? told : store.getState();
      return until?.(state) ? undefined : selectInputs(state);
    };
    const lastByOwner = new Map<unknown, InputsOf<S>>();
    return watchChanges(store, read, (current, previous) => {
      if (!current || !previous) return;
      if (!owner || current[owner] === previous[owner]) return check(store.dispatch, current, previous);
      lastByOwner.set(previous[owner], previous);
      check(store.dispatch, current, lastByOwner.get(current[owner]) ?? previous);
    });
  }

  function ListenerComponent(): null {
    const store = useStore();
    useEffect(() => listenTo(store), [store]);
    return null;
  }
  return Object.assign(ListenerComponent, { displayName: name, listenTo });
}
