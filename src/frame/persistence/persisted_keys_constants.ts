/**
 * What outlives a restart: each persisted key, with the slice that its stored form is made of. The order is that of
 * saving and loading.
 */
export const persistedSlices = {
  connection: 'connection',
  deviceInfo: 'deviceInfo',
  driverAuth: 'driverAuth',
  driverCarrierAssignments: 'driverCarrierAssignments',
  driverCurrentDrivers: 'driverCurrentDrivers',
  driverDispatchRoutes: 'driverDispatchRoutes',
  driverDocuments: 'driverDocuments',
  driverDvirs: 'driverDvirs',
  driverEuHosStatus: 'driverEuHosStatus',
  driverFeatures: 'driverFeatures',
  driverHosEld: 'driverHosEld',
  driverHosNotifications: 'driverHosNotifications',
  driverMediaUpload: 'driverMediaUpload',
  driverMessages: 'driverMessages',
  driverOrganization: 'driverOrganization',
  driverPinVehicle: 'driverAppPinnedVehicle',
  driverSettings: 'driverSettings',
  driverTrailerSelection: 'driverTrailerSelection',
  driverTrailers: 'driverTrailers',
  driverTripsExportRememberedEmails: 'driverTripsExportPage',
  driverVehicles: 'driverVehicles',
  driverWizards: 'driverWizards',
  fleetHos: 'fleetHos',
  fleetInstallerExperience: 'fleetInstallerExperience',
  fleetOverviewSearch: 'fleetOverviewSearch',
  fleetTripHistory: 'fleetTripHistory',
  fleetUserPreferences: 'fleetUserPreferences',
  globalCodepush: 'globalCodepush',
  globalCookie: 'globalCookie',
  globalEventLogs: 'globalEventLogger',
  globalInteractionLatencyReporting: 'globalInteractionLatencyReporting',
  globalPushNotifications: 'pushNotifications',
  internalSyncStoreDemo: 'internalSyncStoreDemo',
  manualEntry: 'manualEntry',
  map: 'map',
  mutationDocuments: 'pendingActions',
  navigator: 'navigator',
  organizations: 'organizations',
  pendingActions: 'pendingActions',
  toggles: 'toggles',
  vehicleSelection: 'vehicleSelection',
} as const;

export type PersistedKey = keyof typeof persistedSlices;

export const persistedKeys = Object.keys(persistedSlices) as readonly PersistedKey[];

/** Changes that wait to be sent, the documents they were made for, and the sessions that they are sent with. */
export const storedKeysOfUnsentChanges: readonly PersistedKey[] = [
  'globalCookie',
  'mutationDocuments',
  'pendingActions',
];

export function storageKeyOf(key: PersistedKey): string {
  return `STATE_${key}`;
}

/** A start that doesn't find the current code under it clears the storage. */
export const PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY = 'persistence_version_code';
