import type { ComponentType, ReactNode } from 'react';
import { createContext, useContext, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { RootState } from '#app/root_state.ts';
import type { Store } from '#core/store/store.ts';
import { watchChanges } from '#core/store/store_changes.ts';
import { deviceClock } from '#device/time/clock.ts';

const StoreContext = createContext<Store | undefined>(undefined);

export function StoreProvider(props: { readonly store: Store; readonly children?: ReactNode }) {
  return <StoreContext value={props.store}>{props.children}</StoreContext>;
}

export function useStore(): Store {
  const store = useContext(StoreContext);
  if (!store) throw new Error('This component is bound to the store, but no StoreProvider lies around it');
  return store;
}

/** Gives a component the store itself, for the rare one that dispatches and reads outside its render. */
export function withStore<P extends object>(Component: ComponentType<P & { readonly store: Store }>): ComponentType<P> {
  function WithStore(props: P) {
    return <Component {...props} store={useStore()} />;
  }
  WithStore.displayName = Component.displayName ?? Component.name;
  return WithStore;
}

export interface BindingOptions {
  /** The store moves the component at most once in this time; the last change of a burst always counts. */
  readonly throttleMs?: number | undefined;
  /** The store moves the component in a task of its own: for values too dear to work out inside a tap's dispatch. */
  readonly followsLater?: boolean | undefined;
  /** While this holds the component keeps showing what it last showed. */
  readonly shouldFreezeComponent?: ((state: RootState) => boolean) | undefined;
}

/**
 * The answer of `read` on the store's state; the component draws again when it is another object than before. `read`
 * runs after every dispatch, in every mounted component: it keeps its last answer while nothing it reads has changed.
 */
export function useStoreValue<V>(read: (state: RootState) => V, options: BindingOptions = {}): V {
  const store = useStore();
  const held = useRef<StoreFollower | undefined>(undefined);
  if (held.current?.store !== store) held.current = makeStoreFollower(store, options);
  const follower = held.current;
  return useSyncExternalStore(follower.subscribe, () => read(follower.currentState()));
}

interface StoreFollower {
  readonly store: Store;
  readonly currentState: () => RootState;
  readonly subscribe: (listener: () => void) => () => void;
}

function makeStoreFollower(store: Store, options: BindingOptions): StoreFollower {
  const { throttleMs, followsLater, shouldFreezeComponent } = options;
  if (!throttleMs && !followsLater && !shouldFreezeComponent) {
    return { store, currentState: store.getState, subscribe: store.subscribe };
  }

  // What the component is shown, which may lag behind the store.
  let shown = store.getState();
  let shownAtMs = Number.NEGATIVE_INFINITY;

  const subscribe = (listener: () => void) => {
    let timer: number | undefined;
    const show = () => {
      timer = undefined;
      const state = store.getState();
      if (state === shown || shouldFreezeComponent?.(state)) return;
      shown = state;
      shownAtMs = deviceClock.current.monotonicMs();
      listener();
    };
    const onChange = () => {
      if (timer !== undefined) return;
      const waitMs = throttleMs ? shownAtMs + throttleMs - deviceClock.current.monotonicMs() : 0;
      if (waitMs <= 0 && !followsLater) show();
      else timer = deviceClock.current.setTimeout(show, Math.max(0, waitMs));
    };
    const unsubscribe = store.subscribe(onChange);
    // What happened between the first render and this subscription.
    show();
    return () => {
      unsubscribe();
      deviceClock.current.clearTimeout(timer);
    };
  };
  return { store, currentState: () => shown, subscribe };
}

/**
 * Calls `onChange` after every store update that changes the selected value, with the value before and after it, once
 * the commands of that update have started. A component that compares its renders would miss events, since the toolkit joins several updates into one render.
 */
export function useStoreChanges<V>(select: (state: RootState) => V, onChange: (current: V, previous: V) => void): void {
  const store = useStore();
  const [callbacks] = useState(() => ({ select, onChange }));
  useEffect(() => {
    callbacks.select = select;
    callbacks.onChange = onChange;
  });
  useEffect(
    () =>
      watchChanges(
        store,
        (state) => callbacks.select(state),
        (current, previous) => callbacks.onChange(current, previous),
      ),
    [store, callbacks],
  );
}
