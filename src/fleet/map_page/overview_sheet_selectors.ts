import { createSelector } from '#core/store/selectors.ts';
import { selectFleetHasInstallerExperienceEntrypoint } from '#fleet/installer/installer_entry_selectors.ts';
import { selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import { selectFleetMapIsMoving } from '#fleet/map/map_selectors.ts';
import {
  selectFleetOverviewClusters,
  selectFleetOverviewClustersDevicesLength,
  selectFleetOverviewDevicesLength,
  selectFleetOverviewSubscriptionState,
} from '#fleet/map/replay/overview_selectors.ts';
import { selectFleetHasInstallerTooltip } from '#frame/feature_flags/fleet_features_selectors.ts';
import { selectGlobalCurrentUserOrgHasAnyDevices } from '#organizations/current_org_selectors.ts';

export const selectFleetMapViewIsLoading = createSelector(
  'selectFleetMapViewIsLoading',
  selectFleetMapIsMoving,
  selectFleetMapPathIsVehicleShow,
  selectFleetOverviewSubscriptionState,
  (isMoving, isVehicleShow, queryState) => (isMoving || queryState === 'loading') && !isVehicleShow,
);

export const selectFleetShouldShowInstallerInEmptyBottomSheet = createSelector(
  'selectFleetShouldShowInstallerInEmptyBottomSheet',
  selectGlobalCurrentUserOrgHasAnyDevices,
  selectFleetHasInstallerTooltip,
  selectFleetHasInstallerExperienceEntrypoint,
  (hasDevices, hasTooltip, hasEntrypoint) => Boolean(!hasDevices && hasTooltip && hasEntrypoint),
);

/** The overview's list can be pulled up only while it has rows, and names all that is in view. */
export const selectFleetBottomSheetIsDisabled = createSelector(
  'selectFleetBottomSheetIsDisabled',
  selectFleetMapViewIsLoading,
  selectFleetOverviewDevicesLength,
  selectFleetOverviewClustersDevicesLength,
  selectFleetOverviewClusters,
  selectFleetMapPathIsVehicleShow,
  selectFleetShouldShowInstallerInEmptyBottomSheet,
  (isLoading, deviceCount, clusteredCount, clusters, isVehicleShow, showsInstaller) =>
    (isLoading || clusters.length > 0 || deviceCount + clusteredCount === 0) && !isVehicleShow && !showsInstaller,
);
