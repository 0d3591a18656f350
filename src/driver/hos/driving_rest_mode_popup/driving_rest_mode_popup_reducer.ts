/*
 * Keeps the two switches of the full-screen dials and starts the command that answers a change of
 * duty status. Such a change leaves the state as it is: its payload goes to the command as a side
 * effect, and the command does the navigating and the toast.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverAutoShowDrivingRestModePopupAndToast,
  driverResetDrivingRestModeState,
  driverToggleIsSmartDial,
  driverToggleIsThemeOverridden,
} from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_actions.ts';
import { driverAutoShowDrivingRestModePopupAndToastCommand } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_commands.ts';
import type { DriverDrivingRestModePopupState } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';

export function driverDrivingRestModePopupReducer(
  state: DriverDrivingRestModePopupState,
  action: Action,
): ReducerResult<DriverDrivingRestModePopupState> {
  // Signing out resets the switches as well, so the next driver on the phone begins with the
  // defaults.
  if (globalResetStateOnSignout.guard(action) || driverResetDrivingRestModeState.guard(action)) {
    return initialDriverDrivingRestModePopupState;
  }
  // The action carries no value but flips the switch, so two in a row leave it where it was.
  if (driverToggleIsSmartDial.guard(action)) return { ...state, isSmartDial: !state.isSmartDial };
  if (driverToggleIsThemeOverridden.guard(action)) return { ...state, isThemeOverridden: !state.isThemeOverridden };
  if (driverAutoShowDrivingRestModePopupAndToast.guard(action)) {
    return withSilentSideEffect(state, driverAutoShowDrivingRestModePopupAndToastCommand(action.payload));
  }
  return state;
}
