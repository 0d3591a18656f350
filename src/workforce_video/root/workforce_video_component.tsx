/*
 * Lays the settings drawer around the navigator, which shows the pages. Whether the drawer is open
 * is kept in the store, not in the component: the settings button on a page turns the toggle on,
 * and closing the drawer or choosing an entry turns it off. The menu's sections come ready-made
 * from menu_actions.ts, each entry with its action, and a chosen action returns through onChoose
 * to be dispatched.
 */
import { StyleSheet } from 'react-native';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalLayoutDrawerComponent } from '#design_system/menus/global_layout_drawer_component.tsx';
import { GlobalMenuComponent } from '#design_system/menus/global_menu_component.tsx';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectGlobalDeviceInfo } from '#frame/phone/device_info_selectors.ts';
import type { DeviceInfoState } from '#frame/phone/device_info_state.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { selectWorkforceVideoMenuSectionData } from '#workforce_video/root/menu_actions.ts';
import { WorkforceVideoNavigatorComponent } from '#workforce_video/root/workforce_video_navigator_component.tsx';
import { selectWorkforceVideoIsShowingWorkforceSettings } from '#workforce_video/streams/streams_selectors.ts';

interface Props {
  /**
   * Narrowed to the four fields the footer prints, so the component can be rendered without the
   * whole device state.
   */
  readonly deviceInfo: Pick<DeviceInfoState, 'codepushVersion' | 'nativeVersion' | 'systemName' | 'systemVersion'>;
  readonly menuSectionData: readonly MenuSection[];
  readonly isShowingSettings: boolean;
  readonly onChoose: (action: Dispatchable) => void;
  readonly onDrawerClose: () => void;
}

/** The app in which a site's cameras are watched. */
export function WorkforceVideo({ deviceInfo, menuSectionData, isShowingSettings, onChoose, onDrawerClose }: Props) {
  const { codepushVersion, nativeVersion, systemName, systemVersion } = deviceInfo;
  // Shows the app's bundle and native versions, then the system's name and version, below the
  // menu's entries.
  const footer = (
    <GlobalViewComponent style={styles.footer}>
      <GlobalTextComponent fontSize="small" textAlign="center">
        Sites {codepushVersion} ({nativeVersion})
      </GlobalTextComponent>
      <GlobalTextComponent fontSize="small" textAlign="center">
        {systemName} {systemVersion}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
  return (
    <GlobalLayoutDrawerComponent
      onDrawerClose={onDrawerClose}
      open={isShowingSettings}
      renderDrawer={() => <GlobalMenuComponent footer={footer} ownDispatch={onChoose} sectionData={menuSectionData} />}
    >
      <WorkforceVideoNavigatorComponent />
    </GlobalLayoutDrawerComponent>
  );
}

const styles = StyleSheet.create({ footer: { padding: distances.regular } });

export const WorkforceVideoComponent = makeConnectedComponent({
  name: 'WorkforceVideo',
  component: WorkforceVideo,
  selectors: {
    deviceInfo: selectGlobalDeviceInfo,
    menuSectionData: selectWorkforceVideoMenuSectionData,
    isShowingSettings: selectWorkforceVideoIsShowingWorkforceSettings,
  },
  // Takes the function form because onChoose dispatches two actions in a row, which a plain map
  // from prop to action creator can't express.
  mapDispatchToProps: (dispatch: Dispatch) => {
    const onDrawerClose = () => dispatch(globalToggleOff('isShowingWorkforceSettings'));
    return {
      onDrawerClose,
      // Closing is dispatched first, then the chosen action. An entry that navigates, such as "Add
      // Cameras", thus starts with the settings already switched off, and the new page isn't left
      // beneath an open drawer.
      onChoose(action: Dispatchable) {
        onDrawerClose();
        dispatch(action);
      },
    };
  },
  mocks: {},
});
