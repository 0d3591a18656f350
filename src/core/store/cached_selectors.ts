import type { RootState } from '#app/root_state.ts';
import type { AnySelector, ValuesOf } from '#core/store/selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { ttlCache } from '#core/time/ttl_cache.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';

export interface CachedSelector<Props, R> {
  (state: RootState, props: Props): R;
  readonly selectorName: string;
  readonly __isInstrumentedSelector: true;
}

const RESULT_LIFETIME_MS = 100;

/**
 * One selector for many rows: each key has a memo of its own. A row's answer holds for 100 ms even when the state
 * changes, which bounds what a list that is bound to a fast stream costs.
 *
 *     createCachedSelector(name, ...inputs, (state, props) => key, (...inputValues, key) => result)
 */
export function createCachedSelector<S extends readonly AnySelector[], Props, K, R>(
  name: string,
  ...rest: [
    ...inputs: S,
    selectKey: (state: RootState, props: Props) => K,
    resultFunc: (...values: [...ValuesOf<S>, K]) => R,
  ]
): CachedSelector<Props, R> {
  const inputs = rest.slice(0, -2) as unknown as S;
  const selectKey = rest.at(-2) as (state: RootState, props: Props) => K;
  const resultFunc = rest.at(-1) as (...values: readonly unknown[]) => R;
  const selectorsByKey = new Map<string, (state: RootState) => R>();

  function makeSelectorFor(key: K): (state: RootState) => R {
    const withKey = (...values: readonly unknown[]) => resultFunc(...values, key);
    const selector = createSelector(`${name}-key`, ...inputs, withKey, { outputsAreEqual: shallowEqual });
    return ttlCache(selector as (state: RootState) => R, RESULT_LIFETIME_MS);
  }

  const select = (state: RootState, props: Props): R => {
    const key = selectKey(state, props);
    const cacheKey = String(key);
    let selector = selectorsByKey.get(cacheKey);
    if (!selector) {
      selector = makeSelectorFor(key);
      selectorsByKey.set(cacheKey, selector);
    }
    return selector(state);
  };
  return Object.assign(select, { selectorName: name, __isInstrumentedSelector: true as const });
}
