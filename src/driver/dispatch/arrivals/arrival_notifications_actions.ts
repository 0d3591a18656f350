import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverDispatchRoutesNotificationType } from '#driver/dispatch/arrivals/arrival_notifications_constants.ts';

export const driverRescheduleDispatchRoutesNotifications = makePayloadlessActionCreator(
  'DRIVER_RESCHEDULE_DISPATCH_ROUTES_NOTIFICATIONS',
);
export const driverSetDispatchRoutesLocalNotificationFired = makeSimpleActionCreator<{
  readonly notificationType: DriverDispatchRoutesNotificationType;
}>('DRIVER_SET_DISPATCH_ROUTES_LOCAL_NOTIFICATION_FIRED');
export const driverResetDispatchRoutesLocalNotificationsFired = makePayloadlessActionCreator(
  'DRIVER_RESET_DISPATCH_ROUTES_LOCAL_NOTIFICATIONS_FIRED',
);
