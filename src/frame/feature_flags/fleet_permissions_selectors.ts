/*
 * Answers what the signed-in user may do. The live subscription's group is flattened, together
 * with its organization, into one permissions record over defaults that deny everything, and each
 * exported check at the end reduces one entry of that record to a boolean. Until a group arrives,
 * every such check is false.
 */
import { createSelector } from '#core/store/selectors.ts';
import type { FleetPermissions } from '#frame/feature_flags/fleet_permissions_constants.ts';
import { defaultFleetPermissions } from '#frame/feature_flags/fleet_permissions_constants.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * Undefined until the subscription has an entry and a value.
 */
export const selectFleetPermissionSubscription = createSelector(
  'selectFleetPermissionSubscription',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetPermissions?.value,
);

/**
 * Keeps the whole group, since permissions are found both on it and on its organization.
 */
export const selectFleetPermissionSubscriptionResult = createSelector(
  'selectFleetPermissionSubscriptionResult',
  selectFleetPermissionSubscription,
  (result) => result?.group,
);

/** The backend answers some of them on the group, and some on its organization. */
export const selectFleetAllPermissions = createSelector(
  'selectFleetAllPermissions',
  selectFleetPermissionSubscriptionResult,
  (group): FleetPermissions => {
    // Covers null as well as undefined. Destructuring either would throw.
    if (!group) return defaultFleetPermissions;
    // Takes organization out, so that its contents can be spread as permissions and the object
    // itself doesn't end up among them.
    const { organization, ...ofGroup } = group;
    // The group wins over its organization where both hold a key: organization true and group
    // false give false.
    return { ...defaultFleetPermissions, ...organization, ...ofGroup };
  },
);

/**
 * Takes a function instead of a key because some permissions are nested. Boolean() turns null,
 * undefined and 0 into false, so isGranted may return whatever it finds.
 */
function selectPermission(name: string, isGranted: (permissions: FleetPermissions) => unknown) {
  return createSelector(name, selectFleetAllPermissions, (permissions) => Boolean(isGranted(permissions)));
}

export const selectFleetViewerCanActivateDevicesOnEntireOrg = selectPermission(
  'selectFleetViewerCanActivateDevicesOnEntireOrg',
  (may) => may.domainsViewerCanActivateDevices?.entireOrg,
);
/**
 * Judged by the list's length: [] gives 0 and so false, [4, 9] gives 2 and so true. A grant for
 * the entire organization isn't counted here, so callers that accept either must ask both
 * selectors.
 */
export const selectFleetViewerCanActivateDevicesOnTagDomain = selectPermission(
  'selectFleetViewerCanActivateDevicesOnTagDomain',
  (may) => may.domainsViewerCanActivateDevices?.tagIds?.length,
);
/**
 * Also gates selectFleetHasAlertsInbox, together with a feature flag.
 */
export const selectFleetHasAlertsReadPermissions = selectPermission(
  'selectFleetHasAlertsReadPermissions',
  (may) => may.capabilities?.alerts,
);
export const selectFleetViewerCanDriverMessageWrite = selectPermission(
  'selectFleetViewerCanDriverMessageWrite',
  (may) => may.viewerCanDriverMessageWrite,
);
export const selectFleetViewerCanDriverMessageChannelWrite = selectPermission(
  'selectFleetViewerCanDriverMessageChannelWrite',
  (may) => may.viewerCanDriverMessageChannelWrite,
);
/**
 * One of the conditions of selectFleetHasMessaging. Write access is a separate entry and doesn't
 * imply this one.
 */
export const selectFleetViewerCanDriverMessageRead = selectPermission(
  'selectFleetViewerCanDriverMessageRead',
  (may) => may.viewerCanDriverMessageRead,
);
export const selectFleetViewerCanOrderRead = selectPermission(
  'selectFleetViewerCanOrderRead',
  (may) => may.viewerCanOrderRead,
);
export const selectFleetViewerCanDriverRead = selectPermission(
  'selectFleetViewerCanDriverRead',
  (may) => may.viewerCanDriverRead,
);
export const selectFleetViewerCanVgRead = selectPermission('selectFleetViewerCanVgRead', (may) => may.viewerCanVGRead);
export const selectFleetViewerCanBaseSafetyPagesRead = selectPermission(
  'selectFleetViewerCanBaseSafetyPagesRead',
  (may) => may.viewerCanBaseSafetyPagesRead,
);
export const selectFleetViewerCanDriverHosLogRead = selectPermission(
  'selectFleetViewerCanDriverHosLogRead',
  (may) => may.viewerCanDriverHosLogRead,
);
export const selectFleetHasVideoRetrievalReadPermissions = selectPermission(
  'selectFleetHasVideoRetrievalReadPermissions',
  (may) => may.viewerCanVideoRetrievalRead,
);
/**
 * Doesn't look at the read permission, so write can be true while read is false.
 */
export const selectFleetHasVideoRetrievalWritePermissions = selectPermission(
  'selectFleetHasVideoRetrievalWritePermissions',
  (may) => may.viewerCanVideoRetrievalWrite,
);
export const selectFleetHasCoachingReadPermissions = selectPermission(
  'selectFleetHasCoachingReadPermissions',
  (may) => may.viewerCanOrgCoachingPageRead,
);
