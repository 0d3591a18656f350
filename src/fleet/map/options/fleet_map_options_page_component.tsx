/*
 * Lets the user choose the map's base layer and narrow the overview by status, type and tag.
 * Everything shown is read from the store, and each press sends an action there; the changed state
 * then comes back as props and redraws the tiles and rows. The page therefore keeps no draft of
 * the choices, and leaving it by either button neither saves nor undoes anything. Tags are picked
 * on a page of their own, and only their number appears here.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { fleetMapSetBaseLayer } from '#fleet/map/map_actions.ts';
import { selectFleetMapBaseLayer } from '#fleet/map/map_selectors.ts';
import { MapBaseLayer } from '#fleet/map/map_types.ts';
import { FleetMapOptionsFilterSectionComponent } from '#fleet/map/options/fleet_map_options_filter_section_component.tsx';
import { FleetMapOptionsIconFilterSectionComponent } from '#fleet/map/options/fleet_map_options_icon_filter_section_component.tsx';
import {
  fleetClearVehicleStatusFilters,
  fleetClearVehicleTypeFilters,
  fleetDeselectFilter,
  fleetSelectFilter,
} from '#fleet/map/search/overview_search_actions.ts';
import type { FleetOverviewFilter } from '#fleet/map/search/overview_search_constants.ts';
import {
  FleetOverviewFilterVehicleStatus,
  FleetOverviewFilterVehicleType,
} from '#fleet/map/search/overview_search_constants.ts';
import { selectFleetSelectedFilters } from '#fleet/map/search/overview_search_selectors.ts';
import { mockFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { selectFleetAllTags, selectFleetSelectedTags } from '#fleet/map/search/tag_list_selectors.ts';
import type { TagNode } from '#fleet/tags/tags_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentGroup } from '#organizations/current_org_selectors.ts';
import defaultTile from './default-tile.png';
import satelliteTile from './satellite-tile.png';

interface Props extends ThemedProps, TranslateProps {
  readonly selectedTags: readonly TagNode[];
  /**
   * While this is empty, the row for tags is left out.
   */
  readonly allTags: readonly TagNode[];
  /**
   * Statuses and types share one set, though each has a section and a clear action of its own.
   */
  readonly selectedFilters: ReadonlySet<FleetOverviewFilter>;
  /**
   * Each flag may be missing or null, as may the group itself; that counts as no.
   */
  readonly group: { readonly [K in 'hasTractors' | 'hasTrailers' | 'hasUnpowered']?: boolean | null } | undefined;
  readonly mapBaseLayer: MapBaseLayer;
  readonly onSetBaseLayer: (layer: MapBaseLayer) => void;
  readonly onSelectFilter: (filter: FleetOverviewFilter) => void;
  readonly onDeselectFilter: (filter: FleetOverviewFilter) => void;
  readonly onClearStatuses: () => void;
  readonly onClearTypes: () => void;
  readonly onPickTags: () => void;
  /**
   * Serves the back button and "Apply" alike.
   */
  readonly onClose: () => void;
}

/**
 * `key` goes into the test id and `layer` into the action. With `as const` the label keys keep
 * their literal types.
 */
const layerTiles = [
  { key: 'Default', layer: MapBaseLayer.Street, labelKey: 'fleetOverview-mapOptions-layerDefault', uri: defaultTile },
  {
    key: 'Satellite',
    layer: MapBaseLayer.Satellite,
    labelKey: 'fleetOverview-mapOptions-layerSatellite',
    uri: satelliteTile,
  },
] as const;

/**
 * The filter is the row's key as well as the value that is selected or deselected. The order of
 * the pairs is the order on the page.
 */
type FilterRows = readonly (readonly [filter: FleetOverviewFilter, labelKey: string])[];

const statusRows: FilterRows = [
  [FleetOverviewFilterVehicleStatus.Driving, 'reusable-verb-driving'],
  [FleetOverviewFilterVehicleStatus.Idling, 'reusable-engineState-idling'],
  [FleetOverviewFilterVehicleStatus.Offline, 'reusable-adjective-offline'],
];

/**
 * Drawn only for a group that has both types, see `hasBothTypes`.
 */
const typeRows: FilterRows = [
  [FleetOverviewFilterVehicleType.Vehicle, 'reusable-noun-vehicle'],
  [FleetOverviewFilterVehicleType.Asset, 'reusable-noun-asset'],
];

/** Every choice takes effect at once; "Apply" only closes the page. */
function FleetMapOptionsPage(props: Props) {
  const { group, selectedTags, onClose, translate } = props;
  // A choice between vehicles and assets makes sense only if there are both. Tractors with
  // trailers or with unpowered assets pass; tractors alone don't, and neither do trailers alone.
  // The result may be undefined or null instead of false, and React draws nothing for any of them.
  const hasBothTypes = group?.hasTractors && (group.hasTrailers || group.hasUnpowered);
  // Counts the selected tags, not all that exist: one of five gives the phrase with quantity 1.
  const tagCount =
    selectedTags.length > 0
      ? translate('reusable-phrase-quantitySelected', { quantity: selectedTags.length })
      : translate('reusable-phrase-noneSelected');

  // Called as a plain function, not used as a component. A component defined within the render
  // would be a new type each time, and React would mount its rows again on every change.
  const renderFilters = (titleKey: string, rows: FilterRows, onClear: () => void) => (
    <FleetMapOptionsFilterSectionComponent
      filters={rows.map(([key, labelKey]) => {
        const selected = props.selectedFilters.has(key);
        // Chosen from the set of this render. A press on an unchecked row selects it; once the
        // store has answered, the next render gives the same row the opposite action.
        const toggle = selected ? props.onDeselectFilter : props.onSelectFilter;
        // The wrapper hands over the filter, as the row's press handler doesn't know it.
        return { key, label: translate(labelKey), selected, onPress: () => toggle(key) };
      })}
      rightButton={{ rightButtonLabel: translate('reusable-verb-clear'), rightButtonOnPress: onClear }}
      title={translate(titleKey)}
    />
  );

  // The navigation bar and the button drawer stand outside the scroll view, so both ways out stay
  // in reach however long the sections are.
  return (
    <GlobalPageComponent testID="FilterPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onClose}
        title={translate('fleetOverview-mapOptions-title')}
      />
      <ScrollView
        contentContainerStyle={styles.content}
        style={{ backgroundColor: themedColors[props.theme].background }}
      >
        <FleetMapOptionsIconFilterSectionComponent
          filters={layerTiles.map(({ key, layer, labelKey, uri }) => ({
            key,
            label: translate(labelKey),
            selected: props.mapBaseLayer === layer,
            // A press on the layer already in use just sets it again; a layer can be replaced but
            // not switched off.
            onPress: () => props.onSetBaseLayer(layer),
            icon: { uri },
            width: iconSizes.xl,
            height: iconSizes.xl,
          }))}
          title={translate('fleetOverview-mapOptions-vehicleTypeFilterTitle')}
        />
        {renderFilters('reusable-noun-status', statusRows, props.onClearStatuses)}
        {hasBothTypes && renderFilters('fleetOverview-mapOptions-vehicleTypeFilterTitle', typeRows, props.onClearTypes)}
        {props.allTags.length > 0 && (
          <GlobalSectionComponent>
            <GlobalNavRowComponent
              header={translate('reusable-label-tags')}
              onPress={props.onPickTags}
              subheaders={[tagCount]}
              testID="fleet-map-options-filters-tag"
            />
          </GlobalSectionComponent>
        )}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-apply' },
          color: 'primary',
          style: 'medium',
          onPress: onClose,
          testID: 'fleet-map-options-apply-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: distances.small } });

/**
 * Used for both tag props in the mocks, as a selected tag and as the whole list.
 */
const sampleTags = [{ key: '1', parentKey: '0', label: 'Wisconsin' }];

/**
 * `navigateToFleetTagSelect` is called right here, while the module loads, and its result becomes
 * the prop; the other entries are passed as they are. In the mocks, the second variant of `group`
 * has no trailers and so hides the types, and the empty `allTags` hides the row for tags.
 */
export const FleetMapOptionsPageComponent = makeConnectedComponent({
  name: 'FleetMapOptionsPage',
  component: withTranslate(withTheme(FleetMapOptionsPage)),
  selectors: {
    selectedTags: selectFleetSelectedTags,
    allTags: selectFleetAllTags,
    selectedFilters: selectFleetSelectedFilters,
    group: selectGlobalCurrentGroup,
    mapBaseLayer: selectFleetMapBaseLayer,
  },
  mapDispatchToProps: {
    onSetBaseLayer: fleetMapSetBaseLayer,
    onSelectFilter: fleetSelectFilter,
    onDeselectFilter: fleetDeselectFilter,
    onClearStatuses: fleetClearVehicleStatusFilters,
    onClearTypes: fleetClearVehicleTypeFilters,
    onPickTags: navigateToFleetTagSelect(),
    onClose: popNavigationCallback,
  },
  mocks: {
    selectedTags: [[], sampleTags],
    allTags: [sampleTags, []],
    selectedFilters: [mockFleetOverviewSearchState.selectedFilters],
    group: [{ hasTractors: true, hasTrailers: true }, { hasTractors: true }],
    mapBaseLayer: Object.values(MapBaseLayer),
  },
});
