import { createSelector } from '#core/selectors.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

/** An inspector may be holding the phone. */
export const selectDriverHosDotInspectionIsOnPage = createSelector(
  'selectDriverHosDotInspectionIsOnPage',
  selectDriverCurrentRoute,
  ({ path }) => path === KorvaneDriverPaths.hosDotInspection || path === KorvaneDriverPaths.hosDotInspectionCanada,
);
