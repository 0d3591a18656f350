/*
 * Shows the home page with its sensor list, a navbar and a settings drawer, and ties the scan for
 * sensors to the time the page is mounted. The page keeps no state of its own: a toggle in the
 * store opens and shuts the drawer, and presses become actions. The list inside is connected to
 * the store by itself and gets nothing from this page.
 */
import { useEffect } from 'react';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalLayoutDrawerComponent } from '#design_system/menus/global_layout_drawer_component.tsx';
import { GlobalMenuComponent } from '#design_system/menus/global_menu_component.tsx';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { selectIndustrialVisionMenuSectionData } from '#industrial/industrial_menu_actions.ts';
import { IndustrialVisionDevicesListComponent } from '#industrial/vision/industrial_vision_devices_list_component.tsx';
import { selectIndustrialVisionIsShowingVisionSettings } from '#industrial/vision/vision_devices_selectors.ts';
import {
  industrialVisionRescanBluetooth,
  industrialVisionStartBluetoothScan,
  industrialVisionStopBluetoothScan,
} from '#industrial/vision/vision_list_actions.ts';

interface Props {
  readonly menuSectionData: readonly MenuSection[];
  readonly showVisionSettings: boolean;
  readonly onLoadStartBluetoothScanning: () => void;
  readonly onExitStopBluetoothScanning: () => void;
  readonly onRefreshBluetoothScan: () => void;
  readonly openVisionSettings: () => void;
  readonly onVisionSettingsClose: () => void;
  readonly globalMenuDispatch: (action: Dispatchable) => void;
}

/** The app's home page: the sensors of the organization, and those that are near. */
function IndustrialVision(props: Props) {
  const { onLoadStartBluetoothScanning, onExitStopBluetoothScanning } = props;
  // The scan starts after the first render and stops on unmount. Both callbacks are dependencies,
  // so they have to keep their identity between renders; a new one would stop the scan and start
  // it again.
  useEffect(() => {
    onLoadStartBluetoothScanning();
    // Handed over as the cleanup, not called here.
    return onExitStopBluetoothScanning;
  }, [onLoadStartBluetoothScanning, onExitStopBluetoothScanning]);

  return (
    <GlobalLayoutDrawerComponent
      onDrawerClose={props.onVisionSettingsClose}
      open={props.showVisionSettings}
      renderDrawer={() => (
        <GlobalMenuComponent ownDispatch={props.globalMenuDispatch} sectionData={props.menuSectionData} />
      )}
    >
      <GlobalPageComponent testID="VisionListPage">
        <GlobalNavbarComponent
          leftButton="menu"
          leftButtonOnPress={props.openVisionSettings}
          leftButtonType="icon"
          noborder
          rightButton="cached"
          rightButtonOnPress={props.onRefreshBluetoothScan}
          rightButtonType="icon"
          title="Cameras"
        />
        <GlobalHorizontalDividerComponent />
        <IndustrialVisionDevicesListComponent />
      </GlobalPageComponent>
    </GlobalLayoutDrawerComponent>
  );
}

/**
 * One key for opening, closing and the menu, so that all three act on the same toggle.
 */
const settingsToggle = 'isShowingVisionSettings';

export const IndustrialVisionComponent = makeConnectedComponent({
  name: 'IndustrialVision',
  component: IndustrialVision,
  selectors: {
    menuSectionData: selectIndustrialVisionMenuSectionData,
    showVisionSettings: selectIndustrialVisionIsShowingVisionSettings,
  },
  // Takes dispatch itself and not a table of action creators, because one of the handlers sends
  // two actions.
  mapDispatchToProps: (dispatch: Dispatch) => ({
    onLoadStartBluetoothScanning: () => dispatch(industrialVisionStartBluetoothScan()),
    onExitStopBluetoothScanning: () => dispatch(industrialVisionStopBluetoothScan()),
    onRefreshBluetoothScan: () => dispatch(industrialVisionRescanBluetooth()),
    openVisionSettings: () => dispatch(globalToggleOn(settingsToggle)),
    onVisionSettingsClose: () => dispatch(globalToggleOff(settingsToggle)),
    // The toggle goes off before the chosen action is dispatched, so the drawer isn't left open in
    // the store when that action leads away from the page.
    globalMenuDispatch(action: Dispatchable) {
      dispatch(globalToggleOff(settingsToggle));
      dispatch(action);
    },
  }),
  mocks: {
    menuSectionData: [[{ title: 'Lakeside Bottling', data: [{ title: 'Sign out' }] }]],
    showVisionSettings: [false, true],
  },
});
