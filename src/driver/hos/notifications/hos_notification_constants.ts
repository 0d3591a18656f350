/*
 * Names the clocks whose running out a driver is told about, and holds the tables that turn such a
 * clock into a notice. A clock's value leads through hosNotificationStems to a stem, and that stem
 * with "Warning" or "Violation" behind it is a key of DriverHosNotificationId: 'driving' gives
 * "Driving", and "DrivingWarning" gives id 2. The spelling of the stems and of the id keys
 * therefore has to change together. The table by duty status says which clocks can run out at all
 * in the status the driver is in.
 */
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  AUTO_DUTY_ID,
  DISCONNECTED_ID,
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';

/**
 * The values are compared when a fixed id is picked: 'warning' takes the key ending in "Warning",
 * and whatever else comes takes "Violation".
 */
export const DriverHosNotificationDisplayType = { Warning: 'warning', Violation: 'violation' } as const;
export type DriverHosNotificationDisplayType =
  (typeof DriverHosNotificationDisplayType)[keyof typeof DriverHosNotificationDisplayType];

/** The clock that a warning or a violation is about, in the order in which their notices are set. */
export const DriverHosNotificationType = {
  RestbreakEveryNDays: 'restbreak_every_n_days',
  Restbreak: 'restbreak',
  ShiftDriving: 'driving',
  Shift: 'shift',
  ShiftOnDuty: 'shift_on_duty',
  Cycle: 'cycle',
  CycleTwo: 'cycle_two',
  DailyOnDuty: 'daily_on_duty',
  DailyDrive: 'daily_drive',
  DailyOffDuty: 'daily_off_duty',
  TwoDayRest: 'two_day_rest',
  TwoDayDrive: 'two_day_drive',
  DayTwoConsecutiveRest: 'day_two_consecutive_rest',
} as const;
/**
 * A union of the values, such as 'driving', and not of the keys, such as 'ShiftDriving'. Tables of
 * type Record over it must have an entry for each clock, so a new clock does not compile until
 * they do.
 */
export type DriverHosNotificationType = (typeof DriverHosNotificationType)[keyof typeof DriverHosNotificationType];

/** Written as text, the ids under which the phone schedules the notices: changing one orphans those already set. */
export const DriverHosNotificationId = {
  RestbreakWarning: 0,
  RestbreakViolation: 1,
  DrivingWarning: 2,
  DrivingViolation: 3,
  CycleWarning: 4,
  CycleViolation: 5,
  CycleTwoWarning: 6,
  CycleTwoViolation: 7,
  ShiftWarning: 8,
  ShiftViolation: 9,
  ShiftOnDutyWarning: 10,
  ShiftOnDutyViolation: 11,
  RestbreakEveryNDaysWarning: 12,
  RestbreakEveryNDaysViolation: 13,
  DailyOnDutyWarning: 14,
  DailyOnDutyViolation: 15,
  DailyDriveWarning: 16,
  DailyDriveViolation: 17,
  DailyOffDutyWarning: 18,
  DailyOffDutyViolation: 19,
  TwoDayRestWarning: 20,
  TwoDayRestViolation: 21,
  TwoDayDriveWarning: 22,
  TwoDayDriveViolation: 23,
  DayTwoConsecutiveRestWarning: 24,
  DayTwoConsecutiveRestViolation: 25,
} as const;

/** Clocks that also run out at work away from the wheel; the others only do while driving. */
const possibleOnDuty: ReadonlySet<DriverHosNotificationType> = new Set([
  DriverHosNotificationType.RestbreakEveryNDays,
  DriverHosNotificationType.Shift,
  DriverHosNotificationType.ShiftOnDuty,
  DriverHosNotificationType.Cycle,
  DriverHosNotificationType.CycleTwo,
  DriverHosNotificationType.DailyOnDuty,
  DriverHosNotificationType.DailyOffDuty,
  DriverHosNotificationType.TwoDayRest,
  DriverHosNotificationType.DayTwoConsecutiveRest,
]);
/**
 * An empty set instead of undefined lets a lookup by status go straight to has() or a loop.
 */
const none: ReadonlySet<DriverHosNotificationType> = new Set();

/**
 * Driving allows all thirteen clocks. On duty and yard move share one set, which lacks Restbreak,
 * ShiftDriving, DailyDrive and TwoDayDrive.
 */
export const driverHosNotificationPossibleNotificationsByStatus: Readonly<
  Record<DutyStatusId, ReadonlySet<DriverHosNotificationType>>
> = {
  [OFF_DUTY_ID]: none,
  [SLEEPER_ID]: none,
  [DRIVING_ID]: new Set(Object.values(DriverHosNotificationType)),
  [ON_DUTY_ID]: possibleOnDuty,
  [AUTO_DUTY_ID]: none,
  [YARD_MOVE_ID]: possibleOnDuty,
  [PERSONAL_CONVEYANCE_ID]: none,
  [DISCONNECTED_ID]: none,
  [WAITING_TIME_ID]: none,
};

export const HOS_NOTIFICATION_WARNING_INTERVAL_MINUTES = 30;
/**
 * 30 * 60,000 = 1,800,000 ms. With 20 minutes left, taking this from the violation time gives a
 * warning time that is 10 minutes past.
 */
export const HOS_NOTIFICATION_WARNING_INTERVAL_MS = HOS_NOTIFICATION_WARNING_INTERVAL_MINUTES * MILLISECONDS_IN_MINUTE;

/** What names a clock's fields in the slice, and its two ids. */
export const hosNotificationStems = {
  [DriverHosNotificationType.RestbreakEveryNDays]: 'RestbreakEveryNDays',
  [DriverHosNotificationType.Restbreak]: 'Restbreak',
  [DriverHosNotificationType.ShiftDriving]: 'Driving',
  [DriverHosNotificationType.Shift]: 'Shift',
  [DriverHosNotificationType.ShiftOnDuty]: 'ShiftOnDuty',
  [DriverHosNotificationType.Cycle]: 'Cycle',
  [DriverHosNotificationType.CycleTwo]: 'CycleTwo',
  [DriverHosNotificationType.DailyOnDuty]: 'DailyOnDuty',
  [DriverHosNotificationType.DailyDrive]: 'DailyDrive',
  [DriverHosNotificationType.DailyOffDuty]: 'DailyOffDuty',
  [DriverHosNotificationType.TwoDayRest]: 'TwoDayRest',
  [DriverHosNotificationType.TwoDayDrive]: 'TwoDayDrive',
  [DriverHosNotificationType.DayTwoConsecutiveRest]: 'DayTwoConsecutiveRest',
} as const satisfies Record<DriverHosNotificationType, string>;

/**
 * Object.values keeps the order of declaration, so moving an entry of DriverHosNotificationType
 * also moves it here.
 */
export const hosNotificationTypes = Object.values(DriverHosNotificationType);
export const hosNotificationDisplayTypes = Object.values(DriverHosNotificationDisplayType);

/** The request that waits while another operation runs. */
export const DriverHosNotificationsPendingOperation = {
  cancelAll: 'cancelAll',
  reset: 'reset',
  reschedule: 'reschedule',
} as const;
/**
 * Built from the keys, unlike the unions above. That fits the stored values just as long as each
 * key equals its value.
 */
export type DriverHosNotificationsPendingOperation = keyof typeof DriverHosNotificationsPendingOperation;
