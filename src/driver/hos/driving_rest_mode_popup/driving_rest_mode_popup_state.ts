export interface DriverDrivingRestModePopupState {
  /** One dial, the clock with the least time left, instead of all four. */
  readonly isSmartDial: boolean;
  /** Day is shown as night and night as day. */
  readonly isThemeOverridden: boolean;
}

export const initialDriverDrivingRestModePopupState: DriverDrivingRestModePopupState = {
  isSmartDial: false,
  isThemeOverridden: false,
};
