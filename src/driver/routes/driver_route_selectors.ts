import { createSelector } from '#core/selectors.ts';
import { selectDriverAuthState } from '#driver/auth/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#driver/auth/driver_auth_types.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneDriverPathMatcher } from '#navigation/path_matchers.ts';
import { selectGlobalCodepushIsInstalling } from '#platform/script_updates/codepush_selectors.ts';

const pagesOfSignedOutDrivers: ReadonlySet<string> = new Set([
  KorvaneDriverPaths.eldKitPage,
  KorvaneDriverPaths.eldKitPdfPage,
  KorvaneDriverPaths.signinWebview,
]);

/** The page in effect: signing in or out, and an update that installs, show pages of their own. */
export const selectDriverCurrentRoute = createSelector(
  'selectDriverCurrentRoute',
  selectGlobalCurrentPath,
  selectDriverAuthState,
  selectGlobalCodepushIsInstalling,
  (path, status, isInstalling) => {
    const route = korvaneDriverPathMatcher(path);
    if (status === DriverAuthStatus.signedOut && !pagesOfSignedOutDrivers.has(route.path)) {
      return korvaneDriverPathMatcher(KorvaneDriverPaths.signin);
    }
    if (status === DriverAuthStatus.signingIn || status === DriverAuthStatus.signingOut || isInstalling) {
      return korvaneDriverPathMatcher(KorvaneDriverPaths.loading);
    }
    if (status === DriverAuthStatus.signingOutGivingFeedback) {
      return korvaneDriverPathMatcher(KorvaneDriverPaths.settingsFeedback);
    }
    return route;
  },
);

export const selectDriverCurrentPath = createSelector(
  'selectDriverCurrentPath',
  selectDriverCurrentRoute,
  ({ path }) => path,
);
