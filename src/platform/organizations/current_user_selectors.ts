import { selectGlobalSubscriptionState } from '#connection/live_queries/subscriptions_selectors.ts';
import { createSelector } from '#core/selectors.ts';

/** Null: nobody is signed in. Undefined: not known yet. */
export const selectGlobalCurrentUser = createSelector(
  'selectGlobalCurrentUser',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.CurrentUser?.value.currentUser,
);
