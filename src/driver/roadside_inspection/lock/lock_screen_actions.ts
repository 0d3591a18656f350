import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** Leaves the inspection page: to the PIN while the report is locked, else to the hours of service. */
export const driverHosRoadsideInspectionNavigateAway = makePayloadlessActionCreator(
  'DRIVER_HOS_ROADSIDE_INSPECTION_NAVIGATE_AWAY',
);

export const driverHosRoadsideInspectionLockScreenSetPin = makeSimpleActionCreator<string>(
  'DRIVER_HOS_ROADSIDE_INSPECTION_LOCK_SCREEN_SET_PIN',
);
export const driverHosRoadsideInspectionLockScreenResetPin = makePayloadlessActionCreator(
  'DRIVER_HOS_ROADSIDE_INSPECTION_LOCK_SCREEN_RESET_PIN',
);
export const driverHosRoadsideInspectionLockScreenAttemptPin = makeSimpleActionCreator<string>(
  'DRIVER_HOS_ROADSIDE_INSPECTION_LOCK_SCREEN_ATTEMPT_PIN',
);
export const driverHosRoadsideInspectionLockScreenUnlock = makePayloadlessActionCreator(
  'DRIVER_HOS_ROADSIDE_INSPECTION_LOCK_SCREEN_UNLOCK',
);

/** From the PIN page. One step back won't do: that page stands in for every other, whatever lies beneath. */
export const driverHosRoadsideInspectionReturnToReport = makePayloadlessActionCreator(
  'DRIVER_HOS_ROADSIDE_INSPECTION_RETURN_TO_REPORT',
);
