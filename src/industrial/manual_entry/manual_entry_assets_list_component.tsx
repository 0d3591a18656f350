/*
 * Shows the assets that have a form, lets the operator search them by name, and dispatches the
 * uuid of the one that is pressed. Assets take precedence over loading: the skeleton and the
 * notice are reached only with an empty list. The menu button does no more than set a toggle,
 * which the surrounding ManualEntry component reads to open its drawer.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { containsTyped } from '#core/texts/search_items.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalListItemSkeletonComponent } from '#design_system/pages/global_list_item_skeleton_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { CenteredNotice } from '#industrial/centered_notice.tsx';
import { manualEntryAssetSelected } from '#industrial/manual_entry/manual_entry_actions.ts';
import { ManualEntryAssetRowComponent } from '#industrial/manual_entry/manual_entry_asset_row_component.tsx';
import type { ManualEntryAssetListItem } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import {
  selectManualEntryAssetNames,
  selectManualEntryIsSubscriptionLoading,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

interface Props {
  /**
   * Already sorted by the selector, with the asset that was filled in last at the front. Searching
   * filters the list and keeps this order.
   */
  readonly assets: readonly ManualEntryAssetListItem[];
  /**
   * True until the subscription is 'subscribed'. It matters only while `assets` is empty.
   */
  readonly isLoading: boolean;
  /**
   * Takes an object with the uuid, the very payload of manualEntryAssetSelected, so that the
   * action creator can be connected without a wrapper.
   */
  readonly onAssetPress: (asset: { readonly uuid: string }) => void;
  readonly openManualEntrySettings: () => void;
}

/**
 * Three cases, tested in this order: one asset while loading shows the list, no asset while
 * loading shows the skeleton, and no asset after loading shows the notice. Testing `isLoading`
 * first would hide assets that are already there.
 */
function ManualEntryAssetsList({ assets, isLoading, onAssetPress, openManualEntrySettings }: Props) {
  return (
    <GlobalPageComponent testID="ManualEntryAssetsList">
      <GlobalNavbarComponent
        leftButton="more-horiz"
        leftButtonOnPress={openManualEntrySettings}
        leftButtonType="icon"
        title="Assets"
      />
      {assets.length > 0 ? (
        <SearchableAssets assets={assets} onAssetPress={onAssetPress} />
      ) : isLoading ? (
        // The skeleton never stands in place of assets: at midnight an operator without a network would lose them.
        <GlobalWaitingComponent>
          <GlobalListItemSkeletonComponent />
          <GlobalListItemSkeletonComponent />
          <GlobalListItemSkeletonComponent />
        </GlobalWaitingComponent>
      ) : (
        <CenteredNotice text="There are no assets. Please Contact your adminstrator." />
      )}
    </GlobalPageComponent>
  );
}

/**
 * Holds the search text in a component of its own, so typing renders only this part again. The
 * text is lost when the list becomes empty, as this component is then unmounted. Only the name is
 * searched, not the path shown beneath it. The uuid is split off for the key and the press, and
 * what remains is what the row takes.
 */
function SearchableAssets({ assets, onAssetPress }: Pick<Props, 'assets' | 'onAssetPress'>) {
  const [searchText, setSearchText] = useState('');
  return (
    <>
      <GlobalViewComponent style={styles.search}>
        <GlobalSearchBarComponent
          onChangeSearch={setSearchText}
          onClearSearch={() => setSearchText('')}
          placeholder="Search"
          searchQuery={searchText}
          testID="manual-entry-asset-search"
        />
      </GlobalViewComponent>
      <GlobalHorizontalDividerComponent />
      <ScrollView>
        {assets
          .filter(({ assetName }) => containsTyped(assetName, searchText))
          .map(({ uuid, ...asset }) => (
            <GlobalViewComponent key={uuid}>
              <ManualEntryAssetRowComponent {...asset} onPress={() => onAssetPress({ uuid })} />
              <GlobalHorizontalDividerComponent />
            </GlobalViewComponent>
          ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: distances.regular, paddingVertical: distances.small },
});

export const ManualEntryAssetsListComponent = makeConnectedComponent({
  name: 'ManualEntryAssetsList',
  component: ManualEntryAssetsList,
  selectors: { assets: selectManualEntryAssetNames, isLoading: selectManualEntryIsSubscriptionLoading },
  mapDispatchToProps: {
    onAssetPress: manualEntryAssetSelected,
    // The name of the toggle has to be the one that selectManualEntryIsShowingManualEntrySettings
    // reads and that closing the drawer switches off.
    openManualEntrySettings: () => globalToggleOn('isShowingManualEntrySettings'),
  },
  mocks: {
    assets: [
      [],
      [
        {
          assetName: 'Slicer',
          assetPath: 'Northfield plant / Hall A / Line 1',
          lastSubmissionTs: jan_2_2019_12pm_Utc,
          uuid: 'slicer',
        },
      ],
    ],
  },
});
