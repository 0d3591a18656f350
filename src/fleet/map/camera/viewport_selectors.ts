import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { createSelector } from '#core/store/selectors.ts';
import { DEFAULT_REGION_BUFFER, regionFromViewport } from '#fleet/map/camera/regions.ts';
import { selectFleetCurrentRegion } from '#fleet/map/map_selectors.ts';
import { selectFleetOverviewSubscription } from '#fleet/map/replay/overview_selectors.ts';

export const selectFleetViewportBoundingBox = createSelector(
  'selectFleetViewportBoundingBox',
  selectFleetCurrentRegion,
  ({ latitude, longitude, latitudeDelta, longitudeDelta }) => ({
    westLng: longitude - longitudeDelta / 2,
    southLat: latitude - latitudeDelta / 2,
    eastLng: longitude + longitudeDelta / 2,
    northLat: latitude + latitudeDelta / 2,
  }),
);

/** 0 where the whole world is in view, one more for each halving. */
export const selectFleetMapZoomLevel = createSelector(
  'selectFleetMapZoomLevel',
  selectFleetCurrentRegion,
  ({ longitudeDelta }) => Math.round(Math.log2(360 / longitudeDelta)),
);

const LEAST_VIEWPORT_DISTANCE_KM = 5;

/** Measured a whole span to each side of the center: twice the longer side of what is in view. */
export const selectFleetMaxViewportDistanceKm = createSelector(
  'selectFleetMaxViewportDistanceKm',
  selectFleetCurrentRegion,
  ({ latitude, longitude, latitudeDelta, longitudeDelta }) => {
    const meters = Math.max(
      greatCircleMeters(latitude - latitudeDelta, longitude, latitude + latitudeDelta, longitude),
      greatCircleMeters(latitude, longitude - longitudeDelta, latitude, longitude + longitudeDelta),
    );
    return Math.max(LEAST_VIEWPORT_DISTANCE_KM, Math.round(meters / 1000));
  },
);

/** Holds all devices that pass the filters, in view or not. */
export const selectFleetAllDevicesViewportRegion = createSelector(
  'selectFleetAllDevicesViewportRegion',
  selectFleetOverviewSubscription,
  (result) => {
    const viewport = result?.group?.clusteredDevices?.allDevicesViewport;
    return viewport ? regionFromViewport(viewport, DEFAULT_REGION_BUFFER) : undefined;
  },
);
