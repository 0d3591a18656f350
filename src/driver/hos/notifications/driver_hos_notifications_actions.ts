import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type {
  DriverHosNotificationDisplayType,
  DriverHosNotificationType,
} from '#driver/hos/notifications/hos_notification_constants.ts';

/** Follows every calculation: the reminders are set anew from its clocks. */
export const driverRescheduleHosNotifications = makePayloadlessActionCreator('DRIVER_RESCHEDULE_HOS_NOTIFICATIONS');

/** Takes all reminders back. */
export const driverResetHosNotifications = makePayloadlessActionCreator('DRIVER_RESET_HOS_NOTIFICATIONS');

export const driverRescheduleHosNotificationsSuccess = makePayloadlessActionCreator(
  'DRIVER_RESCHEDULE_HOS_NOTIFICATIONS_SUCCESS',
);
export const driverRescheduleHosNotificationsFailure = makePayloadlessActionCreator(
  'DRIVER_RESCHEDULE_HOS_NOTIFICATIONS_FAILURE',
);
export const driverResetHosNotificationsSuccess = makePayloadlessActionCreator(
  'DRIVER_RESET_HOS_NOTIFICATIONS_SUCCESS',
);
export const driverResetHosNotificationsFailure = makePayloadlessActionCreator(
  'DRIVER_RESET_HOS_NOTIFICATIONS_FAILURE',
);
export const driverCancelAllNotificationsSuccess = makePayloadlessActionCreator(
  'DRIVER_CANCEL_ALL_NOTIFICATIONS_SUCCESS',
);
export const driverCancelAllNotificationsFailure = makePayloadlessActionCreator(
  'DRIVER_CANCEL_ALL_NOTIFICATIONS_FAILURE',
);

interface OfNotification {
  readonly notificationType: DriverHosNotificationType;
  readonly displayType: DriverHosNotificationDisplayType;
}

/** Null for one that is cancelled without another taking its place. */
export const driverSetHosNotificationTime = makeSimpleActionCreator<
  OfNotification & { readonly timeMs: number | null }
>('DRIVER_SET_HOS_NOTIFICATION_TIME');
export const driverSetIsShowingHosNotifications = makeSimpleActionCreator<boolean>(
  'DRIVER_SET_IS_SHOWING_HOS_NOTIFICATIONS',
);
export const driverSetShownUnscheduledViolation = makeSimpleActionCreator<DriverHosNotificationType>(
  'DRIVER_SET_SHOWN_UNSCHEDULED_VIOLATION',
);
export const driverClearHosNotificationsStoreAfterCancellation = makePayloadlessActionCreator(
  'DRIVER_CLEAR_HOS_NOTIFICATIONS_STORE_AFTER_CANCELLATION',
);

// For the remote event log alone.
export const driverLogAboutReschedulingNotifications = makeSimpleActionCreator<
  OfNotification & { readonly prevTimeMs: number | null; readonly newTimeMs: number | null }
>('DRIVER_LOG_ABOUT_RESCHEDULING_NOTIFICATIONS');
export const driverLogAboutCancelingScheduledNotificationDuringReset = makeSimpleActionCreator<{
  readonly notificationType: DriverHosNotificationType;
  readonly prevWarningTimeMs: number | null;
  readonly prevViolationTimeMs: number | null;
}>('DRIVER_LOG_ABOUT_CANCELING_SCHEDULED_NOTIFICATION_DURING_RESET');
