import type { RootState } from '#app/root_state.ts';
import type { ActiveSubscriptions, Subscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';

/** By label: when each of an app's live queries is wanted, and with what. */
export type SubscriptionTable = Readonly<Record<string, (state: RootState) => Subscription | undefined>>;

export function selectSubscriptionsOf(name: string, table: SubscriptionTable) {
  const labels = Object.keys(table);
  return createSelector(
    name,
    ...Object.values(table),
    (...subscriptions): ActiveSubscriptions =>
      Object.fromEntries(subscriptions.map((subscription, row) => [labels[row], subscription])),
  );
}
