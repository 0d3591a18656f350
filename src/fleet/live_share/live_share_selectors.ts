import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectFleetCurrentPath, selectFleetCurrentPathVehicleId } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

export const selectFleetLiveShare = createSelector(
  'selectFleetLiveShare',
  selectState,
  ({ fleetLiveShare }) => fleetLiveShare,
);

export const selectFleetCurrentRouteIsLiveShare = createSelector(
  'selectFleetCurrentRouteIsLiveShare',
  selectFleetCurrentPath,
  (path) => path === KorvaneFleetPaths.fleetVehicleLiveShare,
);

export const selectFleetLiveShareCurrentVehicleId = createSelector(
  'selectFleetLiveShareCurrentVehicleId',
  selectFleetCurrentRouteIsLiveShare,
  selectFleetCurrentPathVehicleId,
  (isLiveShare, vehicleId) => (isLiveShare && !Number.isNaN(vehicleId) ? vehicleId : undefined),
);

/** The page abandons its request when it closes, so a pending one is always the shown vehicle's. */
export const selectFleetLiveShareLinkIsPendingForCurrentVehicle = createSelector(
  'selectFleetLiveShareLinkIsPendingForCurrentVehicle',
  selectFleetLiveShare,
  ({ pendingLiveShareUID }) => pendingLiveShareUID !== '',
);

export const selectFleetLiveShareCurrentDescription = createSelector(
  'selectFleetLiveShareCurrentDescription',
  selectFleetLiveShare,
  ({ description }) => description,
);

export const selectFleetLiveShareCurrentExpirationAtMs = createSelector(
  'selectFleetLiveShareCurrentExpirationAtMs',
  selectFleetLiveShare,
  ({ expirationAtMs }) => expirationAtMs,
);
