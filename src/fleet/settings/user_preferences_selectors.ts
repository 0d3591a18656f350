import { createSelector, selectState } from '#core/selectors.ts';
import type { FleetUserPreferencesState, MessagePushNotifications } from '#fleet/settings/user_preferences_state.ts';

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

/** Off, until the user has said otherwise. */
export const selectFleetMessagePushNotifications = createSelector(
  'selectFleetMessagePushNotifications',
  selectFleetUserPreferences,
  ({ messagePushNotifications }): MessagePushNotifications => messagePushNotifications ?? { enabled: false },
);

/** The preferences themselves always come from the backend again. */
export const selectFleetPersistableUserPreferences = createSelector(
  'selectFleetPersistableUserPreferences',
  selectFleetUserPreferencesState,
  (state): FleetUserPreferencesState => ({ ...state, userPreferences: {} }),
);
