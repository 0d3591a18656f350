import type { Subscription } from '#connection/live_queries/active_subscription_types.ts';
import type { AnySelector, Selector, ValuesOf } from '#core/store/selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';

/**
 * A selector of one live query, or of nothing while it must not run. It keeps its answer while the variables are equal,
 * since another object subscribes afresh.
 */
export function createSubscriptionSelector<Inputs extends readonly AnySelector[]>(
  name: string,
  ...rest: [...inputs: Inputs, describe: (...values: ValuesOf<Inputs>) => Subscription | undefined]
): Selector<Subscription | undefined, ValuesOf<Inputs>> {
  return createSelector<Inputs, Subscription | undefined>(name, ...rest, { outputsAreEqual: deepEquals });
}
