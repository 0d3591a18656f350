/*
 * Reads the push notification slice out of the root state and derives from it who is registered,
 * in this run or in any. The merged table builds on the slice, and the check for registrations
 * builds on that table, so both tables count there.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { mergePrincipals } from '#platform/push_notifications/push_principals.ts';

export const selectGlobalPushNotifications = createSelector(
  'selectGlobalPushNotifications',
  selectState,
  ({ pushNotifications }) => pushNotifications,
);

/** Everybody whom this run of the app has registered for notifications. */
export const selectGlobalPushNotificationsRegisteredPrincipalsForOrg = createSelector(
  'selectGlobalPushNotificationsRegisteredPrincipalsForOrg',
  selectGlobalPushNotifications,
  ({ registeredPrincipalsForOrg }) => registeredPrincipalsForOrg,
);

/** Everybody whose notifications reach this phone, whichever run registered him. */
export const selectGlobalPushNotificationsAllPrincipalsForOrg = createSelector(
  'selectGlobalPushNotificationsAllPrincipalsForOrg',
  selectGlobalPushNotifications,
  ({ restoredPrincipalsForOrg, registeredPrincipalsForOrg }) =>
    mergePrincipals(restoredPrincipalsForOrg, registeredPrincipalsForOrg),
);

/**
 * Counts organizations and not principals: {} gives false, { 7: [{ userId: 3 }] } gives true.
 */
export const selectGlobalHasPushRegistrations = createSelector(
  'selectGlobalHasPushRegistrations',
  selectGlobalPushNotificationsAllPrincipalsForOrg,
  (principals) => Object.keys(principals).length > 0,
);

/**
 * Hands over the whole slice, because restoring reads both tables and merges this run's
 * registrations into those of earlier runs.
 */
export const selectGlobalPersistablePushNotifications = createSelector(
  'selectGlobalPersistablePushNotifications',
  selectGlobalPushNotifications,
  (state) => state,
);
