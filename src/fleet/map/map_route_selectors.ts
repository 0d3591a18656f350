/*
 * Derives from the current route what the map is about: a vehicle, the overview or nothing. The
 * check for a vehicle's page is made once on the map route, and the broader selectors combine it
 * with the path of the whole page.
 */
import { createSelector } from '#core/store/selectors.ts';
import type { MapSubject } from '#fleet/map/map_types.ts';
import {
  selectFleetCurrentMapRoute,
  selectFleetCurrentPath,
  selectFleetCurrentPathIsMap,
} from '#fleet/navigation/fleet_route_selectors.ts';
import { FleetMapPaths, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

const vehicleShowPaths: readonly string[] = [
  FleetMapPaths.vehicleShow,
  FleetMapPaths.vehicleShowDriver,
  FleetMapPaths.vehicleShowTripHistory,
];

export const selectFleetMapPathIsVehicleShow = createSelector(
  'selectFleetMapPathIsVehicleShow',
  selectFleetCurrentMapRoute,
  ({ path }) => vehicleShowPaths.includes(path),
);

/**
 * The two edit pages are matched by the page's own path, not by the map route.
 */
export const selectFleetPathIsVehicleShowOrChildOf = createSelector(
  'selectFleetPathIsVehicleShowOrChildOf',
  selectFleetMapPathIsVehicleShow,
  selectFleetCurrentPath,
  (isVehicleShow, path) =>
    isVehicleShow ||
    path === KorvaneFleetPaths.editDeviceDetails ||
    path === KorvaneFleetPaths.editDeviceDetailsTagSelect,
);

export const selectFleetMapPathIsTripHistory = createSelector(
  'selectFleetMapPathIsTripHistory',
  selectFleetCurrentMapRoute,
  ({ path }) => path === FleetMapPaths.vehicleShowTripHistory,
);

/**
 * Undefined on pages without the map. The map route alone can't tell: on those it falls back to the overview's, while
 * the map page is still sliding away.
 */
export const selectFleetMapSubject = createSelector(
  'selectFleetMapSubject',
  selectFleetMapPathIsVehicleShow,
  selectFleetCurrentPathIsMap,
  (isVehicleShow, isMap): MapSubject | undefined => {
    // Comes first, so a vehicle's route decides without a look at `isMap`; that flag only
    // separates the overview from pages without a map.
    if (isVehicleShow) return 'vehicle';
    return isMap ? 'overview' : undefined;
  },
);
