import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { FleetSafetyInboxTabComponent } from '#fleet/safety/inbox/fleet_safety_inbox_tab_component.tsx';
import { fleetChangeSafetyInboxSearchQuery } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import {
  selectFleetSafetyInboxNumberOfFilters,
  selectFleetSafetyInboxSearchQuery,
} from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import { FleetSafetyVideoRetrievalTabComponent } from '#fleet/video_retrieval/list/fleet_safety_video_retrieval_tab_component.tsx';
import {
  selectFleetHasVideoRetrievalReadPermissions,
  selectFleetViewerCanBaseSafetyPagesRead,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths, SafetyTab } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToSafetyInboxFilterPage,
  navigateToSafetyInboxSearchPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends TranslateProps {
  /** -1 while the route is another page's. */
  readonly currentTab: number;
  readonly isSearch: boolean;
  readonly searchQuery: string;
  readonly numFilters: number;
  readonly mayReadEvents: boolean;
  readonly mayReadRetrievals: boolean;
  readonly onChangeSearch: (text: string) => void;
  readonly onOpenSearch: (tab: number) => void;
  readonly onOpenFilters: () => void;
  readonly onGoBack: () => void;
}

function FleetSafetyInboxTabs(props: Props) {
  const { currentTab, isSearch, searchQuery, onChangeSearch, translate } = props;
  // The search can also be left by the phone's own back button, and its text would go on narrowing the inbox unseen.
  const isLeftOver = !isSearch && currentTab !== -1 && searchQuery !== '';
  useEffect(() => {
    if (isLeftOver) onChangeSearch('');
  }, [isLeftOver, onChangeSearch]);

  const eventTabs = [
    { key: 'reusable-label-needsReview', tab: SafetyTab.NeedsReview },
    { key: 'reusable-label-investigated', tab: SafetyTab.Investigated },
  ] as const;
  const tabs = (props.mayReadEvents ? eventTabs : []).map(({ key, tab }) => ({
    title: translate(key),
    element: <FleetSafetyInboxTabComponent isSearch={isSearch} searchQuery={searchQuery} tab={tab} />,
  }));
  if (props.mayReadRetrievals) {
    tabs.push({
      title: translate('reusable-label-retrieved'),
      element: <FleetSafetyVideoRetrievalTabComponent isSearch={isSearch} {...(isSearch && { searchQuery })} />,
    });
  }
  return (
    <>
      {isSearch ? <SearchBars {...props} /> : <InboxBar {...props} />}
      <GlobalTabViewComponent
        currentTabIdx={currentTab}
        genTabRoute={isSearch ? makeSearchPath : makeInboxPath}
        scrollEnabled
        tabs={tabs}
      />
    </>
  );
}

const makeInboxPath = (safetyTabIdx: number) => makePath(KorvaneFleetPaths.safety, { safetyTabIdx });
const makeSearchPath = (safetySearchTabIdx: number) => makePath(KorvaneFleetPaths.safetySearch, { safetySearchTabIdx });

function InboxBar({ currentTab, numFilters, onChangeSearch, onOpenSearch, onOpenFilters, translate }: Props) {
  const openSearch = () => {
    onChangeSearch('');
    onOpenSearch(Math.max(0, currentTab));
  };
  return (
    <GlobalNavbarComponent
      leftButton="search"
      leftButtonOnPress={openSearch}
      leftButtonType="icon"
      rightButton={
        numFilters > 0 ? translate('reusable-label-numFilters', { numFilters }) : translate('reusable-label-filter')
      }
      rightButtonOnPress={onOpenFilters}
      title={translate('reusable-label-safetyInbox')}
    />
  );
}

function SearchBars({ searchQuery, onChangeSearch, onGoBack, translate }: Props) {
  const field = useRef<TextInput>(null);
  useEffect(() => field.current?.focus(), []);
  const leave = () => {
    onGoBack();
    onChangeSearch('');
  };
  // The same text again would empty the lists, and no new query would fill them.
  const search = (text: string) => {
    if (text !== searchQuery) onChangeSearch(text);
  };
  return (
    <>
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={leave}
        noborder
        title={translate('reusable-verb-search')}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={search}
        onClearSearch={() => search('')}
        placeholder={{ id: 'safety-inboxSearch-placeholder' }}
        searchQuery={searchQuery}
        testID="fleet-safety-inbox-search-bar"
        textInputRef={field}
      />
    </>
  );
}

export const FleetSafetyInboxTabsComponent = makeConnectedComponent({
  name: 'FleetSafetyInboxTabs',
  component: withTranslate(FleetSafetyInboxTabs),
  selectors: {
    searchQuery: selectFleetSafetyInboxSearchQuery,
    numFilters: selectFleetSafetyInboxNumberOfFilters,
    mayReadEvents: selectFleetViewerCanBaseSafetyPagesRead,
    mayReadRetrievals: selectFleetHasVideoRetrievalReadPermissions,
  },
  mapDispatchToProps: {
    onChangeSearch: fleetChangeSafetyInboxSearchQuery,
    onOpenSearch: (tab: number) => navigateToSafetyInboxSearchPage(tab),
    onOpenFilters: navigateToSafetyInboxFilterPage,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    currentTab: [0, 1, 2],
    isSearch: [false, true],
    searchQuery: [''],
    numFilters: [0, 2],
    mayReadEvents: [true, false],
    mayReadRetrievals: [true, false],
  },
});
