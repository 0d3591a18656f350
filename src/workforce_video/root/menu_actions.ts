/** What the settings drawer offers. The selectors stand among the actions, since each entry holds its own. */

import { workforceVideoSignOut } from '#connection/session/connection_actions.ts';
import { isDevBundle } from '#core/build/build_info.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { selectGlobalCurrentUserOrg } from '#organizations/current_org_selectors.ts';
import {
  selectGlobalCurrentIsAdmin,
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
} from '#organizations/current_user_selectors.ts';
import { workforceVideoConfigurePushNotificationsForCurrentOrg } from '#platform/push_notifications/push_notifications_actions.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';

/**
 * Builds the sections every user may see. The actions are created here but not dispatched; that
 * happens when the user chooses an entry.
 */
export const selectWorkforceVideoNormalSectionData = createSelector(
  'selectWorkforceVideoNormalSectionData',
  selectGlobalCurrentUserOrg,
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
  selectGlobalCurrentIsAdmin,
  selectWorkforceVideoFeatures,
  (org, orgsWithAccess, isStaff, { hasAddCameras }): readonly MenuSection[] => {
    const { orgSwitcher, viewsList, camerasAdd } = KorvaneWorkforceVideoPaths;
    // Carries the current organization's name as its title, or a general word while there is none.
    const switcher = {
      title: org?.name ?? 'Organizations',
      icon: 'unfold-more',
      // The switcher leads back to the views: the page before it may be about a camera of the former organization.
      action: globalNavigate({ destination: orgSwitcher, additionalHistory: [viewsList], direction: 'out' }),
      data: [],
    };
    // An empty data list makes the title itself the entry. A user with one organization, no admin
    // rights and no hasAddCameras sees just "Sign out". An admin gets the switcher even with a
    // single organization, since the search there isn't bound to the admin's own.
    return [
      ...(orgsWithAccess.length > 1 || isStaff ? [switcher] : []),
      ...(hasAddCameras ? [{ title: 'Add Cameras', action: globalNavigate(camerasAdd), data: [] }] : []),
      { title: 'Sign out', action: workforceVideoSignOut(), data: [] },
    ];
  },
);

export const selectWorkforceVideoDeveloperSectionData = createSelector(
  'selectWorkforceVideoDeveloperSectionData',
  isDevBundle,
  (isDev): readonly MenuSection[] => {
    // The shared constant keeps the result the same object whenever there is nothing to show.
    if (!isDev) return EMPTY_ARRAY;
    const action = workforceVideoConfigurePushNotificationsForCurrentOrg();
    // Here the title is a mere heading without an action, and the entry stands in the data below
    // it.
    return [{ title: 'Developer', data: [{ title: 'Debug configure push notifications', action }] }];
  },
);

/**
 * The developer section comes last, after "Sign out", and adds nothing outside a development
 * bundle.
 */
export const selectWorkforceVideoMenuSectionData = createSelector(
  'selectWorkforceVideoMenuSectionData',
  selectWorkforceVideoNormalSectionData,
  selectWorkforceVideoDeveloperSectionData,
  (normal, developer): readonly MenuSection[] => [...normal, ...developer],
);
