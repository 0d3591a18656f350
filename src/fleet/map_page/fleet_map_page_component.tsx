import { StyleSheet } from 'react-native';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { SafeAreaView } from '#device/screen/safe_area.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { FleetDriverHosDetailsComponent } from '#fleet/drivers/details/fleet_driver_hos_details_component.tsx';
import { selectFleetMapPathIsTripHistory, selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import { selectFleetVehicleShowIsMoving } from '#fleet/map/replay/vehicle_facts_selectors.ts';
import { FleetBottomSheetLayoutComponent } from '#fleet/map_page/fleet_bottom_sheet_layout_component.tsx';
import { FleetOverviewBottomSheetHeaderComponent } from '#fleet/map_page/fleet_overview_bottom_sheet_header_component.tsx';
import { FleetOverviewListComponent } from '#fleet/map_page/fleet_overview_list_component.tsx';
import { FleetOverviewMapOmniBarComponent } from '#fleet/map_page/fleet_overview_map_omni_bar_component.tsx';
import { FleetOverviewMapViewComponent } from '#fleet/map_page/fleet_overview_map_view_component.tsx';
import { FleetVehicleShowBottomSheetHeaderComponent } from '#fleet/map_page/fleet_vehicle_show_bottom_sheet_header_component.tsx';
import { FleetVehicleShowComponent } from '#fleet/map_page/fleet_vehicle_show_component.tsx';
import {
  FleetCornerBackButtonComponent,
  FleetMapHelicopterButtonComponent,
  FleetMapOptionsButtonComponent,
  FleetOverviewMapCenteringButtonComponent,
} from '#fleet/map_page/map_button_components.tsx';
import { selectFleetCurrentMapRoute, selectFleetCurrentPathIsMap } from '#fleet/navigation/fleet_route_selectors.ts';
import { FleetTripHistoryDateRangePickerComponent } from '#fleet/trip_history/fleet_trip_history_date_range_picker_component.tsx';
import { FleetVehicleTripHistoryComponent } from '#fleet/trip_history/fleet_vehicle_trip_history_component.tsx';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import { selectFleetHasTripHistoryDateSelection } from '#frame/feature_flags/fleet_features_selectors.ts';
import { FleetMapPaths, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

interface Props {
  readonly fleetMapRoute: { readonly path: string };
  readonly isVehicleShow: boolean;
  readonly isTripHistory: boolean;
  readonly shouldShowStatusBar: boolean;
  readonly isVehicleShowMoving: boolean | undefined;
  readonly hasTripHistoryDateSelection: boolean | undefined;
}

interface SheetContent {
  readonly Body: ComponentWithoutProps;
  readonly Header?: ComponentWithoutProps;
  /** For a body that scrolls by itself. */
  readonly disableBodyPanGesture?: boolean;
}

const overviewSheet: SheetContent = {
  Body: FleetOverviewListComponent,
  Header: FleetOverviewBottomSheetHeaderComponent,
};

const vehicleSheets: Readonly<Record<string, SheetContent>> = {
  [FleetMapPaths.vehicleShow]: { Body: FleetVehicleShowComponent, Header: FleetVehicleShowBottomSheetHeaderComponent },
  [FleetMapPaths.vehicleShowDriver]: { Body: FleetDriverHosDetailsComponent },
  [FleetMapPaths.vehicleShowTripHistory]: {
    Body: FleetVehicleTripHistoryComponent,
    Header: TripHistoryHeader,
    disableBodyPanGesture: true,
  },
};

/** The fleet app's home. The map stays while the route changes what floats over it and what the sheet holds. */
function FleetMapPage(props: Props) {
  const { Body, Header, disableBodyPanGesture = false } = vehicleSheets[props.fleetMapRoute.path] ?? overviewSheet;
  return (
    <GlobalPageComponent safeView={false} testID="MapPage">
      {props.shouldShowStatusBar && <StatusBar backgroundColor="transparent" barStyle="dark-content" />}
      <GlobalViewComponent style={[flexOne, clippedStyle]}>
        <GlobalViewComponent style={styles.map}>
          <FleetOverviewMapViewComponent />
        </GlobalViewComponent>
        <SafeAreaView pointerEvents="box-none">
          <GlobalSystemMessagesComponent />
          {props.isVehicleShow ? <VehicleControls {...props} /> : <OverviewControls />}
        </SafeAreaView>
        <FleetBottomSheetLayoutComponent disableBodyPanGesture={disableBodyPanGesture} header={Header && <Header />}>
          <Body />
        </FleetBottomSheetLayoutComponent>
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

function OverviewControls() {
  return (
    <GlobalViewComponent pointerEvents="box-none" style={styles.controls}>
      <FleetOverviewMapOmniBarComponent />
      <GlobalViewComponent pointerEvents="box-none" style={[styles.buttons, styles.atRightEdge]}>
        <FleetMapOptionsButtonComponent />
        <FleetOverviewMapCenteringButtonComponent />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

function VehicleControls({ isTripHistory, isVehicleShowMoving, hasTripHistoryDateSelection }: Props) {
  return (
    <GlobalViewComponent pointerEvents="box-none" style={[styles.controls, styles.row]}>
      <GlobalViewComponent pointerEvents="box-none" style={[styles.side, styles.buttons]}>
        <FleetCornerBackButtonComponent />
        {isVehicleShowMoving && <FleetMapHelicopterButtonComponent />}
      </GlobalViewComponent>
      {isTripHistory && hasTripHistoryDateSelection && <FleetTripHistoryDateRangePickerComponent />}
      <GlobalViewComponent pointerEvents="none" style={styles.side} />
    </GlobalViewComponent>
  );
}

function TripHistoryHeader() {
  return (
    <>
      <GlobalViewComponent style={styles.historyTitle}>
        <GlobalTextComponent
          ellipsizeMode="middle"
          fontSize="xxl"
          fontWeight="medium"
          id="fleet-trip-history-history-header"
          numberOfLines={1}
          testID="fleet-vehicle-trip-history-header"
        />
      </GlobalViewComponent>
      <GlobalHorizontalDividerComponent inset />
    </>
  );
}

const styles = StyleSheet.create({
  map: { position: 'absolute', top: 0, left: 0 },
  controls: { marginTop: distances.small, marginHorizontal: distances.regular, rowGap: distances.regular },
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  side: { flex: 1, minWidth: heights.medium },
  buttons: { alignItems: 'flex-start', rowGap: distances.regular },
  atRightEdge: { alignSelf: 'flex-end' },
  historyTitle: { minHeight: heights.medium, justifyContent: 'center', marginHorizontal: distances.xl },
});

export const FleetMapPageComponent = makeConnectedComponent({
  name: 'FleetMapPage',
  component: FleetMapPage,
  selectors: {
    fleetMapRoute: selectFleetCurrentMapRoute,
    isVehicleShow: selectFleetMapPathIsVehicleShow,
    isTripHistory: selectFleetMapPathIsTripHistory,
    shouldShowStatusBar: selectFleetCurrentPathIsMap,
    isVehicleShowMoving: selectFleetVehicleShowIsMoving,
    hasTripHistoryDateSelection: selectFleetHasTripHistoryDateSelection,
  },
  mapDispatchToProps: {},
  mocks: {
    fleetMapRoute: [{ path: KorvaneFleetPaths.fleet }, { path: FleetMapPaths.vehicleShow }],
    isVehicleShow: [false, true],
    isVehicleShowMoving: [false, true],
  },
});
