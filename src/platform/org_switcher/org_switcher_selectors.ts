/*
 * Gathers from the store what the switcher's list is made of and passes it on to
 * makeOrgSwitcherEntries. Search results arrive through a subscription, and the second selector
 * builds on the first.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalCurrentUserOrg } from '#organizations/current_org_selectors.ts';
import {
  selectGlobalCurrentUserOrgs,
  selectGlobalOrgSearchQuery,
  selectGlobalRecentlySelectedOrgs,
} from '#organizations/organizations_selectors.ts';
import { makeOrgSwitcherEntries } from '#platform/org_switcher/org_switcher_entries.ts';

/**
 * Before a search has answered, this gives the shared empty array, whose reference stays the same.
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
    // The text is passed on too, so the user's own organizations are filtered by it while a search
    // has no results.
    return makeOrgSwitcherEntries({ currentOrg, otherOrgs, recentPairs, searchText });
  },
);
