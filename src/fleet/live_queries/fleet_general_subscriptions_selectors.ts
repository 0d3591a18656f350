/** The live queries that belong to no page of the fleet app. */

import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetCurrentRouteIsOrgSwitcher } from '#fleet/navigation/fleet_route_selectors.ts';
import {
  selectGlobalCodepushVersion,
  selectGlobalInstalledAtMs,
  selectGlobalNativeVersion,
} from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';
import { selectGlobalCurrentIsAdmin } from '#organizations/current_user_selectors.ts';
import { selectGlobalOrgSearchQuery, selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

/**
 * Undefined stands for no subscription, here while no organization is selected. The test is
 * against null alone, so an id of 0 would still count as selected.
 */
export const selectFleetCurrentOrgSubscription = createSelector(
  'selectFleetCurrentOrgSubscription',
  selectGlobalSelectedOrgId,
  (orgId) => (orgId === null ? undefined : makeSubscription(queries.CurrentOrg, { orgId })),
);

/**
 * Asks by group id, not by organization id as the current-org query does; the two come from
 * different selectors and must not be swapped.
 */
export const selectFleetPermissionsSubscription = createSelector(
  'selectFleetPermissionsSubscription',
  selectGlobalCurrentGroupId,
  (groupId) => (groupId === null ? undefined : makeSubscription(queries.BrixFleetPermissions, { groupId })),
);

/**
 * Both bundle versions are inputs and go into the variables, so a change of either yields a
 * subscription with new variables.
 */
export const selectFleetFeaturesSubscription = createSelector(
  'selectFleetFeaturesSubscription',
  selectGlobalCurrentGroupId,
  selectGlobalCodepushVersion,
  selectGlobalNativeVersion,
  (groupId, codepushBundleVersion, nativeBundleVersion) => {
    // Also narrows `groupId` to a non-null value for the variables below. The versions are not
    // checked and are passed on as they are.
    if (groupId === null) return undefined;
    // Read from the device, not from the store, so it is not an input of the selector and a change
    // in it would not by itself cause a new result.
    const platform = deviceIdentity.current.operatingSystem;
    return makeSubscription(queries.BrixFleetFeatures, {
      groupId,
      platform,
      codepushBundleVersion,
      nativeBundleVersion,
    });
  },
);

/**
 * Depends on the group alone, not on a route or a typed text, so it is wanted on every page once a
 * group is known.
 */
export const selectFleetSearchTagsSubscription = createSelector(
  'selectFleetSearchTagsSubscription',
  selectGlobalCurrentGroupId,
  (groupId) => (groupId === null ? undefined : makeSubscription(queries.SearchTags, { groupId })),
);

/**
 * Same condition as for the tags: the variables carry no search text, only the group.
 */
export const selectFleetSearchDriversSubscription = createSelector(
  'selectFleetSearchDriversSubscription',
  selectGlobalCurrentGroupId,
  (groupId) => (groupId === null ? undefined : makeSubscription(queries.SearchDrivers, { groupId })),
);

/**
 * Preferences are asked for per organization, so switching organization changes the variables.
 */
export const selectFleetUserPreferencesSubscription = createSelector(
  'selectFleetUserPreferencesSubscription',
  selectGlobalSelectedOrgId,
  (orgId) => (orgId === null ? undefined : makeSubscription(queries.BrixFleetUserPreferences, { orgId })),
);

/**
 * Needs both values. The `typeof` test turns away null and undefined alike, yet lets an install
 * time of 0 through, which a plain truthiness test would reject.
 */
export const selectFleetIsEligibleForRatingPromptSubscription = createSelector(
  'selectFleetIsEligibleForRatingPromptSubscription',
  selectGlobalSelectedOrgId,
  selectGlobalInstalledAtMs,
  (orgId, installedAtMs) =>
    orgId === null || typeof installedAtMs !== 'number'
      ? undefined
      : makeSubscription(queries.BrixFleetIsEligibleForRatingPrompt, { orgId, installedAtMs }),
);

/** Only the maker's staff may search among all organizations. */
export const selectFleetOrgSwitcherOrgSearchSubscription = createSelector(
  'selectFleetOrgSwitcherOrgSearchSubscription',
  selectFleetCurrentRouteIsOrgSwitcher,
  selectGlobalCurrentIsAdmin,
  selectGlobalOrgSearchQuery,
  (isOnSwitcher, isStaff, query) =>
    isOnSwitcher && isStaff && query ? makeSubscription(queries.BrixGlobalSearchOrgs, { query }) : undefined,
);
