import {
  bundleId,
  bundleIdsToMobileAppAppIds,
  globalCapabilities,
  isKnownApp,
  SpecialMode,
} from '#core/build/app_identity.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectInternalIsPersistingNavigation } from '#frame/toggles/toggles_selectors.ts';
import { appPathApps, appPaths } from '#navigation/app_paths_constants.ts';
import { appPathMatcher } from '#navigation/path_matchers.ts';

export const selectGlobalNavigatorState = createSelector(
  'selectGlobalNavigatorState',
  selectState,
  ({ navigator }) => navigator,
);

export const selectGlobalNavigatorHistory = createSelector(
  'selectGlobalNavigatorHistory',
  selectGlobalNavigatorState,
  ({ history }) => history,
);

export const selectGlobalNavigatorDirection = createSelector(
  'selectGlobalNavigatorDirection',
  selectGlobalNavigatorState,
  ({ direction }) => direction,
);

/** The page on the screen; absent at the root of the app, where each app's matcher gives its default page. */
export const selectGlobalCurrentPath = createSelector(
  'selectGlobalCurrentPath',
  selectGlobalNavigatorHistory,
  (history) => history.pairs.at(-1)?.[0],
);

export const selectGlobalPreviousPage = createSelector(
  'selectGlobalPreviousPage',
  selectGlobalNavigatorHistory,
  (history) => history.pairs.at(-2)?.[0] ?? '/fleet',
);

export const selectGlobalIsAtTopOfNavigatorStack = createSelector(
  'selectGlobalIsAtTopOfNavigatorStack',
  selectGlobalNavigatorHistory,
  (history) => history.size === 0,
);

/** The root of the app whose page is shown: a page of an app that isn't installed shows the installed one. */
export const selectGlobalCurrentAppRoute = createSelector(
  'selectGlobalCurrentAppRoute',
  selectGlobalCurrentPath,
  globalCapabilities,
  bundleId,
  (currentPath, capabilities, installedId) => {
    const route = appPathMatcher(currentPath);
    const app = appPathApps[route.path];
    const isAllowed = (app && capabilities.has(app)) || capabilities.has(SpecialMode.korvaneDeveloper);
    return isAllowed ? route : appPathMatcher(isKnownApp(installedId) ? appPaths[installedId] : undefined);
  },
);

export const selectGlobalCurrentAppPath = createSelector(
  'selectGlobalCurrentAppPath',
  selectGlobalCurrentAppRoute,
  (route) => route.path,
);

export const selectGlobalCurrentApp = createSelector(
  'selectGlobalCurrentApp',
  selectGlobalCurrentAppPath,
  (path) => appPathApps[path] ?? null,
);

export const selectGlobalCurrentAppAppId = createSelector(
  'selectGlobalCurrentAppAppId',
  selectGlobalCurrentApp,
  (app) => (app ? bundleIdsToMobileAppAppIds[app] : undefined),
);

/** Only while a developer wants the app to come back on the page where it was. */
export const selectGlobalPersistableNavigation = createSelector(
  'selectGlobalPersistableNavigation',
  selectGlobalNavigatorState,
  selectInternalIsPersistingNavigation,
  (navigator, isPersisting) => (isPersisting ? navigator : undefined),
);
