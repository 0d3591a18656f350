/*
 * Picks the organizations that the switcher offers, taking the search results or else the user's
 * own list, and hands them with the current and recent ones to makeOrgSwitcherEntries.
 */
import { selectGlobalSubscriptionState } from '#connection/live_queries/subscriptions_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectGlobalCurrentUserOrg } from '#platform/organizations/current_org_selectors.ts';
import { makeOrgSwitcherEntries } from '#platform/organizations/org_switcher_entries.ts';
import {
  selectGlobalCurrentUserOrgs,
  selectGlobalOrgSearchQuery,
  selectGlobalRecentlySelectedOrgs,
} from '#platform/organizations/organizations_selectors.ts';

/**
 * The shared EMPTY_ARRAY keeps the result the same reference while there are no results.
 */
export const selectGlobalOrgSearchResults = createSelector(
  'selectGlobalOrgSearchResults',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixGlobalSearchOrgs?.value.search?.organizations ?? EMPTY_ARRAY,
);

export const selectGlobalOrgSwitcherOrgs = createSelector(
  'selectGlobalOrgSwitcherOrgs',
  selectGlobalCurrentUserOrg,
  selectGlobalRecentlySelectedOrgs,
  selectGlobalOrgSearchResults,
  selectGlobalCurrentUserOrgs,
  selectGlobalOrgSearchQuery,
  (currentOrg, recentPairs, searchResults, ownOrgs = EMPTY_ARRAY, searchText) => {
    // The last results stay in the store when the search text is emptied.
    const otherOrgs = searchText && searchResults.length > 0 ? searchResults : ownOrgs;
    // A text that has found nothing, or nothing yet, also comes with the user's own organizations
    // as otherOrgs.
    return makeOrgSwitcherEntries({ currentOrg, otherOrgs, recentPairs, searchText });
  },
);
