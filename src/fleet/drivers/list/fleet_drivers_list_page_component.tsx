/*
 * Draws the drivers page: a search bar, a button to the filters, the list, and a count beneath it.
 * Typed text goes into the store and returns as the searchQuery prop, while its trimmed form
 * becomes a variable of the live query whose result feeds the list and the count. The page thus
 * keeps no state of its own and does not filter the drivers itself. The loading strip is decided
 * apart from the list, so both can be on screen together.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fleetHosSetState } from '#fleet/driver_hours/fleet_hos_actions.ts';
import type { FleetListedDriver } from '#fleet/driver_hours/fleet_hos_types.ts';
import { mockFleetDrivers } from '#fleet/drivers/fleet_hos_mocks.ts';
import { formatDriverCount } from '#fleet/drivers/list/driver_rows.ts';
import {
  selectFleetDriversListDrivers,
  selectFleetDriversListDriversCount,
  selectFleetDriversListQueryIsLoading,
  selectFleetHosDriverSearchQuery,
  selectFleetHosNumActiveFilters,
} from '#fleet/drivers/list/drivers_list_selectors.ts';
import { FleetDriverRowComponent } from '#fleet/drivers/list/fleet_driver_row_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToDriverListFilters } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Undefined means that there is no result yet and shows the loading text. An empty array is an
   * answer, and shows the "no results" text.
   */
  readonly drivers: readonly FleetListedDriver[] | undefined;
  /**
   * Comes from the connection's own total and not from the length of the list. With 50 drivers
   * received and a total of 57, the strip reads "Showing 50 of 57 drivers".
   */
  readonly totalCount: number | undefined;
  readonly isLoading: boolean;
  /**
   * The text as typed, not trimmed. The field must keep the space in "Wal " while the next word is
   * being entered, although the query gets "Wal".
   */
  readonly searchQuery: string;
  /**
   * At 0 the filter button has its bare label; at 2 it gains " (2)".
   */
  readonly numActiveFilters: number;
  /**
   * Also called with '' when the search is cleared, so typing and clearing take the same path.
   */
  readonly onChangeSearch: (text: string) => void;
  readonly onOpenFilters: () => void;
  readonly onGoBack: () => void;
}

function FleetDriversListPage(props: Props) {
  const { drivers, totalCount, numActiveFilters, onChangeSearch, translate } = props;
  const colors = themedColors[props.theme];
  // The count strip needs a non-empty list and a known total. The length is compared with 0 and
  // not used as the condition itself, because React Native would try to draw a bare 0 outside a
  // text element and fail.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetDriversList">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        noborder
        rightButton={translate('reusable-label-filter') + (numActiveFilters > 0 ? ` (${numActiveFilters})` : '')}
        rightButtonOnPress={props.onOpenFilters}
        title={translate('reusable-label-drivers')}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={onChangeSearch}
        onClearSearch={() => onChangeSearch('')}
        placeholder="Seach for drivers"
        searchQuery={props.searchQuery}
        testID="fleet-hos-driver-search-bar"
      />
      {props.isLoading && (
        <GlobalViewComponent style={styles.strip} testID="fleet-hos-drivers-loading">
          <GlobalSpinnerComponent fill={colors.blue} size={15} />
        </GlobalViewComponent>
      )}
      {drivers ? (
        <GlobalFlatListComponent
          data={drivers}
          emptyDataDisplayText={translate('reusable-phrase-noResults')}
          keyExtractor={keyOf}
          renderItem={drawDriver}
          testID="fleet-hos-drivers-list"
          windowSize={5}
        />
      ) : (
        <GlobalEmptyStateComponent label={translate('reusable-verb-loading')} />
      )}
      {drivers && drivers.length > 0 && totalCount !== undefined && (
        <GlobalViewComponent style={[styles.strip, { backgroundColor: colors.gray100 }]}>
          <GlobalTextComponent fontColor={colors.gray800} fontSize="small">
            {formatDriverCount(drivers.length, totalCount)}
          </GlobalTextComponent>
        </GlobalViewComponent>
      )}
    </GlobalPageComponent>
  );
}

/**
 * List keys must be strings, hence the conversion. As a constant it may stand below the page
 * function that uses it, since that runs only after the whole module has been evaluated.
 */
const keyOf = ({ id }: FleetListedDriver) => String(id);

/**
 * Kept outside the page so that the list gets the same function on each draw. Every typed letter
 * changes searchQuery and redraws the page, and a function made inside would be new each time. The
 * divider follows every row, the last one included.
 */
function drawDriver({ item }: { readonly item: FleetListedDriver }) {
  return (
    <>
      <FleetDriverRowComponent driver={item} />
      <GlobalHorizontalDividerComponent inset />
    </>
  );
}

/**
 * The wrappers supply the theme and translate props, and the selectors and handlers below supply
 * the others.
 */
export const FleetDriversListPageComponent = makeConnectedComponent({
  name: 'FleetDriversListPage',
  component: withTranslate(withTheme(FleetDriversListPage)),
  selectors: {
    drivers: selectFleetDriversListDrivers,
    totalCount: selectFleetDriversListDriversCount,
    isLoading: selectFleetDriversListQueryIsLoading,
    searchQuery: selectFleetHosDriverSearchQuery,
    numActiveFilters: selectFleetHosNumActiveFilters,
  },
  mapDispatchToProps: {
    // Stores each change at once, with no delay added here. While the list is subscribed, a change
    // that alters the trimmed text therefore leads to a new subscription.
    onChangeSearch: (driverSearchQuery: string) => fleetHosSetState({ driverSearchQuery }),
    onOpenFilters: navigateToDriverListFilters,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    drivers: [mockFleetDrivers, [], undefined],
    totalCount: [57, undefined],
    isLoading: [false, true],
    searchQuery: ['', 'Wal'],
    numActiveFilters: [0, 2],
  },
});

/**
 * Shared by the loading strip and the count strip, which adds its own background.
 */
const styles = StyleSheet.create({ strip: { alignItems: 'center', paddingVertical: distances.xs } });
