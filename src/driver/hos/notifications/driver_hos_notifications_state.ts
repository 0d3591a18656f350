import type {
  DriverHosNotificationsPendingOperation,
  DriverHosNotificationType,
} from '#driver/hos/notifications/hos_notification_constants.ts';
import {
  DriverHosNotificationDisplayType,
  hosNotificationDisplayTypes,
  hosNotificationStems,
  hosNotificationTypes,
} from '#driver/hos/notifications/hos_notification_constants.ts';

type Stem = (typeof hosNotificationStems)[DriverHosNotificationType];
/** `restbreakWarningMs`, `drivingViolationMs`, ... */
type TimeField = `${Uncapitalize<Stem>}${Capitalize<DriverHosNotificationDisplayType>}Ms`;
/** `hasShownUnscheduledCycleViolation`, ... */
type ShownField = `hasShownUnscheduled${Stem}Violation`;

/** When each notification that is set, or was shown, is due by the synced clock: the key to cancelling it. */
type StoredTimes = Readonly<Record<TimeField, number | null>>;
/** A violation that was due already has been shown, and is not shown again. */
type ShownFlags = Readonly<Record<ShownField, boolean>>;

export interface DriverHosNotificationsState extends StoredTimes, ShownFlags {
  /** Set while an operation runs. */
  readonly startedOperationAtDeviceMs: number | null;
  /** A later request takes the place of an earlier one. */
  readonly pendingOperation: DriverHosNotificationsPendingOperation | null;
  /** By how much the phone's own clock, by which the notices ring, was behind the synced one when they were set. */
  readonly setWithClockBehindMs: number | null;
  readonly isSchedulingShowingHosNotifications: boolean;
}

export function timeFieldOf(type: DriverHosNotificationType, display: DriverHosNotificationDisplayType): TimeField {
  const stem = hosNotificationStems[type];
  const ending = display === DriverHosNotificationDisplayType.Warning ? 'WarningMs' : 'ViolationMs';
  return `${stem.charAt(0).toLowerCase()}${stem.slice(1)}${ending}` as TimeField;
}

export function shownFieldOf(type: DriverHosNotificationType): ShownField {
  return `hasShownUnscheduled${hosNotificationStems[type]}Violation`;
}

export const hosNotificationTimeFields = hosNotificationTypes.flatMap((type) =>
  hosNotificationDisplayTypes.map((display) => timeFieldOf(type, display)),
);

export const noShownViolations = Object.fromEntries(
  hosNotificationTypes.map((type) => [shownFieldOf(type), false]),
) as ShownFlags;

export const initialDriverHosNotificationsState: DriverHosNotificationsState = {
  startedOperationAtDeviceMs: null,
  pendingOperation: null,
  setWithClockBehindMs: null,
  ...(Object.fromEntries(hosNotificationTimeFields.map((field) => [field, null])) as StoredTimes),
  ...noShownViolations,
  isSchedulingShowingHosNotifications: true,
};
