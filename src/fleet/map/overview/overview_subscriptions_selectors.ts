import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetMapZoomLevel, selectFleetViewportBoundingBox } from '#fleet/map/camera/viewport_selectors.ts';
import { selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import { VEHICLE_DELAY_BUFFER_MS } from '#fleet/map/replay/replay.ts';
import {
  selectFleetOmnibarSearchQuery,
  selectFleetSelectedTagIds,
  selectFleetSelectedVehicleStatusFiltersAsEngineState,
  selectFleetSelectedVehicleTypeFiltersAsFeature,
} from '#fleet/map/search/overview_search_selectors.ts';
import { selectInternalIsUsingMockVehicleStates } from '#frame/toggles/toggles_selectors.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';

const CLUSTERING = { count: 2000, noClusters: false, minClusterSize: 10, minNumDevicesToCluster: 75 } as const;
const ALL_TYPES = ['fleetTrackable'];

const selectFleetOverviewFeatures = createSelector(
  'selectFleetOverviewFeatures',
  selectFleetSelectedVehicleTypeFiltersAsFeature,
  (features): readonly string[] => (features.length > 0 ? features : ALL_TYPES),
);

export const selectFleetOverviewClustersSubscription = createSelector(
  'selectFleetOverviewClustersSubscription',
  selectFleetMapPathIsVehicleShow,
  selectGlobalCurrentGroupId,
  selectInternalIsUsingMockVehicleStates,
  selectFleetViewportBoundingBox,
  selectFleetMapZoomLevel,
  selectFleetSelectedTagIds,
  selectFleetOverviewFeatures,
  selectFleetSelectedVehicleStatusFiltersAsEngineState,
  (isVehicleShow, groupId, isMocked, box, zoomLevel, tagIds, features, engineStates) => {
    if (isVehicleShow || groupId === null || isMocked || zoomLevel === 0) return undefined;
    return makeSubscription(queries.BrixFleetListPageDetailedClusters, {
      ...CLUSTERING,
      groupId,
      duration: VEHICLE_DELAY_BUFFER_MS,
      tagIds: [...tagIds],
      viewPort: {
        northEast: { lat: box.northLat, lng: box.eastLng },
        southWest: { lat: box.southLat, lng: box.westLng },
      },
      zoomLevel,
      features,
      engineStates,
    });
  },
);

/** Tags and status filters don't narrow the search: a manager who types a name wants that vehicle. */
export const selectFleetOverviewSearchSubscription = createSelector(
  'selectFleetOverviewSearchSubscription',
  selectGlobalCurrentGroupId,
  selectFleetOmnibarSearchQuery,
  selectFleetOverviewFeatures,
  (groupId, filterText, features) => {
    if (groupId === null || !filterText) return undefined;
    const duration = VEHICLE_DELAY_BUFFER_MS;
    return makeSubscription(queries.BrixFleetOverviewSearch, { groupId, duration, filterText, features });
  },
);

export const selectFleetOverviewActiveSubscriptions = selectSubscriptionsOf('selectFleetOverviewActiveSubscriptions', {
  FleetListPageDetailedClustered: selectFleetOverviewClustersSubscription,
  FleetOverviewSearch: selectFleetOverviewSearchSubscription,
});
