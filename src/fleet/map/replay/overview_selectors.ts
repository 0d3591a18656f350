/** What is in view on the overview. Positions are replayed once a second, engine states once a minute. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type {
  ListedDevice,
  OverviewCluster,
  OverviewDevice,
  OverviewEntry,
  ReplayedOverviewDevice,
} from '#fleet/map/replay/overview_types.ts';
import { countClusteredDevices } from '#fleet/map/replay/overview_types.ts';
import { isTractorEngineOn, withDelayedEngineState, withDelayedLocation } from '#fleet/map/replay/replay.ts';
import { FleetOverviewSortStrategy } from '#fleet/map/search/overview_search_constants.ts';
import { selectFleetOverviewSortStrategy } from '#fleet/map/search/overview_search_selectors.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalNowMsWithSecondsPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectFleetOverviewSubscription = createSelector(
  'selectFleetOverviewSubscription',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetListPageDetailedClusters?.value,
);

export const selectFleetOverviewSubscriptionState = createSelector(
  'selectFleetOverviewSubscriptionState',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetListPageDetailedClusters?.state,
);

const selectFleetOverviewEntries = createSelector(
  'selectFleetOverviewEntries',
  selectFleetOverviewSubscription,
  (result): readonly OverviewEntry[] => result?.group?.clusteredDevices?.onScreen ?? EMPTY_ARRAY,
);

export const selectFleetOverviewDevices = createSelector(
  'selectFleetOverviewDevices',
  selectFleetOverviewEntries,
  (entries): readonly OverviewDevice[] => entries.filter((entry): entry is OverviewDevice => !('stats' in entry)),
);

export const selectFleetOverviewClusters = createSelector(
  'selectFleetOverviewClusters',
  selectFleetOverviewEntries,
  (entries): readonly OverviewCluster[] => entries.filter((entry) => 'stats' in entry),
  { outputsAreEqual: shallowEqual },
);

export const selectFleetOverviewDevicesLength = createSelector(
  'selectFleetOverviewDevicesLength',
  selectFleetOverviewDevices,
  (devices) => devices.length,
);

export const selectFleetOverviewClustersDevicesLength = createSelector(
  'selectFleetOverviewClustersDevicesLength',
  selectFleetOverviewClusters,
  (clusters) => clusters.reduce((sum, { stats }) => sum + (stats ? countClusteredDevices(stats) : 0), 0),
);

export const selectFleetOverviewDevicesWithDelayedEngineState = createSelector(
  'selectFleetOverviewDevicesWithDelayedEngineState',
  selectFleetOverviewDevices,
  selectGlobalNowMsWithMinutesPrecision,
  (devices, nowMs) => devices.map((device) => withDelayedEngineState(device, nowMs)),
);

export const selectFleetOverviewDevicesWithDelayedEngineStateAndLocation = createSelector(
  'selectFleetOverviewDevicesWithDelayedEngineStateAndLocation',
  selectFleetOverviewDevicesWithDelayedEngineState,
  selectGlobalNowMsWithSecondsPrecision,
  (devices, nowMs): readonly ReplayedOverviewDevice[] =>
    devices.length > 0 ? devices.map((device) => withDelayedLocation(device, nowMs)) : EMPTY_ARRAY,
);

export const selectFleetOverviewDevicesWithDelayedEngineStateAndLocationAndTractorEngine = createSelector(
  'selectFleetOverviewDevicesWithDelayedEngineStateAndLocationAndTractorEngine',
  selectFleetOverviewDevicesWithDelayedEngineStateAndLocation,
  selectGlobalNowMsWithMinutesPrecision,
  (devices, nowMs) =>
    devices.map((device) => ({
      ...device,
      attachedToTractorWithEngineOnStatus: isTractorEngineOn(device.associatedTractors, nowMs),
    })),
);

export const selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted = createSelector(
  'selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted',
  selectFleetOverviewDevicesWithDelayedEngineStateAndLocationAndTractorEngine,
  selectFleetOverviewSortStrategy,
  (devices, strategy): readonly ListedDevice[] => {
    if (devices.length === 0) return EMPTY_ARRAY;
    const isByActivity = strategy === FleetOverviewSortStrategy.Activity;
    return devices
      .map((device) => ({ device, rank: isByActivity && device.isMoving ? 0 : 1, name: device.name.toLowerCase() }))
      .sort((a, b) => a.rank - b.rank || Number(a.name > b.name) - Number(a.name < b.name))
      .map(({ device }) => device);
  },
);
