import type { RootState } from '#app/root_state.ts';
import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { Matcher, Route } from '#navigation/route_matching.ts';

interface IndustrialApp {
  readonly paths: Readonly<Record<'loading' | 'splash' | 'signinWebview' | 'signoutWebview', string>>;
  readonly matchPath: Matcher;
  readonly selectHasAccess: (state: RootState) => boolean;
  /** Whether the phone has stored what the pages show. A user without any of it waits for the backend. */
  readonly selectHasStoredData?: (state: RootState) => boolean;
}

/** The page in effect in an app that is open only to the users of some organizations. */
export function selectIndustrialRoute(name: string, { paths, matchPath, ...app }: IndustrialApp) {
  const routeTo = (path: string): Route => ({ path, routeParams: {} });
  return createSelector(
    name,
    selectGlobalCurrentPath,
    selectGlobalUserAuthState,
    app.selectHasAccess,
    app.selectHasStoredData ?? (() => false),
    (currentPath, authState, hasAccess, hasStoredData): Route => {
      // Without a network the user's data doesn't come, and the user goes on with what he had before the restart.
      if (authState === GlobalUserAuthState.loading)
        return hasStoredData ? matchPath(currentPath) : routeTo(paths.loading);
      if (authState === GlobalUserAuthState.signedOut) return routeTo(paths.signinWebview);
      const route = matchPath(currentPath);
      // A user who may not use the app can still sign out.
      return hasAccess || route.path === paths.signoutWebview ? route : routeTo(paths.splash);
    },
  );
}
