import { createSelector } from '#core/selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

/** An inspector may be holding the phone. */
export const selectDriverHosDotInspectionIsOnPage = createSelector(
  'selectDriverHosDotInspectionIsOnPage',
  selectDriverCurrentPath,
  (path) => path === KorvaneDriverPaths.hosDotInspection || path === KorvaneDriverPaths.hosDotInspectionCanada,
);
