import { createSelector } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type { EldResource } from '#driver/eld_kit/eld_kit_constants.ts';
import { eldResources, fallbackTitle } from '#driver/eld_kit/eld_kit_constants.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectDriverCurrentEldResourceType = createSelector(
  'selectDriverCurrentEldResourceType',
  selectDriverCurrentRoute,
  ({ path, routeParams }): EldResource =>
    (path === KorvaneDriverPaths.eldKitPdfPage && ownEntry(eldResources, routeParams.resourceType)) || fallbackTitle,
);
