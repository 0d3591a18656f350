/*
 * Decides what a driver sees when his duty status changes: the dials for driving, those for a
 * rest, a toast, or nothing. The statuses before and after, the popup settings and the route come
 * with the change, while features and logs are read from the store when the command runs. The
 * toast is settled first and doesn't depend on the route; the dials are then skipped if they are
 * already open or an old query window is in view.
 */
import { selectDriverHasGBLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { DrivingRestModeStatusChange } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_types.ts';
import { DriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_types.ts';
import { isDrivingForPopup, isRestingForPopup } from '#driver/hos/driving_rest_mode_popup/popup_display_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverLastLogIsAutoDutyLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverHosEldIsInOldQueryWindow } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { showOnFreeScreen } from '#driver/routes/free_screen_commands.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDrivingRestModePopupPage } from '#navigation/navigate_to_driver_actions.ts';

/** Opens the full-screen dials when driving or a rest begins; a driver who doesn't get them is told that he drives. */
export function driverAutoShowDrivingRestModePopupAndToastCommand(change: DrivingRestModeStatusChange): Command<void> {
  return makeCommand('driverAutoShowDrivingRestModePopupAndToastCommand', async (getState, dispatch) => {
    const state = getState();
    // Without the hours feature nothing happens at all, not even the toast.
    if (!selectDriverOrgHasHosFeatureEnabled(state)) return;
    const {
      prevDutyStatusId: before,
      currentDutyStatusId: status,
      drivingRestModePopupDisplayType: displayType,
    } = change;
    // A change counts only if it crosses into the group: going from sleeper berth to off duty
    // stays within rest and starts nothing.
    const startedDriving = !isDrivingForPopup(before) && isDrivingForPopup(status);
    const startedResting = !isRestingForPopup(before) && isRestingForPopup(status);
    // Canada's rules for the device leave the driver no choice.
    const wantsDrivingDials = change.enabledInMotionScreenAutoPopup || selectDriverHosFeatureCanadaEldEnabled(state);
    // The display type is null where the dials aren't offered, so a driver who wants them there
    // may still get the toast.
    const showsDriving =
      startedDriving && wantsDrivingDials && displayType === DriverDrivingRestModePopupDisplayType.driving;
    // Canada's rules don't override the setting for a rest, as they do for driving.
    const showsRest =
      startedResting &&
      change.enabledRestModeAutoPopup &&
      displayType === DriverDrivingRestModePopupDisplayType.restMode;

    if (startedDriving && !showsDriving && isToldOfAutomaticDriving(state)) {
      dispatch(
        globalCreateToastMessage({
          id: 'hos-drive',
          icon: 'hos-drive',
          title: { id: 'hos-label-startedDriving' },
          message: { id: 'hos-label-movingOver5mph' },
        }),
      );
    }
    const isOpen = change.currentRoute === KorvaneDriverPaths.drivingRestModePopup;
    if (isOpen || selectDriverHosEldIsInOldQueryWindow(state)) return;
    // The dials open over a form as well: nobody types while he drives. The form is still there afterwards.
    if (showsDriving) dispatch(navigateToDrivingRestModePopupPage());
    if (showsRest) {
      showOnFreeScreen(getState, dispatch, () => {
        // The status is read afresh because it may have changed by the time this callback runs. It
        // must be the very same one: even a move to another resting status opens nothing.
        if (selectDriverHosCurrentDutyStatusId(getState()) === status) dispatch(navigateToDrivingRestModePopupPage());
      });
    }
  });
}

/**
 * Driving that the driver entered himself brings no toast, nor does driving by an exempt driver or
 * one with the GB locale.
 */
function isToldOfAutomaticDriving(state: RootState): boolean {
  return selectDriverLastLogIsAutoDutyLog(state) && !selectDriverIsEldExempt(state) && !selectDriverHasGBLocale(state);
}
