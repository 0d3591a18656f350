/*
 * Renders a search bar above a list of matching devices and connects both to the store. Typed text
 * goes out as an action and returns as the query, while the results come from selectors over the
 * live answer to it. What stands below the bar depends on the results, the text and whether an
 * answer is still awaited. Because the text lives in the store and not in the page, the ways out
 * differ: the back button clears it, and opening a result leaves it alone.
 */
import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { FlatList, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import type { VehicleShowRequest } from '#fleet/map/map_types.ts';
import { mockParkedDevice } from '#fleet/map/mock_server/mock_devices.ts';
import { FleetOverviewVehicleListItemComponent } from '#fleet/map/overview/fleet_overview_vehicle_list_item_component.tsx';
import { getDeviceCableState } from '#fleet/map/replay/replay.ts';
import { fleetChangeOverviewSearchQuery } from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetOmnibarSearchQuery } from '#fleet/map/search/overview_search_selectors.ts';
import type { FleetSearchResult } from '#fleet/map/search/search_results_selectors.ts';
import {
  selectFleetSearchIsAwaited,
  selectFleetSearchResultsFromDevices,
} from '#fleet/map/search/search_results_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly searchQuery: string;
  /**
   * Undefined where no answer counts, for instance without a text. The page treats that like an
   * empty list.
   */
  readonly searchResults: readonly FleetSearchResult[] | undefined;
  /**
   * Matters only while there are no results, since existing ones are shown regardless.
   */
  readonly isAwaited?: boolean;
  /**
   * Receives the whole new text, not the difference; an empty one ends the search.
   */
  readonly onChangeSearch: (text: string) => void;
  readonly onOpen: (request: VehicleShowRequest) => void;
  readonly onBack: () => void;
}

/** Finds a device by its name or its driver's. Opening one keeps the text, for the way back. */
function FleetSearchPage(props: Props) {
  const { searchQuery, searchResults, isAwaited, onChangeSearch, onOpen, onBack, translate, theme } = props;
  // Handed to the search bar as the ref of its input, so that this page can put the cursor there.
  const field = useRef<TextInput>(null);
  // The empty dependency list makes this run on mounting only. Without it, the field would grab
  // the focus again after later renders, such as those caused by new positions.
  useEffect(() => field.current?.focus(), []);

  // Handles the navbar's back button.
  function leave(): void {
    screenKeyboard.current.dismiss();
    onBack();
    // The query outlives the page in the store, so without this the next visit would begin with
    // the old text and its results.
    onChangeSearch('');
  }

  // Engine state and position come from the delayed values of the result, as on the map, whereas
  // isMoving is taken straight from the device.
  function renderResult({ device, currLocation, ...result }: FleetSearchResult) {
    return (
      <FleetOverviewVehicleListItemComponent
        attachedToTractorWithEngineOnStatus={result.attachedToTractorWithEngineOnStatus}
        currentDriverName={device.currentDriver?.name}
        engineIsOn={result.engineIsOn}
        isAsset={device.isAsset}
        isCableOn={getDeviceCableState(device.deviceCable)}
        isMoving={device.isMoving}
        locationFormatted={currLocation?.currLocation.formatted}
        name={device.name}
        onPress={() => {
          screenKeyboard.current.dismiss();
          // The hint is the delayed position whose address the row shows, so the details can start
          // from the same place. It is undefined for a device without a position.
          onOpen({ id: device.id, source: 'search', locationHint: currLocation?.currLocation });
        }}
      />
    );
  }

  // The order of the cases matters: results win over waiting, and waiting wins over the empty
  // state. Old results therefore stay visible during a refresh instead of giving way to a spinner.
  function renderResults() {
    // Covers both undefined and an empty list. In the list, 'handled' lets the first tap on a row
    // open it while the keyboard is up; by default that tap would only close the keyboard.
    if (searchResults?.length) {
      return (
        <FlatList
          data={searchResults}
          keyboardShouldPersistTaps="handled"
          keyExtractor={({ device }) => String(device.id)}
          renderItem={({ item }) => renderResult(item)}
          windowSize={5}
        />
      );
    }
    // The text is checked as well, so that an empty field shows no spinner whatever the state of
    // the subscription.
    if (searchQuery && isAwaited) {
      return (
        <GlobalViewComponent style={themedStyles[theme].waiting}>
          <GlobalSpinnerComponent />
        </GlobalViewComponent>
      );
    }
    // Reached with a text that found nothing, which is said so, or without a text, where the label
    // stays blank.
    return <GlobalEmptyStateComponent label={searchQuery ? translate('reusable-phrase-noResults') : ''} />;
  }

  // The search bar stands outside the changing part, so it stays mounted and keeps the focus while
  // results, spinner and empty state replace one another.
  return (
    <GlobalPageComponent testID="FleetSearchPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={leave}
        noborder
        title={translate('reusable-verb-search')}
      />
      <GlobalViewComponent style={themedStyles[theme].search}>
        <GlobalSearchBarComponent
          onChangeSearch={onChangeSearch}
          onClearSearch={() => onChangeSearch('')}
          placeholder={{ id: 'fleetOverview-search-placeholder' }}
          searchQuery={searchQuery}
          testID="fleet-search-bar"
          textInputRef={field}
        />
      </GlobalViewComponent>
      {renderResults()}
    </GlobalPageComponent>
  );
}

/**
 * Declared after the component that reads it, which works because the styles are read only during
 * rendering, when the module has been evaluated.
 */
const themedStyles = createThemedObject(({ gray200 }) =>
  StyleSheet.create({
    search: {
      paddingHorizontal: distances.regular,
      paddingBottom: distances.small,
      borderBottomWidth: borderWidths.hairline,
      borderBottomColor: gray200,
    },
    waiting: { alignItems: 'center', padding: distances.xl },
  }),
);

/**
 * The connected names must match those in Props. isAwaited is optional there and has no entry
 * among the mocks.
 */
export const FleetSearchPageComponent = makeConnectedComponent({
  name: 'FleetSearchPage',
  component: withTranslate(withTheme(FleetSearchPage)),
  selectors: {
    searchQuery: selectFleetOmnibarSearchQuery,
    searchResults: selectFleetSearchResultsFromDevices,
    isAwaited: selectFleetSearchIsAwaited,
  },
  mapDispatchToProps: {
    onChangeSearch: fleetChangeOverviewSearchQuery,
    onOpen: fleetNavigateToVehicleShow,
    onBack: popNavigationCallback,
  },
  mocks: {
    searchQuery: ['truck', ''],
    searchResults: [
      [
        {
          device: mockParkedDevice,
          currLocation: undefined,
          engineIsOn: false,
          attachedToTractorWithEngineOnStatus: undefined,
        },
      ],
      undefined,
    ],
  },
});
