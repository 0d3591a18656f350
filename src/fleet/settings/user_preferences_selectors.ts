import { createSelector, selectState } from '#core/store/selectors.ts';
import type { FleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import { notificationsUntilSet } from '#fleet/settings/user_preferences_state.ts';
import {
  selectFleetHasMessagesPushNotifications,
  selectFleetHasMessaging,
} from '#frame/feature_flags/fleet_features_selectors.ts';

export const selectFleetUserPreferencesState = createSelector(
  'selectFleetUserPreferencesState',
  selectState,
  ({ fleetUserPreferences }) => fleetUserPreferences,
);

export const selectFleetUserPreferences = createSelector(
  'selectFleetUserPreferences',
  selectFleetUserPreferencesState,
  ({ userPreferences }) => userPreferences,
);

export const selectFleetMessagePushNotifications = createSelector(
  'selectFleetMessagePushNotifications',
  selectFleetUserPreferences,
  ({ messagePushNotifications }) => messagePushNotifications ?? notificationsUntilSet,
);

/**
 * Without the notifications' feature, the settings page has no way in. Without messaging, nobody reads what drivers
 * write.
 */
export const selectFleetOffersMessageNotifications = createSelector(
  'selectFleetOffersMessageNotifications',
  selectFleetHasMessaging,
  selectFleetHasMessagesPushNotifications,
  (hasMessaging, hasNotifications) => hasMessaging && hasNotifications,
);

/** The preferences themselves always come from the backend again. */
export const selectFleetPersistableUserPreferences = createSelector(
  'selectFleetPersistableUserPreferences',
  selectFleetUserPreferencesState,
  (state): FleetUserPreferencesState => ({ ...state, userPreferences: {} }),
);
