import { createSelector, selectState } from '#core/selectors.ts';

export const selectGlobalSubscriptionState = createSelector(
  'selectGlobalSubscriptionState',
  selectState,
  ({ subscriptions }) => subscriptions,
);
