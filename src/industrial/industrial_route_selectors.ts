import type { RootState } from '#app/root_state.ts';
import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/selectors.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { Matcher, Route } from '#navigation/route_matching.ts';

interface IndustrialApp {
  readonly paths: Readonly<Record<'loading' | 'splash' | 'signinWebview' | 'signoutWebview', string>>;
  readonly matchPath: Matcher;
  readonly selectHasAccess: (state: RootState) => boolean;
}

/** The page in effect in an app that is open only to the users of some organizations. */
export function selectIndustrialRoute(name: string, { paths, matchPath, selectHasAccess }: IndustrialApp) {
  const routeTo = (path: string): Route => ({ path, routeParams: {} });
  return createSelector(
    name,
    selectGlobalCurrentPath,
    selectGlobalUserAuthState,
    selectHasAccess,
    (currentPath, authState, hasAccess): Route => {
      if (authState === GlobalUserAuthState.loading) return routeTo(paths.loading);
      if (authState === GlobalUserAuthState.signedOut) return routeTo(paths.signinWebview);
      const route = matchPath(currentPath);
      // Who may not use the app can still sign out.
      return hasAccess || route.path === paths.signoutWebview ? route : routeTo(paths.splash);
    },
  );
}
