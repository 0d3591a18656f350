/*
 * Computes the next state of the driving rest mode popup: each toggle action flips its own flag in
 * a copy, and a reset returns the initial state.
 */
import type { Action } from '#core/actions.ts';
import { globalResetStateOnSignout } from '#core/global_actions.ts';
import {
  driverResetDrivingRestModeState,
  driverToggleIsSmartDial,
  driverToggleIsThemeOverridden,
} from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_actions.ts';
import type { DriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';

export function driverDrivingRestModePopupReducer(
  state: DriverDrivingRestModePopupState,
  action: Action,
): DriverDrivingRestModePopupState {
  // Signing out shares the branch of the reset, so the flags one driver set do not carry over to
  // the next.
  if (globalResetStateOnSignout.guard(action) || driverResetDrivingRestModeState.guard(action)) {
    return initialDriverDrivingRestModePopupState;
  }
  if (driverToggleIsSmartDial.guard(action)) return { ...state, isSmartDial: !state.isSmartDial };
  if (driverToggleIsThemeOverridden.guard(action)) return { ...state, isThemeOverridden: !state.isThemeOverridden };
  // Other actions get the same object back, so comparisons by reference see no change.
  return state;
}
