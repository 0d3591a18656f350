import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/selectors.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneManualEntryPathMatcher } from '#navigation/path_matchers.ts';
import type { Route } from '#navigation/route_matching.ts';
import { selectManualEntryCurrentUserHasAppAccess } from '#platform/organizations/current_user_selectors.ts';

const routeTo = (path: KorvaneManualEntryPaths): Route => ({ path, routeParams: {} });

export const selectManualEntryCurrentRoute = createSelector(
  'selectManualEntryCurrentRoute',
  selectGlobalCurrentPath,
  selectGlobalUserAuthState,
  selectManualEntryCurrentUserHasAppAccess,
  (currentPath, authState, hasAppAccess): Route => {
    if (authState === GlobalUserAuthState.loading) return routeTo(KorvaneManualEntryPaths.loading);
    if (authState === GlobalUserAuthState.signedOut) return routeTo(KorvaneManualEntryPaths.signinWebview);
    const route = korvaneManualEntryPathMatcher(currentPath);
    // Who may not use the app can still sign out.
    const isOpen = hasAppAccess || route.path === KorvaneManualEntryPaths.signoutWebview;
    return isOpen ? route : routeTo(KorvaneManualEntryPaths.splash);
  },
);

export const selectManualEntryCurrentPath = createSelector(
  'selectManualEntryCurrentPath',
  selectManualEntryCurrentRoute,
  (route) => route.path,
);

/** Of the earlier submission that is open. */
export const selectManualEntrySelectedAssetSubmissionTs = createSelector(
  'selectManualEntrySelectedAssetSubmissionTs',
  selectManualEntryCurrentRoute,
  ({ path, routeParams }) => {
    const isPreview = path === KorvaneManualEntryPaths.previewExistingSubmission;
    return isPreview && routeParams.submissionTs !== undefined ? Number(routeParams.submissionTs) : null;
  },
);
