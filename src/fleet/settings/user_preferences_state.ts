export interface MessagePushNotifications {
  readonly enabled: boolean;
  /** Undefined for the messages of all tags. */
  readonly tagIds?: readonly number[];
}

/** Off, until the user has said otherwise. */
export const notificationsUntilSet: MessagePushNotifications = { enabled: false };

/** The user's preferences in the selected organization, by their download key. */
export interface UserPreferences {
  readonly messagePushNotifications?: MessagePushNotifications;
}

export interface FleetUserPreferencesState {
  readonly userPreferences: UserPreferences;
  /** The user has been asked whether he wants to be notified of messages. */
  readonly hasSeenPnMessagesModal: boolean;
}

export const initialFleetUserPreferencesState: FleetUserPreferencesState = {
  userPreferences: {},
  hasSeenPnMessagesModal: false,
};

export const mockFleetUserPreferencesState = initialFleetUserPreferencesState;
