/*
 * Surrounds the navigator of the manual entry app with a drawer that holds the settings menu.
 * Whether it is open depends on one toggle in the state: the asset list switches it on, and
 * closing the drawer switches it off. The menu gets a dispatch of its own, which closes the drawer
 * before it passes an action on.
 */
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalLayoutDrawerComponent } from '#design_system/menus/global_layout_drawer_component.tsx';
import { GlobalMenuComponent } from '#design_system/menus/global_menu_component.tsx';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { selectManualEntryMenuSectionData } from '#industrial/industrial_menu_actions.ts';
import { selectManualEntryIsShowingManualEntrySettings } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { ManualEntryNavigatorComponent } from '#industrial/manual_entry/manual_entry_navigator_component.tsx';

interface Props {
  readonly menuSectionData: readonly MenuSection[];
  readonly showManualEntrySettings: boolean;
  /**
   * Not the plain dispatch of the store but the wrapper made below.
   */
  readonly dispatch: (action: Dispatchable) => void;
  readonly onDrawerClose: () => void;
}

/** The app in which operators record what they read at industrial assets. */
export function ManualEntry({ menuSectionData, showManualEntrySettings, dispatch, onDrawerClose }: Props) {
  return (
    <GlobalLayoutDrawerComponent
      onDrawerClose={onDrawerClose}
      open={showManualEntrySettings}
      renderDrawer={() => <GlobalMenuComponent ownDispatch={dispatch} sectionData={menuSectionData} />}
    >
      <ManualEntryNavigatorComponent />
    </GlobalLayoutDrawerComponent>
  );
}

export const ManualEntryComponent = makeConnectedComponent({
  name: 'ManualEntry',
  component: ManualEntry,
  selectors: {
    menuSectionData: selectManualEntryMenuSectionData,
    showManualEntrySettings: selectManualEntryIsShowingManualEntrySettings,
  },
  // A function and not an object of action creators, because `dispatch` has to send two actions,
  // one after the other.
  mapDispatchToProps: (dispatch: Dispatch) => {
    const onDrawerClose = () => dispatch(globalToggleOff('isShowingManualEntrySettings'));
    return {
      onDrawerClose,
      // The call in the last line reaches the outer `dispatch` and not this method: a method's
      // name is not in scope within its own body. As a named function expression it would call
      // itself without end.
      dispatch(action: Dispatchable) {
        onDrawerClose();
        dispatch(action);
      },
    };
  },
  mocks: {},
});
