import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { selectFleetInstallerTooltipOrderIds } from '#fleet/installer/installer_selectors.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import {
  selectFleetHasInstallerExperience,
  selectFleetHasInstallerTooltip,
  selectFleetInstallerRoleWithTagActivation,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  selectFleetViewerCanActivateDevicesOnEntireOrg,
  selectFleetViewerCanActivateDevicesOnTagDomain,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/** Whether the user may install devices: anywhere in the organization, or under some of its tags. */
export const selectFleetHasInstallerExperienceEntrypoint = createSelector(
  'selectFleetHasInstallerExperienceEntrypoint',
  selectFleetHasInstallerExperience,
  selectFleetViewerCanActivateDevicesOnEntireOrg,
  selectFleetInstallerRoleWithTagActivation,
  selectFleetViewerCanActivateDevicesOnTagDomain,
  (hasInstaller, mayAnywhere, hasTagActivation, mayUnderTags) =>
    Boolean(hasInstaller && (mayAnywhere || (hasTagActivation && mayUnderTags))),
);

const MAX_TOOLTIP_DISMISSALS = 2;
const RECENT_ORDER_MS = 3 * MILLISECONDS_IN_WEEK;

export const selectFleetInstallerLatestOrder = createSelector(
  'selectFleetInstallerLatestOrder',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetInstallerDiscovery?.value.organization?.orders.edges[0]?.node,
);

export const selectFleetInstallerShouldShowUninstalledDevicesTooltip = createSelector(
  'selectFleetInstallerShouldShowUninstalledDevicesTooltip',
  selectFleetHasInstallerTooltip,
  selectFleetHasInstallerExperienceEntrypoint,
  selectFleetInstallerLatestOrder,
  selectFleetInstallerTooltipOrderIds,
  selectGlobalNowMsWithHoursPrecision,
  (hasTooltip, mayInstall, order, dismissedIds, nowMs) => {
    if (!hasTooltip || !mayInstall || !order) return false;
    if (dismissedIds.length >= MAX_TOOLTIP_DISMISSALS || dismissedIds.includes(order.id)) return false;
    return Date.parse(order.createdAt) > nowMs - RECENT_ORDER_MS;
  },
);
