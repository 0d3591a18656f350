import { useMemo, useState } from 'react';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { selectFleetInstallerVehicleSearchResults } from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerOnChangeVehicleSearchQuery,
  fleetInstallerSelectVehicle,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerVehicleSearchQuery } from '#fleet/installer/installer_selectors.ts';
import type { InstallableVehicle } from '#fleet/installer/installer_types.ts';
import { VehicleChoiceRow } from '#fleet/installer/pages/vehicle/vehicle_choice_row.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly searchQuery: string;
  /** Undefined until the search has answered. */
  readonly searchResults: readonly InstallableVehicle[] | undefined;
  readonly onChangeSearchQuery: (text: string) => void;
  readonly onSelectVehicle: (vehicle: InstallableVehicle) => void;
  readonly onGoBack: () => void;
}

/** In screens: the rows that stay drawn around the visible ones. */
const WINDOW_SIZE = 5;

const keyOfVehicle = ({ id }: InstallableVehicle) => String(id);

/** For a camera that goes into a vehicle whose gateway is installed already. */
function FleetInstallerSelectVehiclePage(props: Props) {
  const { searchQuery, searchResults, onChangeSearchQuery, translate, theme } = props;
  const [chosenId, setChosenId] = useState<number>();
  const vehiclesById = useMemo(() => new Map(searchResults?.map((vehicle) => [vehicle.id, vehicle])), [searchResults]);
  const chosen = chosenId === undefined ? undefined : vehiclesById.get(chosenId);

  const renderResults = () => {
    if (!searchResults) {
      return (
        <GlobalViewComponent style={centerContents}>
          <GlobalTextComponent
            fontSize="regular"
            id="fleet-installer-reusable-phrase-loadingVehicles"
            testID="fleet-installer-select-vehicle-loading-text"
          />
        </GlobalViewComponent>
      );
    }
    if (searchResults.length === 0)
      return <GlobalEmptyStateComponent label={searchQuery ? translate('reusable-phrase-noResults') : ''} />;
    return (
      <GlobalFlatListComponent<InstallableVehicle>
        data={searchResults}
        keyExtractor={keyOfVehicle}
        renderItem={({ item }) => (
          <VehicleChoiceRow isChosen={item.id === chosenId} onChoose={setChosenId} theme={theme} vehicle={item} />
        )}
        windowSize={WINDOW_SIZE}
      />
    );
  };

  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerSelectVehiclePage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        noborder
        title={translate('wizard-node-selectVehicle')}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={(text) => {
          setChosenId(undefined);
          onChangeSearchQuery(text);
        }}
        onClearSearch={() => onChangeSearchQuery('')}
        placeholder={{ id: 'vehicles-placeholder-searchText' }}
        searchQuery={searchQuery}
        testID="fleet-installer-select-vehicle-search-bar"
      />
      {renderResults()}
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-select' },
          isDisabled: !chosen,
          onPress: () => chosen && props.onSelectVehicle(chosen),
          testID: 'fleet-installer-select-vehicle-button',
        }}
      />
    </GlobalPageComponent>
  );
}

export const FleetInstallerSelectVehiclePageComponent = makeConnectedComponent({
  name: 'FleetInstallerSelectVehiclePage',
  component: withTranslate(withTheme(FleetInstallerSelectVehiclePage)),
  selectors: {
    searchQuery: selectFleetInstallerVehicleSearchQuery,
    searchResults: selectFleetInstallerVehicleSearchResults,
  },
  mapDispatchToProps: {
    onChangeSearchQuery: fleetInstallerOnChangeVehicleSearchQuery,
    onSelectVehicle: fleetInstallerSelectVehicle,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    searchQuery: ['', 'Truck'],
    searchResults: [
      [
        {
          id: 1,
          name: 'Truck 17',
          serial: 'GDEM000017',
          vehicleMake: 'Corvid',
          vehicleYear: 2022,
          vehicleModel: 'Longhaul 680',
        },
        { id: 2, name: 'GTRN-249-AAA', serial: 'GTRN249AAA' },
      ],
      [],
      undefined,
    ],
  },
});
