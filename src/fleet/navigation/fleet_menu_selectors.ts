/*
 * Works out, from the signed-in user's organizations, staff flag and current group, whether an
 * organization switcher is offered and which name stands for the current choice.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalCurrentGroup, selectGlobalCurrentUserOrg } from '#organizations/current_org_selectors.ts';
import { selectGlobalAllCurrentUserOrgs, selectGlobalCurrentIsAdmin } from '#organizations/current_user_selectors.ts';

/**
 * Staff get the switcher even with one organization or none. The strict comparison turns a null
 * flag into false.
 */
export const selectFleetShowOrgSwitcher = createSelector(
  'selectFleetShowOrgSwitcher',
  selectGlobalAllCurrentUserOrgs,
  selectGlobalCurrentIsAdmin,
  (orgs, isStaff) => orgs.length > 1 || isStaff === true,
);

/** The group is named only where there is a choice of groups. */
export const selectFleetGroupOrOrgName = createSelector(
  'selectFleetGroupOrOrgName',
  selectGlobalCurrentUserOrg,
  selectGlobalCurrentGroup,
  (org, group) => (group && (org?.groups?.length ?? 0) > 1 ? group.name : (org?.name ?? '')),
);
