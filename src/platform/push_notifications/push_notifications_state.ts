import type { PrincipalsForOrg } from '#platform/push_notifications/push_principals.ts';

export interface PushNotificationsState {
  /** For whom this run has registered the phone's token. */
  readonly registeredPrincipalsForOrg: PrincipalsForOrg;
  /**
   * The same of the runs before this one. A token can change between runs, so these register again when they are asked
   * to; but a sign-out has to unregister them, or their messages would reach whoever has the phone next.
   */
  readonly restoredPrincipalsForOrg: PrincipalsForOrg;
}

export const initialPushNotificationsState: PushNotificationsState = {
  registeredPrincipalsForOrg: {},
  restoredPrincipalsForOrg: {},
};

export const mockPushNotificationsState = initialPushNotificationsState;
