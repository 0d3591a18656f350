/*
 * Shows the organizations and groups a user can switch to and applies the choice. A tap on a row
 * only stores an unapplied pick, which comes back as a prop and moves the radio mark; Apply makes
 * it the selected one, drops the downloads and leaves the page. Data comes in through the
 * selectors and goes out through the bound actions at the end, so the component keeps no state of
 * its own. Closing the page resets the switcher.
 */
import { useEffect } from 'react';
import { App } from '#core/build/app_identity.ts';
import { globalReset } from '#core/store/global_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { globalClearNavigationHistory, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentApp } from '#navigation/navigator_selectors.ts';
import { selectGlobalCurrentIsAdmin } from '#organizations/current_user_selectors.ts';
import {
  globalChangeOrgSearchQuery,
  globalChangeSelectedOrgId,
  globalChangeUnappliedOrgGroupId,
  globalResetOrgSwitcher,
} from '#organizations/organizations_actions.ts';
import {
  selectGlobalOrgSearchQuery,
  selectGlobalOrgSwitcherIsLoading,
  selectGlobalOrgSwitcherUnappliedOrgGroupId,
  selectGlobalSelectedOrgGroupId,
} from '#organizations/organizations_selectors.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';
import type { OrgSwitcherEntry } from '#platform/org_switcher/org_switcher_entries.ts';
import { selectGlobalOrgSwitcherOrgs } from '#platform/org_switcher/org_switcher_selectors.ts';

interface Props extends TranslateProps {
  readonly searchQuery: string;
  readonly isLoading: boolean;
  /**
   * Null until the user's data has come, which the page treats like false.
   */
  readonly isStaff: boolean | null;
  /**
   * Null until an organization is selected; the page then shows no list.
   */
  readonly selectedOrgGroupId: OrgGroupId | null;
  /**
   * Null as long as no row has been picked.
   */
  readonly unappliedOrgGroupId: OrgGroupId | null;
  readonly entries: readonly OrgSwitcherEntry[];
  readonly currentApp: App | null;
  readonly changeSearchQuery: (text: string) => void;
  readonly pick: (picked: OrgGroupId) => void;
  readonly changeSelectedOrgId: (selected: OrgGroupId | null) => void;
  readonly dropDownloads: () => void;
  readonly goBack: () => void;
  readonly startOver: () => void;
  readonly resetSwitcher: () => void;
}

/**
 * The apps in which the pages before the switcher may be about a vehicle or a camera that the other organization
 * doesn't have.
 */
const appsWithVehiclesOrCameras: ReadonlySet<App | null> = new Set([App.admin, App.workforceVideo]);

/** Where the user chooses the organization, and the group of it, that the app works in. */
function OrgSwitcherPage(props: Props) {
  const { searchQuery, isLoading, selectedOrgGroupId, unappliedOrgGroupId, entries, translate } = props;
  const { changeSearchQuery, pick, resetSwitcher } = props;
  const isStaff = Boolean(props.isStaff);
  // The effect does nothing but return its cleanup, so the reset runs when the page goes away, by
  // whichever button. It has to stay above the early return, because React needs the same hooks in
  // each render.
  useEffect(() => () => resetSwitcher(), [resetSwitcher]);
  // Until the user's data comes, from which the app chooses. Without a network that takes long, so there is a way back.
  if (!selectedOrgGroupId) {
    // There is no Apply button here, as nothing can be chosen yet.
    return (
      <GlobalPageComponent testID="GlobalOrgSwitcherPage">
        <GlobalNavbarComponent
          title={translate('reusable-noun-organizations')}
          leftButton="x"
          leftButtonOnPress={props.goBack}
        />
      </GlobalPageComponent>
    );
  }

  // The pick wins over what is in force: with group 1 selected and group 2 picked, row 2 is marked
  // before Apply is pressed. Past the check above this can't be null.
  const shown = unappliedOrgGroupId ?? selectedOrgGroupId;
  const apply = () => {
    props.changeSelectedOrgId(unappliedOrgGroupId);
    props.dropDownloads();
    // In the fleet app the history is cleared, so no page about a vehicle of the former
    // organization can be returned to. Other apps, and an unknown one (null), only go back one
    // page.
    if (appsWithVehiclesOrCameras.has(props.currentApp)) props.startOver();
    else props.goBack();
  };
  // Staff see recent rows labelled as such; anybody else sees the number of devices instead. The
  // rows of the current organization come with recent set to false, so they show the number to
  // staff too.
  const renderEntry = ({ id, groupId, name, deviceCount, recent }: OrgSwitcherEntry) => {
    // Both ids are compared, since an organization with several groups has several rows that share
    // its id.
    const isShown = id === shown.org && groupId === shown.group;
    return (
      <GlobalSelectableRowComponent
        style="radio"
        header={name}
        subheaders={[
          recent && isStaff
            ? translate('orgSwitcher-search-recentlySelected')
            : translate('orgSwitcher-search-numAssetsInOrg', { deviceCount }),
        ]}
        selectState={isShown ? 'selected' : 'unselected'}
        onPress={() => {
          // A tap on the marked row changes nothing, so no action is sent for it.
          if (!isShown) pick({ org: id, group: groupId });
        }}
        testID={`fleet-org-switcher-org-entry-${id}`}
      />
    );
  };

  // Only staff get the search bar. Rows are keyed by group and not by organization, because two
  // groups of one organization would otherwise share a key.
  return (
    <GlobalPageComponent testID="GlobalOrgSwitcherPage">
      <GlobalNavbarComponent
        title={translate('reusable-noun-organizations')}
        leftButton="x"
        leftButtonOnPress={props.goBack}
        rightButton={translate('reusable-verb-apply')}
        rightButtonOnPress={apply}
        noborder={isStaff}
      />
      {isStaff && (
        <GlobalSearchBarComponent
          hasBorders
          placeholder={{ id: 'orgSwitcher-search-placeholder' }}
          searchQuery={searchQuery}
          onChangeSearch={changeSearchQuery}
          onClearSearch={() => changeSearchQuery('')}
        />
      )}
      <GlobalFlatListComponent
        data={entries}
        keyExtractor={(entry) => String((entry as OrgSwitcherEntry).groupId)}
        renderItem={({ item }) => renderEntry(item as OrgSwitcherEntry)}
        // An app that was closed during a search comes back with the flag, but without the text.
        isLoading={isLoading && searchQuery !== ''}
        emptyDataDisplayText={translate('reusable-phrase-noResults')}
        perfMeasurementId="GlobalOrgSwitcherPage"
      />
    </GlobalPageComponent>
  );
}

const noop = () => {};

/**
 * Joins the page to the store. The keys under selectors and mapDispatchToProps have to match the
 * names in Props, while translate comes from withTranslate. The mocks include a null selection and
 * an empty list, so that the reduced page and the text for no results are covered as well.
 */
export const GlobalOrgSwitcherPageComponent = makeConnectedComponent({
  name: 'GlobalOrgSwitcherPage',
  component: withTranslate(OrgSwitcherPage),
  selectors: {
    searchQuery: selectGlobalOrgSearchQuery,
    isLoading: selectGlobalOrgSwitcherIsLoading,
    isStaff: selectGlobalCurrentIsAdmin,
    selectedOrgGroupId: selectGlobalSelectedOrgGroupId,
    unappliedOrgGroupId: selectGlobalOrgSwitcherUnappliedOrgGroupId,
    entries: selectGlobalOrgSwitcherOrgs,
    currentApp: selectGlobalCurrentApp,
  },
  mapDispatchToProps: {
    changeSearchQuery: globalChangeOrgSearchQuery,
    pick: globalChangeUnappliedOrgGroupId,
    changeSelectedOrgId: globalChangeSelectedOrgId,
    dropDownloads: globalReset,
    goBack: popNavigationCallback,
    startOver: globalClearNavigationHistory,
    resetSwitcher: globalResetOrgSwitcher,
  },
  mocks: {
    searchQuery: ['', 'north'],
    isLoading: [false, true],
    isStaff: [false, true],
    selectedOrgGroupId: [{ org: 1, group: 1 }, null],
    unappliedOrgGroupId: [null, { org: 2, group: 2 }],
    entries: [
      [
        { id: 1, groupId: 1, name: 'Lakeside Haulage', deviceCount: 42, recent: true },
        { id: 2, groupId: 2, name: 'Northfield Foods', deviceCount: 7, recent: false },
      ],
      [],
    ],
    currentApp: ['com.korvane.manualentry'],
    changeSearchQuery: [noop],
    pick: [noop],
    changeSelectedOrgId: [noop],
    dropDownloads: [noop],
    goBack: [noop],
    startOver: [noop],
    resetSwitcher: [noop],
  },
});
