/*
 * Reads the current organization from the CurrentOrg subscription and takes its locale and cell id
 * from it; a null at either step becomes undefined, so callers have one empty value to test for.
 */
import { selectGlobalSubscriptionState } from '#connection/live_queries/subscriptions_selectors.ts';
import { createSelector } from '#core/selectors.ts';

export const selectGlobalCurrentUserOrg = createSelector(
  'selectGlobalCurrentUserOrg',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.CurrentOrg?.value.organization ?? undefined,
);

export const selectGlobalCurrentUserOrgLocale = createSelector(
  'selectGlobalCurrentUserOrgLocale',
  selectGlobalCurrentUserOrg,
  (org) => org?.locale ?? undefined,
);

export const selectGlobalCurrentUserOrgCell = createSelector(
  'selectGlobalCurrentUserOrgCell',
  selectGlobalCurrentUserOrg,
  (org) => org?.cellId ?? undefined,
);
