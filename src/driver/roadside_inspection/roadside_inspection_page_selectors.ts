/*
 * Tells from the driver's current path alone whether an inspection report page is showing, and
 * whether it is the PIN page; both selectors read the same path, so they agree on where the driver
 * is.
 */
import { createSelector } from '#core/store/selectors.ts';
import { inspectionReportPages } from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

/** While one of these pages shows, an inspector may be holding the phone. */
export const selectDriverHosDotInspectionIsOnPage = createSelector(
  'selectDriverHosDotInspectionIsOnPage',
  selectDriverCurrentPath,
  (path) => inspectionReportPages.includes(path),
);

/**
 * Matched by exact equality, and worked out apart from the list of report pages.
 */
export const selectDriverHosDotInspectionIsOnPinPage = createSelector(
  'selectDriverHosDotInspectionIsOnPinPage',
  selectDriverCurrentPath,
  (path) => path === KorvaneDriverPaths.hosDotInspectionLockScreenOpen,
);
