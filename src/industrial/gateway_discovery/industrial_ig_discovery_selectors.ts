/*
 * Derives this app's current path in two steps: the industrial matcher turns the global path into
 * a route, and the second selector takes the path from it.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneIndustrialPathMatcher } from '#navigation/path_matchers.ts';

export const selectIndustrialIgDiscoveryCurrentRoute = createSelector(
  'selectIndustrialIgDiscoveryCurrentRoute',
  selectGlobalCurrentPath,
  korvaneIndustrialPathMatcher,
);

export const selectIndustrialIgDiscoveryCurrentPath = createSelector(
  'selectIndustrialIgDiscoveryCurrentPath',
  selectIndustrialIgDiscoveryCurrentRoute,
  (route) => route.path,
);
