/** Which page the fleet app shows: the one that was asked for, once the user may see it. */

import { UserRoles } from '#accounts/user_role_constants.ts';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import {
  GlobalUserAuthState,
  selectGlobalAuthCodepushCheckStatus,
  selectGlobalUserAuthState,
} from '#connection/session/connection_selectors.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { selectFleetFeaturesSubscriptionResult } from '#frame/feature_flags/fleet_features_selectors.ts';
import { selectFleetPermissionSubscriptionResult } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneFleetInstallerPathMatcher, korvaneFleetPathMatcher } from '#navigation/path_matchers.ts';
import type { Route } from '#navigation/route_matching.ts';
import { selectGlobalAllCurrentUserOrgs, selectGlobalCurrentUser } from '#organizations/current_user_selectors.ts';
import { KORVANE_INTERNAL_ORG_ID } from '#organizations/organizations_constants.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

export type FleetRoute = Route;

const routeTo = (path: KorvaneFleetPaths): FleetRoute => ({ path, routeParams: {} });

/**
 * These routes are made once, so repeated runs of the gate return the same object and a comparison
 * by reference sees no change.
 */
const offlineRoute = routeTo(KorvaneFleetPaths.offline);
const loadingRoute = routeTo(KorvaneFleetPaths.loading);
const signinRoute = routeTo(KorvaneFleetPaths.signinWebview);
const noOrgsRoute = routeTo(KorvaneFleetPaths.noOrgsLanding);
const installerWelcomeRoute = routeTo(KorvaneFleetPaths.installerWelcomeScreen);

/** The ways out for a user without an organization. */
const pathsWithoutOrganization: readonly string[] = [
  KorvaneFleetPaths.referenceCustomers,
  KorvaneFleetPaths.signoutWebview,
];

/**
 * A selected organization is enough by itself, whatever the list holds. With none selected, a user
 * whose list has `KORVANE_INTERNAL_ORG_ID` alone counts as having no organization.
 */
export const selectFleetUserHasOrgs = createSelector(
  'selectFleetUserHasOrgs',
  selectGlobalSelectedOrgId,
  selectGlobalAllCurrentUserOrgs,
  (orgId, orgs) => Boolean(orgId) || orgs.some(({ id }) => id !== KORVANE_INTERNAL_ORG_ID),
);

/** The user's memberships in the selected organization: one for each role. */
export const selectGlobalCurrentOrgUserOrganizations = createSelector(
  'selectGlobalCurrentOrgUserOrganizations',
  selectGlobalCurrentUser,
  selectGlobalSelectedOrgId,
  (user, orgId) => user?.userOrganizations?.filter(({ organization }) => organization?.id === orgId) ?? EMPTY_ARRAY,
);

/**
 * Every role in the organization has to be the installer's: installer plus another role gives
 * false. `every` is true for an empty list, so without the check of the length a user with no
 * memberships would count as an installer.
 */
export const selectFleetCurrentUserIsInstaller = createSelector(
  'selectFleetCurrentUserIsInstaller',
  selectGlobalCurrentOrgUserOrganizations,
  (memberships) => memberships.length > 0 && memberships.every(({ roleId }) => roleId === UserRoles.installer.id),
);

const selectFleetInstallerHasSeenWelcomeScreen = createSelector(
  'selectFleetInstallerHasSeenWelcomeScreen',
  selectState,
  ({ fleetInstallerExperience }) => fleetInstallerExperience.hasSeenWelcomeScreen,
);

const selectFleetRequestedRoute = createSelector(
  'selectFleetRequestedRoute',
  selectGlobalCurrentPath,
  selectFleetCurrentUserIsInstaller,
  selectFleetInstallerHasSeenWelcomeScreen,
  (path, isInstaller, hasSeenWelcome): FleetRoute => {
    if (!isInstaller) return korvaneFleetPathMatcher(path);
    // Until the welcome screen has been seen, an installer gets it whatever path was asked for.
    // Afterwards the path goes through the installer's own matcher.
    return hasSeenWelcome ? korvaneFleetInstallerPathMatcher(path) : installerWelcomeRoute;
  },
);

/**
 * Pages read the features and the permissions. They also wait for the check for updates, since an update would restart
 * the app under the user's hands.
 */
const selectFleetIsReadyForPages = createSelector(
  'selectFleetIsReadyForPages',
  selectFleetPermissionSubscriptionResult,
  selectFleetFeaturesSubscriptionResult,
  selectGlobalAuthCodepushCheckStatus,
  (permissions, features, updateCheck) => Boolean(permissions && features) && updateCheck === 'done',
);

/**
 * The first condition that applies wins, so the order is a ranking: connection, session,
 * readiness. The gate only picks a route and leaves the requested path alone, so the page comes
 * back by itself once the obstacle is gone.
 */
export const selectFleetCurrentRoute = createSelector(
  'selectFleetCurrentRoute',
  selectGlobalNetInfoIsInternetReachable,
  selectGlobalUserAuthState,
  selectFleetRequestedRoute,
  selectFleetIsReadyForPages,
  selectFleetUserHasOrgs,
  (isReachable, authState, requested, isReady, hasOrgs): FleetRoute => {
    // Null is "not known yet".
    if (isReachable === false) return offlineRoute;
    if (authState === GlobalUserAuthState.loading) return loadingRoute;
    if (authState === GlobalUserAuthState.signedOut) return signinRoute;
    // Without the second condition, a user who has no organization and for whom nothing is ready
    // would stay on the landing page, unable to reach the customers or the sign-out.
    if (isReady || pathsWithoutOrganization.includes(requested.path)) return requested;
    // Reached when the pages aren't ready. With an organization there is something to wait for;
    // without one, the landing page takes the place of a loading page that might not end.
    return hasOrgs ? loadingRoute : noOrgsRoute;
  },
);
