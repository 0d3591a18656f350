import type { ResultOf } from '#documents/operations.ts';
import type { ReplayedEngineState, WithReplayedLocation } from '#fleet/map/replay/replay_types.ts';

type OverviewGroup = NonNullable<ResultOf<'BrixFleetListPageDetailedClusters'>['group']>;

/** What the overview finds in view: devices too close to draw apart come as one cluster. */
export type OverviewEntry = NonNullable<NonNullable<OverviewGroup['clusteredDevices']>['onScreen']>[number];
export type OverviewCluster = Extract<OverviewEntry, { readonly stats: unknown }>;
export type OverviewDevice = Exclude<OverviewEntry, OverviewCluster>;

export type ReplayedOverviewDevice = WithReplayedLocation<OverviewDevice & ReplayedEngineState>;

export type ListedDevice = ReplayedOverviewDevice & {
  /** Undefined for a device that hangs on no tractor. */
  readonly attachedToTractorWithEngineOnStatus: boolean | undefined;
};

export interface ClusterStats {
  readonly movingVehicles: number;
  readonly idleVehicles: number;
  readonly offVehicles: number;
  readonly cableOnAssets: number;
  readonly cableOffAssets: number;
}

export function countClusteredDevices(stats: ClusterStats): number {
  return stats.movingVehicles + stats.idleVehicles + stats.offVehicles + stats.cableOnAssets + stats.cableOffAssets;
}
