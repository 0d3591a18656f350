/*
 * Creates the actions that the popup's reducer handles: two switches, a reset and the report of a
 * changed duty status, whose payload ends up in the command that opens the dials or shows the
 * toast.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DrivingRestModeStatusChange } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_types.ts';

export const driverToggleIsSmartDial = makePayloadlessActionCreator('DRIVER_TOGGLE_IS_SMART_DIAL');
export const driverToggleIsThemeOverridden = makePayloadlessActionCreator('DRIVER_TOGGLE_IS_THEME_OVERRIDDEN');
export const driverResetDrivingRestModeState = makePayloadlessActionCreator('DRIVER_RESET_DRIVING_REST_MODE_STATE');

export const driverAutoShowDrivingRestModePopupAndToast = makeSimpleActionCreator<DrivingRestModeStatusChange>(
  'DRIVER_AUTO_SHOW_DRIVING_REST_MODE_POPUP_AND_TOAST',
);
