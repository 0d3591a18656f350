/*
 * Declares the driving rest mode popup's actions without payload: two toggles and one reset, which
 * the popup's reducer answers.
 */
import { makePayloadlessActionCreator } from '#core/actions.ts';

export const driverToggleIsSmartDial = makePayloadlessActionCreator('DRIVER_TOGGLE_IS_SMART_DIAL');
export const driverToggleIsThemeOverridden = makePayloadlessActionCreator('DRIVER_TOGGLE_IS_THEME_OVERRIDDEN');
export const driverResetDrivingRestModeState = makePayloadlessActionCreator('DRIVER_RESET_DRIVING_REST_MODE_STATE');
