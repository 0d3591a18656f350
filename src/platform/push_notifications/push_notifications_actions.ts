import { makePayloadlessActionCreator } from '#core/actions.ts';

/** The device's push token no longer belongs to anybody who was signed in. */
export const globalUnregisterPushNotificationsForAllOrgPrincipals = makePayloadlessActionCreator(
  'GLOBAL_UNREGISTER_PUSH_NOTIFICATIONS_FOR_ALL_ORG_PRINCIPALS',
);
