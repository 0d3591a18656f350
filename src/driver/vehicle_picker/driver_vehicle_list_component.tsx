/*
 * Shows the driver's vehicles as a sectioned list under a search bar, and hands on the id of a
 * vehicle that is tapped. Sections, search text and flags come from the store through selectors,
 * while typing, clearing and picking go back to it as actions, so the component keeps no state of
 * its own. The title of a section steers the header above its rows and, where picking depends on
 * location, also whether those rows are disabled. Two effects follow the life of the list: one
 * asks for the last known locations, the other clears the search when the list goes away.
 */
import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverOrgHasLocationBasedVehicleSelection } from '#driver/organization/driver_organization_selectors.ts';
import { driverFetchVehiclesLastKnownLocations } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import {
  DriverVehicleListLoadingSearchingHeaderComponent,
  DriverVehicleListOtherVehiclesHeaderComponent,
  DriverVehicleListSearchResultsHeaderComponent,
  DriverVehicleListSuggestedVehiclesHeaderComponent,
  DriverVehicleListTrySearchingHeaderComponent,
} from '#driver/vehicle_picker/driver_vehicle_list_headers_component.tsx';
import { DriverVehicleListVehicleItemComponent } from '#driver/vehicle_picker/driver_vehicle_list_vehicle_item_component.tsx';
import type { DriverVehicle, VehicleListSection } from '#driver/vehicles/driver_vehicles_types.ts';
import {
  kiwiTeaVehicle,
  lycheeTeaVehicle,
  mangoTeaVehicle,
  passionFruitTeaVehicle,
} from '#driver/vehicles/mock_vehicles.ts';
import { isSuggestedSection } from '#driver/vehicles/vehicle_list_sections.ts';
import { selectDriverVehicleListSectionItems } from '#driver/vehicles/vehicle_list_selectors.ts';
import { driverPickVehicle } from '#driver/vehicles/vehicle_pages_actions.ts';
import {
  driverClearVehicleListSearchQuery,
  driverSetVehicleListSearchQuery,
} from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverVehicleListSearchText } from '#driver/vehicles/vehicle_selection_selectors.ts';
import {
  selectDriverHasBackendVehicleSearch,
  selectDriverhasSuggestedVehiclesListPhase1,
} from '#frame/feature_flags/driver_features_selectors.ts';

interface Props {
  readonly sections: readonly VehicleListSection[];
  readonly searchQuery: string;
  /**
   * Compared by strict equality with the id of each row, so an id that stands in no section simply
   * marks no row.
   */
  readonly currentVehicleId: number;
  readonly hasBackendSearch: boolean;
  readonly hasSuggestions: boolean;
  /**
   * Disables the rows of every section that isSuggestedSection does not accept. A disabled row
   * still gets onPick, and the row itself decides not to call it.
   */
  readonly isLocationBased: boolean;
  readonly fetchLocations: () => void;
  readonly onChangeSearch: (text: string) => void;
  readonly clearSearch: () => void;
  readonly onPick: (vehicleId: number) => void;
}

function DriverVehicleList(props: Props) {
  const { hasSuggestions, fetchLocations, clearSearch } = props;
  // Without suggestions no locations are requested. Should the flag turn on while the list is
  // open, the effect runs again and fetches them then.
  useEffect(() => {
    if (hasSuggestions) fetchLocations();
  }, [hasSuggestions, fetchLocations]);
  // Returns clearSearch as the cleanup without calling it, so mounting leaves the search text
  // alone and unmounting clears it. The function must keep its identity between renders: a new one
  // would run the old cleanup and wipe the text while the driver types.
  useEffect(() => clearSearch, [clearSearch]);

  return (
    <GlobalViewComponent style={flexOne} testID="DriverVehicleList">
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={props.onChangeSearch}
        onClearSearch={clearSearch}
        searchQuery={props.searchQuery}
        testID="driver-vehicle-list-search"
        useBackendSearchDebounceMs={props.hasBackendSearch}
      />
      <GlobalSectionListComponent<DriverVehicle, VehicleListSection>
        keyboardShouldPersistTaps="always"
        keyExtractor={keyOf}
        renderItem={({ item, section }) => (
          <DriverVehicleListVehicleItemComponent
            isCurrent={item.id === props.currentVehicleId}
            isDisabled={props.isLocationBased && !isSuggestedSection(section)}
            onPick={props.onPick}
            vehicle={item}
          />
        )}
        renderSectionHeader={renderHeader}
        sections={props.sections}
      />
    </GlobalViewComponent>
  );
}

/**
 * The index keeps keys apart when one vehicle occurs twice in a section: id 7 at places 0 and 3
 * gives "7_0" and "7_3". In return, a row that moves gets a new key and is mounted anew.
 */
const keyOf = ({ id }: DriverVehicle, index: number) => `${id}_${index}`;

/**
 * Picks the header by title alone. There is no default case, so a title added to the section type
 * needs a case here, or its header would be undefined.
 */
function renderHeader({ section }: { readonly section: VehicleListSection }) {
  switch (section.title) {
    // Loading and searching share one header. The flag matters to its note: a search is not
    // reported as having no results while it is still under way.
    case 'loadingDriverVehicles':
    case 'searchingHeader':
      return <DriverVehicleListLoadingSearchingHeaderComponent isSearch={section.title === 'searchingHeader'} />;
    case 'searchResultsHeader':
      return <DriverVehicleListSearchResultsHeaderComponent />;
    case 'trySearchingHeader':
      return <DriverVehicleListTrySearchingHeaderComponent />;
    // The count is the number of rows in this section, so a suggested section with one vehicle
    // passes 1.
    case 'suggestedVehiclesHeader':
      return <DriverVehicleListSuggestedVehiclesHeaderComponent count={section.data.length} />;
    case 'otherVehiclesHeader':
      return <DriverVehicleListOtherVehiclesHeaderComponent count={section.data.length} />;
    // The rows of these sections stand without a heading.
    case 'driverVehicle':
    case 'disabledDriverVehicle':
      return null;
  }
}

/**
 * The second mock list holds a loading section with no rows, which leaves its header as the whole
 * content. The first mixes a section without heading, two counted ones and an empty one that is
 * there for its note.
 */
export const DriverVehicleListComponent = makeConnectedComponent({
  name: 'DriverVehicleList',
  component: DriverVehicleList,
  selectors: {
    sections: selectDriverVehicleListSectionItems,
    searchQuery: selectDriverVehicleListSearchText,
    currentVehicleId: selectDriverCurrentVehicleId,
    hasBackendSearch: selectDriverHasBackendVehicleSearch,
    hasSuggestions: selectDriverhasSuggestedVehiclesListPhase1,
    isLocationBased: selectDriverOrgHasLocationBasedVehicleSelection,
  },
  mapDispatchToProps: {
    fetchLocations: driverFetchVehiclesLastKnownLocations,
    onChangeSearch: driverSetVehicleListSearchQuery,
    clearSearch: driverClearVehicleListSearchQuery,
    onPick: driverPickVehicle,
  },
  mocks: {
    sections: [
      [
        { title: 'driverVehicle', data: [mangoTeaVehicle] },
        { title: 'suggestedVehiclesHeader', data: [lycheeTeaVehicle] },
        { title: 'otherVehiclesHeader', data: [kiwiTeaVehicle, passionFruitTeaVehicle] },
        { title: 'trySearchingHeader', data: [] },
      ],
      [{ title: 'loadingDriverVehicles', data: [] }],
    ],
    searchQuery: ['', 'tea'],
    currentVehicleId: [mangoTeaVehicle.id, 0],
    isLocationBased: [false, true],
  },
});
