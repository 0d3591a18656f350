import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { fleetInstallerEnterInstallFlow } from '#fleet/installer/installer_actions.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import type { VehicleShowRequest } from '#fleet/map/map_types.ts';
import { mockParkedDevice } from '#fleet/map/mock_server/mock_devices.ts';
import { FleetOverviewVehicleListItemComponent } from '#fleet/map/overview/fleet_overview_vehicle_list_item_component.tsx';
import { selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted } from '#fleet/map/replay/overview_selectors.ts';
import type { ListedDevice } from '#fleet/map/replay/overview_types.ts';
import { getDeviceCableState } from '#fleet/map/replay/replay.ts';
import {
  selectFleetBottomSheetIsDisabled,
  selectFleetShouldShowInstallerInEmptyBottomSheet,
} from '#fleet/map_page/overview_sheet_selectors.ts';
import { SheetRows } from '#fleet/map_page/sheet_rows.tsx';
import { HEIGHT_OF_BOTTOM_NAV } from '#fleet/navigation/bottom_nav_constants.ts';
import { selectFleetShouldShowBottomNav } from '#fleet/navigation/bottom_nav_selectors.ts';

interface Props extends ThemedProps {
  readonly deviceLocations: readonly ListedDevice[];
  readonly isBottomSheetLocked: boolean;
  readonly shouldShowBottomNav: boolean;
  readonly shouldShowInstallerInEmptyBottomSheet: boolean;
  readonly onOpen: (request: VehicleShowRequest) => void;
  readonly onInstall: () => void;
}

/** The devices in view, as the body of the overview's sheet. */
function FleetOverviewList(props: Props) {
  const { gray800, blue } = themedColors[props.theme];
  if (props.shouldShowInstallerInEmptyBottomSheet) {
    return (
      <GlobalViewComponent style={styles.installer}>
        <GlobalTextComponent
          fontColor={gray800}
          fontSize="regular"
          id="fleet-installer-fleetOverviewListNoAssetsInstalled"
          textAlign="center"
        />
        <GlobalTouchableComponent
          onPress={props.onInstall}
          style={styles.link}
          testID="fleet-overview-list-installer-link"
        >
          <GlobalTextComponent
            fontColor={blue}
            fontSize="regular"
            id="fleet-installer-fleetOverviewListInstallDevices"
            textAlign="center"
          />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
    );
  }
  if (props.isBottomSheetLocked) return <GlobalViewComponent />;
  return (
    <GlobalViewComponent style={props.shouldShowBottomNav && styles.aboveBottomNav} testID="fleet-overview-list">
      <SheetRows
        renderRow={(device) => <DeviceRow device={device} onOpen={props.onOpen} />}
        rows={props.deviceLocations}
      />
    </GlobalViewComponent>
  );
}

/** The device is another record every second; its row draws again only when what it shows has changed. */
function DeviceRow({ device, onOpen }: { readonly device: ListedDevice } & Pick<Props, 'onOpen'>) {
  const { id } = device;
  const open = useCallback(() => onOpen({ id, source: 'list' }), [id, onOpen]);
  return (
    <FleetOverviewVehicleListItemComponent
      attachedToTractorWithEngineOnStatus={device.attachedToTractorWithEngineOnStatus}
      currentDriverName={device.currentDriver?.name}
      engineIsOn={device.engineIsOn}
      isAsset={device.isAsset}
      isCableOn={getDeviceCableState(device.deviceCable)}
      isMoving={device.isMoving}
      locationFormatted={device.currLocation?.formatted}
      name={device.name}
      onPress={open}
    />
  );
}

const styles = StyleSheet.create({
  installer: { marginTop: 100, paddingHorizontal: distances.xl },
  link: { alignSelf: 'center', padding: distances.small },
  aboveBottomNav: { marginBottom: HEIGHT_OF_BOTTOM_NAV },
});

export const FleetOverviewListComponent = makeConnectedComponent({
  name: 'FleetOverviewList',
  component: withTheme(FleetOverviewList),
  selectors: {
    deviceLocations: selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted,
    isBottomSheetLocked: selectFleetBottomSheetIsDisabled,
    shouldShowBottomNav: selectFleetShouldShowBottomNav,
    shouldShowInstallerInEmptyBottomSheet: selectFleetShouldShowInstallerInEmptyBottomSheet,
  },
  mapDispatchToProps: { onOpen: fleetNavigateToVehicleShow, onInstall: () => fleetInstallerEnterInstallFlow({}) },
  mocks: {
    deviceLocations: [
      [
        {
          ...mockParkedDevice,
          currEngineState: undefined,
          engineIsOn: true,
          attachedToTractorWithEngineOnStatus: undefined,
        },
      ],
      [],
    ],
    isBottomSheetLocked: [false, true],
    shouldShowBottomNav: [false, true],
    shouldShowInstallerInEmptyBottomSheet: [false, true],
  },
});
