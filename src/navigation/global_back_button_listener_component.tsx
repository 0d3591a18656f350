import { useEffect } from 'react';
import { ownEntry } from '#core/values/own_keys.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { useStore } from '#design_system/store_binding.tsx';
import { backButton } from '#device/input/back_button.ts';
import { dvirLeaveActions } from '#driver/dvirs/form/dvir_leave_actions.ts';
import { driverHosDutyStatusChangeComponentCancel } from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  driverHosRoadsideInspectionNavigateAway,
  driverHosRoadsideInspectionReturnToReport,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import {
  selectDriverHosDotInspectionIsOnPage,
  selectDriverHosDotInspectionIsOnPinPage,
} from '#driver/roadside_inspection/roadside_inspection_page_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath, selectGlobalIsAtTopOfNavigatorStack } from '#navigation/navigator_selectors.ts';

const leaveActions = {
  ...dvirLeaveActions,
  // Whatever changes his status next would be recorded with the remark that he has given up here.
  [KorvaneDriverPaths.hosDutyStatusChange]: driverHosDutyStatusChangeComponentCancel,
};

/** Steps back through the pages. It is mounted first, so whatever lies over the page is asked before it. */
function GlobalBackButtonListener() {
  const { getState, dispatch } = useStore();
  useEffect(
    () =>
      backButton.current.onPress(() => {
        // Read at the press: a render may lag behind the store.
        const state = getState();
        // Left to the system, a press would close the app, and the next start knows no PIN.
        if (selectDriverHosDotInspectionIsOnPinPage(state)) {
          dispatch(driverHosRoadsideInspectionReturnToReport());
          return true;
        }
        if (selectGlobalIsAtTopOfNavigatorStack(state)) return false;
        if (selectDriverCurrentWizardIsActive(state)) return true;
        // The phone may be in the hands of an inspector, who mustn't leave a locked report.
        const goBack = selectDriverHosDotInspectionIsOnPage(state)
          ? driverHosRoadsideInspectionNavigateAway
          : (ownEntry(leaveActions, selectGlobalCurrentPath(state)) ?? popNavigationCallback);
        dispatch(goBack());
        return true;
      }),
    [getState, dispatch],
  );
  return null;
}

export const GlobalBackButtonListenerComponent = makeDumbComponent({
  name: 'GlobalBackButtonListener',
  component: GlobalBackButtonListener,
  mocks: {},
});
