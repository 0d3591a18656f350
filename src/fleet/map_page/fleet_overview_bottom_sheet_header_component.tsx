import { StyleSheet } from 'react-native';
import { Path } from 'react-native-svg';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  selectFleetOverviewClustersDevicesLength,
  selectFleetOverviewDevicesLength,
} from '#fleet/map/replay/overview_selectors.ts';
import { selectFleetMapViewIsLoading } from '#fleet/map_page/overview_sheet_selectors.ts';
import { FleetMapOverviewModals, FleetMapPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps {
  readonly devicesOnScreen: number;
  readonly clusterDevicesOnScreen: number;
  readonly fleetMapViewIsLoading: boolean;
  readonly onSort: () => void;
}

export const SvgSortVertical = makeSvgGlyph('0 0 24 24', () => (
  <Path d="M3 6h18v2H3zM3 11h12v2H3zM3 16h6v2H3z" fill="#1A74DB" />
));

function FleetOverviewBottomSheetHeader(props: Props) {
  const totalDevices = props.devicesOnScreen + props.clusterDevicesOnScreen;
  return (
    <>
      <GlobalViewComponent style={styles.row}>
        <GlobalViewComponent style={styles.message}>
          <GlobalTextComponent
            fontColor={themedColors[props.theme].gray800}
            fontSize="regular"
            id={chooseMessage(props, totalDevices)}
            numberOfLines={2}
            testID="fleet-overview-header-message"
            textAlign="center"
            variables={{ totalDevices }}
          />
        </GlobalViewComponent>
        <GlobalTouchableComponent
          onPress={props.onSort}
          spokenId="reusable-verb-sort"
          style={styles.sort}
          testID="fleet-overview-sort-button"
        >
          <SvgSortVertical height={24} width={24} />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      <GlobalHorizontalDividerComponent />
    </>
  );
}

function chooseMessage({ fleetMapViewIsLoading, clusterDevicesOnScreen }: Props, total: number): string {
  if (fleetMapViewIsLoading) return 'home-label-loading';
  if (clusterDevicesOnScreen > 0) {
    return total === 1
      ? 'fleetOverview-search-pleaseZoomResultSingular'
      : 'fleetOverview-search-pleaseZoomResultPlural';
  }
  return total === 1 ? 'fleetOverview-search-showingResultSingular' : 'fleetOverview-search-showingResultPlural';
}

const styles = StyleSheet.create({
  row: { height: heights.medium, alignItems: 'center', justifyContent: 'center' },
  message: { width: '80%', paddingHorizontal: distances.xs },
  sort: {
    position: 'absolute',
    right: 0,
    height: heights.medium,
    paddingHorizontal: distances.small,
    justifyContent: 'center',
  },
});

export const FleetOverviewBottomSheetHeaderComponent = makeConnectedComponent({
  name: 'FleetOverviewBottomSheetHeader',
  component: withTheme(FleetOverviewBottomSheetHeader),
  selectors: {
    devicesOnScreen: selectFleetOverviewDevicesLength,
    clusterDevicesOnScreen: selectFleetOverviewClustersDevicesLength,
    fleetMapViewIsLoading: selectFleetMapViewIsLoading,
  },
  mapDispatchToProps: {
    onSort: () => globalNavigate(makePath(FleetMapPaths.fleetList, { modal: FleetMapOverviewModals.Sort })),
  },
  mocks: { devicesOnScreen: [3, 1, 0], clusterDevicesOnScreen: [0, 40], fleetMapViewIsLoading: [false, true] },
});
