import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/selectors.ts';
import { KorvaneVisionPaths } from '#navigation/industrial_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneVisionPathMatcher } from '#navigation/path_matchers.ts';
import type { Route } from '#navigation/route_matching.ts';
import { selectIndustrialVisionCurrentUserHasAppAccess } from '#platform/organizations/current_user_selectors.ts';

const routeTo = (path: KorvaneVisionPaths): Route => ({ path, routeParams: {} });

export const selectIndustrialVisionCurrentRoute = createSelector(
  'selectIndustrialVisionCurrentRoute',
  selectGlobalCurrentPath,
  selectGlobalUserAuthState,
  selectIndustrialVisionCurrentUserHasAppAccess,
  (currentPath, authState, hasAppAccess): Route => {
    if (authState === GlobalUserAuthState.loading) return routeTo(KorvaneVisionPaths.loading);
    if (authState === GlobalUserAuthState.signedOut) return routeTo(KorvaneVisionPaths.signinWebview);
    const route = korvaneVisionPathMatcher(currentPath);
    // Who may not use the app can still sign out.
    const isOpen = hasAppAccess || route.path === KorvaneVisionPaths.signoutWebview;
    return isOpen ? route : routeTo(KorvaneVisionPaths.splash);
  },
);

export const selectIndustrialVisionCurrentPath = createSelector(
  'selectIndustrialVisionCurrentPath',
  selectIndustrialVisionCurrentRoute,
  (route) => route.path,
);
