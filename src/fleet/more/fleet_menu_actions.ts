/** What the fleet app's menu offers. The selectors stand among the actions, since each entry holds its own. */

import type { RootState } from '#app/root_state.ts';
import { fleetChangeDomainAndResetConnection, fleetSignOut } from '#connection/session/connection_actions.ts';
import { selectGlobalDomain } from '#connection/session/connection_selectors.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { makeDeveloperSection } from '#design_system/menus/developer_menu_actions.ts';
import type { MenuItem, MenuSection } from '#design_system/menus/menus_types.ts';
import { selectFleetHasDriverListInMoreTab } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import { fleetInstallerEnterInstallFlow } from '#fleet/installer/installer_actions.ts';
import { selectFleetCurrentUserIsInstaller } from '#fleet/navigation/fleet_gate_selectors.ts';
import { selectFleetGroupOrOrgName, selectFleetShowOrgSwitcher } from '#fleet/navigation/fleet_menu_selectors.ts';
import {
  selectFleetHasInstallerExperience,
  selectFleetHasMessagesPushNotifications,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';
import { translate } from '#localization/translate.ts';
import { isLanguageLoaded } from '#localization/translations/tables.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToDriverList,
  navigateToFleetFeedbackPage,
  navigateToFleetLanguageSwitcherPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import {
  selectGlobalCurrentIsAdmin,
  selectGlobalCurrentUserIsMultiRegional,
} from '#organizations/current_user_selectors.ts';

/**
 * Also the action of the menu's header, where the user has a choice of organizations.
 */
export function navigateToFleetOrgSwitcher() {
  return globalNavigate({ destination: KorvaneFleetPaths.orgSwitcher, direction: 'up' });
}

export function navigateToFleetDevtools() {
  return globalNavigate(makePath(KorvaneFleetPaths.devtools, { tab: 0 }));
}

/** A language's texts may come after it was chosen, and the titles must then be made again. */
function selectLanguageWithTexts(state: RootState): string {
  // A plain function of the state, so the question whether the texts are there is asked at each
  // call. Its answer isn't part of the state passed in. Once they have loaded, the result changes
  // from the default language to the chosen one, and that change is what makes the menu items
  // anew.
  const language = selectGlobalCurrentLanguage(state);
  return isLanguageLoaded(language) ? language : defaultLocale.language;
}

const selectFleetMenuItems = createSelector(
  'selectFleetMenuItems',
  selectLanguageWithTexts,
  selectFleetHasMessagesPushNotifications,
  selectFleetHasDriverListInMoreTab,
  selectFleetHasInstallerExperience,
  selectFleetCurrentUserIsInstaller,
  (language, hasSettings, hasDriverList, hasInstaller, isInstaller): readonly MenuItem[] => {
    // The order here is the order in the menu. The first row and the settings row exclude each
    // other. With settings, no driver list and a user who is an installer, what remains is
    // feedback, settings and sign-out.
    const rows: readonly (readonly [isShown: boolean, titleKey: string, action: Dispatchable])[] = [
      // Where there is a settings page, the language is chosen on it.
      [!hasSettings, 'fleet-more-nav-select-language-2', navigateToFleetLanguageSwitcherPage],
      [hasDriverList, 'reusable-label-drivers', navigateToDriverList()],
      [hasInstaller && !isInstaller, 'fleet-installer-installDevices', fleetInstallerEnterInstallFlow()],
      [true, 'settings-label-sendFeedback', navigateToFleetFeedbackPage],
      [hasSettings, 'fleet-settings-page-title', globalNavigate(KorvaneFleetPaths.settings)],
      [true, 'home-tile-signout', fleetSignOut()],
    ];
    // The flag has done its work after the filter, and only the remaining titles are translated.
    return rows
      .filter(([isShown]) => isShown)
      .map(([, titleKey, action]) => ({ title: translate(language, titleKey), action }));
  },
);

/**
 * Without a choice, false is spread, which adds no keys: the header then has neither icon nor
 * action and is a plain title.
 */
export const selectFleetNormalSectionData = createSelector(
  'selectFleetNormalSectionData',
  selectFleetGroupOrOrgName,
  selectFleetShowOrgSwitcher,
  selectFleetMenuItems,
  (title, hasChoice, data): readonly MenuSection[] => [
    { title, ...(hasChoice && { icon: 'unfold-more', action: navigateToFleetOrgSwitcher() }), data },
  ],
);

/**
 * Puts the staff's extra sections below the sections that everyone gets.
 */
export const selectFleetHamburgerMenuSectionData = createSelector(
  'selectFleetHamburgerMenuSectionData',
  selectFleetNormalSectionData,
  selectGlobalCurrentIsAdmin,
  selectGlobalDomain,
  selectGlobalCurrentUserIsMultiRegional,
  (sections, isStaff, domain, isMultiRegional): readonly MenuSection[] => {
    if (!isStaff) return sections;
    // A null domain stands for the default region.
    const data = makeRegionItems(domain === null, isMultiRegional);
    // The region items can be empty, and a section without a title or entries is then left out.
    return [...sections, makeDeveloperSection(), ...(data.length > 0 ? [{ title: '', data }] : [])];
  },
);

/** The reference customers are all in the default region. */
function makeRegionItems(isInDefaultRegion: boolean, isMultiRegional: boolean): readonly MenuItem[] {
  // Outside the default region the only entry is the way back, by setting the domain to null, and
  // only for a user with access to several regions. Anyone else gets an empty list here.
  if (!isInDefaultRegion)
    return isMultiRegional ? [{ title: 'Switch to US', action: fleetChangeDomainAndResetConnection(null) }] : [];
  // In the default region a multi-regional user gets two entries, the switch to the EU and the
  // reference customers. Others get only the second.
  return [
    ...(isMultiRegional ? [{ title: 'Switch to EU', action: fleetChangeDomainAndResetConnection('eu') }] : []),
    { title: 'Reference Customers', action: globalNavigate(KorvaneFleetPaths.referenceCustomers) },
  ];
}
