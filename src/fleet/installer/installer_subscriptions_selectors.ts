/*
 * Decides which live queries the installer needs at the moment. Each selector weighs its own
 * conditions, such as the open page, the selected organization, a feature flag or a permission,
 * and gives a subscription or undefined. The two device queries share one watched serial, so they
 * start and stop together. The last selector gathers all four under their names.
 */
import type { RootState } from '#app/root_state.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetCurrentRouteSubscribesToInstallStatus } from '#fleet/installer/installer_route_selectors.ts';
import {
  selectFleetInstallerCurrentInstall,
  selectFleetInstallerTargetDevices,
  selectFleetInstallerVehicleSearchQuery,
} from '#fleet/installer/installer_selectors.ts';
import { isInstallBlank } from '#fleet/installer/installer_state.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { selectIsOnFleetPage } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetHasInstallerTooltip } from '#frame/feature_flags/fleet_features_selectors.ts';
import { selectFleetViewerCanOrderRead } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

/** A serial that is still being typed names no device of the organization. */
const selectWatchedSerial = createSelector(
  'selectFleetInstallerWatchedSerial',
  selectFleetCurrentRouteSubscribesToInstallStatus,
  selectFleetInstallerCurrentInstall,
  (isInInstaller, install) => {
    // With a gateway among the targets, isInstallBlank is the negation of hasActivated, so a typed
    // serial doesn't count before activation. Without a gateway, a serial that isn't empty is
    // enough.
    const isKnown = install.hasActivated || !isInstallBlank(install);
    // Undefined is the signal for no subscription; both device selectors below compare with
    // exactly that.
    return isInInstaller && isKnown ? install.serial : undefined;
  },
);

/**
 * The camera's status is requested only when a dx5x is among the targets. Ticking or unticking it
 * changes the query's variables while the serial stays the same.
 */
export const selectFleetDeviceInstallStatusSubscription = createSelector(
  'selectFleetDeviceInstallStatusSubscription',
  selectWatchedSerial,
  (state: RootState) => selectFleetInstallerTargetDevices(state).has(DeviceType.dx5x),
  (serial, withCMStatus) =>
    serial === undefined ? undefined : makeSubscription(queries.BrixFleetDeviceInstallStatus, { serial, withCMStatus }),
);

export const selectFleetInstallerDeviceDetailsSubscription = createSelector(
  'selectFleetInstallerDeviceDetailsSubscription',
  selectWatchedSerial,
  (serial) =>
    serial === undefined ? undefined : makeSubscription(queries.BrixFleetInstallerDeviceDetails, { serial }),
);

/**
 * Runs on the vehicle selection page alone. An empty search text doesn't hold it back: the query
 * is then made with an empty filterText.
 */
export const selectFleetInstallerVehicleSearchSubscription = createSelector(
  'selectFleetInstallerVehicleSearchSubscription',
  selectIsOnFleetPage('selectFleetCurrentRouteIsSelectVehicle', KorvaneFleetPaths.installerSelectVehicle),
  selectGlobalSelectedOrgId,
  selectFleetInstallerVehicleSearchQuery,
  (isOnPage, orgId, filterText) =>
    isOnPage && orgId !== null
      ? makeSubscription(queries.BrixFleetInstallerVehicleSearch, { orgId, filterText })
      : undefined,
);

/**
 * Isn't tied to a page, unlike the others. It needs a selected organization, the tooltip feature
 * and the right to read orders, all three at once.
 */
export const selectFleetInstallerDiscoverySubscription = createSelector(
  'selectFleetInstallerDiscoverySubscription',
  selectGlobalSelectedOrgId,
  selectFleetHasInstallerTooltip,
  selectFleetViewerCanOrderRead,
  (orgId, hasTooltip, mayReadOrders) =>
    orgId !== null && hasTooltip && mayReadOrders
      ? makeSubscription(queries.BrixFleetInstallerDiscovery, { orgId })
      : undefined,
);

/**
 * A selector missing from this table has no part in the combined result, so a new installer query
 * has to be entered here too.
 */
export const selectFleetInstallerActiveSubscriptions = selectSubscriptionsOf(
  'selectFleetInstallerActiveSubscriptions',
  {
    FleetDeviceInstallStatus: selectFleetDeviceInstallStatusSubscription,
    FleetInstallerDeviceDetails: selectFleetInstallerDeviceDetailsSubscription,
    FleetInstallerVehicleSearch: selectFleetInstallerVehicleSearchSubscription,
    FleetInstallerDiscovery: selectFleetInstallerDiscoverySubscription,
  },
);
