/** The backend keeps each preference as a JSON text under its own key. */
export const UserPreferencesKeyMappings = {
  messagePushNotifications: {
    backendKey: 'FleetMessagesPushNotificationSettings',
    downloadKey: 'messagePushNotifications',
  },
} as const;

export function backendKeyToDownloadKey(backendKey: string): keyof typeof UserPreferencesKeyMappings | undefined {
  return Object.values(UserPreferencesKeyMappings).find((mapping) => mapping.backendKey === backendKey)?.downloadKey;
}
