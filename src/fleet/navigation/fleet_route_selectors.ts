/** What the fleet app's pages read from the current route. */
import { createSelector } from '#core/store/selectors.ts';
import type { FleetRoute } from '#fleet/navigation/fleet_gate_selectors.ts';
import { selectFleetCurrentRoute } from '#fleet/navigation/fleet_gate_selectors.ts';
import { FleetMapPaths, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalCurrentPath, selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';
import { fleetMapPathMatcher, korvaneFleetPathMatcher } from '#navigation/path_matchers.ts';

/** The pattern of the page that is shown, never a filled path. */
export const selectFleetCurrentPath = createSelector(
  'selectFleetCurrentPath',
  selectFleetCurrentRoute,
  ({ path }) => path,
);

export function selectIsOnFleetPage(name: string, ...paths: readonly string[]) {
  return createSelector(name, selectFleetCurrentPath, (path) => paths.includes(path));
}

export const selectFleetCurrentRouteIsOrgSwitcher = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsOrgSwitcher',
  KorvaneFleetPaths.orgSwitcher,
);
export const selectFleetCurrentPathIsMap = selectIsOnFleetPage('selectFleetCurrentPathIsMap', KorvaneFleetPaths.fleet);

/** Read past the gate: the map keeps its vehicle while the offline page is shown. */
export const selectFleetCurrentMapRoute = createSelector(
  'selectFleetCurrentMapRoute',
  selectGlobalCurrentPath,
  (path): FleetRoute => fleetMapPathMatcher(path),
);

export const selectFleetCurrentMapPath = createSelector(
  'selectFleetCurrentMapPath',
  selectFleetCurrentMapRoute,
  ({ path }) => path,
);

export const selectFleetMapOverviewModal = createSelector(
  'selectFleetMapOverviewModal',
  selectFleetCurrentMapRoute,
  ({ path, routeParams }) => (path === FleetMapPaths.fleetList && routeParams.modal) || null,
);

export const selectFleetHasInstallSelectInstallInHistory = createSelector(
  'selectFleetHasInstallSelectInstallInHistory',
  selectGlobalNavigatorHistory,
  (history) => history.pairs.some(([path]) => path === KorvaneFleetPaths.installerSelectTargetDevices),
);

/** The vehicle that is shown on the map, or whose details are being edited. */
export const selectFleetCurrentIdForVehicleShow = createSelector(
  'selectFleetCurrentIdForVehicleShow',
  selectFleetCurrentMapRoute,
  selectFleetCurrentRoute,
  (mapRoute, route): number | undefined => {
    const edited = route.path === KorvaneFleetPaths.editDeviceDetails ? route.routeParams.vehicleId : undefined;
    const id = Number(mapRoute.routeParams.vehicleId ?? edited);
    return Number.isNaN(id) ? undefined : id;
  },
);

/** For pages whose path holds a vehicle; NaN on all others. */
export const selectFleetCurrentPathVehicleId = createSelector(
  'selectFleetCurrentPathVehicleId',
  selectFleetCurrentRoute,
  ({ routeParams }) => Number(routeParams.vehicleId),
);

/** The tag whose children a tag page lists; 0 is the root. Only the tag pages have a `tagId`. */
export const selectFleetTagSelected = createSelector(
  'selectFleetTagSelected',
  selectFleetCurrentRoute,
  ({ routeParams }) => Number(routeParams.tagId ?? 0),
);

/** Read past the gate, which knows only the fleet app's users: other apps show the lightbox too. */
const selectFleetRequestedRoute = createSelector(
  'selectFleetRequestedRoute',
  selectGlobalCurrentPath,
  korvaneFleetPathMatcher,
);

/** The pictures that the lightbox shows. Undefined when the address is damaged. */
export const selectFleetCurrentImageURI = createSelector(
  'selectFleetCurrentImageURI',
  selectFleetRequestedRoute,
  ({ routeParams: { uri } }): readonly string[] | undefined => {
    if (!uri) return undefined;
    try {
      return uri.split('/').map(decodeURIComponent);
    } catch {
      return undefined;
    }
  },
);
