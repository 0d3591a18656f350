/** What the menus of the industrial apps offer. The selectors stand among the actions, since each entry holds its own. */
import type { RootState } from '#app/root_state.ts';
import { industrialVisionSignOut, manualEntrySignOut } from '#connection/session/connection_actions.ts';
import type { PayloadlessActionCreator } from '#core/store/actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import { makeDeveloperSection } from '#design_system/menus/developer_menu_actions.ts';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { selectGlobalIsKorvaneDeveloper } from '#frame/phone/device_info_selectors.ts';
import { KorvaneManualEntryPaths, KorvaneVisionPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentUserOrg } from '#organizations/current_org_selectors.ts';
import {
  selectGlobalCurrentIsAdmin,
  selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
} from '#organizations/current_user_selectors.ts';
import type { UserOrganization } from '#organizations/organizations_types.ts';

/**
 * The shape shared by the sections with and without the developer entry, which lets one selector
 * wrap the other.
 */
type SectionsSelector = (state: RootState) => readonly MenuSection[];

/**
 * Holds what differs between the two apps; the layout of the section and the rule for the switcher
 * are common to both.
 */
interface IndustrialApp {
  readonly selectOrgsWithAccess: (state: RootState) => readonly UserOrganization[];
  readonly orgSwitcherPath: string;
  readonly signOut: PayloadlessActionCreator;
}

/** One section under the organization's name, which opens the switcher for those who have a choice. */
function selectNormalSections(name: string, app: IndustrialApp) {
  // Spreading false adds no keys, so icon and action are either both present or both absent. With
  // one organization and no admin rights the section has just a title and data; two organizations,
  // or admin rights alone, add the switcher. Without a current organization the title is an empty
  // text. The action creators are called here, so the entries hold finished actions and not
  // callbacks.
  return createSelector(
    name,
    selectGlobalCurrentUserOrg,
    app.selectOrgsWithAccess,
    selectGlobalCurrentIsAdmin,
    (org, orgsWithAccess, isStaff): readonly MenuSection[] => [
      {
        title: org?.name ?? '',
        ...((orgsWithAccess.length > 1 || isStaff) && {
          icon: 'unfold-more',
          action: globalNavigate(app.orgSwitcherPath),
        }),
        data: [{ title: 'Sign out', action: app.signOut() }],
      },
    ],
  );
}

/**
 * Developers get a new array with the extra section at the end, which leaves the array of the
 * wrapped selector untouched. Everyone else gets that very array, with its identity kept.
 */
function withDeveloperSection(name: string, selectSections: SectionsSelector) {
  return createSelector(name, selectSections, selectGlobalIsKorvaneDeveloper, (sections, isDeveloper) =>
    isDeveloper ? [...sections, makeDeveloperSection()] : sections,
  );
}

/**
 * Has to stand before the menu selector below, which takes it as an argument while the module
 * loads.
 */
export const selectManualEntryNormalSectionData = selectNormalSections('selectManualEntryNormalSectionData', {
  selectOrgsWithAccess: selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
  orgSwitcherPath: KorvaneManualEntryPaths.orgSwitcher,
  signOut: manualEntrySignOut,
});
export const selectManualEntryMenuSectionData = withDeveloperSection(
  'selectManualEntryMenuSectionData',
  selectManualEntryNormalSectionData,
);

/**
 * Same construction as for manual entry, with the access list, switcher path and sign-out of the
 * vision app.
 */
export const selectIndustrialVisionNormalSectionData = selectNormalSections('selectIndustrialVisionNormalSectionData', {
  selectOrgsWithAccess: selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  orgSwitcherPath: KorvaneVisionPaths.orgSwitcher,
  signOut: industrialVisionSignOut,
});
export const selectIndustrialVisionMenuSectionData = withDeveloperSection(
  'selectIndustrialVisionMenuSectionData',
  selectIndustrialVisionNormalSectionData,
);
