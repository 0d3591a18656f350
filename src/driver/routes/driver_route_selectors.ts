import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHosDotInspectionPagesWithinLock } from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { selectDriverNavigationMountsPageHistory } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath, selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';
import { korvaneDriverPathMatcher } from '#navigation/path_matchers.ts';
import type { Route } from '#navigation/route_matching.ts';
import { selectGlobalCodepushIsInstalling } from '#platform/script_updates/codepush_selectors.ts';

const pagesOfSignedOutDrivers: ReadonlySet<string> = new Set([
  KorvaneDriverPaths.eldKitPage,
  KorvaneDriverPaths.eldKitPdfPage,
  KorvaneDriverPaths.signinWebview,
]);

/** The page that stands in for the whole history: signing in or out, and an update that installs, have their own. */
const selectOverridingPage = createSelector(
  'selectOverridingPage',
  selectGlobalCurrentPath,
  selectDriverAuthState,
  selectGlobalCodepushIsInstalling,
  (path, status, isInstalling) => {
    if (status === DriverAuthStatus.signedOut && !pagesOfSignedOutDrivers.has(korvaneDriverPathMatcher(path).path)) {
      return KorvaneDriverPaths.signin;
    }
    if (status === DriverAuthStatus.signingIn || status === DriverAuthStatus.signingOut || isInstalling) {
      return KorvaneDriverPaths.loading;
    }
    return status === DriverAuthStatus.signingOutGivingFeedback ? KorvaneDriverPaths.settingsFeedback : undefined;
  },
);

export const selectDriverCurrentRoute = createSelector(
  'selectDriverCurrentRoute',
  selectOverridingPage,
  selectGlobalCurrentPath,
  selectDriverHosDotInspectionPagesWithinLock,
  (overridingPage, path, pagesWithinLock) => {
    const route = korvaneDriverPathMatcher(overridingPage ?? path);
    // Whatever has led out of a locked inspection, it ends at the PIN.
    const isLockedOut = !overridingPage && pagesWithinLock && !pagesWithinLock.includes(route.path);
    return isLockedOut ? korvaneDriverPathMatcher(KorvaneDriverPaths.hosDotInspectionLockScreenOpen) : route;
  },
);

/** The pattern of the page on the screen. */
export const selectDriverCurrentPath = createSelector(
  'selectDriverCurrentPath',
  selectDriverCurrentRoute,
  ({ path }) => path,
);

/** Oldest first, and never empty. */
export const selectDriverRouteHistory = createSelector(
  'selectDriverRouteHistory',
  selectOverridingPage,
  selectGlobalNavigatorHistory,
  selectDriverHosDotInspectionPagesWithinLock,
  selectDriverCurrentRoute,
  (overridingPage, history, pagesWithinLock, current): readonly Route[] => {
    if (overridingPage || history.size === 0) return [current];
    const routes = history.pairs.map(([path]) => korvaneDriverPathMatcher(path));
    if (!pagesWithinLock) return routes;
    return [...routes.filter(({ path }) => path !== current.path && pagesWithinLock.includes(path)), current];
  },
);

/** The pages that stay mounted. None where the app mounts the current page alone. */
export const selectDriverPageHistory = createSelector(
  'selectDriverPageHistory',
  selectDriverNavigationMountsPageHistory,
  selectDriverRouteHistory,
  (mountsHistory, routes): readonly string[] => (mountsHistory ? routes.map(({ path }) => path) : EMPTY_ARRAY),
  { outputsAreEqual: deepEquals },
);

function selectIsOnNoneOf(name: string, ...pages: readonly string[]) {
  return createSelector(name, selectDriverCurrentPath, (path) => !pages.includes(path));
}

export const selectDriverIsHomePageHidden = selectIsOnNoneOf('selectDriverIsHomePageHidden', KorvaneDriverPaths.home);
export const selectDriverIsHosHomePageHidden = selectIsOnNoneOf(
  'selectDriverIsHosHomePageHidden',
  KorvaneDriverPaths.hosHome,
);
export const selectDriverIsDrivingDialsHidden = selectIsOnNoneOf(
  'selectDriverIsDrivingDialsHidden',
  KorvaneDriverPaths.hosHome,
  KorvaneDriverPaths.drivingRestModePopup,
);
export const selectDriverIsNotOnAPageWithChartsList = selectIsOnNoneOf(
  'selectDriverIsNotOnAPageWithChartsList',
  KorvaneDriverPaths.hosHome,
  KorvaneDriverPaths.hosOldLogs,
);
