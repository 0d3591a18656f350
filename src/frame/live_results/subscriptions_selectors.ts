import { createSelector, selectState } from '#core/store/selectors.ts';
import type { SubscriptionEntry } from '#frame/live_results/subscriptions_state.ts';

export const selectGlobalSubscriptionState = createSelector(
  'selectGlobalSubscriptionState',
  selectState,
  ({ subscriptions }) => subscriptions,
);

/**
 * A query keeps its last answer until the next one has come. Only two known ids can tell that the answer is about
 * another thing than the one asked for.
 */
export function isAnswerFor(askedId: number | null | undefined, answeredId: number | null | undefined): boolean {
  return askedId == null || answeredId == null || askedId === answeredId;
}

/** Until the first answer has come, nobody knows that there is nothing to show. */
export function isAnswerAwaited(entry: SubscriptionEntry<unknown> | undefined, isAnythingKnown: boolean): boolean {
  return !entry || (entry.state === 'loading' && !isAnythingKnown);
}
