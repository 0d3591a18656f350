import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import {
  driverPressTrailer,
  driverResetTrailerSelectionSearchQuery,
  driverResetTrailerSelectionShowSelectedOnly,
  driverSetTrailerSelectionSearchQuery,
  driverToggleTrailerSelectionShowSelectedOnly,
} from '#driver/trailers/driver_trailer_selection_actions.ts';
import {
  selectDriverTrailerSelectionSearchText,
  selectDriverTrailerSelectionShowSelectedOnly,
} from '#driver/trailers/driver_trailer_selection_selectors.ts';
import { selectDriverNumUiSelectedTrailers } from '#driver/trailers/driver_trailers_selectors.ts';
import type {
  DriverTrailerResult,
  TrailerListSection,
  TrailerListSectionTitle,
} from '#driver/trailers/driver_trailers_types.ts';
import { mockDriverTrailersState, mockDriverTrailersStates } from '#driver/trailers/mock_trailers.ts';
import { DriverTrailerListAddTrailerItemComponent } from '#driver/trailers/picker/driver_trailer_list_add_trailer_item_component.tsx';
import { DriverTrailerListEmptyStateComponent } from '#driver/trailers/picker/driver_trailer_list_empty_state_component.tsx';
import { DriverTrailerListLoadingItemComponent } from '#driver/trailers/picker/driver_trailer_list_loading_item_component.tsx';
import { DriverTrailerListTrailerItemComponent } from '#driver/trailers/picker/driver_trailer_list_trailer_item_component.tsx';
import { selectDriverTrailerListSectionItems } from '#driver/trailers/trailer_list_selectors.ts';
import { DriverListNoteComponent } from '#driver/vehicles/driver_list_note_component.tsx';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasBackendTrailerSearch,
} from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props extends TranslateProps {
  readonly sections: readonly TrailerListSection[];
  readonly searchQuery: string;
  readonly showSelectedOnly: boolean;
  readonly selectedCount: number;
  readonly hasAssignmentsPage: boolean;
  readonly hasBackendSearch: boolean;
  readonly hasList: boolean;
  readonly onChangeSearch: (text: string) => void;
  readonly resetSearch: () => void;
  readonly onToggleShowSelectedOnly: () => void;
  readonly resetShowSelectedOnly: () => void;
  readonly onPressTrailer: (result: DriverTrailerResult) => void;
}

/** Stands on a page of its own, and as a tab of the vehicle picker. */
function DriverTrailerList(props: Props) {
  const { resetSearch, resetShowSelectedOnly, translate } = props;
  useEffect(
    () => () => {
      resetSearch();
      resetShowSelectedOnly();
    },
    [resetSearch, resetShowSelectedOnly],
  );

  return (
    <GlobalViewComponent style={flexOne} testID="DriverTrailerList">
      <GlobalInteractableComponent interactionId={KorvaneDriverPaths.trailerPicker} />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={props.onChangeSearch}
        onClearSearch={resetSearch}
        searchQuery={props.searchQuery}
        testID="driver-trailer-list-search"
        useBackendSearchDebounceMs={props.hasBackendSearch}
      />
      {!props.hasAssignmentsPage && (
        <>
          <GlobalSelectableRowComponent
            header={translate('trailerPicker-label-showSelectedOnly', { number: props.selectedCount })}
            headerFontWeight="normal"
            onPress={props.onToggleShowSelectedOnly}
            selectState={props.showSelectedOnly ? 'selected' : 'unselected'}
            style="switch"
            testID="driver-trailer-list-show-selected-only"
          />
          <GlobalHorizontalDividerComponent />
        </>
      )}
      <GlobalSectionListComponent<DriverTrailerResult, TrailerListSection>
        keyboardShouldPersistTaps="always"
        keyExtractor={keyOf}
        renderItem={({ item }) => (
          <DriverTrailerListTrailerItemComponent onPress={props.onPressTrailer} trailerResult={item} />
        )}
        renderSectionHeader={({ section }) => <SectionHeader {...props} title={section.title} />}
        sections={props.sections}
      />
    </GlobalViewComponent>
  );
}

const keyOf = ({ trailer }: DriverTrailerResult) => `trailer-${trailer.id}`;

function SectionHeader({ title, sections, hasList, translate }: Props & { readonly title: TrailerListSectionTitle }) {
  switch (title) {
    case 'routeAssignedTrailers':
      return (
        <GlobalSectionHeaderComponent backgroundColor="gray" title={translate('reusable-phrase-assignedTrailers')} />
      );
    case 'driverTrailers':
      if (!sections.some((section) => section.title === 'routeAssignedTrailers')) return null;
      return <GlobalSectionHeaderComponent backgroundColor="gray" title={translate('reusable-phrase-otherTrailers')} />;
    case 'loadingTrailers':
      // An organization may have no trailers at all.
      if (hasList) return <DriverListNoteComponent id="reusable-phrase-noResults" />;
      return <DriverTrailerListLoadingItemComponent />;
    case 'searchingTrailers':
      return <DriverTrailerListLoadingItemComponent />;
    case 'addTrailer':
      return <DriverTrailerListAddTrailerItemComponent />;
    case 'noneSelected':
    case 'trySearching':
      return <DriverTrailerListEmptyStateComponent type={title} />;
  }
}

export const DriverTrailerListComponent = makeConnectedComponent({
  name: 'DriverTrailerList',
  component: withTranslate(DriverTrailerList),
  selectors: {
    sections: selectDriverTrailerListSectionItems,
    searchQuery: selectDriverTrailerSelectionSearchText,
    showSelectedOnly: selectDriverTrailerSelectionShowSelectedOnly,
    selectedCount: selectDriverNumUiSelectedTrailers,
    hasAssignmentsPage: selectDriverHasAssignmentsPage,
    hasBackendSearch: selectDriverHasBackendTrailerSearch,
    hasList: ({ subscriptions }) => subscriptions.BrixDriverTrailers?.state === 'subscribed',
  },
  mapDispatchToProps: {
    onChangeSearch: driverSetTrailerSelectionSearchQuery,
    resetSearch: driverResetTrailerSelectionSearchQuery,
    onToggleShowSelectedOnly: driverToggleTrailerSelectionShowSelectedOnly,
    resetShowSelectedOnly: driverResetTrailerSelectionShowSelectedOnly,
    onPressTrailer: driverPressTrailer,
  },
  mocks: {
    sections: [
      [
        { title: 'routeAssignedTrailers', data: mockDriverTrailersState.results.slice(-1) },
        { title: 'driverTrailers', data: mockDriverTrailersState.results.slice(0, -1) },
        { title: 'trySearching', data: [] },
      ],
      ...Object.values(mockDriverTrailersStates).map(({ results }): TrailerListSection[] => [
        { title: 'driverTrailers', data: results },
      ]),
      [{ title: 'loadingTrailers', data: [] }],
      [{ title: 'noneSelected', data: [] }],
    ],
    searchQuery: ['', 'flat'],
    showSelectedOnly: [false, true],
    selectedCount: [2],
    hasAssignmentsPage: [false, true],
  },
});
