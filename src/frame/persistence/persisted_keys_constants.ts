/**
 * Changes that wait to be sent, the documents they were made for, the sessions that they are sent with, and those that a
 * remote command has dropped; and the photos in the upload queue.
 */
export const storedKeysOfUnsentChanges: readonly string[] = [
  'driverMediaUpload',
  'droppedChanges',
  'globalCookie',
  'mutationDocuments',
  'pendingActions',
];

/** The device's name for what is stored under a key of the installed app's stored forms. */
export function storageKeyOf(key: string): string {
  return `STATE_${key}`;
}

/** What people are filling in, or have sent without an answer, each under the name of its author. */
const storedKeysOfBegunWork: readonly string[] = [
  'driverDocuments',
  'driverDvirDrafts',
  'driverMessages',
  'fleetInstallerExperience',
];

/** Beside the slices: the photos that the media library has still to deliver. */
export const MEDIA_LIBRARY_STORAGE_KEY = 'driverMediaUpload';

/** What only the user himself may clear: everything else comes back from the backend, or can be set again. */
export const storageKeysOfUnsentWork: readonly string[] = [
  ...[...storedKeysOfUnsentChanges, ...storedKeysOfBegunWork].map(storageKeyOf),
  MEDIA_LIBRARY_STORAGE_KEY,
  // The people whose notifications still come to this phone: the backend has to be told when one of them has left.
  storageKeyOf('globalPushNotifications'),
];

/** A start that doesn't find the current code under it clears the storage. */
export const PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY = 'persistence_version_code';
