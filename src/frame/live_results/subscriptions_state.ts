import type { QueryName, ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';

/** The latest result of a live query. */
export interface SubscriptionEntry<Result> {
  readonly value: Result;
  /** "cached": the connection held the result already. "loading": a fresh subscription waits for its first one. */
  readonly state: 'subscribed' | 'cached' | 'loading';
  /** Raised to make the query subscribe afresh. */
  readonly resubscribeKey: number;
}

/** By the name of the operation; nothing until its first result. */
export type SubscriptionsState = { readonly [Name in QueryName]: SubscriptionEntry<ResultOf<Name>> | undefined };

export const initialSubscriptionsState: SubscriptionsState = Object.freeze(
  Object.fromEntries(Object.keys(queries).map((name) => [name, undefined])) as SubscriptionsState,
);
