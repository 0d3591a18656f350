/*
 * Names the steps of push registration: one request to configure per app, the note that a
 * principal was registered, and the video app's incoming notification.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { PushNotificationPayload } from '#platform/push_notifications/push_notification_payload.ts';
import type { PushPrincipal } from '#platform/push_notifications/push_principals.ts';

/**
 * Dispatched right after the registration is sent or queued, without waiting for the backend; from
 * then on a further token for the same principal is ignored.
 */
export const globalRegisteredPushNotificationsForOrgPrincipal = makeSimpleActionCreator<{
  readonly orgId: number;
  readonly principal: PushPrincipal;
}>('GLOBAL_REGISTERED_PUSH_NOTIFICATIONS_FOR_ORG_PRINCIPAL');

/** A task of the sign-in; as a rollback it undoes a sign-out that was given up, and is no task. */
export const driverConfigurePushNotifications = makeSimpleActionCreator<{ readonly isRollback?: boolean }>(
  'DRIVER_CONFIGURE_PUSH_NOTIFICATIONS',
);

/**
 * Carries no organization: the command reads it from the state when it runs, so it must be
 * selected before.
 */
export const fleetConfigurePushNotificationsForCurrentOrg = makePayloadlessActionCreator(
  'FLEET_CONFIGURE_PUSH_NOTIFICATIONS_FOR_CURRENT_ORG',
);

export const workforceVideoConfigurePushNotificationsForCurrentOrg = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_CONFIGURE_PUSH_NOTIFICATIONS_FOR_CURRENT_ORG',
);

export const workforceVideoOnPushNotification = makeSimpleActionCreator<PushNotificationPayload>(
  'WORKFORCE_VIDEO_ON_PUSH_NOTIFICATION',
);
