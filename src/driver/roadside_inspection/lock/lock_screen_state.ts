export const LOCK_SCREEN_PIN_LENGTH = 4;

/** Never stored: a restart is the way out for a driver who has forgotten the PIN and has no network. */
export interface DriverHosRoadsideInspectionLockScreenState {
  /** Empty while nothing is locked. */
  readonly pin: string;
}

export const initialDriverHosRoadsideInspectionLockScreenState: DriverHosRoadsideInspectionLockScreenState = {
  pin: '',
};
export const mockDriverHosRoadsideInspectionLockScreenState: DriverHosRoadsideInspectionLockScreenState = {
  pin: '1234',
};
