/*
 * Names the two kinds of dials and describes the change of duty status from which the popup's
 * command works.
 */
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export const DriverDrivingRestModePopupDisplayType = { driving: 'driving', restMode: 'restMode' } as const;
export type DriverDrivingRestModePopupDisplayType =
  (typeof DriverDrivingRestModePopupDisplayType)[keyof typeof DriverDrivingRestModePopupDisplayType];

/** A change of duty status, with what the listener saw at that moment. */
export interface DrivingRestModeStatusChange {
  readonly prevDutyStatusId: DutyStatusId;
  readonly currentDutyStatusId: DutyStatusId;
  readonly enabledInMotionScreenAutoPopup: boolean;
  readonly enabledRestModeAutoPopup: boolean;
  readonly currentRoute: string;
  /**
   * Null when no dials are offered for the present status, place, locale and features.
   */
  readonly drivingRestModePopupDisplayType: DriverDrivingRestModePopupDisplayType | null;
}
