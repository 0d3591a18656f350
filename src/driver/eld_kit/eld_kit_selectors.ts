import { ownEntry } from '#core/own_keys.ts';
import { createSelector } from '#core/selectors.ts';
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
