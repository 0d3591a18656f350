/*
 * Derives the current route of manual entry from the store, and from it the open path and the
 * timestamp of an opened submission. Both of these read the same route selector, so they can't
 * disagree about the page.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectIndustrialRoute } from '#industrial/industrial_route_selectors.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { korvaneManualEntryPathMatcher } from '#navigation/path_matchers.ts';
import { selectManualEntryCurrentUserHasAppAccess } from '#organizations/current_user_selectors.ts';

export const selectManualEntryCurrentRoute = selectIndustrialRoute('selectManualEntryCurrentRoute', {
  paths: KorvaneManualEntryPaths,
  matchPath: korvaneManualEntryPathMatcher,
  selectHasAccess: selectManualEntryCurrentUserHasAppAccess,
  // A stored user is enough here; `assets` may still be null.
  selectHasStoredData: ({ manualEntry }) => manualEntry.currentUser !== null,
});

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
    // On any other path the result is null even with a param; on this one "1500" becomes the
    // number 1500.
    const isPreview = path === KorvaneManualEntryPaths.previewExistingSubmission;
    return isPreview && routeParams.submissionTs !== undefined ? Number(routeParams.submissionTs) : null;
  },
);
