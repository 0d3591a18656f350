/*
 * Reads the deep-link part of the state in steps that build on one another. The links state
 * narrows to an attempt with a given status, and the link to open further requires that the user
 * has organizations. Once an attempt's status moves on, it drops out of the triggered selector and
 * so out of the link to open.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectGlobalCurrentUserOrgs } from '#organizations/organizations_selectors.ts';
import type { WorkforceVideoDeepLinkAttempt } from '#workforce_video/deep_links/links_state.ts';

export const selectWorkforceVideoLinksState = createSelector(
  'selectWorkforceVideoLinksState',
  selectState,
  (state) => state.workforceVideoLinks,
);

/**
 * There is one attempt with one status, so at most one of the selectors made here has a value.
 */
function selectAttemptWith(name: string, status: WorkforceVideoDeepLinkAttempt['status']) {
  return createSelector(name, selectWorkforceVideoLinksState, ({ deepLinkAttempt }) =>
    deepLinkAttempt?.status === status ? deepLinkAttempt : undefined,
  );
}

export const selectWorkforceVideoDeepLinkTriggered = selectAttemptWith(
  'selectWorkforceVideoDeepLinkTriggered',
  'TRIGGERED',
);
export const selectWorkforceVideoDeepLinkNotFound = selectAttemptWith(
  'selectWorkforceVideoDeepLinkNotFound',
  'NOT_FOUND',
);

/** A link waits for the user's organizations, if need be across a sign-in. */
export const selectWorkforceVideoLinkToOpen = createSelector(
  'selectWorkforceVideoLinkToOpen',
  selectWorkforceVideoDeepLinkTriggered,
  selectGlobalCurrentUserOrgs,
  (attempt, orgs) => (orgs?.length ? attempt?.data : undefined),
);
