/*
 * Answers which organization and group are in use, which ones the user may switch to, and what an
 * app opens with before a choice is made. The stored choice comes from the organizations slice,
 * and the permitted organizations come from the current user's selectors. The current app decides
 * which of these count: the driver app goes by its own sign-in, the others by the selection.
 * Nothing is changed here; the optimal choices are only computed.
 */
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { App, MobileAppAppId } from '#core/build/app_identity.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectGlobalCurrentApp, selectGlobalCurrentAppAppId } from '#navigation/navigator_selectors.ts';
import {
  selectGlobalAllCurrentUserOrgs,
  selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
} from '#organizations/current_user_selectors.ts';
import { findFirstGroup, findLargestGroup } from '#organizations/optimal_org.ts';
import type { OrganizationsState } from '#organizations/organizations_state.ts';
import type { ListedOrganization } from '#organizations/organizations_types.ts';

/**
 * Has to stand above the selectField calls: they run while the module loads and read this
 * constant, which cannot be used before its declaration has run.
 */
export const selectGlobalOrganizations = createSelector(
  'selectGlobalOrganizations',
  selectState,
  ({ organizations }) => organizations,
);

/**
 * The field's type follows from its key, so a renamed field of the state fails to compile here
 * instead of yielding undefined.
 */
function selectField<K extends keyof OrganizationsState>(name: string, field: K) {
  return createSelector(name, selectGlobalOrganizations, (organizations) => organizations[field]);
}

export const selectGlobalSelectedOrgGroupId = selectField('selectGlobalSelectedOrgGroupId', 'selectedOrgGroupId');
export const selectGlobalOrgSwitcherUnappliedOrgGroupId = selectField(
  'selectGlobalOrgSwitcherUnappliedOrgGroupId',
  'unappliedOrgGroupId',
);
export const selectGlobalOrgSearchQuery = selectField('selectGlobalOrgSearchQuery', 'orgSearchQuery');
export const selectGlobalOrgSwitcherIsLoading = selectField('selectGlobalOrgSwitcherIsLoading', 'searchIsLoading');

/** The search text belongs to the page that was open. */
export const selectGlobalPersistableOrganization = createSelector(
  'selectGlobalPersistableOrganization',
  selectGlobalOrganizations,
  (organizations): OrganizationsState => ({ ...organizations, orgSearchQuery: '' }),
);

/**
 * Pairs of organization id and the group last chosen in it, oldest first: [1, 11] stands for group
 * 11 of organization 1. A list with the latest on top has to reverse a copy.
 */
export const selectGlobalRecentlySelectedOrgs = createSelector(
  'selectGlobalRecentlySelectedOrgs',
  selectGlobalOrganizations,
  ({ recentlySelectedIds }) => recentlySelectedIds.pairs,
);

export const selectGlobalSelectedOrgId = createSelector(
  'selectGlobalSelectedOrgId',
  selectGlobalSelectedOrgGroupId,
  (selected) => selected?.org ?? null,
);

/**
 * Nothing selected must be null and not undefined: selectGlobalCurrentGroup compares with null to
 * fall back to the first group, and would otherwise search for an undefined id and find none.
 */
export const selectGlobalSelectedGroupId = createSelector(
  'selectGlobalSelectedGroupId',
  selectGlobalSelectedOrgGroupId,
  (selected) => selected?.group ?? null,
);

/**
 * Tests the type and not the truth of the id, so an id of 0 would still count as selected.
 */
export const selectGlobalHasSelectedOrgId = createSelector(
  'selectGlobalHasSelectedOrgId',
  selectGlobalSelectedOrgId,
  (orgId) => typeof orgId === 'number',
);

/** The organization in use, in every app: a driver works for the one that he has signed in to. */
export const selectGlobalOrgId = createSelector(
  'selectGlobalOrgId',
  selectGlobalCurrentAppAppId,
  selectDriverOrgId,
  selectGlobalSelectedOrgId,
  (appId, driverOrgId, selectedOrgId) => (appId === MobileAppAppId.driver ? driverOrgId : selectedOrgId),
);

/** The organizations in which the user may use the current app. Undefined in an app without organizations. */
export const selectGlobalCurrentUserOrgs = createSelector(
  'selectGlobalCurrentUserOrgs',
  selectGlobalCurrentApp,
  selectGlobalAllCurrentUserOrgs,
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
  selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
  selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  (app, allOrgs, workforceOrgs, manualEntryOrgs, visionOrgs) => {
    // Each case hands on a list that another selector has already built, so switching apps copies
    // nothing.
    switch (app) {
      case App.admin:
        return allOrgs;
      case App.workforceVideo:
        return workforceOrgs;
      case App.manualEntry:
        return manualEntryOrgs;
      case App.vision:
        return visionOrgs;
      // Undefined says that the app has no such list, whereas an empty list says that the user has
      // access to no organization in this app.
      default:
        return undefined;
    }
  },
);

// What each app opens with while nobody has chosen.

export const selectFleetOptimalOrg = createSelector(
  'selectFleetOptimalOrg',
  selectGlobalAllCurrentUserOrgs,
  findLargestGroup,
);
/**
 * Access is filtered first, so a larger group in an organization without the workforce app cannot
 * win. With device counts 5, 9 and 9 the second group is taken, as a later one must exceed the
 * best so far. Missing counts are read as 0, and null comes out if no group qualifies.
 */
export const selectWorkforceVideoOptimalOrg = createSelector(
  'selectWorkforceVideoOptimalOrg',
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
  findLargestGroup,
);
/**
 * Goes by the listed order alone; device counts play no part. Organizations without groups are
 * passed over, and null means that none has a group.
 */
export const selectManualEntryOptimalOrg = createSelector(
  'selectManualEntryOptimalOrg',
  selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
  findFirstGroup,
);
export const selectIndustrialVisionOptimalOrg = createSelector(
  'selectIndustrialVisionOptimalOrg',
  selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  findFirstGroup,
);

/**
 * A selected id wins without being looked up in the list, so it may name an organization that the
 * list lacks. With nothing selected, organizations 7 and 9 give 7, and an empty list gives null.
 */
const selectedOrFirst = (selectedOrgId: number | null, orgs: readonly ListedOrganization[]) =>
  selectedOrgId ?? orgs[0]?.id ?? null;

/**
 * Yields an id alone, without a group. While nothing is selected it follows the listed order,
 * whatever the device counts are.
 */
export const selectWorkforceVideoCurrentOrgId = createSelector(
  'selectWorkforceVideoCurrentOrgId',
  selectGlobalSelectedOrgId,
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
  selectedOrFirst,
);
export const selectManualEntryCurrentOrgId = createSelector(
  'selectManualEntryCurrentOrgId',
  selectGlobalSelectedOrgId,
  selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
  selectedOrFirst,
);
/**
 * Null here means that nothing is selected and that no organization with vision access is known,
 * which is also the case before the user has loaded.
 */
export const selectIndustrialVisionCurrentOrgId = createSelector(
  'selectIndustrialVisionCurrentOrgId',
  selectGlobalSelectedOrgId,
  selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  selectedOrFirst,
);
