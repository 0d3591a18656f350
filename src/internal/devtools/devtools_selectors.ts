/*
 * Turns the current path into the index of the devtools tab to show.
 */
import { createSelector } from '#core/store/selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';

const devtoolsPatterns: readonly string[] = [KorvaneDriverPaths.devtools, KorvaneFleetPaths.devtools];

/** -1 while another page shows. */
export const selectInternalCurrentDevtoolsTab = createSelector(
  'selectInternalCurrentDevtoolsTab',
  selectGlobalCurrentPath,
  (currentPath) => {
    // The matcher's `path` is compared with the patterns themselves, not with a filled-in address.
    const { path, routeParams } = allPathsMatcher(currentPath ?? '');
    // A missing or non-numeric tab becomes NaN and falls back to 0: '3' gives 3, 'x' gives 0.
    return devtoolsPatterns.includes(path) ? Number(routeParams.tab) || 0 : -1;
  },
);
