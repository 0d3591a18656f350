import type { ComponentType } from 'react';
import { memo, useMemo, useRef } from 'react';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type {
  ComponentDescription,
  ComponentTag,
  DescribedComponent,
  MockTable,
} from '#design_system/component_registry.ts';
import { automaticallyTagComponentByName, registerComponent } from '#design_system/component_registry.ts';
import { useStore, useStoreValue } from '#frame/store_binding.tsx';

/**
 * Every component is declared through one of two factories: a dumb one draws from its props alone, a connected one also
 * gets values of the store and functions that dispatch.
 */

interface DumbOptions<P extends object> {
  readonly name?: string;
  readonly component: ComponentType<P>;
  /** Markdown, shown under the component in the gallery. */
  readonly doc?: string;
  readonly tags?: ReadonlySet<ComponentTag>;
  readonly figmaId?: string;
  readonly demo?: ComponentType;
  readonly mocks: MockTable<P>;
  readonly storybookMocks?: MockTable<P>;
  readonly shouldCreateSnapshot?: boolean;
}

export type DumbComponent<P extends object> = ComponentType<P> & ComponentDescription;

let unnamedComponents = 0;

function nameOf(component: ComponentType<never>): string {
  const name = component.displayName || component.name;
  if (name) return name;
  unnamedComponents += 1;
  return `Unknown ${unnamedComponents}`;
}

export function makeDumbComponent<P extends object>(options: DumbOptions<P>): DumbComponent<P> {
  const { component, tags = [], shouldCreateSnapshot = true } = options;
  const displayName = options.name ?? nameOf(component as ComponentType<never>);
  const described = Object.assign(component, {
    displayName,
    tags: new Set([...automaticallyTagComponentByName(displayName), ...tags]),
    figmaId: options.figmaId,
    doc: options.doc,
    demo: options.demo,
    mocks: options.mocks as MockTable,
    storybookMocks: options.storybookMocks as MockTable | undefined,
    shouldCreateSnapshot,
  });
  registerComponent(described);
  return described;
}

type Selectors<P> = { readonly [K in keyof P]?: (state: RootState) => P[K] };

/** A creator of an action, or a placeholder that returns nothing and dispatches nothing. */
type CreatorFor<H> =
  // biome-ignore lint/suspicious/noConfusingVoidType: a placeholder without a body returns void
  NonNullable<H> extends (...args: infer A) => unknown ? (...args: A) => Dispatchable | undefined | void : never;
type Creators<P> = { readonly [K in keyof P]?: CreatorFor<P[K]> };
type DispatchMapper<P> = (dispatch: Dispatch, ownProps: P) => Partial<P>;

type KeysMadeBy<D> = D extends (...args: never[]) => infer R ? keyof R : keyof D;

interface ConnectedOptions<P extends object, S, D, M> {
  readonly name: string;
  readonly component: ComponentType<P>;
  readonly selectors: S;
  readonly mapDispatchToProps: D;
  /** For values that depend on the component's own props. They come together with the results of `selectors`. */
  readonly mapStateToProps?: (state: RootState, props: P) => M;
  readonly mocks: MockTable<P>;
  readonly storybookMocks?: MockTable<P>;
  readonly throttleMs?: number;
  readonly followsLater?: boolean;
  readonly shouldFreezeComponent?: (state: RootState) => boolean;
  readonly shouldCreateSnapshot?: boolean;
}

export type ConnectedComponent<Own extends object> = ComponentType<Own> & ComponentDescription;

type Values = Readonly<Record<string, unknown>>;

const noProps: Values = {};
const doNothing = () => {};

export function makeConnectedComponent<
  P extends object,
  S extends Selectors<P>,
  D extends Creators<P> | DispatchMapper<P>,
  M extends Partial<P> = Record<never, never>,
>(options: ConnectedOptions<P, S, D, M>): ConnectedComponent<Omit<P, keyof S | KeysMadeBy<D> | keyof M>> {
  const { name, component, shouldCreateSnapshot = true } = options;
  // The types above have matched selectors and creators with the props of the component; below they are plain values.
  const Inner = component as ComponentType<Values>;
  const selectors = options.selectors as Readonly<Record<string, (state: RootState) => unknown>>;
  const mapStateToProps = options.mapStateToProps as ((state: RootState, props: Values) => Values) | undefined;
  const mapDispatchToProps = options.mapDispatchToProps as
    | Readonly<Record<string, (...args: unknown[]) => Dispatchable | undefined>>
    | ((dispatch: Dispatch, ownProps: Values) => Values);

  function useSelectedValues(ownProps: Values): Values {
    const reader = useRef<ReturnType<typeof makeReader> | undefined>(undefined);
    reader.current ??= makeReader(selectors, mapStateToProps);
    const read = reader.current;
    return useStoreValue((state) => read(state, ownProps), options);
  }
  // A component that only dispatches, as every touchable does, need not hear of each dispatch.
  const readsStore = mapStateToProps !== undefined || Object.keys(selectors).length > 0;
  const useValues = readsStore ? useSelectedValues : () => noProps;

  function Connected(ownProps: Values) {
    const { dispatch } = useStore();
    const values = useValues(ownProps);
    // Own props keep their identity as long as they are equal, see `memo` below.
    const propsForHandlers = typeof mapDispatchToProps === 'function' ? ownProps : noProps;
    const handlers = useMemo(
      () =>
        typeof mapDispatchToProps === 'function'
          ? mapDispatchToProps(dispatch, propsForHandlers)
          : bindCreators(mapDispatchToProps, dispatch),
      [dispatch, propsForHandlers],
    );
    return <Inner {...ownProps} {...values} {...handlers} />;
  }

  const described: DescribedComponent = Object.assign(memo(Connected), {
    displayName: name,
    tags: automaticallyTagComponentByName(name),
    mocks: options.mocks as MockTable,
    storybookMocks: options.storybookMocks as MockTable | undefined,
    shouldCreateSnapshot,
    Dumb: component as ComponentType<never>,
    makeIdleHandlers() {
      const handlers =
        typeof mapDispatchToProps === 'function' ? mapDispatchToProps(doNothing, noProps) : mapDispatchToProps;
      return Object.fromEntries(Object.keys(handlers).map((key) => [key, doNothing]));
    },
  });
  registerComponent(described);
  return described;
}

/** Reads all selectors of one mounted component; the answer stays the same object until one of them changes. */
function makeReader(
  selectors: Readonly<Record<string, (state: RootState) => unknown>>,
  mapStateToProps: ((state: RootState, props: Values) => Values) | undefined,
): (state: RootState, ownProps: Values) => Values {
  const keys = Object.keys(selectors);
  let lastState: RootState | undefined;
  let lastOwnProps: Values | undefined;
  let selected: Values | undefined;
  let answer: Values = {};

  return (state, ownProps) => {
    if (selected && state === lastState && (!mapStateToProps || ownProps === lastOwnProps)) return answer;
    let changed: Record<string, unknown> | undefined;
    for (const key of keys) {
      const value = selectors[key]?.(state);
      if (selected && Object.is(value, selected[key])) continue;
      changed ??= { ...selected };
      changed[key] = value;
    }
    const isFirst = !selected;
    if (changed || isFirst) selected = changed ?? {};
    if (mapStateToProps) {
      const mapped = { ...selected, ...mapStateToProps(state, { ...ownProps, ...selected }) };
      if (isFirst || !shallowEqual(answer, mapped)) answer = mapped;
    } else if (selected) {
      answer = selected;
    }
    lastState = state;
    lastOwnProps = ownProps;
    return answer;
  };
}

function bindCreators(
  creators: Readonly<Record<string, (...args: unknown[]) => Dispatchable | undefined>>,
  dispatch: Dispatch,
): Values {
  const bound = Object.entries(creators).map(([key, create]) => [
    key,
    (...args: unknown[]) => {
      const action = create(...args);
      if (action) dispatch(action);
    },
  ]);
  return Object.fromEntries(bound);
}

/**
 * The component inside a connected one, drawn from sample props without a store. Made once for each component and kept
 * in `registry`, since another component type would lose its state at every render.
 */
export function connectedComponentToDumbComponent(
  component: DescribedComponent,
  registry: Map<DescribedComponent, DescribedComponent>,
): DescribedComponent {
  const known = registry.get(component);
  if (known) return known;
  const { Dumb, displayName, tags, mocks, storybookMocks, shouldCreateSnapshot } = component;
  const Inner = (Dumb ?? component) as ComponentType<Values>;
  // Samples need not name what a press would dispatch.
  const handlers = component.makeIdleHandlers?.();
  const dumb = Object.assign((props: Values) => <Inner {...handlers} {...props} />, {
    displayName,
    tags,
    mocks,
    storybookMocks,
    shouldCreateSnapshot,
  }) as DescribedComponent;
  registry.set(component, dumb);
  return dumb;
}
