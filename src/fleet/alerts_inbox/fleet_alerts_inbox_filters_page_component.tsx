/*
 * Lets the manager tick alert filters in a draft that stays apart from the applied ones until the
 * apply button is pressed. On mounting, the page empties the search and starts the draft from the
 * applied ids. A press on a row dispatches its id, and the changed draft comes back from the store
 * as unappliedFilters. Applying hands over the whole draft and leaves the page; going back hands
 * over nothing.
 */
import { useEffectEvent, useLayoutEffect } from 'react';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import {
  selectFleetAlertsInboxAppliedFilterIds,
  selectFleetAlertsInboxFilterSearchQuery,
  selectFleetAlertsInboxSearchedFilters,
  selectFleetAlertsInboxUnappliedFilterIds,
} from '#fleet/alerts_inbox/alert_filters_selectors.ts';
import {
  fleetAlertsApplyFilterIds,
  fleetAlertsClearUnappliedFilterIds,
  fleetAlertsInitializeUnappliedFilterIds,
  fleetAlertsSetFiltersSearchQuery,
  fleetAlertsToggleUnappliedFilter,
} from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import { mockFleetAlertsInboxFiltersState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import type { AlertFilter } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly unappliedFilters: ReadonlySet<string>;
  readonly appliedFilters: ReadonlySet<string>;
  readonly searchQuery: string;
  /**
   * The rows come from here, while their ticks come from unappliedFilters.
   */
  readonly searchedFilters: readonly AlertFilter[];
  readonly onInitialize: (ids: ReadonlySet<string>) => void;
  readonly onSearch: (text: string) => void;
  readonly onToggle: (id: string) => void;
  readonly onClear: () => void;
  readonly onApply: (ids: ReadonlySet<string>) => void;
  readonly onGoBack: () => void;
}

function FleetAlertsInboxFiltersPage(props: Props) {
  const { unappliedFilters, appliedFilters, onSearch, onGoBack, translate } = props;
  // An effect event sees the props of the latest render, so the effect below can have an empty
  // dependency list and still not read old applied ids. With appliedFilters as a dependency, a
  // change of the applied ids would run it again and overwrite the ticks.
  const begin = useEffectEvent(() => {
    onSearch('');
    props.onInitialize(appliedFilters);
  });
  // Runs before the page is first drawn, which would show what was ticked and given up last time.
  useLayoutEffect(() => begin(), []);
  // Equal size and no id missing from the applied set mean the same set, in whatever order the ids
  // were ticked. The size test is needed: {speeding} against {speeding, harshEvent} would pass the
  // second test alone. {speeding, idling} against the latter has the same size but fails on
  // idling, so the button is enabled. Two empty sets count as unchanged.
  const isUnchanged =
    unappliedFilters.size === appliedFilters.size && [...unappliedFilters].every((id) => appliedFilters.has(id));
  // Nothing else on this page dispatches onApply, so leaving by the back button drops the draft:
  // the next mount starts from the applied ids again.
  const apply = () => {
    props.onApply(unappliedFilters);
    onGoBack();
  };
  return (
    <GlobalPageComponent testID="FleetAlertsInboxFilterPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        noborder
        rightButton={translate('reusable-verb-clear')}
        rightButtonOnPress={props.onClear}
        title={translate('reusable-label-filter')}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={onSearch}
        onClearSearch={() => onSearch('')}
        placeholder={{ id: 'alerts-label-searchFilters' }}
        searchQuery={props.searchQuery}
        testID="fleet-alerts-filters-search-bar"
      />
      <GlobalFlatListComponent
        data={props.searchedFilters}
        keyExtractor={keyOf}
        renderItem={({ item: { id, name } }) => (
          <GlobalSelectableRowComponent
            header={name}
            onPress={() => props.onToggle(id)}
            selectState={unappliedFilters.has(id) ? 'selected' : 'unselected'}
            style="check"
            testID={`alert-filter-${id}`}
          />
        )}
      />
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-apply' },
          color: 'primary',
          isDisabled: isUnchanged,
          onPress: apply,
          testID: 'fleet-alerts-filters-apply-button',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * Stands outside the component, so the list gets the same function at each render.
 */
const keyOf = ({ id }: AlertFilter) => `alert-filter-${id}`;

/**
 * The translate prop comes from withTranslate, the others from the selectors and dispatchers
 * below. In the mocks speeding is ticked and geofence isn't, so both states of a row are drawn;
 * the second list is a search without a match.
 */
export const FleetAlertsInboxFiltersPageComponent = makeConnectedComponent({
  name: 'FleetAlertsInboxFiltersPage',
  component: withTranslate(FleetAlertsInboxFiltersPage),
  selectors: {
    unappliedFilters: selectFleetAlertsInboxUnappliedFilterIds,
    appliedFilters: selectFleetAlertsInboxAppliedFilterIds,
    searchQuery: selectFleetAlertsInboxFilterSearchQuery,
    searchedFilters: selectFleetAlertsInboxSearchedFilters,
  },
  mapDispatchToProps: {
    onInitialize: fleetAlertsInitializeUnappliedFilterIds,
    onSearch: fleetAlertsSetFiltersSearchQuery,
    onToggle: fleetAlertsToggleUnappliedFilter,
    onClear: fleetAlertsClearUnappliedFilterIds,
    onApply: fleetAlertsApplyFilterIds,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    unappliedFilters: [mockFleetAlertsInboxFiltersState.unappliedFilterIds],
    appliedFilters: [mockFleetAlertsInboxFiltersState.appliedFilterIds],
    searchQuery: ['', 'ing'],
    searchedFilters: [
      [
        { id: 'geofence', name: 'Geofence', conditionTypes: [3] },
        { id: 'speeding', name: 'Speeding', conditionTypes: [8] },
      ],
      [],
    ],
  },
});
