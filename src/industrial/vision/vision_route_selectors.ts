/*
 * Works out the Vision app's current route and, from that, its path alone.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectIndustrialRoute } from '#industrial/industrial_route_selectors.ts';
import { KorvaneVisionPaths } from '#navigation/industrial_paths_constants.ts';
import { korvaneVisionPathMatcher } from '#navigation/path_matchers.ts';
import { selectIndustrialVisionCurrentUserHasAppAccess } from '#organizations/current_user_selectors.ts';

/**
 * The shared factory gets what is particular to this app: its paths, their matcher, and the
 * selector that tells whether the current user has access.
 */
export const selectIndustrialVisionCurrentRoute = selectIndustrialRoute('selectIndustrialVisionCurrentRoute', {
  paths: KorvaneVisionPaths,
  matchPath: korvaneVisionPathMatcher,
  selectHasAccess: selectIndustrialVisionCurrentUserHasAppAccess,
});

export const selectIndustrialVisionCurrentPath = createSelector(
  'selectIndustrialVisionCurrentPath',
  selectIndustrialVisionCurrentRoute,
  (route) => route.path,
);
